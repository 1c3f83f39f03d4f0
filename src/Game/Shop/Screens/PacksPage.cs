namespace Tolvane.QV.Shop;

/// <summary>The page of the shop with all packs. Those with limited time are first.</summary>
public sealed class PacksPage : Component
{
    const int MaxHeroPacks = 2;
    const int NoAdsPack = 7;
    const int IdleBundlePack = 1000;

    readonly Column list = new() { Gap = 14, CrossAlign = null };

    static IAPOfferManager Offers => IAPOfferManager.GetInstance();

    public static Widget Create()
    {
        var page = new PacksPage();
        return new ScrollView
        {
            Components = [page, new PurchaseWatcher(_ => page.Fill())],
            Padding = new(Style.PageMargin, 8),
            Content = page.list,
        };
    }

    protected override void OnEnable()
    {
        Fill();
        HomeCard.UpdateEverySecond(this, list);
    }

    void Fill()
    {
        list.DestroyChildrenNow();
        foreach (var offer in BonusPackManager.GetInstance().GetCurrentOffers())
            list.Add(new IAPPackUI(offer, Fill));
        if (SaleOffManager.GetInstance().GetCurrentOffer() is { } sale)
            list.Add(new IAPPackUI(sale, Fill));
        HomeEntry allies = new(HomeSection.Shop, "noto:handshake", "allies_pack", MainController.ShowPopupAlliesPack)
        {
            GetStatusText = static () => Texts.Localize("allies_pack_des"),
        };
        list.Add(
            new Grid
            {
                Columns = 2,
                Gap = 14,
                StretchesCells = true,
                Children =
                [
                    new HomeCard(allies),
                    .. Features.IsUnlocked(Feature.Vip)
                        ? (Node[])[new HomeCard(VipGifts.CreateEntry(HomeSection.Shop))]
                        : [],
                ],
            }
        );
        if (Features.IsUnlocked(Feature.HeroPacks))
            AddPacks(Offers.GetHeroOrWeaponPackIds().Take(MaxHeroPacks));
        if (Features.IsUnlocked(Feature.Bundles) && !IAPMoneyController.IsBought(IdleBundlePack))
            AddPacks([IdleBundlePack]);
        AddPacks(Offers.listBonusPackResource);
        if (Player.removeAds == 0)
            AddPacks([NoAdsPack]);
        list.Add(
            new Row
            {
                Children = [new Button("shop_restore") { Width = 400, Clicked = MainController.RestorePurchases }],
            }
        );
    }

    void AddPacks(IEnumerable<int> packs)
    {
        foreach (var pack in packs)
            list.Add(new IAPPackUI(new(ListIAPManager.GetInstance().GetInAppModelWithPackID(pack)!)));
    }
}
