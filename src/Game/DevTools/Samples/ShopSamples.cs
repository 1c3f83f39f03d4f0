namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of the shop and of all other offers.</summary>
sealed class ShopSamples : ISamples
{
    static MainController Main => MainController.GetInstance();
    static SubscriptionDBModel Afk => DevuriSubscriptionManager.GetInstance().listSubDBModel[1];

    public void Add()
    {
        Tab("chests", 0);
        Tab(
            "chest-for-money",
            0,
            static () => Engine.FindAll<CaseCellUI>().Single(static cell => cell.Box.id == 13).Click()
        );
        Tab("packs", 1);
        Tab(
            "packs-end",
            1,
            static () =>
            {
                var list = Engine.FindAll<ScrollView>().First(static list => list.Get<PacksPage>() is not null);
                list.ScrollIntoView(list.Content!.ChildNodes.OfType<Widget>().Last());
            }
        );
        Tab("gems", 2);
        Tab("market", 3);
        Popup(
            "market-detail",
            static () =>
                ItemBlackMarketUI.ShowItemInfo(BlackMarketManager.GetInstance().GetCurrentOffers()[0], static () => { })
        );
        Popup("offers", static () => HomeGroupUI.Open(HomeSection.Offers, "home_offers"));
        Popup("hero", static () => Main.ShowOfferIAPPopup([3002, 3003, 3006]));
        Popup("gun", static () => Main.ShowOfferIAPPopup([39]));
        Popup("idle-bundle", static () => MainController.ShowPopupIdleBundleAds!());
        Popup(
            "locked-hero",
            static () =>
            {
                HomeController.instance!.ShowTab(Tabbar.Heroes, true);
                HomeController.instance.Delay(
                    0.8,
                    static () => Engine.FindAll<HeroUICell>().First(static cell => cell.IsLocked).Click()
                );
            }
        );
        Popup("supplies", static () => Main.ShowOfferIAPPopup([41]));
        Popup("allies", static () => MainController.ShowPopupAlliesPack!());
        Popup("specials", static () => Main.ShowPopupSpecialOffers());
        Popup("more-gems", static () => MainController.ShowPopupMoney!());
        Popup("more-coins", static () => MainController.ShowPopupExchangeGem!());
        for (var page = 0; page < 3; page++)
        {
            var capturedPage = page;
            Popup($"vip-{page}", () => PopupManager.Open<PopupSubUI>().ShowPopupVip(capturedPage));
        }
        Popup(
            "vip-on-sale",
            static () =>
            {
                RemoteSettingSaveGame.GetInstance().vipPackSaleOff = 20;
                PopupManager.Open<PopupSubUI>().ShowPopupVip(0);
            }
        );
        Popup(
            "stamina",
            static () =>
            {
                RemoteSettingSaveGame.GetInstance().staminaEnable = true;
                MainController.ShowPopupExchangeGem!();
            }
        );
        Popup(
            "vip-held",
            static () =>
            {
                Afk.unlock = 1;
                Afk.dailyBonus = 1;
                Afk.lastDay = SavedDate.Format(GameDay.Today.AddDays(12));
                PopupManager.Open<PopupSubUI>().ShowPopupVip(2);
            }
        );
    }

    static void Popup(string name, Action open) =>
        Gallery.Add("shop/" + name, () => HomeSamples.CreateHome(open), 2.5f);

    static void Tab(string name, int page, Action? action = null) =>
        Gallery.Add(
            "shop/" + name,
            () =>
                HomeSamples.CreateHome(() =>
                {
                    HomeController.instance!.ShowTab(Tabbar.Shop, true);
                    HomeController.instance.Delay(
                        0.5,
                        () => Engine.FindAll<SegmentedControl>().First().SelectedIndex = page
                    );
                    if (action is not null)
                        HomeController.instance.Delay(1.5, action);
                }),
            4
        );
}
