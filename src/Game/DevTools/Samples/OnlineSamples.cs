namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of the player's account and the rankings.</summary>
sealed class OnlineSamples : ISamples
{
    public void AddSamples()
    {
        Gallery.Add(
            "online/profile",
            static () => HomeSamples.CreateHome(static () => PopupManager.Open<ProfileController>()),
            3
        );
        Gallery.Add(
            "online/profile-own",
            static () =>
                HomeSamples.CreateHome(static () => SignedIn(static () => PopupManager.Open<ProfileController>())),
            4
        );
        Gallery.Add(
            "online/profile-cloud",
            static () =>
                HomeSamples.CreateHome(static () =>
                    SignedIn(static () => RunWithRemoteServer(static () => PopupManager.Open<ProfileController>()))
                ),
            4
        );
        Gallery.Add(
            "online/code",
            static () => HomeSamples.CreateHome(static () => RunWithRemoteServer(AccountCode.Show)),
            3
        );
        Gallery.Add(
            "online/code-shown",
            static () => HomeSamples.CreateHome(static () => RunWithRemoteServer(AccountCode.Reveal)),
            3
        );
        Gallery.Add(
            "online/code-enter",
            static () =>
                HomeSamples.CreateHome(static () =>
                    RunWithRemoteServer(static () => PopupManager.Open<PopupAccountCode>())
                ),
            3
        );
        Gallery.Add(
            "online/rename",
            static () =>
                HomeSamples.CreateHome(static () => SignedIn(static () => PopupManager.Open<PopupQuickLogin>())),
            4
        );
        Gallery.Add(
            "online/quick-login",
            static () =>
                HomeSamples.CreateHome(static () =>
                    RunWithRemoteServer(static () => PopupManager.Open<PopupQuickLogin>())
                ),
            3
        );
        Gallery.Add(
            "online/leaderboard",
            static () => HomeSamples.CreateHome(static () => PopupManager.Open<PopupTopUserUI>()),
            4
        );
        Gallery.Add(
            "online/leaderboard-own",
            static () =>
                HomeSamples.CreateHome(static () =>
                    SignedIn(static () =>
                        PopupManager.Open<PopupTopUserUI>().Node.Find<SegmentedControl>()!.SelectedIndex = 2
                    )
                ),
            6
        );
        Gallery.Add(
            "online/banner",
            static () =>
                HomeSamples.CreateHome(static () =>
                {
                    RemoteSettingSaveGame.GetInstance().bannerAds = true;
                    MainController.GetInstance().ShowPopupCampaignDetail();
                }),
            4
        );
        Gallery.Add(
            "online/rate",
            static () => HomeSamples.CreateHome(static () => PopupManager.Open<PopupRateGame>()),
            3
        );
        var otherSave = new LoginResult(
            IsNew: false,
            4,
            "12/24/2026 14:05:00",
            CloudPlayer: new()
            {
                money = 64_200,
                diamond = 33_800,
                token = 21_700,
            }
        );
        Gallery.Add("online/choose-save", () => SynDataController.CreateSample(otherSave), 1);
        Gallery.Add(
            "online/choose-save-first",
            () => SynDataController.CreateSample(otherSave with { CanCancel = true }),
            1
        );
    }

    /// <summary>
    /// Sets the address of the game server to an example address on another computer, then calls
    /// <paramref name="action"/>. The address remains set afterwards.
    /// </summary>
    static void RunWithRemoteServer(Action action)
    {
        Http.BaseAddress = "http://game.example";
        Stored.ForComputer("account_server", "").Value = Http.BaseAddress;
        action();
    }

    static void SignedIn(Action action) => SaveGameTolvaneManager.Instance.LoginWithUserName("晨星守卫", _ => action());
}
