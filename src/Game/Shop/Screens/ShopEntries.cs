namespace Tolvane.QV.Shop;

/// <summary>Where the shop stands on the home screen: its pages, and the offers of the moment.</summary>
static class ShopEntries
{
    static MainController Main => MainController.GetInstance();
    static BonusPackManager Window => BonusPackManager.GetInstance();
    static SaleOffManager Sale => SaleOffManager.GetInstance();
    static IAPOfferManager Offers => IAPOfferManager.GetInstance();

    public static void Register()
    {
        HomeEntries.Register(new(HomePlace.Shop, Feature.Offers) { Name = "shop_packs", Page = PacksPage.Template });
        HomeEntries.Register(new(HomePlace.Shop, Feature.Gems) { Page = GemsPage });
        HomeEntries.Register(new(HomePlace.Shop, Feature.BlackMarket) { Page = BlackMarket.Template });
        HomeEntries.Register(
            new(
                HomePlace.Offers,
                Feature.Offers,
                static () => Main.ShowOfferIAPPopup([.. Window.Renew().Select(static offer => offer.Pack.packID)])
            )
            {
                Sign = "noto:wrapped-gift",
                Name = "shop_packs",
                Here = static () => Window.Renew().Count > 0,
                State = static () => Window.Renew()[0].Pack.Title,
                Clock = static () => Window.Renew()[0].Clock,
            }
        );
        HomeEntries.Register(
            new(HomePlace.Offers, Feature.Offers, static () => Main.ShowPopupIAPDetail(Sale.Renew()!.Pack))
            {
                Sign = "noto:fire",
                Name = "offer_today",
                Here = static () => Sale.Renew() is not null,
                State = static () => Texts.Of("offer_off", Sale.Renew()!.Pack.salePecent),
                Clock = static () => Sale.Renew()!.Clock,
            }
        );
        HomeEntries.Register(
            new(HomePlace.Offers, Feature.Offers, static () => Main.ShowPopupSpecialOffers())
            {
                Sign = "noto:label",
                Clock = static () =>
                    SpecialOfferManager.GetInstance().Left is var left and > 0 ? MPHelper.TimeLeft((int)left) : "",
            }
        );
        HomeEntries.Register(
            new(HomePlace.Offers, Feature.HeroPacks, static () => Main.ShowOfferIAPPopup(Offers.Heroes()))
            {
                Sign = Signs.Heroes,
                Here = static () => Offers.Heroes().Length > 0,
            }
        );
    }

    static ScrollView GemsPage() =>
        new()
        {
            Padding = new(Style.PageMargin, 8),
            Content = new Column
            {
                Gap = 24,
                Across = null,
                Children =
                [
                    MoneyController.Template(),
                    new Label("exchange_title", Style.Title),
                    ExchangeGame.Template(),
                ],
            },
        };
}
