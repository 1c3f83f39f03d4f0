namespace Tolvane.QV.Shop;

/// <summary>The pages of the shop and the current offers on the home screen.</summary>
static class ShopEntries
{
    static MainController Main => MainController.GetInstance();
    static BonusPackManager BonusPacks => BonusPackManager.GetInstance();
    static SaleOffManager Sale => SaleOffManager.GetInstance();
    static IAPOfferManager Offers => IAPOfferManager.GetInstance();

    public static void Register()
    {
        HomeEntries.Register(
            new(HomeSection.Shop, Feature.Offers) { NameKey = "shop_packs", CreatePage = PacksPage.Create }
        );
        HomeEntries.Register(new(HomeSection.Shop, Feature.Gems) { CreatePage = CreateGemsPage });
        HomeEntries.Register(new(HomeSection.Shop, Feature.BlackMarket) { CreatePage = BlackMarket.Create });
        HomeEntries.Register(
            new(
                HomeSection.Offers,
                Feature.Offers,
                static () =>
                    Main.ShowOfferIAPPopup([.. BonusPacks.GetCurrentOffers().Select(static offer => offer.Pack.packID)])
            )
            {
                Icon = "noto:shopping-bags",
                NameKey = "shop_packs",
                IsOffered = static () => BonusPacks.GetCurrentOffers().Count > 0,
                GetStatusText = static () => BonusPacks.GetCurrentOffers()[0].Pack.packName,
                GetTimeText = static () => BonusPacks.GetCurrentOffers()[0].TimeLeftText,
            }
        );
        HomeEntries.Register(
            new(HomeSection.Offers, Feature.Offers, OpenDailySale)
            {
                Icon = "noto:fire",
                NameKey = "offer_today",
                IsOffered = static () => Sale.GetCurrentOffer() is not null,
                GetStatusText = static () => Texts.Localize("offer_off", Sale.GetCurrentOffer()!.Pack.salePecent),
                GetTimeText = static () => Sale.GetCurrentOffer()!.TimeLeftText,
            }
        );
        HomeEntries.Register(
            new(HomeSection.Offers, Feature.Offers, static () => Main.ShowPopupSpecialOffers())
            {
                Icon = "noto:label",
                GetTimeText = static () =>
                {
                    var secondsLeft = SpecialOfferManager.GetInstance().SecondsLeft;
                    return secondsLeft > 0 ? MPHelper.FormatTimeLeft((int)secondsLeft) : "";
                },
            }
        );
        HomeEntries.Register(
            new(HomeSection.Offers, Feature.HeroPacks, static () => Main.ShowOfferIAPPopup(Offers.GetHeroPackIds()))
            {
                Icon = Icons.Heroes,
                IsOffered = static () => Offers.GetHeroPackIds().Length > 0,
            }
        );
    }

    static void OpenDailySale()
    {
        // At midnight, the card remains for up to a second, even if there is no sale on the new day.
        if (Sale.GetCurrentOffer() is { } offer)
            Main.ShowPopupIAPDetail(offer.Pack);
    }

    static ScrollView CreateGemsPage() =>
        new()
        {
            Padding = new(Style.PageMargin, 8),
            Content = new Column
            {
                Gap = 24,
                CrossAlign = null,
                Children = [MoneyController.Create(), new Label("exchange_title", Style.Title), ExchangeGame.Create()],
            },
        };
}
