namespace Tolvane.QV.Tests;

public sealed class CloudAccountTests : OnlineHost
{
    [Theory]
    [InlineData(16, false, false, false)]
    [InlineData(17, false, false, true)]
    [InlineData(11, true, false, true)]
    // The player has started a new game on the other computer.
    [InlineData(10, true, false, false)]
    // The player has started a new game on this computer.
    [InlineData(330, false, true, false)]
    public void SaveChoiceReturnsWhenDownloadFails(int stage, bool isContinuation, bool hasStartedOver, bool isFetched)
    {
        Ringwall.Register();
        Player.zoneID = 2;
        if (hasStartedOver)
            SignIn.SignOutForNewGame();
        UseFakeServer(_ => """{"status":99}""");
        SynDataController.Open(new(IsNew: false, stage, "yesterday") { IsNewerVersion = isContinuation });
        Engine.Play(3);
        var choice = Engine.Find<SynDataController>()!;
        var cloud = Engine.FindAll<PrimaryButton>().SingleOrDefault(static button => button.ActiveInHierarchy);
        Assert.Equal(isFetched, cloud is null);
        if (!isFetched)
            choice.startSynData();
        Engine.Play(6);
        FinishRequests();
        Engine.Play(1);
        Assert.Equal(SynDataController.Scene, Scenes.CurrentName);
        Assert.Equal(
            "cloud_failed",
            Engine
                .FindAll<AlertController>()
                .Single()
                .Node.FindAll<Label>()
                .Select(static label => label.Text)
                .Single(static text => text == "cloud_failed")
        );
        Assert.All(choice.Node.FindAll<Button>(), static button => Assert.True(button.ActiveInHierarchy));
    }

    /// <summary>The player would wait forever behind the loading screen.</summary>
    [Fact]
    public void SignInEndsWhenReplyContainsInvalidText()
    {
        UseFakeServer(_ => """{"status":0,"userId":"\ud800"}""");
        Assert.Null(WaitForAnswer<LoginResult>(static done => Cloud.LoginWithUserName("Luna", done)));
    }

    [Fact]
    public void PlayerContinuesWithLocalSaveWhenServerFails()
    {
        Ringwall.Register();
        Player.Tutorial = 9;
        UseFakeServer(_ => """{"status":99}""");
        SynDataController.Open(new(IsNew: false, 2, "yesterday"));
        Engine.Play(3);
        Engine.Find<SynDataController>()!.restartGame();
        Engine.Play(1);
        PressButton("ok");
        Assert.Equal(GameDataManager.HomeScene, Scenes.CurrentName);
    }

    [Theory]
    [InlineData("""{"status":99}""", "account_sign_in_failed")]
    [InlineData("""{"status":99,"keys":"other"}""", "server_keys")]
    public void FailedSignInSaysWhetherKeysAreWrong(string reply, string message)
    {
        UseFakeServer(_ => reply);
        SignIn.WithName("Luna");
        FinishRequests();
        Assert.Contains(PopupManager.Top!.Node.FindAll<Label>(), label => label.Text == message);
    }

    [Fact]
    public void NewGameResetsLeaderboardsAndArena()
    {
        Player.zoneID = 3;
        Player.stageID = 4;
        LogIn();
        TopUserManager.GetInstance().SendImprovedScores();
        PvpHistory.GetInstance().RecordMatchStart(new() { matchId = "m" });
        FinishRequests();
        Assert.NotEqual("UnRank", GetRank());
        PvpManager.GetInstance().GetSessionData();
        FinishRequests();
        Assert.True(PvpManager.GetInstance().HasActiveSeason);
        SignIn.SignOutForNewGame();
        Assert.False(PvpManager.GetInstance().HasActiveSeason);
        Assert.Empty(PvpHistory.GetInstance().Matches);
        LogIn();
        Assert.Equal("UnRank", GetRank());

        static void LogIn() =>
            Assert.True(WaitForAnswer<LoginResult>(static done => Cloud.LoginWithUserName("晨星", done))!.IsNew);
        static string GetRank() =>
            WaitForAnswer<TopUsers>(static done =>
                TopUserManager.GetInstance().GetTopUser(TopUserType.Level, done)
            )!.YourRank;
    }

    [Fact]
    public void LeaderboardContainsPlayerWhenFirstOpened()
    {
        Player.zoneID = 3;
        Player.stageID = 4;
        WaitForAnswer<LoginResult>(static done => Cloud.LoginWithUserName("晨星", done));
        var boards = PopupManager.Open<PopupTopUserUI>();
        Engine.Play(0.1);
        boards.Node.Find<SegmentedControl>()!.SelectedIndex = 1;
        FinishRequests();
        Engine.Play(0.5);
        FinishRequests();
        var own = boards.Node.FindAll<TopCellUI>().Last();
        Assert.Contains("24", own.FindAll<Label>().Select(static label => label.Text));
        Assert.DoesNotContain(
            "-",
            own.FindAll<Label>().Where(static label => label.ActiveInHierarchy).Select(static label => label.Text)
        );
    }

    [Fact]
    public void LeaderboardIsLoadedAgainAfterSigningIn()
    {
        Ringwall.Register();
        Player.zoneID = 3;
        Player.stageID = 4;
        var boards = PopupManager.Open<PopupTopUserUI>();
        boards.Node.Find<SegmentedControl>()!.SelectedIndex = 1;
        Play();
        Assert.Equal(("-", true), (GetOwnRank(), HasSignInButton()));
        WaitForAnswer<LoginResult>(static done => Cloud.LoginWithUserName("晨星", done));
        Play();
        Assert.NotEqual("-", GetOwnRank());
        Assert.False(HasSignInButton());

        static void Play()
        {
            for (var i = 0; i < 3; i++)
            {
                FinishRequests();
                Engine.Play(0.1);
            }
        }
        string GetOwnRank() =>
            boards
                .Node.FindAll<TopCellUI>()
                .Last()
                .FindAll<Label>()
                .First(static label => label.ActiveInHierarchy)
                .Text;
        bool HasSignInButton() => boards.Node.FindAll<Button>().Any(static button => button.Text == "card_sign_in");
    }
}
