using System.Web;
using SQLite;
using Tolvane.QV.Service;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Tests;

/// <summary>
/// A player who uses the same account on two computers, with a server outside the game. No save may be lost when the
/// player changes computers.
/// </summary>
public sealed class TwoComputersTests : OnlineHost
{
    const string Id = "11111111111111111111111111111111";
    const string OtherId = "22222222222222222222222222222222";

    readonly string[] folders;
    GameService service = Server();

    /// <summary>
    /// Whether the server is an early version, which stores each table at once instead of waiting for a complete
    /// upload.
    /// </summary>
    bool early;

    /// <summary>Whether the server doesn't answer logins.</summary>
    bool silent;

    /// <summary>
    /// The condition under which the reply to a request is lost, depending on the fields of the request.
    /// </summary>
    static Func<IReadOnlyDictionary<string, string>, bool> lost = static _ => false;

    public TwoComputersTests()
    {
        folders = [Device.DataFolder, MakeFolder()];
        Http.Handler = new Relay(this);
        SitAt(0);
    }

    static GameService Server(string data = ":memory:") =>
        new(
            new()
            {
                DataFile = data,
                ContentFolder = Device.ContentFolder,
                Keys = new("signing", "shared"),
                Now = static () => Device.Now,
            }
        );

    sealed class Relay(TwoComputersTests test) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            var read = HttpUtility.ParseQueryString(await request.Content!.ReadAsStringAsync(stop));
            var fields = read.AllKeys.ToDictionary(static key => key!, key => read[key]!);
            if (test.early)
                foreach (var unknown in (string[])["upload", "tables", "known"])
                    fields.Remove(unknown);
            if (test.silent && fields.ContainsKey("fbToken"))
                await Task.Delay(Timeout.Infinite, stop);
            var answer = await test.service.Answer(request.RequestUri!.AbsolutePath, fields);
            return lost(fields)
                ? throw new HttpRequestException("lost")
                : new() { Content = new StringContent(answer) };
        }
    }

    /// <summary>Restarts the game on the first (0) or the second (1) computer.</summary>
    void SitAt(int computer, string id = Id)
    {
        Restart();
        Device.DataFolder = folders[computer];
        File.WriteAllText(Path.Combine(Device.DataFolder, "device-id"), id);
        Http.BaseAddress = "http://game.test";
        Settings.Set("server_signing_key", "signing");
        Settings.Set("server_shared_key", "shared");
    }

    static void Reach(int zone) =>
        Save.Save(
            new PlayerDataModel
            {
                id = 1,
                zoneID = zone,
                Tutorial = 9,
            }
        );

    static Database Save => PlayerManager.GetInstance().ds.connection;
    static int Zone => Save.Table<PlayerDataModel>().Single().zoneID;

    static LoginResult SignIn() => WaitForAnswer<LoginResult>(static done => Cloud.LoginWithUserName("Luna", done))!;

    /// <summary>Uploads the local save. Returns the error, or null.</summary>
    static string? Sync()
    {
        Cloud.forceSynData();
        FinishRequests();
        return Cloud.SyncError;
    }

    /// <summary>Replaces the local save with the one in the cloud. Returns the error, or null.</summary>
    static string? Take()
    {
        var fault = "";
        Cloud.GetNewDataAction(static _ => { }, told => fault = told);
        FinishRequests();
        // As the title does.
        Singletons.Clear();
        SaveGameTolvaneManager.ApplyDownloadedSave();
        return fault;
    }

    /// <summary>Replaces the save in the cloud with the local one. Returns the error, or null.</summary>
    static string? GiveUp() => WaitForAnswer<string>(static done => Cloud.ReplaceCloudSave(static _ => { }, done));

    /// <summary>Downloads a table from the cloud and returns its last row, or null if there is none.</summary>
    static T? Stored<T>()
        where T : class =>
        WaitForAnswer<ServerReply>(static done =>
                Request.GetConfig(Identified, typeof(T).Name).Send().Then(call => done(ServerReply.Parse(call)))
            )!
            .GetString("keyData")
            is { } data
            ? (T?)CloudTables.Unpack(typeof(T), data)!.LastOrDefault()
            : null;

    static string Identified => PlayerManager.GetInstance().playerSaveLoginDBModel.userId!;

    /// <summary>Uploads a save from the other computer while the game on this one stays open.</summary>
    static void PlayThere(int stage, double money = 0)
    {
        var player = Stored<PlayerDataModel>()!;
        player.stageID = stage - 1;
        player.money = money;
        Request.SetConfig(Identified, nameof(PlayerDataModel), CloudTables.Pack([player])).Send();
        Request
            .SetConfig(Identified, "LastUpload", StringToolbox.Base64ZipEncodeString($"there {stage} {money}"))
            .Send();
        FinishRequests();
    }

    /// <summary>The ID of the last upload, which changes with each one.</summary>
    static string CopyMark =>
        WaitForAnswer<ServerReply>(static done =>
                Request.GetConfig(Identified, "LastUpload").Send().Then(call => done(ServerReply.Parse(call)))
            )!
            .GetString("keyData")!;

    /// <summary>Lets the game run for the given number of seconds, or until another scene opens.</summary>
    static void Stand(int seconds)
    {
        var place = Scenes.CurrentName;
        for (var end = Time.RealNow + seconds; Time.RealNow < end && Scenes.CurrentName == place; )
        {
            PopupManager.CloseAll();
            Engine.Play(0.5);
            FinishRequests();
        }
    }

    void ComeHome()
    {
        Scenes.LoadNow(GameDataManager.HomeScene);
        // Let the game give up its login first, because the loop below would wait forever for the reply.
        if (silent)
            Engine.Play(6);
        Stand(10);
        Engine.Play(2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASaveIsReplacedOnlyWhenThePlayerSaysSo(bool earlyServer)
    {
        early = earlyServer;
        Reach(3);
        Assert.True(SignIn().IsNew);
        SitAt(1);
        Reach(5);
        Assert.False(SignIn().IsNew);
        Cloud.KeepLocalData();
        FinishRequests();

        // The question returns at each start until the player answers it.
        for (var start = 0; start < 3; start++)
        {
            SitAt(0);
            Reach(4);
            Assert.NotNull(Sync());
            Sync();
            Assert.Equal((5, true), (Stored<PlayerDataModel>()!.zoneID, Cloud.IsSaveChoicePending));
        }
        Cloud.KeepLocalData();
        FinishRequests();
        Assert.Equal((4, null), (Stored<PlayerDataModel>()!.zoneID, Cloud.SyncError));
    }

    [Theory]
    [InlineData(false, "3-5")]
    [InlineData(true, "3-2")]
    public void HeChoosesBetweenTheSavesAsTheyAreByNow(bool isSilent, string offered)
    {
        Ringwall.Register();
        Reach(3);
        SignIn();
        PlayThere(2);
        Reach(4);
        Sync();
        PlayThere(5);
        silent = isSilent;
        ComeHome();
        Assert.Equal(SynDataController.Scene, Scenes.CurrentName);
        Assert.Contains(offered, Shown());

        // The other computer uploads another save while the page is open.
        silent = false;
        PlayThere(4, money: 77);
        Press("cloud_cloud");
        FinishRequests();
        Engine.Play(3);
        Assert.Contains("77", Shown());
        Press("cloud_cloud");
        FinishRequests();
        Engine.Play(1);
        Assert.NotNull(Engine.Find<PopupConfirmController>());

        static IEnumerable<string> Shown() => Engine.FindAll<Label>().Select(static label => label.Text);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AGameThatStandsOpenNoticesTheOtherComputer(bool isPlayedOn)
    {
        Device.FixedTime = new(2024, 12, 24, 12, 0, 0, DateTimeKind.Local);
        Ringwall.Register();
        Reach(3);
        SignIn();
        Player.stamina = 5;
        ComeHome();
        Stand(300);
        var mark = CopyMark;
        // Stamina refills and offers change while the game is open. None of this may cause an upload.
        Stand(2400);
        Assert.Equal(mark, CopyMark);
        if (isPlayedOn)
            Player.money += 5;
        PlayThere(5);
        Stand(310);
        Assert.Equal(SynDataController.Scene, Scenes.CurrentName);
        Assert.Equal(isPlayedOn, IsAsked());
        if (isPlayedOn)
            return;
        // The other computer plays on while this one shows the title screen.
        Stand(20);
        Assert.Equal(SplashController.Scene, Scenes.CurrentName);
        Device.FixedTime = Device.Now.AddHours(2);
        PlayThere(6);
        Stand(30);
        Press("tap_play");
        Assert.Equal((SynDataController.Scene, false), (Scenes.CurrentName, IsAsked()));
    }

    /// <summary>Returns whether the player has to choose between two saves.</summary>
    static bool IsAsked() => Engine.FindAll<PrimaryButton>().Any(static button => button.ActiveInHierarchy);

    [Fact]
    public void ADayThatBeginsWhileNobodyPlaysIsNothingPlayed()
    {
        Ringwall.Register();
        Reach(9);
        RemoteSettingSaveGame.GetInstance().saleOff = true;
        SignIn();
        SplashController.CheckDailyLogin(Device.Now);
        ComeHome();
        Stand(300);
        var mark = CopyMark;
        Device.FixedTime = Device.Now.AddDays(1);
        TimeAway.AddSleepTime(TimeSpan.FromDays(1).TotalSeconds);
        Stand(310);
        Assert.Equal((2, mark), (GameDay.DaysPlayed, CopyMark));
        PlayThere(5);
        Stand(310);
        Assert.Equal((SynDataController.Scene, false), (Scenes.CurrentName, IsAsked()));
    }

    [Fact]
    public void OtherComputerIsNoticedSoonAfterSleep()
    {
        Ringwall.Register();
        Reach(3);
        SignIn();
        ComeHome();
        Stand(100);
        PlayThere(5);
        TimeAway.AddSleepTime(3600);
        // The network takes some seconds to return.
        var connected = Time.RealNow + 5;
        lost = _ => Time.RealNow < connected;
        try
        {
            Stand(20);
        }
        finally
        {
            lost = static _ => false;
        }
        Assert.Equal(SynDataController.Scene, Scenes.CurrentName);
    }

    /// <summary>An open game uploads only progress, so the upload shows which changes count as progress.</summary>
    [Fact]
    public void WhatHeIsGivenCountsAsPlayedAndWhatHeLooksAtDoesNot()
    {
        Ringwall.Register();
        Reach(9);
        SignIn();
        SeenFeatures.MarkIntroduced(Feature.Shop);
        ComeHome();
        Stand(300);
        foreach (var tab in (Tabbar[])[Tabbar.Shop, Tabbar.Endless])
            Assert.False(IsSent(() => HomeController.instance!.ShowTab(tab, true)), $"{tab}");
        // The first visit to the arena lines up a team.
        Assert.False(IsSent(static () => PvpTeamManager.GetInstance()));
        foreach (
            var kind in Enum.GetValues<Kind>()
                .Except([Kind.Recipe, Kind.InGameItem, Kind.Stamina, Kind.PVPEnergy, Kind.BossTicket])
        )
            Assert.True(IsSent(() => Reward.Give([new(kind, 1, Id(kind))], CurrencySource.Other)), $"{kind}");

        static bool IsSent(Action deed)
        {
            var mark = CopyMark;
            deed();
            Stand(310);
            return mark != CopyMark;
        }
        static int Id(Kind kind) =>
            kind switch
            {
                Kind.Material => 601,
                Kind.ItemWeapon => 5,
                Kind.ItemArmor or Kind.ItemArtifact => 404,
                Kind.Treasure or Kind.LootBox => 2,
                _ => 1,
            };
    }

    [Fact]
    public void WhoBeganAnewAndThenPlayedAloneIsStillAsked()
    {
        Ringwall.Register();
        Reach(9);
        SignIn();
        Http.BaseAddress = "";
        Online.SignIn.StartOver();
        Save.DeleteAll<PlayerDataModel>();
        Restart();
        Http.Handler = new Relay(this);
        GameServer.Register();
        Ringwall.Register();
        Reach(1);
        Online.SignIn.EnsureSignedIn("", static _ => { });
        FinishRequests();
        Assert.True(SaveGameTolvaneManager.IsLoggedIn);
        Http.BaseAddress = "http://game.test";
        ComeHome();
        Assert.Equal((SynDataController.Scene, true), (Scenes.CurrentName, IsAsked()));
    }

    [Fact]
    public void WhoClosesTheTitleLeavesTheCopyToTheOtherComputer()
    {
        Ringwall.Register();
        Reach(3);
        SignIn();
        SplashController.CheckDailyLogin(Device.Now);
        SplashController.SkipOldLessons(Player);
        ComeHome();
        Stand(300);
        Device.FixedTime = Device.Now.AddHours(1);
        PlayThere(5);
        Stand(310);
        Stand(20);
        Stand(100);
        Assert.Equal(SplashController.Scene, Scenes.CurrentName);
        var mark = CopyMark;
        SaveGameTolvaneManager.UploadBeforeExit();
        FinishRequests();
        Assert.Equal(mark, CopyMark);
    }

    [Fact]
    public void WhoMovesToAServerWithAnotherSaveOfHisIsAsked()
    {
        Ringwall.Register();
        Reach(3);
        SignIn();
        ComeHome();
        Stand(300);
        using var former = service;
        service = Server();
        SitAt(1);
        Ringwall.Register();
        Reach(3);
        SignIn();
        Device.FixedTime = Device.Now.AddHours(1);
        PlayThere(5);
        SitAt(0);
        Ringwall.Register();
        Http.BaseAddress = "http://moved.test";
        ComeHome();
        Assert.Equal((SynDataController.Scene, true), (Scenes.CurrentName, IsAsked()));
        // The cloud save now comes from a newer version of the game, which can be neither loaded nor replaced. The
        // question must not return.
        Request.SetConfig(Identified, "LastUpload", StringToolbox.Base64ZipEncodeString("mark 99")).Send();
        FinishRequests();
        Engine.Find<SynDataController>()!.restartGame();
        Stand(10);
        Stand(700);
        Assert.Equal(GameDataManager.HomeScene, Scenes.CurrentName);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("ItemsDBModel")]
    [InlineData("upload")]
    [InlineData("nothing")]
    public void WhoHasChosenIsAskedAgainUntilTheServerHasHisChoice(string? missing)
    {
        Ringwall.Register();
        Reach(3);
        SignIn();
        PlayThere(9);
        Reach(3);
        Player.money += 5;
        ComeHome();
        lost = fields =>
            missing is null || fields.GetValueOrDefault("keyName") == missing || fields.ContainsKey(missing);
        try
        {
            Engine.Find<SynDataController>()!.restartGame();
            Stand(10);
            Stand(60);
            Assert.Equal(
                (GameDataManager.HomeScene, missing is null or "ItemsDBModel"),
                (Scenes.CurrentName, Cloud.IsSaveChoicePending)
            );
        }
        finally
        {
            lost = static _ => false;
        }
        PlayThere(10);
        Stand(300);
        // If the server never received the choice, the player must confirm it, even if the other save is further ahead.
        Assert.Equal((SynDataController.Scene, missing != "nothing"), (Scenes.CurrentName, IsAsked()));
    }

    [Fact]
    public void WhoPlaysInTurnIsAskedOnlyWhenBothWentOn()
    {
        Ringwall.Register();
        Reach(3);
        SignIn();
        SitAt(1);
        SignIn();
        Assert.Null(Take());
        Device.FixedTime = Device.Now.AddMinutes(3);
        PlayOn(5);
        SitAt(0);
        Assert.True(IsFetched());
        Assert.Null(Take());
        Assert.Equal(5, Zone);
        Assert.False(IsFetched());

        PlayOn(6);
        Save.Save(new CannonDBModel { id = 1, level = 7 });
        SitAt(1);
        Save.Save(new CannonDBModel { id = 1, level = 8 });
        Assert.False(IsFetched());
        Sync();
        Sync();
        Assert.True(Cloud.IsSaveChoicePending);

        // Closes the game right after the progress is made.
        static void PlayOn(int zone)
        {
            Reach(zone);
            SaveGameTolvaneManager.UploadBeforeExit();
            FinishRequests();
        }
    }

    /// <summary>Returns whether the title screen continues with the save of the other computer.</summary>
    static bool IsFetched()
    {
        Online.SignIn.CheckForContinuation();
        FinishRequests();
        FinishRequests();
        return Online.SignIn.OpenContinuation();
    }

    [Fact]
    public void AServerThatWentBackToItsOwnCopyTakesNobodyAlong()
    {
        string data = Path.Combine(MakeFolder(), "server");
        string copy = data + ".copy";
        void Begin()
        {
            service.Dispose();
            service = Server(data);
        }
        Begin();
        Reach(3);
        SignIn();
        service.Dispose();
        File.Copy(data, copy);
        Begin();
        Device.FixedTime = Device.Now.AddMinutes(3);
        Reach(4);
        Assert.Null(Sync());
        service.Dispose();
        File.Copy(copy, data, true);
        Begin();
        Assert.False(IsFetched());
        Assert.True(Cloud.IsSaveChoicePending);
    }

    [Fact]
    public void ADamagedSaveLeavesTheGoodCopy()
    {
        Reach(9);
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        SignIn();
        Save.DeleteAll<PlayerDataModel>();
        Restart();
        Assert.NotNull(Sync());
        Assert.Equal((9, 1, true), (Stored<PlayerDataModel>()!.zoneID, Zone, Cloud.IsSaveChoicePending));
        Assert.Null(Take());
        Assert.Equal((9, null), (Zone, Sync()));
    }

    [Fact]
    public void HalfAnUploadIsNeverSeenAndLostAnswersMakeNobodyAStranger()
    {
        Reach(3);
        SignIn();
        for (var step = 1; step <= 3; step++)
        {
            Save.Save(new CannonDBModel { id = 1, level = step });
            Save.Save(new ItemsDBModel { counterID = 1, numb = step });
            // First lose the reply to a table, then twice the reply that confirms the whole upload.
            lost = fields =>
                step == 1
                    ? fields.GetValueOrDefault("keyName") == "ItemsDBModel" && fields.ContainsKey("upload")
                    : fields.ContainsKey("tables");
            try
            {
                Assert.NotNull(Sync());
            }
            finally
            {
                lost = static _ => false;
            }
            Assert.Equal(Stored<CannonDBModel>()?.level, Stored<ItemsDBModel>()?.numb);
        }
        Assert.Null(Sync());
        Assert.Equal((3, 3), (Stored<CannonDBModel>()!.level, Stored<ItemsDBModel>()!.numb));
    }

    [Fact]
    public void WhatWasPaidHereIsGivenToTheSaveThatDoesNotHaveIt()
    {
        Ringwall.Register();
        Reach(3);
        SignIn();
        SitAt(1);
        Reach(1);
        SignIn();
        IAPStoreManager.GetInstance().NewIAPTransaction("paid", 1, "");
        Assert.Null(Take());
        Assert.Equal(["paid"], IAPStoreManager.GetInstance().Undelivered.Select(static one => one.transactionID));
        Assert.Null(Sync());
        SitAt(0);
        SignIn();
        Assert.Null(Take());
        Assert.Single(IAPStoreManager.GetInstance().Undelivered);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheCodeBringsTheAccountToAnotherComputerOnceASaveIsChosen(bool isCloud)
    {
        Reach(3);
        SignIn();
        SitAt(1, OtherId);
        Reach(1);
        // No account has this code.
        Assert.True(Enter("33333333333333333333333333333333").IsNew);
        Assert.False(Cloud.IsSaveChoicePending);
        var found = Enter(Id);
        Assert.Equal((false, 21, 3), (found.IsNew, found.CloudStage, found.CloudPlayer?.zoneID));
        Cloud.CancelSaveChoice();
        // A player who cancels the choice or closes the game keeps the old account.
        Assert.Equal(
            (OtherId, false, false),
            (Device.Id, Cloud.IsSaveChoicePending, SaveGameTolvaneManager.IsLoggedIn)
        );
        Enter(Id);
        Assert.Null(isCloud ? Take() : GiveUp());
        Assert.Equal((isCloud ? 3 : 1, null), (Zone, Sync()));
        Assert.Equal(
            OtherId,
            File.ReadAllText(Assert.Single(Directory.GetFiles(Device.DataFolder, "device-id.before-*")))
        );
        Restart();
        Assert.Equal(Id, Device.Id);

        static LoginResult Enter(string code) => WaitForAnswer<LoginResult>(done => Cloud.LoginWithCode(code, done))!;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatWasPlayedIsSentWhenPlayerMayChangeComputers(bool opensCode)
    {
        Ringwall.Register();
        Reach(3);
        SignIn();
        ComeHome();
        Stand(300);
        var mark = CopyMark;
        Leave();
        Assert.Equal(mark, CopyMark);
        Earn();
        Leave();
        Assert.Equal(Player.money, Stored<PlayerDataModel>()!.money);
        // The other computer's save is not overwritten without a question.
        PlayThere(5, money: 77);
        Earn();
        Leave();
        Assert.Equal((77, true), (Stored<PlayerDataModel>()!.money, Cloud.IsSaveChoicePending));

        static void Earn()
        {
            Player.money += 5;
            Owned.SavePlayerData();
        }
        void Leave()
        {
            if (opensCode)
            {
                PopupManager.Open<ProfileController>();
                Engine.Play(1);
                Press("account_code");
            }
            else
                Engine.NotifyPause(true);
            FinishRequests();
            PopupManager.CloseAll();
        }
    }

    [Fact]
    public void NothingIsTakenOverWhereTheDiskKeepsTheOldIdentifier()
    {
        Reach(3);
        SignIn();
        SitAt(1, OtherId);
        Reach(1);
        WaitForAnswer<LoginResult>(static done => Cloud.LoginWithCode(Id, done));
        File.Delete(Path.Combine(Device.DataFolder, "device-id.copy"));
        Directory.CreateDirectory(Path.Combine(Device.DataFolder, "device-id.copy"));
        Assert.Equal("save_disk_full", GiveUp());
        Assert.Equal(("save_disk_full", 1, OtherId), (Take(), Zone, Device.Id));
    }

    [Theory]
    [InlineData("33333333333333333333333333333333", true)]
    [InlineData("\u00a03333 3333 3333 3333\u20033333\u200b 3333 - 3333 \u2013 3333 ", true)]
    [InlineData("33333333-3333-3333-3333-333333333333", true)]
    [InlineData("{33333333-3333-3333-3333-333333333333}", false)]
    [InlineData("3333.3333.3333.3333.3333.3333.3333.3333", false)]
    [InlineData("3333333333333333333333333333333", false)]
    public void AWrongDigitDoesNotCostTheWholeCode(string typed, bool isCode)
    {
        ComeHome();
        var page = PopupManager.Open<PopupAccountCode>();
        var field = page.Node.Find<TextField>()!;
        field.Text = typed;
        Engine.Play(1);
        Assert.Equal(
            isCode,
            page.Node.FindAll<Button>().Single(static button => button.Text == "card_sign_in").Interactable
        );
        if (!isCode)
            return;
        Press("card_sign_in");
        FinishRequests();
        Engine.Play(1);
        Press("ok");
        Assert.Equal((page, typed), (PopupManager.Top, field.Text));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheSaveThatIsGivenUpStaysBesideTheOther(bool isThisOne)
    {
        Reach(3);
        SignIn();
        SitAt(1);
        Reach(5);
        SignIn();
        var save = Path.Combine(Device.DataFolder, "gamedata2.sqlite");
        for (var old = 10; old < 25; old++)
            File.WriteAllText($"{save}.given-up-201501{old}-120000", "");
        if (isThisOne)
            Take();
        else
            Assert.Null(GiveUp());
        Assert.Null(Sync());
        Assert.Equal(isThisOne ? 3 : 5, Stored<PlayerDataModel>()!.zoneID);
        Restart();
        var all = Directory.GetFiles(Device.DataFolder, "*.given-up-*").Order(StringComparer.Ordinal).ToArray();
        Assert.Equal(($"{save}.given-up-20150116-120000", 10), (all[0], all.Length));
        using var kept = new SQLiteConnection(all[^1]);
        Assert.Equal(isThisOne ? 5 : 3, kept.ExecuteScalar<int>("select zoneID from PlayerDataModel"));
    }

    [Fact]
    public void AnOlderGameLeavesTheCopyOfANewerOne()
    {
        Reach(3);
        SignIn();
        var newer = StringToolbox.Base64ZipEncodeString("mark 99");
        Request.SetConfig(Identified, "LastUpload", newer).Send();
        FinishRequests();
        Assert.Equal(("cloud_newer", 3), (Take(), Zone));
        Assert.Equal("cloud_newer", GiveUp());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoMovesTheServerOrLosesItsDataGoesOn(bool moves)
    {
        Reach(3);
        SignIn();
        if (moves)
            Http.BaseAddress = "http://moved.test";
        else
        {
            service.Dispose();
            service = Server();
        }
        Save.Save(new CannonDBModel { id = 2 });
        Sync();
        Assert.Equal((null, 3, 2), (Sync(), Stored<PlayerDataModel>()!.zoneID, Stored<CannonDBModel>()!.id));
        Assert.True(SaveGameTolvaneManager.IsLoggedIn);
    }

    public override void Dispose()
    {
        Http.WaitForReplies();
        Http.Handler = null;
        Restart();
        service.Dispose();
        base.Dispose();
    }
}
