namespace Tolvane.QV.Tests;

/// <summary>Ads, reminders, portraits and invitations, and waiting for a server that doesn't answer.</summary>
public sealed class OnlineFeatureTests : TestHost
{
    [Theory]
    [InlineData(1, 6, 0, 3, "")]
    [InlineData(1, 7, 1, 3, "")]
    [InlineData(1, 7, 0, 3, "3 6 9")]
    [InlineData(2, 0, 0, 10, "3 6 9")]
    [InlineData(2, 0, 0, 1, "1 2 3 4 5 6 7 8 9")]
    [InlineData(2, 0, 0, -3, "3 6 9")]
    public void InterstitialAdsAppearAtConfiguredInterval(
        int zone,
        int stage,
        int removeAds,
        int interval,
        string expectedWins
    )
    {
        Player.zoneID = zone;
        Player.stageID = stage;
        Player.removeAds = removeAds;
        RemoteSettingSaveGame.GetInstance().numbAdsInterstitial = interval;
        var winsWithAd = new List<int>();
        for (var win = 1; win <= 9; win++)
        {
            Ads.Instance.Interstitial.Load();
            Engine.Step(0.02f);
            if (Interstitials.ShowAds(static () => { }))
                winsWithAd.Add(win);
        }
        Assert.Equal(expectedWins, string.Join(' ', winsWithAd));
    }

    [Fact]
    public void BannerIsHiddenWhileAnotherPageCoversMap()
    {
        Ringwall.Register();
        Player.zoneID = 2;
        RemoteSettingSaveGame.GetInstance().bannerAds = true;
        Scenes.Current.Attach(new EmptyScene());
        var main = MainController.GetInstance();
        var isVisible = new List<bool>();
        foreach (
            var action in (Action[])[main.ShowPopupCampaignDetail, () => main.ShowPopupZones(1), PressBack, PressBack]
        )
        {
            action();
            Engine.Play(1.5);
            isVisible.Add(Ads.Instance.Banner.IsVisible);
        }
        Assert.Equal([true, false, true, false], isVisible);
    }

    /// <summary>Enters the arena without an account on an external server.</summary>
    [Fact]
    public void ReasonToSignInIsShownInFrontOfProfile()
    {
        Ringwall.Register();
        Http.BaseAddress = "http://game.test";
        PvpHomeEntry.Enter();
        var profile = Assert.IsType<ProfileController>(PopupManager.Top);
        Assert.Equal("pvp_sign_in", profile.Node.Parent!.FindAll<Label>().Last().Text);
    }

    [Theory]
    [InlineData(3, 9, "72")]
    [InlineData(4, 0, "2 24 72")]
    public void RemindersAreReplacedAtEachVisit(int zone, int stage, string hours)
    {
        Player.zoneID = zone;
        Player.stageID = stage;
        DevuriNotificationManager.CreatePushCityTax();
        DevuriNotificationManager.CreatePushCityTax();
        Assert.Equal(
            hours,
            string.Join(' ', Notifications.Instance.Pending.Select(static reminder => reminder.Delay.TotalHours))
        );
    }

    [Fact]
    public void SocialNetworkPlayersShowTheirPortrait()
    {
        const string Pixels =
            "iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAIAAAB7QOjdAAAAD0lEQVR4nGP4z8DA8J8BAAf/Af8Bf4mnAAAAAElFTkSuQmCC";
        AppContext.SetData("Ringwall.PictureHost", "https://pictures.test");
        Http.Handler = new FakeServer(static address =>
            address == "https://pictures.test/fb%2F1/picture?type=large" ? Convert.FromBase64String(Pixels) : []
        );
        try
        {
            var cells = new[] { "fb/1", "fb2", "3" }
                .Select(static userId => PlayerPortrait.CreatePicture(userId, 100))
                .ToArray();
            Http.WaitForResponses();
            Engine.Step(0.02f);
            Assert.Equal([true, false, false], cells.Select(static cell => cell.Content is Image));
        }
        finally
        {
            Http.Handler = null;
            AppContext.SetData("Ringwall.PictureHost", null);
        }
    }

    sealed class FakeServer(Func<string, byte[]> reply) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) =>
            Task.FromResult(
                new HttpResponseMessage { Content = new ByteArrayContent(reply(request.RequestUri!.AbsoluteUri)) }
            );
    }

    [Fact]
    public void InvitationLinkIsAcceptedOnlyUnchanged()
    {
        var link = InviteUserController.CreateInvitationLink("https://play.example/ringwall");
        Assert.DoesNotContain(Device.Id, link, StringComparison.Ordinal);
        Http.BaseAddress = "http://127.0.0.1:9";
        foreach (
            var invalidLink in new[]
            {
                "--date",
                "https://play.example/",
                link.Replace(GameServer.PublicId, "' or 1=1", StringComparison.Ordinal),
            }
        )
            Assert.False(InviteUserController.TryAcceptInvitation(invalidLink));
        Assert.True(InviteUserController.TryAcceptInvitation(link));
    }

    [Fact]
    public void InvitationLinkFitsIntoPopup()
    {
        ServicePrompts.Presenter = ServicePromptView.Show;
        var link = InviteUserController.CreateInvitationLink("https://play.example/ringwall");
        ShareSheet.Share("", link);
        var popup = Engine.Find<PopupFrame>()!;
        ((Canvas)popup.Space!).UpdateLayout();
        Assert.InRange(popup.FindAll<Label>().Max(static label => label.TextArea.Width), 1, popup.Size.X);
        ServicePrompts.Pending.Single().Choose("copy");
        Assert.Equal(link, Device.Clipboard);
    }

    [Fact]
    public void BackKeyCancelsWaitForSilentServer()
    {
        using var silent = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        silent.Start();
        Http.BaseAddress = $"http://{silent.LocalEndpoint}";
        Scenes.Current.Attach(new EmptyScene());
        SignIn.WithName("Luna");
        Engine.Play(1);
        var clock = System.Diagnostics.Stopwatch.StartNew();
        var upload = Request.SetConfig("1", "CannonDBModel", "").Send();
        PressBack();
        while (PopupManager.Top is not AlertController && clock.Elapsed.TotalSeconds < 5)
            Engine.Play(0.1);
        Assert.IsType<AlertController>(PopupManager.Top);
        // The back key doesn't cancel background requests.
        Assert.False(upload.IsDone);
    }
}
