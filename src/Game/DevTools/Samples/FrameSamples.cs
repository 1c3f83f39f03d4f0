namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of messages, questions and settings that can open on any screen.</summary>
sealed class FrameSamples : ISamples
{
    public void AddSamples()
    {
        Gallery.Popup("frame/settings", static () => PopupManager.Open<SettingController>());
        Gallery.Popup("frame/settings-start-over", SettingController.AskToStartOver);
        Gallery.Popup("frame/language", static () => PopupManager.Open<PopupChangeLanguage>());
        Gallery.Popup(
            "frame/alert",
            static () => Main.ShowAlert("", Texts.Localize("alert_pass_level", "1-10"), Icons.Lock)
        );
        Gallery.Popup(
            "frame/confirm",
            static () =>
                Ask(static () =>
                    PurchaseConfirmation.AskToExchange(
                        Icons.Coins,
                        20_000,
                        100,
                        CurrencySpendSource.ExchangeGold,
                        static () => true
                    )
                )
        );
        Gallery.Popup(
            "frame/confirm-upgrade",
            static () =>
                Ask(static () => PurchaseConfirmation.AskToUpgrade("castle", 2_550_000, 1200, static () => { }))
        );
        Gallery.Popup("frame/no-gems", static () => Main.ShowAlertNoGem());
        Gallery.Popup("frame/quit", static () => Main.ShowPopupQuitGame());
        Gallery.Popup("frame/video-loads", static () => Main.ShowAlertVideoAds());
        Gallery.Popup("frame/loading", static () => Main.ShowPopupLoading(true));
        Gallery.Popup("frame/save-battery", static () => PopupManager.Open<PopupSaveBatteryUI>());
        Gallery.Popup("frame/auto-hide", static () => Main.ShowAlertAutoHide("", "ally_tap_skill"));
        Gallery.Add("frame/cover", CreateCover);
        // Allow more time, because the splash screen waits for its picture for up to a second.
        Gallery.Add("scenes/" + SplashController.Scene, static () => Scenes.LoadNow(SplashController.Scene), 1.7f);
        Gallery.Add("frame/start", CreateSplash, 5);
        Gallery.Add(
            "frame/curve",
            () =>
                new CurvedLineRenderer
                {
                    lineWidth = 0.3f,
                    Children =
                    [
                        .. new (float X, float Y)[] { (-3, -7), (2, -4), (-2, 0), (3, 3), (0, 7) }.Select(
                            at => new CurvedLinePoint { Position = new(at.X, at.Y) }
                        ),
                    ],
                }
        );
        Gallery.Add(
            "frame/map-lines",
            () =>
            {
                var map = new MapLineDrawer();
                map.AddPoint();
                return map;
            }
        );
    }

    static MainController Main => MainController.GetInstance();

    /// <summary>Returns the splash screen as it appears to a player who has played before.</summary>
    static Node CreateSplash()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Player.Tutorial = 9;
        PlayerManager.GetInstance().FlushRows();
        return Scenes.LoadNow(SplashController.Scene);
    }

    static Node CreateCover()
    {
        var cover = CoverSceneController.Create();
        cover.ShowCoverScene(true);
        // The first time, the cover shows a greeting. Show it again to get its normal look.
        cover.ShowCoverScene(true);
        return cover.Node;
    }

    static void Ask(Action question)
    {
        Player.diamond = 5000;
        question();
    }
}
