using System.Net;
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
    const string DeviceId = "11111111111111111111111111111111";
    const string OtherDeviceId = "22222222222222222222222222222222";

    readonly string[] folders;
    GameService service = CreateServer();

    /// <summary>
    /// Whether the server is an early version, which stores each table at once instead of waiting for a complete
    /// upload.
    /// </summary>
    bool isEarlyServer;

    /// <summary>Whether the server doesn't answer logins.</summary>
    bool ignoresLogins;

    /// <summary>Whether the server doesn't answer any request.</summary>
    bool ignoresRequests;

    /// <summary>The number of requests that the server still refuses because of its rate limits.</summary>
    int requestsToRefuse;
    int requestCount;

    /// <summary>
    /// The condition under which the reply to a request is lost, depending on the fields of the request.
    /// </summary>
    static Func<IReadOnlyDictionary<string, string>, bool> isReplyLost = static _ => false;

    /// <summary>The reply of a proxy in place of a lost one, or null if the connection breaks.</summary>
    string? proxyReply;

    public TwoComputersTests()
    {
        folders = [Device.DataFolder, CreateDataFolder()];
        Http.Handler = new RelayHandler(this);
        UseComputer(0);
    }

    static GameService CreateServer(string data = ":memory:") =>
        new(
            new()
            {
                DataFile = data,
                ContentFolder = Device.ContentFolder,
                Keys = new("signing", "shared"),
                Now = static () => Device.Now,
            }
        );

    /// <summary>Restarts the server with the given data file, or without any data.</summary>
    void RestartServer(string data = ":memory:")
    {
        service.Dispose();
        service = CreateServer(data);
    }

    sealed class RelayHandler(TwoComputersTests test) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            var read = HttpUtility.ParseQueryString(await request.Content!.ReadAsStringAsync(stop));
            var fields = read.AllKeys.ToDictionary(static key => key!, key => read[key]!);
            if (test.isEarlyServer)
                foreach (var unknown in (string[])["upload", "tables", "known"])
                    fields.Remove(unknown);
            if (test.ignoresRequests || (test.ignoresLogins && fields.ContainsKey("fbToken")))
                await Task.Delay(Timeout.Infinite, stop);
            test.requestCount++;
            if (test.requestsToRefuse-- > 0)
                return new(HttpStatusCode.TooManyRequests) { Content = new StringContent("{\"status\":99}") };
            var answer = await test.service.Answer(request.RequestUri!.AbsolutePath, fields);
            if (isReplyLost(fields))
                answer = test.proxyReply ?? throw new HttpRequestException("lost");
            return new() { Content = new StringContent(answer) };
        }
    }

    /// <summary>Restarts the game on the first (0) or the second (1) computer.</summary>
    void UseComputer(int computer, string id = DeviceId)
    {
        RestartGame();
        Device.DataFolder = folders[computer];
        File.WriteAllText(Path.Combine(Device.DataFolder, "device-id"), id);
        Http.BaseAddress = "http://game.test";
        Settings.Set("server_signing_key", "signing");
        Settings.Set("server_shared_key", "shared");
    }

    /// <summary>Saves a player who has reached the given zone.</summary>
    static void SaveZone(int zone) =>
        LocalSave.Save(
            new PlayerDataModel
            {
                id = 1,
                zoneID = zone,
                Tutorial = 9,
            }
        );

    static Database LocalSave => PlayerManager.GetInstance().ds.connection;
    static int LocalZone => LocalSave.Table<PlayerDataModel>().Single().zoneID;

    static LoginResult LogIn() => WaitForAnswer<LoginResult>(static done => Cloud.LoginWithUserName("Luna", done))!;

    /// <summary>Uploads the local save. Returns the error, or null.</summary>
    static string? UploadSave()
    {
        Cloud.forceSynData();
        FinishRequests();
        return Cloud.SyncError;
    }

    /// <summary>Replaces the local save with the one in the cloud. Returns the error, or null.</summary>
    static string? DownloadSave(Action? duringDownload = null)
    {
        var error = "";
        Cloud.GetNewDataAction(static _ => { }, result => error = result);
        duringDownload?.Invoke();
        FinishRequests();
        // The title screen also applies a downloaded save in this way.
        Singletons.Clear();
        SaveGameTolvaneManager.ApplyDownloadedSave();
        return error;
    }

    /// <summary>Replaces the save in the cloud with the local one. Returns the error, or null.</summary>
    static string? ReplaceCloudSave() =>
        WaitForAnswer<string>(static done => Cloud.ReplaceCloudSave(static _ => { }, done));

    /// <summary>Downloads a table from the cloud and returns its last row, or null if there is none.</summary>
    static T? DownloadRow<T>()
        where T : class =>
        WaitForAnswer<ServerReply>(static done =>
                Request.GetConfig(UserId, typeof(T).Name).Send().Then(call => done(ServerReply.Parse(call)))
            )!
            .GetString("keyData")
            is { } data
            ? (T?)CloudTables.Unpack(typeof(T), data)!.LastOrDefault()
            : null;

    static string UserId => PlayerManager.GetInstance().playerSaveLoginDBModel.userId!;

    /// <summary>Uploads a save from the other computer while the game on this one stays open.</summary>
    static void UploadFromOtherComputer(int stage, double money = 0)
    {
        var player = DownloadRow<PlayerDataModel>()!;
        player.stageID = stage - 1;
        player.money = money;
        Request.SetConfig(UserId, nameof(PlayerDataModel), CloudTables.Pack([player])).Send();
        Request.SetConfig(UserId, "LastUpload", StringToolbox.Base64ZipEncodeString($"there {stage} {money}")).Send();
        FinishRequests();
    }

    /// <summary>The ID of the last upload, which changes with each one.</summary>
    static string LastUploadId =>
        WaitForAnswer<ServerReply>(static done =>
                Request.GetConfig(UserId, "LastUpload").Send().Then(call => done(ServerReply.Parse(call)))
            )!
            .GetString("keyData")!;

    /// <summary>Lets the game run for the given number of seconds, or until another scene opens.</summary>
    static void PlayInScene(int seconds)
    {
        var scene = Scenes.CurrentName;
        for (var end = Time.RealSeconds + seconds; Time.RealSeconds < end && Scenes.CurrentName == scene; )
        {
            PopupManager.CloseAll();
            Engine.Play(0.5);
            FinishRequests();
        }
    }

    void OpenHome()
    {
        Scenes.LoadNow(GameDataManager.HomeScene);
        // Let the game give up its login first, because FinishRequests would wait forever for the reply.
        if (ignoresLogins)
            Engine.Play(6);
        PlayInScene(10);
        Engine.Play(2);
    }

    /// <summary>Signs in with a player who has reached the given zone, and stays on the home screen.</summary>
    void StartAtHome(int zone, int seconds = 300)
    {
        Ringwall.Register();
        SaveZone(zone);
        LogIn();
        OpenHome();
        PlayInScene(seconds);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void CloudSaveIsReplacedOnlyAfterPlayerChooses(bool earlyServer)
    {
        isEarlyServer = earlyServer;
        SaveZone(3);
        Assert.True(LogIn().IsNew);
        UseComputer(1);
        SaveZone(5);
        Assert.False(LogIn().IsNew);
        Cloud.KeepLocalData();
        FinishRequests();

        // The question returns at each start until the player answers it.
        for (var start = 0; start < 3; start++)
        {
            UseComputer(0);
            SaveZone(4);
            Assert.NotNull(UploadSave());
            UploadSave();
            Assert.Equal((5, true), (DownloadRow<PlayerDataModel>()!.zoneID, Cloud.IsSaveChoicePending));
        }
        Cloud.KeepLocalData();
        FinishRequests();
        Assert.Equal((4, null), (DownloadRow<PlayerDataModel>()!.zoneID, Cloud.SyncError));
    }

    /// <summary>Checks a bad connection, on which the first reply to every request of an upload is lost.</summary>
    [Fact]
    public void UploadSucceedsDespiteLostReplies()
    {
        SaveZone(3);
        LogIn();
        SaveZone(5);
        var repeated = new HashSet<string>();
        isReplyLost = fields =>
            fields.ContainsKey("upload") && repeated.Add($"{fields["keyName"]} {fields.ContainsKey("tables")}");
        try
        {
            Assert.Null(UploadSave());
        }
        finally
        {
            isReplyLost = static _ => false;
        }
        Assert.Contains("LastUpload True", repeated);
        Assert.Equal(5, DownloadRow<PlayerDataModel>()!.zoneID);
    }

    /// <summary>
    /// Many players can share an address and its limits. A refusal must not cause more requests, such as an upload of the
    /// whole save.
    /// </summary>
    [Fact]
    public void RateLimitDoesNotCauseMoreRequests()
    {
        SaveZone(3);
        LogIn();
        SaveZone(5);
        (requestsToRefuse, requestCount) = (1, 0);
        Assert.Equal(("cloud_failed", 1), (UploadSave(), requestCount));
        Assert.Null(UploadSave());
        Assert.Equal(5, DownloadRow<PlayerDataModel>()!.zoneID);
        Assert.InRange(requestCount, 5, 8);
    }

    /// <summary>Checks that friends see a player's progress although the player never opens the leaderboards.</summary>
    [Theory]
    [InlineData(true, 24)]
    [InlineData(false, 20)]
    public void FriendSeesNewScores(bool wasSignedIn, int expectedLevel)
    {
        // No simulated player has this name.
        const string Name = "晨星";
        if (wasSignedIn)
        {
            StartAtHome(3, seconds: 10);
            Cloud.ChangeName(Name, static _ => { });
            Player.stageID = 4;
            OpenHome();
        }
        else
        {
            Ringwall.Register();
            SaveZone(3);
            OpenHome();
            WaitForAnswer<LoginResult>(static done => Cloud.LoginWithUserName(Name, done));
            PlayInScene(10);
        }
        UseComputer(1, OtherDeviceId);
        var board = WaitForAnswer<TopUsers>(static done =>
            TopUserManager.GetInstance().GetTopUser(TopUserType.Level, done)
        )!;
        Assert.Equal(expectedLevel, board.List.Single(static player => player.userName == Name).point);
    }

    [Theory]
    [InlineData(false, "3-5")]
    [InlineData(true, "3-2")]
    public void SaveChoiceShowsLatestCloudSave(bool ignoresFirstLogin, string expectedStage)
    {
        Ringwall.Register();
        SaveZone(3);
        LogIn();
        UploadFromOtherComputer(2);
        SaveZone(4);
        UploadSave();
        UploadFromOtherComputer(5);
        ignoresLogins = ignoresFirstLogin;
        OpenHome();
        Assert.Equal(SynDataController.Scene, Scenes.CurrentName);
        Assert.Contains(expectedStage, GetShownTexts());

        // The other computer uploads another save while the page is open.
        ignoresLogins = false;
        UploadFromOtherComputer(4, money: 77);
        PressButton("cloud_cloud");
        FinishRequests();
        Engine.Play(3);
        Assert.Contains("77", GetShownTexts());
        PressButton("cloud_cloud");
        FinishRequests();
        Engine.Play(1);
        Assert.NotNull(Engine.Find<PopupConfirmController>());

        static IEnumerable<string> GetShownTexts() => Engine.FindAll<Label>().Select(static label => label.Text);
    }

    /// <summary>Two saves of an endless run may differ in nothing but their tokens.</summary>
    [Fact]
    public void SaveChoiceShowsTokens()
    {
        Ringwall.Register();
        SaveZone(9);
        Player.token = 33;
        LogIn();
        UploadFromOtherComputer(2);
        Player.token = 44;
        OpenHome();
        var texts = Engine.FindAll<Label>().Select(static label => label.Text).ToList();
        Assert.Equal(["44", "33"], texts.Where(static text => text is "33" or "44"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OpenGameNoticesProgressOnOtherComputer(bool hasLocalProgress)
    {
        Device.FixedTime = new(2024, 12, 24, 12, 0, 0, DateTimeKind.Local);
        Ringwall.Register();
        SaveZone(3);
        LogIn();
        Player.stamina = 5;
        OpenHome();
        PlayInScene(300);
        var uploadId = LastUploadId;
        // Stamina refills and offers change while the game is open. None of this may cause an upload.
        PlayInScene(2400);
        Assert.Equal(uploadId, LastUploadId);
        if (hasLocalProgress)
            Player.money += 5;
        UploadFromOtherComputer(5);
        PlayInScene(310);
        Assert.Equal(SynDataController.Scene, Scenes.CurrentName);
        Assert.Equal(hasLocalProgress, IsSaveChoiceOffered());
        if (hasLocalProgress)
            return;
        // The other computer plays on while this one shows the title screen.
        PlayInScene(20);
        Assert.Equal(SplashController.Scene, Scenes.CurrentName);
        Device.FixedTime = Device.Now.AddHours(2);
        UploadFromOtherComputer(6);
        PlayInScene(30);
        PressButton("tap_play");
        Assert.Equal((SynDataController.Scene, false), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    /// <summary>Returns whether the player has to choose between two saves.</summary>
    static bool IsSaveChoiceOffered() => Engine.FindAll<PrimaryButton>().Any(static button => button.ActiveInHierarchy);

    [Fact]
    public void NewDayWithoutPlayingIsNotProgress()
    {
        Ringwall.Register();
        SaveZone(9);
        RemoteSettingSaveGame.GetInstance().saleOff = true;
        LogIn();
        SplashController.CheckDailyLogin(Device.Now);
        OpenHome();
        PlayInScene(300);
        var uploadId = LastUploadId;
        Device.FixedTime = Device.Now.AddDays(1);
        TimeAway.AddSleepTime(TimeSpan.FromDays(1).TotalSeconds);
        PlayInScene(310);
        Assert.Equal((2, uploadId), (GameDay.DaysPlayed, LastUploadId));
        UploadFromOtherComputer(5);
        PlayInScene(310);
        Assert.Equal((SynDataController.Scene, false), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void UnclaimedGiftsAreUploadedOnNewDay(bool isVip)
    {
        StartAtHomeWithGifts(isVip);
        var gems = Player.diamond;
        StartNextDay();
        // After sleep mode, the day may begin before the network has returned.
        Device.NetworkOverride = false;
        PlayInScene(25);
        Device.NetworkOverride = true;
        PlayInScene(310);
        Assert.NotEqual(gems, Player.diamond);
        Assert.Equal(Player.diamond, DownloadRow<PlayerDataModel>()!.diamond);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void UnclaimedGiftsDoNotCauseSaveChoice(bool isVip)
    {
        StartAtHomeWithGifts(isVip);
        StartNextDay();
        UploadFromOtherComputer(5);
        PlayInScene(310);
        Assert.Equal((SynDataController.Scene, false), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    /// <summary>
    /// The player claims today's gifts, only looks at the game on the next day, and then continues on another computer.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void GiftsOfDayWithoutProgressAreGivenOnOtherComputer(bool isVip)
    {
        StartAtHomeWithGifts(isVip);
        ClaimGifts();
        PlayInScene(310);
        StartNextDay();
        AssertOtherComputerGivesGifts();
    }

    /// <summary>The player returns from a battle after midnight, and the game uploads the progress.</summary>
    [Fact]
    public void GiftsOfDayThatBeginsDuringUploadAreGivenOnOtherComputer()
    {
        StartAtHomeWithGifts(isVip: true);
        ClaimGifts();
        var isLastRequest = false;
        isReplyLost = fields =>
        {
            isLastRequest = fields.ContainsKey("tables");
            return false;
        };
        Cloud.forceSynData();
        while (Cloud.IsTransferring && !isLastRequest)
        {
            Engine.Step(0.02f);
            Http.WaitForResponses();
        }
        isReplyLost = static _ => false;
        StartNextDay();
        Assert.True(NewDay.TryStart());
        AssertOtherComputerGivesGifts();
    }

    /// <summary>
    /// Waits until the game has uploaded the save, and checks that another computer gives the gifts of this day.
    /// </summary>
    void AssertOtherComputerGivesGifts()
    {
        PlayInScene(335);
        UseComputer(1);
        LogIn();
        Assert.Null(DownloadSave());
        StartNextDay();
        Assert.NotEmpty(ClaimGifts());
    }

    /// <summary>Claims the gifts of the VIP pass and the subscriptions for the last day, and returns them.</summary>
    static IReadOnlyList<RewardView> ClaimGifts() =>
        [.. VipGifts.Claim(), .. DevuriSubscriptionManager.GetInstance().ClaimMissedGifts()];

    /// <summary>Opens the home screen for a player who has either the VIP pass or a subscription.</summary>
    void StartAtHomeWithGifts(bool isVip)
    {
        Ringwall.Register();
        SaveZone(9);
        LogIn();
        if (isVip)
            Player.vipLevel = 2;
        else
        {
            var subscription = DevuriSubscriptionManager.GetInstance().listSubDBModel[0];
            subscription.unlock = 1;
            subscription.lastDay = SavedDate.Format(Device.Now.AddDays(20));
            LocalSave.Save(subscription);
        }
        SplashController.CheckDailyLogin(Device.Now);
        OpenHome();
        PlayInScene(300);
    }

    static void StartNextDay()
    {
        Device.FixedTime = Device.Now.AddDays(1);
        TimeAway.AddSleepTime(TimeSpan.FromDays(1).TotalSeconds);
    }

    [Fact]
    public void NewerSaveIsLoadedWithoutChoiceWhenServerStopsAnswering()
    {
        StartAtHome(3);
        UploadFromOtherComputer(5);
        var logins = 0;
        isReplyLost = fields => fields.ContainsKey("fbToken") && ++logins > 1;
        try
        {
            PlayInScene(310);
        }
        finally
        {
            isReplyLost = static _ => false;
        }
        Assert.Equal((2, SynDataController.Scene, false), (logins, Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    [Fact]
    public void NewerSaveIsLoadedWithoutChoiceWhenDayBeginsDuringSync()
    {
        Ringwall.Register();
        SaveZone(9);
        LogIn();
        SplashController.CheckDailyLogin(Device.Now);
        UploadSave();
        StartNextDay();
        UploadFromOtherComputer(5);
        Player.stamina = 5;
        RunDuringSync(static () =>
        {
            Engine.Play(1);
            SplashController.CheckDailyLogin(Device.Now);
            Engine.Play(1);
        });
        FinishRequests();
        FinishRequests();
        Assert.True(SaveChoice.TryOpenNewerSave());
    }

    /// <summary>Starts a sync and runs an action before the server answers.</summary>
    void RunDuringSync(Action action)
    {
        using var answer = new ManualResetEventSlim();
        isReplyLost = _ =>
        {
            answer.Wait();
            return false;
        };
        try
        {
            Cloud.forceSynData();
            action();
        }
        finally
        {
            isReplyLost = static _ => false;
            answer.Set();
        }
    }

    /// <summary>Keeps a popup open until the game has found a newer save, which the player can't load yet.</summary>
    static void FindNewerSaveDuringPopup(int seconds)
    {
        PopupManager.Open<ProfileController>();
        for (var second = 0; second < seconds; second++)
        {
            Engine.Play(1);
            FinishRequests();
        }
        Assert.True(Cloud.IsSaveChoicePending);
    }

    [Fact]
    public void NewerSaveIsLoadedWithoutChoiceAfterLongVisitToPopup()
    {
        StartAtHome(3);
        UploadFromOtherComputer(5);
        FindNewerSaveDuringPopup(700);
        isReplyLost = static fields => fields.ContainsKey("fbToken");
        try
        {
            PlayInScene(20);
        }
        finally
        {
            isReplyLost = static _ => false;
        }
        Assert.Equal((SynDataController.Scene, false), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    [Fact]
    public void TitleScreenKeepsProgressMadeAfterNewerSaveWasFound()
    {
        Ringwall.Register();
        SaveZone(3);
        LogIn();
        SplashController.CheckDailyLogin(Device.Now);
        OpenHome();
        PlayInScene(300);
        Device.FixedTime = Device.Now.AddHours(1);
        UploadFromOtherComputer(5);
        FindNewerSaveDuringPopup(310);
        Player.money += 5;
        Scenes.LoadNow(SplashController.Scene);
        PlayInScene(20);
        PressButton("tap_play");
        PlayInScene(10);
        PlayInScene(10);
        Assert.Equal((SynDataController.Scene, true), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    /// <summary>
    /// Everything that the player does before the game notices the other computer is lost, or conflicts with its save.
    /// </summary>
    [Theory]
    [InlineData(0, 3, Tabbar.Fight)]
    [InlineData(0, 3, Tabbar.Heroes)]
    [InlineData(5, 9, Tabbar.Fight)]
    public void OtherComputerIsNoticedSoonAfterSleep(int offlineSeconds, int maxSeconds, Tabbar tab)
    {
        StartAtHome(3, seconds: 100);
        SplashController.CheckDailyLogin(Device.Now);
        // After a battle, the home screen opens on the tab that the player used last.
        Game.lastTabSelect = tab;
        OpenHome();
        UploadFromOtherComputer(5);
        TimeAway.AddSleepTime(3600);
        // The network may take some seconds to return.
        var connected = Time.RealSeconds + offlineSeconds;
        isReplyLost = _ => Time.RealSeconds < connected;
        try
        {
            PlayInScene(maxSeconds);
        }
        finally
        {
            isReplyLost = static _ => false;
        }
        Assert.Equal(SynDataController.Scene, Scenes.CurrentName);
    }

    [Fact]
    public void OtherComputerIsNoticedAfterSleepIfNothingHasChanged()
    {
        StartAtHome(3, seconds: 100);
        SplashController.CheckDailyLogin(Device.Now);
        // A shorter absence than this one doesn't change the save.
        TimeAway.AddSleepTime(7200);
        Cloud.OverWriteAction();
        PlayInScene(10);
        UploadFromOtherComputer(5);
        TimeAway.AddSleepTime(3600);
        PlayInScene(6);
        Assert.Equal(SynDataController.Scene, Scenes.CurrentName);
    }

    /// <summary>
    /// The new day begins before the game looks for progress from another computer. Otherwise, the gifts of this day
    /// would be uploaded late, and could count as the player's progress.
    /// </summary>
    [Fact]
    public void GiftsOfNewDayAreUploadedSoonAfterSleep()
    {
        StartAtHomeWithGifts(isVip: true);
        var gems = Player.diamond;
        StartNextDay();
        PlayInScene(6);
        Assert.NotEqual(gems, Player.diamond);
        Assert.Equal(Player.diamond, DownloadRow<PlayerDataModel>()!.diamond);
    }

    /// <summary>
    /// The squad of the endless mode has earned tokens overnight. If the player had to claim them first, both saves
    /// would contain progress.
    /// </summary>
    [Fact]
    public void NewerSaveIsLoadedBeforeEndlessTokensAreClaimed()
    {
        StartAtHomeWithGifts(isVip: true);
        HomeController.instance!.ShowTab(Tabbar.Endless);
        Engine.Play(1);
        EndlessRun.SetKilometre(5);
        EndlessRun.Save();
        PlayInScene(310);
        UploadFromOtherComputer(5);
        StartNextDay();
        for (var second = 0; second < 10 && Scenes.CurrentName == GameDataManager.HomeScene; second++)
        {
            Engine.Play(1);
            FinishRequests();
        }
        Assert.Equal((SynDataController.Scene, false), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    /// <summary>
    /// The computer connects to the network only after the home screen has opened. Since the player last used it, a
    /// round of the endless mode has ended, with prizes or without.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void NewerSaveIsLoadedWithoutChoiceAfterEndOfEndlessRound(bool hasPrizes)
    {
        Ringwall.Register();
        SaveZone(9);
        LogIn();
        SeenFeatures.MarkIntroduced(Feature.Shop);
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        if (hasPrizes)
            EndlessSquad.SaveSquad([Owned.GetMainHeroWithId(1)!]);
        SplashController.CheckDailyLogin(Device.Now);
        OpenHome();
        EndlessRun.SetKilometre(5);
        EndlessRun.Save();
        PlayInScene(310);
        Device.FixedTime = Device.Now.AddHours(1);
        UploadFromOtherComputer(5);
        Device.FixedTime = Device.Now.AddDays(4);
        UseComputer(0);
        Ringwall.Register();
        Device.NetworkOverride = false;
        SplashController.CheckDailyLogin(Device.Now);
        PlayInScene(1);
        OpenHome();
        Assert.Equal(hasPrizes, EndlessRound.HasPrizes);
        Device.NetworkOverride = true;
        PlayInScene(310);
        Assert.Equal((SynDataController.Scene, false), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    /// <summary>Starts an endless battle and opens another window, which pauses it and uploads the progress.</summary>
    void LeaveEndlessBattleOpen()
    {
        StartAtHome(12);
        foreach (var (slot, hero) in new[] { 1, 2, 6 }.Index())
        {
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
            Squad.SetHero(slot, hero);
        }
        EndlessRun.SetKilometre(5);
        Game.lastTabSelect = Tabbar.Endless;
        BattleMode.Start(new EndlessMode());
        Engine.Play(8);
        Engine.NotifyPause(true);
        FinishRequests();
    }

    /// <summary>
    /// Lets the game run for the given number of seconds, or until another scene opens or the player can claim the
    /// progress of the squad.
    /// </summary>
    static void PlayUntilInterrupted(int seconds = 12)
    {
        var scene = Scenes.CurrentName;
        for (var second = 0; second < seconds && Scenes.CurrentName == scene; second++)
        {
            if (PopupManager.Top is OfflineTokenPopup)
                return;
            Engine.Play(1);
            FinishRequests();
        }
    }

    /// <summary>
    /// An endless battle can last for hours after the player has returned to it. All of this would conflict with the
    /// progress from another computer.
    /// </summary>
    [Theory]
    [InlineData(true, true, false)]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void OtherComputerIsNoticedOnReturnToEndlessBattle(bool sleeps, bool hasContinued, bool isServerAway)
    {
        LeaveEndlessBattleOpen();
        if (hasContinued)
            UploadFromOtherComputer(5);
        isReplyLost = _ => isServerAway;
        try
        {
            if (sleeps)
                TimeAway.AddSleepTime(8 * 3600);
            else
                Engine.Play(310);
            Engine.NotifyPause(false);
            PressBack();
            PlayUntilInterrupted();
        }
        finally
        {
            isReplyLost = static _ => false;
        }
        if (hasContinued && !isServerAway)
            Assert.Equal((SynDataController.Scene, false), (Scenes.CurrentName, IsSaveChoiceOffered()));
        else
            Assert.IsType<OfflineTokenPopup>(PopupManager.Top);
    }

    [Theory, InlineData(null), InlineData("""{"message":"Bad gateway"}""")]
    public void OtherComputerIsNoticedInEndlessBattleWhenNetworkReturnsLate(string? reply)
    {
        proxyReply = reply;
        LeaveEndlessBattleOpen();
        UploadFromOtherComputer(5);
        isReplyLost = static _ => true;
        try
        {
            TimeAway.AddSleepTime(8 * 3600);
            Engine.NotifyPause(false);
            PressBack();
            PlayUntilInterrupted(30);
            // The player doesn't have to wait for the network to claim the progress of the squad.
            Assert.IsType<OfflineTokenPopup>(PopupManager.Top);
            PressBack();
            for (var minute = 0; minute < 10; minute++)
            {
                Input.MovePointer(new(minute, 0));
                PlayUntilInterrupted(60);
            }
        }
        finally
        {
            isReplyLost = static _ => false;
        }
        // The game only interrupts a player who is active.
        Input.MovePointer(Vector2.One);
        PlayUntilInterrupted();
        Assert.Equal((SynDataController.Scene, true), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    /// <summary>A round of the endless mode lasts three days, so it often ends while the player is away.</summary>
    [Fact]
    public void OtherComputerIsNoticedOnReturnToEndlessBattleAfterEndOfRound()
    {
        LeaveEndlessBattleOpen();
        UploadFromOtherComputer(5);
        TimeAway.AddSleepTime(EndlessRound.SecondsLeft + 3600);
        Engine.NotifyPause(false);
        PressBack();
        PlayUntilInterrupted();
        Assert.Equal((SynDataController.Scene, false), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    /// <summary>The battle window stays in front, because the battle would otherwise be paused.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OtherComputerIsNoticedOnReturnToEndlessBattleInFront(bool isPaused)
    {
        LeaveEndlessBattleOpen();
        Engine.NotifyPause(false);
        if (!isPaused)
            PressBack();
        UploadFromOtherComputer(5);
        Engine.Play(400);
        PressBack();
        PlayUntilInterrupted();
        // While the battle was running, the squad has made progress.
        Assert.Equal((SynDataController.Scene, !isPaused), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    /// <summary>
    /// Checks a player who leaves an endless battle running and may continue on another computer. Otherwise, one of the
    /// two saves would lack hours of progress.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void UnattendedEndlessBattleIsUploadedUnlessOtherComputerContinues(bool hasContinued)
    {
        LeaveEndlessBattleOpen();
        Engine.NotifyPause(false);
        PressBack();
        if (hasContinued)
            UploadFromOtherComputer(5);
        var lastId = LastUploadId;
        var uploads = 0;
        for (var minute = 0; minute < 45; minute++)
        {
            for (var frame = 0; frame < 240; frame++)
                Engine.Step(0.25f);
            FinishRequests();
            if (LastUploadId != lastId)
                uploads++;
            lastId = LastUploadId;
        }
        Assert.Equal(hasContinued ? 0 : 1, uploads);
        Assert.Equal(!hasContinued, DownloadRow<EndlessDBModel>()?.numbKm > 5);
        Assert.Equal(hasContinued, SaveChoice.IsDue);
    }

    /// <summary>
    /// An endless battle may still be running on the other computer. If that uploaded again first, the player would
    /// have to choose between two saves.
    /// </summary>
    [Fact]
    public void LoadedSaveIsUploadedAfterFirstKilometreOfEndlessBattle()
    {
        LeaveEndlessBattleOpen();
        UploadFromOtherComputer(5);
        var loadedId = LastUploadId;
        Assert.Null(DownloadSave());
        Engine.NotifyPause(false);
        OpenHome();
        BattleMode.Start(new EndlessMode());
        Engine.Play(2);
        var kilometre = EndlessRun.SavedRun.numbKm;
        for (var frame = 0; frame < 3600 && EndlessRun.SavedRun.numbKm == kilometre; frame++)
            Engine.Step(0.25f);
        FinishRequests();
        Assert.NotEqual(loadedId, LastUploadId);
    }

    [Fact]
    public void NewerSaveIsLoadedWhenPlayerLeavesEndlessBattleAfterSleep()
    {
        LeaveEndlessBattleOpen();
        UploadFromOtherComputer(5);
        TimeAway.AddSleepTime(8 * 3600);
        Engine.NotifyPause(false);
        PlayUntilInterrupted(seconds: 2);
        GamePlayController.instance!.HomeScene();
        PlayUntilInterrupted();
        PlayUntilInterrupted();
        Assert.Equal((SynDataController.Scene, false), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    /// <summary>Checks a player without a network who visits the home screen between two endless battles.</summary>
    [Fact]
    public void SearchForOtherComputerContinuesInNextEndlessBattle()
    {
        LeaveEndlessBattleOpen();
        UploadFromOtherComputer(5);
        isReplyLost = static _ => true;
        try
        {
            TimeAway.AddSleepTime(8 * 3600);
            Engine.NotifyPause(false);
            PlayUntilInterrupted(seconds: 2);
            GamePlayController.instance!.HomeScene();
            Engine.Play(3);
            PlayInScene(10);
            BattleMode.Start(new EndlessMode());
            for (var minute = 0; minute < 7; minute++)
            {
                Input.MovePointer(new(minute, 0));
                PlayUntilInterrupted(60);
                if (PopupManager.Top is not null)
                    PressBack();
            }
        }
        finally
        {
            isReplyLost = static _ => false;
        }
        Input.MovePointer(Vector2.One);
        PlayUntilInterrupted();
        Assert.Equal(SynDataController.Scene, Scenes.CurrentName);
    }

    /// <summary>An endless battle asks the server every few seconds. At home, the regular sync is enough.</summary>
    [Fact]
    public void SearchForOtherComputerEndsAtHome()
    {
        LeaveEndlessBattleOpen();
        var requests = 0;
        isReplyLost = _ => ++requests > 0;
        try
        {
            TimeAway.AddSleepTime(8 * 3600);
            Engine.NotifyPause(false);
            PlayUntilInterrupted(seconds: 2);
            GamePlayController.instance!.HomeScene();
            Engine.Play(3);
            PlayInScene(310);
            requests = 0;
            PlayInScene(900);
        }
        finally
        {
            isReplyLost = static _ => false;
        }
        Assert.InRange(requests, 1, 4);
    }

    [Fact]
    public void UnreachableServerIsAskedOncePerSync()
    {
        StartAtHome(3, seconds: 100);
        var requests = 0;
        isReplyLost = _ => ++requests > 0;
        try
        {
            PlayInScene(1210);
        }
        finally
        {
            isReplyLost = static _ => false;
        }
        Assert.Equal(4, requests);
    }

    /// <summary>
    /// The player closes the lid, which starts an upload. Its reply never arrives, so the request times out after the
    /// sleep.
    /// </summary>
    [Fact]
    public void OtherComputerIsNoticedWhenSleepInterruptsUpload()
    {
        StartAtHome(3, seconds: 100);
        Player.money += 5;
        UploadFromOtherComputer(5);
        using var timeout = new ManualResetEventSlim();
        isReplyLost = _ =>
        {
            timeout.Wait();
            return true;
        };
        try
        {
            Engine.NotifyPause(true);
            TimeAway.AddSleepTime(3600);
            Engine.Play(15);
        }
        finally
        {
            isReplyLost = static _ => false;
            timeout.Set();
        }
        PlayInScene(20);
        Assert.Equal(SynDataController.Scene, Scenes.CurrentName);
    }

    /// <summary>An open game uploads only progress, so the upload shows which changes count as progress.</summary>
    [Fact]
    public void RewardsCountAsProgressButOpeningPagesDoesNot()
    {
        Ringwall.Register();
        SaveZone(9);
        LogIn();
        SeenFeatures.MarkIntroduced(Feature.Shop);
        OpenHome();
        PlayInScene(300);
        foreach (var tab in (Tabbar[])[Tabbar.Shop, Tabbar.Endless])
            Assert.False(CausesUpload(() => HomeController.instance!.ShowTab(tab, true)), $"{tab}");
        // The first visit to the arena lines up a team.
        Assert.False(CausesUpload(static () => PvpTeamManager.GetInstance()));
        foreach (
            var kind in Enum.GetValues<Kind>()
                .Except([Kind.Recipe, Kind.InGameItem, Kind.Stamina, Kind.PVPEnergy, Kind.BossTicket])
        )
            Assert.True(
                CausesUpload(() => Reward.Give([new(kind, 1, GetRewardId(kind))], CurrencySource.Other)),
                $"{kind} causes no upload"
            );

        static bool CausesUpload(Action change)
        {
            var uploadId = LastUploadId;
            change();
            PlayInScene(310);
            return uploadId != LastUploadId;
        }
        static int GetRewardId(Kind kind) =>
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
    public void SaveChoiceIsOfferedAfterNewGameOnEmbeddedServer()
    {
        Ringwall.Register();
        SaveZone(9);
        LogIn();
        Http.BaseAddress = "";
        Online.SignIn.SignOutForNewGame();
        LocalSave.DeleteAll<PlayerDataModel>();
        RestartGame();
        Http.Handler = new RelayHandler(this);
        GameServer.Register();
        Ringwall.Register();
        SaveZone(1);
        Online.SignIn.RequestSignIn("", static _ => { });
        FinishRequests();
        Assert.True(SaveGameTolvaneManager.IsLoggedIn);
        Http.BaseAddress = "http://game.test";
        OpenHome();
        Assert.Equal((SynDataController.Scene, true), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    [Fact]
    public void ClosingTitleScreenKeepsSaveOfOtherComputer()
    {
        Ringwall.Register();
        SaveZone(3);
        LogIn();
        SplashController.CheckDailyLogin(Device.Now);
        SplashController.SkipTutorialsIfExperienced(Player);
        OpenHome();
        PlayInScene(300);
        Device.FixedTime = Device.Now.AddHours(1);
        UploadFromOtherComputer(5);
        PlayInScene(310);
        PlayInScene(20);
        PlayInScene(100);
        Assert.Equal(SplashController.Scene, Scenes.CurrentName);
        var uploadId = LastUploadId;
        SaveGameTolvaneManager.UploadBeforeExit();
        FinishRequests();
        Assert.Equal(uploadId, LastUploadId);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SaveIsNotUploadedIfGameMayNotChangeIt(bool isOpenTwice)
    {
        SaveZone(3);
        LogIn();
        var uploadId = LastUploadId;
        SaveZone(4);
        RestartGame();
        using var otherGame = isOpenTwice
            ? new FileStream(Path.Combine(folders[0], "lock"), FileMode.Open, FileAccess.Write, FileShare.None)
            : null;
        if (!isOpenTwice)
            using (var save = new SQLiteConnection(Path.Combine(folders[0], "gamedata2.sqlite")))
                save.Execute("pragma user_version = 99");
        Assert.Equal(4, LocalZone);
        SaveGameTolvaneManager.UploadBeforeExit();
        FinishRequests();
        Assert.Equal(uploadId, LastUploadId);
    }

    [Fact]
    public void SaveChoiceIsOfferedWhenNewServerHasOtherSave()
    {
        StartAtHome(3);
        using var former = service;
        service = CreateServer();
        UseComputer(1);
        Ringwall.Register();
        SaveZone(3);
        LogIn();
        Device.FixedTime = Device.Now.AddHours(1);
        UploadFromOtherComputer(5);
        UseComputer(0);
        Ringwall.Register();
        Http.BaseAddress = "http://moved.test";
        OpenHome();
        Assert.Equal((SynDataController.Scene, true), (Scenes.CurrentName, IsSaveChoiceOffered()));
        // The cloud save now comes from a newer version of the game, which can be neither loaded nor replaced. The
        // question must not return.
        Request.SetConfig(UserId, "LastUpload", StringToolbox.Base64ZipEncodeString("mark 99")).Send();
        FinishRequests();
        Engine.Find<SynDataController>()!.restartGame();
        PlayInScene(10);
        PlayInScene(700);
        Assert.Equal(GameDataManager.HomeScene, Scenes.CurrentName);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("ItemsDBModel")]
    [InlineData("upload")]
    [InlineData("nothing")]
    public void SaveChoiceReturnsUntilServerReceivesIt(string? lostReply)
    {
        Ringwall.Register();
        SaveZone(3);
        LogIn();
        UploadFromOtherComputer(9);
        SaveZone(3);
        Player.money += 5;
        OpenHome();
        isReplyLost = fields =>
            lostReply is null || fields.GetValueOrDefault("keyName") == lostReply || fields.ContainsKey(lostReply);
        try
        {
            Engine.Find<SynDataController>()!.restartGame();
            PlayInScene(10);
            PlayInScene(60);
            Assert.Equal(
                (GameDataManager.HomeScene, lostReply is null or "ItemsDBModel"),
                (Scenes.CurrentName, Cloud.IsSaveChoicePending)
            );
        }
        finally
        {
            isReplyLost = static _ => false;
        }
        UploadFromOtherComputer(10);
        PlayInScene(300);
        // If the server never received the choice, the player must confirm it, even if the other save is further ahead.
        Assert.Equal((SynDataController.Scene, lostReply != "nothing"), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    [Fact]
    public void SaveChoiceIsOfferedOnlyWhenBothComputersProgressed()
    {
        Ringwall.Register();
        SaveZone(3);
        LogIn();
        UseComputer(1);
        LogIn();
        Assert.Null(DownloadSave());
        Device.FixedTime = Device.Now.AddMinutes(3);
        ProgressAndExit(5);
        UseComputer(0);
        Assert.True(ContinuesFromOtherComputer());
        Assert.Null(DownloadSave());
        Assert.Equal(5, LocalZone);
        Assert.False(ContinuesFromOtherComputer());

        ProgressAndExit(6);
        LocalSave.Save(new CannonDBModel { id = 1, level = 7 });
        UseComputer(1);
        LocalSave.Save(new CannonDBModel { id = 1, level = 8 });
        Assert.False(ContinuesFromOtherComputer());
        UploadSave();
        UploadSave();
        Assert.True(Cloud.IsSaveChoicePending);

        // Closes the game right after the progress is made.
        static void ProgressAndExit(int zone)
        {
            SaveZone(zone);
            SaveGameTolvaneManager.UploadBeforeExit();
            FinishRequests();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ProgressIsUploadedIfOtherComputerOnlyOpenedGame(bool addsPurchase)
    {
        SaveZone(3);
        LogIn();
        UseComputer(1);
        LogIn();
        if (addsPurchase)
            IAPStoreManager.GetInstance().NewIAPTransaction("paid", 1, "");
        Assert.Null(DownloadSave());
        var uploadId = LastUploadId;
        Assert.Null(UploadSave());
        Assert.Equal(addsPurchase, uploadId != LastUploadId);
        UseComputer(0);
        SaveZone(4);
        UploadSave();
        FinishRequests();
        Assert.Equal(
            (addsPurchase, addsPurchase ? 3 : 4),
            (Cloud.IsSaveChoicePending, DownloadRow<PlayerDataModel>()!.zoneID)
        );
    }

    [Fact]
    public void DownloadSucceedsWhenRepliesAreLost()
    {
        SaveZone(3);
        LogIn();
        UseComputer(1);
        LogIn();
        var replies = 0;
        using var timeout = new ManualResetEventSlim();
        isReplyLost = _ =>
        {
            timeout.Wait();
            return ++replies % 5 == 1;
        };
        try
        {
            Assert.Null(
                DownloadSave(() =>
                {
                    // The first request fails only after a long time.
                    Engine.Play(15);
                    timeout.Set();
                })
            );
        }
        finally
        {
            isReplyLost = static _ => false;
        }
        Assert.Equal(3, LocalZone);
    }

    [Fact]
    public void DownloadStartsAgainWhenOtherComputerUploads()
    {
        SaveZone(3);
        LogIn();
        var newMark = StringToolbox.Base64ZipEncodeString("there");
        Assert.Null(
            DownloadSave(() =>
            {
                // Let the download receive the current mark first.
                Engine.Play(0.1);
                Http.WaitForResponses();
                Request.SetConfig(UserId, "LastUpload", newMark).Send();
            })
        );
        Assert.Equal(newMark, LocalSave.Table<PlayerSaveLoginDBModel>().Single().copies);
    }

    [Fact]
    public void NameFromOtherComputerIsKept()
    {
        SaveZone(3);
        LogIn();
        UseComputer(1);
        LogIn();
        Assert.Null(DownloadSave());
        Cloud.ChangeName("Stella", static _ => { });
        Device.FixedTime = Device.Now.AddMinutes(3);
        SaveZone(4);
        Assert.Null(UploadSave());
        UseComputer(0);
        Assert.True(ContinuesFromOtherComputer());
        Assert.Null(DownloadSave());
        Assert.Equal("Stella", PlayerManager.GetInstance().DisplayName);
    }

    [Fact]
    public void NameIsKeptWhenPlayerReturnsToEmbeddedServer()
    {
        SaveZone(3);
        Http.BaseAddress = "";
        LogIn();
        Http.BaseAddress = "http://game.test";
        UploadSave();
        Cloud.ChangeName("Stella", static _ => { });
        FinishRequests();
        Http.BaseAddress = "";
        UploadSave();
        Assert.Equal((true, "Stella"), (SaveGameTolvaneManager.IsLoggedIn, PlayerManager.GetInstance().DisplayName));
    }

    [Fact]
    public void GuestsWhoMoveToSameServerHaveDifferentNames()
    {
        var firstName = MoveGuestToServer();
        UseComputer(1, OtherDeviceId);
        Assert.NotEqual(firstName, MoveGuestToServer());

        static string MoveGuestToServer()
        {
            SaveZone(3);
            Http.BaseAddress = "";
            WaitForAnswer<LoginResult>(Cloud.ChallengeServer);
            Http.BaseAddress = "http://game.test";
            UploadSave();
            Assert.True(SaveGameTolvaneManager.IsLoggedIn);
            return PlayerManager.GetInstance().DisplayName;
        }
    }

    [Fact]
    public void SubscriptionGiftStaysClaimedOnOtherComputer()
    {
        SaveZone(3);
        LocalSave.Save(
            new SubscriptionDBModel
            {
                id = 1,
                unlock = 1,
                lastDay = SavedDate.Format(Device.Now.AddDays(20)),
            }
        );
        LogIn();
        UseComputer(1);
        LogIn();
        Assert.Null(DownloadSave());
        Device.FixedTime = Device.Now.AddMinutes(3);
        var subscription = LocalSave.Find<SubscriptionDBModel>(1)!;
        subscription.dayActive = 1;
        LocalSave.Save(subscription);
        Assert.Null(UploadSave());
        UseComputer(0);
        Assert.True(ContinuesFromOtherComputer());
        Assert.Null(DownloadSave());
        Assert.Equal(1, LocalSave.Find<SubscriptionDBModel>(1)!.dayActive);
    }

    /// <summary>Returns whether the title screen continues with the save of the other computer.</summary>
    static bool ContinuesFromOtherComputer()
    {
        SaveChoice.CheckForNewerSave();
        FinishRequests();
        FinishRequests();
        return SaveChoice.TryOpenNewerSave();
    }

    [Fact]
    public void NewerSaveIsLoadedWithoutChoiceAfterTimeZoneChanged()
    {
        var now = SavedDate.Format(Device.Now);
        SaveZone(3);
        Player.timeCoinLootBoxOpen = Player.timeGemLootBoxOpen = now;
        LocalSave.Save(new EndlessDBModel { lastKmGo = 5, lastTimePlayEndless = now });
        IAPStoreManager.GetInstance().NewIAPTransaction("paid", 20, "");
        LogIn();
        Device.FixedTime = Device.Now.AddHours(1);
        UploadFromOtherComputer(5);
        // The save was last opened in another time zone, one minute further east.
        var zone = (Device.Now - Device.Now.ToUniversalTime()).TotalMinutes + 1;
        LocalSave.Save(new GamePropertyDB { pKey = "zone.minutes", pValue = $"{zone}" });
        UseComputer(0);
        Assert.True(ContinuesFromOtherComputer());
    }

    /// <summary>Checks a backup that the server made while its clock was ahead by the given number of days.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(365)]
    public void SaveChoiceIsOfferedWhenServerWasRestoredFromBackup(int daysAhead)
    {
        string data = Path.Combine(CreateDataFolder(), "server");
        string copy = data + ".copy";
        RestartServer(data);
        SaveZone(3);
        LogIn();
        service.Dispose();
        File.Copy(data, copy);
        using (var backup = new SQLiteConnection(copy))
            backup.Execute("update Entry set Written = Written + ?", TimeSpan.FromDays(daysAhead).Ticks);
        RestartServer(data);
        Device.FixedTime = Device.Now.AddMinutes(3);
        SaveZone(4);
        Assert.Null(UploadSave());
        service.Dispose();
        File.Copy(copy, data, true);
        RestartServer(data);
        Assert.False(ContinuesFromOtherComputer());
        Assert.True(Cloud.IsSaveChoicePending);
    }

    [Fact]
    public void DamagedLocalSaveDoesNotReplaceCloudSave()
    {
        SaveZone(9);
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        LogIn();
        LocalSave.DeleteAll<PlayerDataModel>();
        RestartGame();
        Assert.NotNull(UploadSave());
        Assert.Equal((9, 1, true), (DownloadRow<PlayerDataModel>()!.zoneID, LocalZone, Cloud.IsSaveChoicePending));
        Assert.Null(DownloadSave());
        Assert.Equal((9, null), (LocalZone, UploadSave()));
    }

    [Fact]
    public void IncompleteUploadIsInvisibleAndLostRepliesAreRetried()
    {
        SaveZone(3);
        LogIn();
        for (var step = 1; step <= 3; step++)
        {
            LocalSave.Save(new CannonDBModel { id = 1, level = step });
            LocalSave.Save(new ItemsDBModel { counterID = 1, numb = step });
            // First lose the reply to a table, then twice the reply that confirms the whole upload.
            isReplyLost = fields =>
                step == 1
                    ? fields.GetValueOrDefault("keyName") == "ItemsDBModel" && fields.ContainsKey("upload")
                    : fields.ContainsKey("tables");
            try
            {
                Assert.NotNull(UploadSave());
            }
            finally
            {
                isReplyLost = static _ => false;
            }
            Assert.Equal(DownloadRow<CannonDBModel>()?.level, DownloadRow<ItemsDBModel>()?.numb);
        }
        Assert.Null(UploadSave());
        Assert.Equal((3, 3), (DownloadRow<CannonDBModel>()!.level, DownloadRow<ItemsDBModel>()!.numb));
    }

    [Fact]
    public void PurchasesAreTransferredToDownloadedSave()
    {
        Ringwall.Register();
        SaveZone(3);
        LogIn();
        UseComputer(1);
        SaveZone(1);
        LogIn();
        IAPStoreManager.GetInstance().NewIAPTransaction("paid", 1, "");
        Assert.Null(DownloadSave());
        Assert.Equal(["paid"], IAPStoreManager.GetInstance().UndeliveredOrders.Select(static one => one.transactionID));
        Assert.Null(UploadSave());
        UseComputer(0);
        LogIn();
        Assert.Null(DownloadSave());
        Assert.Single(IAPStoreManager.GetInstance().UndeliveredOrders);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AccountCodeMovesAccountAfterSaveChoice(bool usesCloudSave)
    {
        SaveZone(3);
        LogIn();
        UseComputer(1, OtherDeviceId);
        SaveZone(1);
        // No account has this code.
        Assert.True(LogInWithCode("33333333333333333333333333333333").IsNew);
        Assert.False(Cloud.IsSaveChoicePending);
        var found = LogInWithCode(DeviceId);
        Assert.Equal((false, 21, 3), (found.IsNew, found.CloudStage, found.CloudPlayer?.zoneID));
        Cloud.CancelSaveChoice();
        // A player who cancels the choice or closes the game keeps the old account.
        Assert.Equal(
            (OtherDeviceId, false, false),
            (Device.Id, Cloud.IsSaveChoicePending, SaveGameTolvaneManager.IsLoggedIn)
        );
        LogInWithCode(DeviceId);
        Assert.Null(usesCloudSave ? DownloadSave() : ReplaceCloudSave());
        Assert.Equal((usesCloudSave ? 3 : 1, null), (LocalZone, UploadSave()));
        Assert.Equal(
            OtherDeviceId,
            File.ReadAllText(Assert.Single(Directory.GetFiles(Device.DataFolder, "device-id.before-*")))
        );
        RestartGame();
        Assert.Equal(DeviceId, Device.Id);

        static LoginResult LogInWithCode(string code) =>
            WaitForAnswer<LoginResult>(done => Cloud.LoginWithCode(code, done))!;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ProgressIsUploadedWhenPlayerMayChangeComputers(bool opensCode)
    {
        StartAtHome(3);
        var uploadId = LastUploadId;
        Leave();
        Assert.Equal(uploadId, LastUploadId);
        Earn();
        Leave();
        Assert.Equal(Player.money, DownloadRow<PlayerDataModel>()!.money);
        // The other computer's save is not overwritten without a question.
        UploadFromOtherComputer(5, money: 77);
        Earn();
        Leave();
        Assert.Equal((77, true), (DownloadRow<PlayerDataModel>()!.money, Cloud.IsSaveChoicePending));

        static void Earn()
        {
            Player.money += 5;
        }
        void Leave()
        {
            if (opensCode)
            {
                PopupManager.Open<ProfileController>();
                Engine.Play(1);
                PressButton("account_code");
            }
            else
                Engine.NotifyPause(true);
            FinishRequests();
            PopupManager.CloseAll();
        }
    }

    /// <summary>Presses the button on the profile page that replaces the save on the server.</summary>
    static void PressSaveToCloud() => PressOnProfile("cloud_overwrite");

    /// <summary>Presses a button on the profile page and confirms the question that follows.</summary>
    static void PressOnProfile(string button)
    {
        PopupManager.Open<ProfileController>();
        Engine.Play(1);
        PressButton(button);
        ConfirmQuestion();
    }

    static void SaveToCloud()
    {
        PressSaveToCloud();
        FinishRequests();
    }

    [Fact]
    public void MinorChangesAreUploadedOnlyWhenPlayerAsksForIt()
    {
        StartAtHome(9);
        var uploadId = LastUploadId;
        // The first visit to the arena lines up a team.
        PvpTeamManager.GetInstance();
        Engine.Play(1);
        Engine.NotifyPause(true);
        FinishRequests();
        Assert.Equal(uploadId, LastUploadId);
        SaveToCloud();
        Assert.NotEqual(uploadId, LastUploadId);
    }

    /// <summary>
    /// Checks the columns that an update of the game adds to the save. If they counted as progress, a player who has
    /// continued on another computer would have to choose between two saves.
    /// </summary>
    [Fact]
    public void EmptyColumnsAreNoProgress()
    {
        SaveZone(3);
        LogIn();
        var uploadId = LastUploadId;
        Assert.Equal(1, LocalSave.Execute("update PlayerDataModel set Quest = '' where Quest is null"));
        Assert.Null(UploadSave());
        Assert.Equal(uploadId, LastUploadId);
    }

    [Fact]
    public void MinorChangesAreUploadedEvenIfPlayerAsksDuringSync()
    {
        StartAtHome(9);
        var uploadId = LastUploadId;
        PvpTeamManager.GetInstance();
        RunDuringSync(PressSaveToCloud);
        FinishRequests();
        Assert.NotEqual(uploadId, LastUploadId);
    }

    [Fact]
    public void SavingToCloudAsksIfOtherComputerHasUploaded()
    {
        StartAtHome(9);
        Device.FixedTime = Device.Now.AddHours(1);
        UploadFromOtherComputer(5);
        SaveToCloud();
        Engine.Play(1);
        PlayInScene(20);
        Assert.Equal((SynDataController.Scene, true), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    [Theory]
    [InlineData("cloud_overwrite")]
    [InlineData("cloud_take")]
    public void BackKeyStopsCloudTransferWhenServerHangs(string button)
    {
        StartAtHome(9);
        ignoresRequests = true;
        PressOnProfile(button);
        Engine.Play(1);
        Assert.True(Cloud.IsTransferring);
        PressBack();
        // A request that isn't cancelled ends only after 15 seconds.
        Http.WaitForResponses(5);
        Engine.Play(1);
        Assert.False(Cloud.IsTransferring);
        ignoresRequests = false;
    }

    [Fact]
    public void NewerSaveIsLoadedWithoutChoiceAfterSavingToCloudFailed()
    {
        StartAtHome(9);
        Device.NetworkOverride = false;
        SaveToCloud();
        Engine.Play(1);
        Device.NetworkOverride = true;
        Device.FixedTime = Device.Now.AddHours(1);
        UploadFromOtherComputer(5);
        PlayInScene(310);
        Assert.Equal((SynDataController.Scene, false), (Scenes.CurrentName, IsSaveChoiceOffered()));
    }

    [Fact]
    public void LeavingWindowDoesNotOverwriteCloudSaveDuringDownload()
    {
        SaveZone(4);
        LogIn();
        SaveZone(3);
        Cloud.GetNewDataAction(static _ => { }, static _ => { });
        Engine.NotifyPause(true);
        FinishRequests();
        Assert.Equal(4, DownloadRow<PlayerDataModel>()!.zoneID);
    }

    [Fact]
    public void FriendsSaveIsNotReplacedWithoutQuestion()
    {
        SaveZone(9);
        LogIn();
        UseComputer(1, OtherDeviceId);
        Ringwall.Register();
        SaveZone(3);
        OpenHome();
        SignIn.WithCode(DeviceId);
        FinishRequests();
        PlayInScene(3);
        PlayInScene(20);
        Assert.Equal((SynDataController.Scene, 3, OtherDeviceId), (Scenes.CurrentName, LocalZone, Device.Id));
        PressButton("cloud_cloud");
        FinishRequests();
        ConfirmQuestion();
        PlayInScene(10);
        Assert.Equal((9, DeviceId), (LocalZone, Device.Id));
    }

    [Fact]
    public void AccountIsNotMovedWhenDeviceIdCannotBeWritten()
    {
        SaveZone(3);
        LogIn();
        UseComputer(1, OtherDeviceId);
        SaveZone(1);
        WaitForAnswer<LoginResult>(static done => Cloud.LoginWithCode(DeviceId, done));
        File.Delete(Path.Combine(Device.DataFolder, "device-id.copy"));
        Directory.CreateDirectory(Path.Combine(Device.DataFolder, "device-id.copy"));
        Assert.Equal("save_disk_full", ReplaceCloudSave());
        Assert.Equal(("save_disk_full", 1, OtherDeviceId), (DownloadSave(), LocalZone, Device.Id));
    }

    [Fact]
    public void AccountCodeIsHiddenUntilPlayerContinues()
    {
        StartAtHome(3);
        PopupManager.Open<ProfileController>();
        Engine.Play(1);
        PressButton("account_code");
        Assert.False(IsCodeVisible());
        PressButton("save_go_on");
        Assert.True(IsCodeVisible());

        static bool IsCodeVisible() =>
            Engine.FindAll<Label>().Any(static label => label.Text.Contains(Device.Id[..4], StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("33333333333333333333333333333333", true)]
    [InlineData("\u00a03333 3333 3333 3333\u20033333\u200b 3333 - 3333 \u2013 3333 ", true)]
    [InlineData("33333333-3333-3333-3333-333333333333", true)]
    [InlineData("{33333333-3333-3333-3333-333333333333}", false)]
    [InlineData("3333.3333.3333.3333.3333.3333.3333.3333", false)]
    [InlineData("3333333333333333333333333333333", false)]
    public void AccountCodeIsValidatedAndKeptAfterFailure(string typed, bool isValid)
    {
        Ringwall.Register();
        OpenHome();
        var page = PopupManager.Open<PopupAccountCode>();
        var field = page.Node.Find<TextField>()!;
        field.Text = typed;
        Engine.Play(1);
        Assert.Equal(
            isValid,
            page.Node.FindAll<Button>().Single(static button => button.Text == "card_sign_in").IsInteractable
        );
        if (!isValid)
            return;
        PressButton("card_sign_in");
        FinishRequests();
        Engine.Play(1);
        PressButton("ok");
        Assert.Equal((page, typed), (PopupManager.Top, field.Text));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ReplacedSaveIsArchived(bool replacesLocalSave)
    {
        SaveZone(3);
        LogIn();
        UseComputer(1);
        SaveZone(5);
        LogIn();
        var save = Path.Combine(Device.DataFolder, "gamedata2.sqlite");
        for (var old = 10; old < 25; old++)
            File.WriteAllText($"{save}.given-up-201501{old}-120000", "");
        if (replacesLocalSave)
            DownloadSave();
        else
            Assert.Null(ReplaceCloudSave());
        Assert.Null(UploadSave());
        Assert.Equal(replacesLocalSave ? 3 : 5, DownloadRow<PlayerDataModel>()!.zoneID);
        RestartGame();
        var all = Directory.GetFiles(Device.DataFolder, "*.given-up-*").Order(StringComparer.Ordinal).ToArray();
        Assert.Equal(($"{save}.given-up-20150116-120000", 10), (all[0], all.Length));
        using var archived = new SQLiteConnection(all[^1]);
        Assert.Equal(replacesLocalSave ? 5 : 3, archived.ExecuteScalar<int>("select zoneID from PlayerDataModel"));
    }

    [Fact]
    public void OlderGameKeepsCloudSaveOfNewerVersion()
    {
        SaveZone(3);
        LogIn();
        var newer = StringToolbox.Base64ZipEncodeString("mark 99");
        Request.SetConfig(UserId, "LastUpload", newer).Send();
        FinishRequests();
        Assert.Equal(("cloud_newer", 3), (DownloadSave(), LocalZone));
        Assert.Equal("cloud_newer", ReplaceCloudSave());
        SaveZone(4);
        UploadSave();
        FinishRequests();
        Assert.Equal(newer, LastUploadId);
    }

    /// <summary>Checks a player who has updated the game only on another computer.</summary>
    [Theory]
    [InlineData("mark 99", true)]
    [InlineData("mark 1", false)]
    public void OlderGameAsksForUpdateInsteadOfSaveChoice(string otherMark, bool isNewer)
    {
        static bool IsUpdateRequested() => Engine.FindAll<Label>().Any(static label => label.Text == "cloud_newer");
        StartAtHome(zone: 3);
        Request.SetConfig(UserId, "LastUpload", StringToolbox.Base64ZipEncodeString(otherMark)).Send();
        FinishRequests();
        Scenes.LoadNow(SplashController.Scene);
        PlayInScene(20);
        PressButton("tap_play");
        Assert.Equal(
            (isNewer ? GameDataManager.HomeScene : SynDataController.Scene, isNewer),
            (Scenes.CurrentName, IsUpdateRequested())
        );
        PopupManager.CloseAll();
        Engine.Play(1);
        Assert.False(SaveChoice.TryOpen());
        Cloud.UnlinkAccount();
        SignIn.AsGuest();
        FinishRequests();
        Assert.Equal((isNewer, !isNewer), (IsUpdateRequested(), Cloud.IsSaveChoicePending));
    }

    /// <summary>
    /// Checks a player who has updated the game only on another computer. The older game never uploads its save, so the
    /// player would lose the gifts in it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void GiftsWaitOnServerUntilGameIsUpdated(bool isCloudNewer)
    {
        var data = Path.Combine(CreateDataFolder(), "server");
        RestartServer(data);
        StartAtHome(zone: 3);
        if (isCloudNewer)
            Request.SetConfig(UserId, "LastUpload", StringToolbox.Base64ZipEncodeString("mark 99")).Send();
        FinishRequests();
        using var accounts = new SQLiteConnection(data);
        accounts.Execute("update Account set Gem = 100");
        // The title screen finds the newer save. After the restart, the home screen does.
        Scenes.LoadNow(SplashController.Scene);
        PlayInScene(5);
        OpenHome();
        UseComputer(0);
        Ringwall.Register();
        OpenHome();
        Assert.Equal(isCloudNewer ? 100 : 0, accounts.ExecuteScalar<int>("select Gem from Account"));
    }

    /// <summary>
    /// Checks a gift that arrives too late for the running sync, because the player has returned to the home screen
    /// quickly. If it were confirmed now, another computer would never get it.
    /// </summary>
    [Fact]
    public void GiftThatArrivesDuringSyncIsConfirmedAfterNextSync()
    {
        var data = Path.Combine(CreateDataFolder(), "server");
        RestartServer(data);
        StartAtHome(zone: 3);
        using var accounts = new SQLiteConnection(data);
        accounts.Execute("update Account set Gem = 100");
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Step(0.02f);
        ServerGifts.CheckResource("");
        FinishRequests();
        Assert.Equal((100, 1), (Player.diamond, CountLetters()));
        OpenHome();
        Assert.Equal((100, 0), (Player.diamond, CountLetters()));

        int CountLetters() => accounts.ExecuteScalar<int>("select count(*) from Letter");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void PlayerStaysLoggedInWhenServerMovesOrLosesData(bool moves)
    {
        SaveZone(3);
        LogIn();
        if (moves)
            Http.BaseAddress = "http://moved.test";
        else
            RestartServer();
        LocalSave.Save(new CannonDBModel { id = 2 });
        UploadSave();
        Assert.Equal(
            (null, 3, 2),
            (UploadSave(), DownloadRow<PlayerDataModel>()!.zoneID, DownloadRow<CannonDBModel>()!.id)
        );
        Assert.Equal((true, "Luna"), (SaveGameTolvaneManager.IsLoggedIn, PlayerManager.GetInstance().DisplayName));
    }

    public override void Dispose()
    {
        Http.WaitForResponses();
        Http.Handler = null;
        RestartGame();
        service.Dispose();
        base.Dispose();
    }
}
