namespace Tolvane.QV.Tests;

public sealed class AccountTests : OnlineHost
{
    [Theory]
    [InlineData(16, false, false, false)]
    [InlineData(17, false, false, true)]
    [InlineData(11, true, false, true)]
    // Another computer has begun anew.
    [InlineData(10, true, false, false)]
    // This one has.
    [InlineData(330, false, true, false)]
    public void WhoIsKnownChoosesHisSaveAndIsAskedAgainWhenItDoesNotCome(
        int stage,
        bool isLater,
        bool startedOver,
        bool isFetched
    )
    {
        Ringwall.Register();
        Player.zoneID = 2;
        if (startedOver)
            SignIn.StartOver();
        AnswerWith(_ => """{"status":99}""");
        SynDataController.Open(new(IsNew: false, stage, "yesterday") { IsLater = isLater });
        Stage.Play(3);
        var choice = Stage.Find<SynDataController>()!;
        var cloud = Stage.FindAll<PrimaryButton>().SingleOrDefault(static button => button.ActiveInHierarchy);
        Assert.Equal(isFetched, cloud is null);
        if (!isFetched)
            choice.startSynData();
        Stage.Play(6);
        Settle();
        Stage.Play(1);
        Assert.Equal(SynDataController.Scene, Scenes.CurrentName);
        Assert.Equal(
            "cloud_failed",
            Stage
                .FindAll<AlertController>()
                .Single()
                .Node.FindAll<Label>()
                .Select(static label => label.Text)
                .Single(static text => text == "cloud_failed")
        );
        Assert.All(choice.Node.FindAll<Button>(), static button => Assert.True(button.ActiveInHierarchy));
    }

    [Fact]
    public void WithoutTheCloudThePlayerGoesOnWithHisOwnSave()
    {
        Ringwall.Register();
        Player.Tutorial = 9;
        AnswerWith(_ => """{"status":99}""");
        SynDataController.Open(new(IsNew: false, 2, "yesterday"));
        Stage.Play(3);
        Stage.Find<SynDataController>()!.restartGame();
        Stage.Play(1);
        Press("ok");
        Assert.Equal(GameDataManager.HomeScene, Scenes.CurrentName);
    }

    [Fact]
    public void ANewGameBeginsAnewOnTheBoardsAndInTheArena()
    {
        Player.zoneID = 3;
        Player.stageID = 4;
        Enter();
        TopUserManager.GetInstance().CheckTopLevelAndStar();
        PvpHistory.GetInstance().Begin(new() { matchId = "m" });
        Settle();
        Assert.NotEqual("UnRank", Rank());
        PvpManager.GetInstance().GetSessionData();
        Settle();
        Assert.True(PvpManager.GetInstance().IsKnown);
        SignIn.StartOver();
        Assert.False(PvpManager.GetInstance().IsKnown);
        Assert.Empty(PvpHistory.GetInstance().All);
        Enter();
        Assert.Equal("UnRank", Rank());

        static void Enter() =>
            Assert.True(Answer<LoginResult>(static done => Cloud.LoginWithUserName("晨星", done))!.IsNew);
        static string Rank() =>
            Answer<TopUsers>(static done => TopUserManager.GetInstance().GetTopUser(TopUserType.Level, done))!.YourRank;
    }

    [Fact]
    public void TheBoardsKnowThePlayerAtTheFirstLook()
    {
        Player.zoneID = 3;
        Player.stageID = 4;
        Answer<LoginResult>(static done => Cloud.LoginWithUserName("晨星", done));
        var boards = PopupManager.Open<PopupTopUserUI>();
        Stage.Play(0.1);
        boards.Node.Find<Choice>()!.Chosen = 1;
        Settle();
        Stage.Play(0.5);
        Settle();
        var own = boards.Node.FindAll<TopCellUI>().Last();
        Assert.Contains("24", own.FindAll<Label>().Select(static label => label.Text));
        Assert.DoesNotContain(
            "-",
            own.FindAll<Label>().Where(static label => label.ActiveInHierarchy).Select(static label => label.Text)
        );
    }
}
