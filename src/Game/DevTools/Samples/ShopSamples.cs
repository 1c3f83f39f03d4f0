namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of the shop and of all other offers.</summary>
sealed class ShopSamples : ISamples
{
    static MainController Main => MainController.GetInstance();
    static SubscriptionDBModel Afk => DevuriSubscriptionManager.GetInstance().listSubDBModel[1];

    public void AddSamples()
    {
        AddTabSample("chests", 0);
        AddTabSample(
            "chest-for-money",
            0,
            static () => Engine.FindAll<CaseCellUI>().Single(static cell => cell.Box.id == 13).Click()
        );
        AddTabSample("packs", 1);
        AddTabSample(
            "packs-end",
            1,
            static () =>
            {
                var list = Engine.FindAll<ScrollView>().First(static list => list.Get<PacksPage>() is not null);
                list.ScrollIntoView(list.Content!.ChildNodes.OfType<Widget>().Last());
            }
        );
        AddTabSample("gems", 2);
        AddTabSample("market", 3);
        AddPopupSample(
            "market-detail",
            static () =>
                ItemBlackMarketUI.ShowItemInfo(BlackMarketManager.GetInstance().GetCurrentOffers()[0], static () => { })
        );
        AddPopupSample("offers", static () => HomeGroupUI.Open(HomeSection.Offers, "home_offers"));
        AddPopupSample("hero", static () => Main.ShowOfferIAPPopup([3002, 3003, 3006]));
        AddPopupSample("gun", static () => Main.ShowOfferIAPPopup([39]));
        AddPopupSample("idle-bundle", static () => MainController.ShowPopupIdleBundleAds!());
        AddPopupSample(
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
        AddPopupSample("supplies", static () => Main.ShowOfferIAPPopup([42]));
        AddPopupSample("allies", static () => MainController.ShowPopupAlliesPack!());
        AddPopupSample("specials", static () => Main.ShowPopupSpecialOffers());
        AddPopupSample("more-gems", static () => MainController.ShowPopupMoney!());
        AddPopupSample("more-coins", static () => MainController.ShowPopupExchangeGem!());
        AddPopupSample(
            "more-tokens",
            static () =>
            {
                EndlessRound.StartNextRoundIfDue();
                MainController.ShowPopupExchangeToken!();
            }
        );
        for (var page = 0; page < 3; page++)
        {
            var capturedPage = page;
            AddPopupSample($"vip-{page}", () => PopupManager.Open<PopupSubUI>().ShowPopupVip(capturedPage));
        }
        AddPopupSample(
            "vip-on-sale",
            static () =>
            {
                RemoteSettingSaveGame.GetInstance().vipPackSaleOff = 20;
                PopupManager.Open<PopupSubUI>().ShowPopupVip(0);
            }
        );
        AddPopupSample(
            "stamina",
            static () =>
            {
                RemoteSettingSaveGame.GetInstance().staminaEnable = true;
                MainController.ShowPopupExchangeGem!();
            }
        );
        AddPopupSample(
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

    static void AddPopupSample(string name, Action open) =>
        Gallery.Add("shop/" + name, () => HomeSamples.CreateHome(open), 2.5f);

    static void AddTabSample(string name, int page, Action? action = null) =>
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
