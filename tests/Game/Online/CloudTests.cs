namespace Tolvane.QV.Tests;

public sealed class CloudTests : OnlineHost
{
    const string NewAccount =
        """{"status":0,"userId":"u1","sessionKey":"s","avatar":"3","userName":"晨星","userNew":1}""";

    static PlayerSaveLoginDBModel LoginRow => PlayerManager.GetInstance().playerSaveLoginDBModel;

    static List<T> ReadRows<T>() => PlayerManager.GetInstance().ReadAll(typeof(T)).Cast<T>().ToList();

    static void SaveRows(params object[] rows)
    {
        foreach (var row in rows)
            PlayerManager.GetInstance().ds.connection.Save(row);
    }

    /// <summary>Restarts the game on another computer that shares only the device ID and the server.</summary>
    void SwitchComputer()
    {
        RestartGame();
        var old = Device.DataFolder;
        Device.DataFolder = CreateDataFolder();
        foreach (var file in new[] { "device-id", "server.sqlite" })
            File.Copy(Path.Combine(old, file), Path.Combine(Device.DataFolder, file));
    }

    /// <summary>Replaces the local save with the one in the cloud. Returns whether this was possible.</summary>
    static bool DownloadSave()
    {
        var error = "";
        Cloud.GetNewDataAction(static _ => { }, result => error = result);
        FinishRequests();
        // The title screen also applies a downloaded save in this way.
        Singletons.Clear();
        SaveGameTolvaneManager.ApplyDownloadedSave();
        return error is null;
    }

    [Fact]
    public void SecondComputerDownloadsSaveOfSameAccount()
    {
        SaveRows(
            new PlayerDataModel
            {
                id = 1,
                zoneID = 3,
                stageID = 4,
                diamond = 77,
            },
            new AllyHeroesDBModel { indexHero = 2, charID = 3 },
            new ItemsDBModel
            {
                counterID = 5,
                id = 6,
                numb = 7,
            }
        );
        Stored.ForPlayer("best", 0).Value = 12;
        Assert.True(WaitForAnswer<LoginResult>(done => Cloud.LoginWithUserName("晨星", done))!.IsNew);

        SwitchComputer();
        SaveRows(
            new PlayerDataModel { id = 1, zoneID = 1 },
            new ItemsDBModel { counterID = 9 },
            new IAPStoreDBModel
            {
                id = 1,
                packID = 4,
                transactionID = "paid",
            }
        );
        var found = WaitForAnswer<LoginResult>(done => Cloud.LoginWithUserName("Luna", done))!;
        Assert.Equal((false, 25), (found.IsNew, found.CloudStage));
        Assert.False(SaveGameTolvaneManager.IsLoggedIn);
        Assert.True(DownloadSave());
        Assert.Equal(
            (77, 5, 3, 12),
            (
                ReadRows<PlayerDataModel>().Single().diamond,
                ReadRows<ItemsDBModel>().Single().counterID,
                ReadRows<AllyHeroesDBModel>().Single().charID,
                Stored.ForPlayer("best", 0).Value
            )
        );
        Assert.Equal(("Luna", "paid"), (LoginRow.userName, ReadRows<IAPStoreDBModel>().Single().transactionID));
        Assert.True(SaveGameTolvaneManager.IsLoggedIn);
    }

    [Theory]
    [InlineData("")]
    [InlineData("[1]")]
    [InlineData("""{"status":5,"userId":"u1","userNew":1}""")]
    [InlineData("""{"status":0,"userNew":1}""")]
    [InlineData("""{"status":0,"userId":"u1","userNew":0,"stage":7}""")]
    public void InvalidLoginReplyChangesNothing(string reply)
    {
        Settings.Set("data.CannonDBModel", "sent");
        var requests = UseFakeServer(_ => reply);
        Assert.Null(WaitForAnswer<LoginResult>(done => Cloud.LoginWithUserName("Luna", done)));
        Assert.Equal((0, "sent"), (LoginRow.login, Settings.Find("data.CannonDBModel")));
        Assert.Equal(["SynFacebookServlet"], requests);
    }

    [Fact]
    public void OnlyChangedTablesAreUploaded()
    {
        var status = 0;
        var requests = UseFakeServer(request =>
            request switch
            {
                "SynFacebookServlet" => NewAccount,
                "GetConfigServlet LastUpload" => $$"""{"status":0,"keyData":"{{LoginRow.copies!.Split(' ')[^1]}}"}""",
                "SetConfigServlet CastleDBModel" => $$"""{"status":{{status}}}""",
                _ => """{"status":"0"}""",
            }
        );
        status = 99;
        WaitForAnswer<LoginResult>(done => Cloud.LoginWithUserName("Luna", done));
        Assert.Equal(
            [
                "SynFacebookServlet",
                "GetConfigServlet LastUpload",
                "SetConfigServlet LastUpload",
                "SetConfigServlet CannonDBModel",
                "SetConfigServlet CastleDBModel",
            ],
            requests
        );
        Assert.False(Cloud.CanSaveData);
        // The server ignores an incomplete upload, so the game sends all tables again.
        Assert.Equal(CloudTables.RowTypes.Length, Upload(0));
        Assert.True(Cloud.CanSaveData);
        SaveRows(new CannonDBModel { id = 1, level = 9 });
        Assert.Equal((1, "SetConfigServlet CannonDBModel"), (Upload(0), requests[0]));
        Assert.Equal(0, Upload(0));

        int Upload(int failing)
        {
            status = failing;
            requests.Clear();
            Cloud.forceSynData();
            FinishRequests();
            requests.RemoveAll(static request => request.EndsWith("LastUpload", StringComparison.Ordinal));
            return requests.Count;
        }
    }

    /// <summary>A proxy in front of the server may answer with a JSON object, too.</summary>
    [Theory]
    [InlineData("""{"status":1}""", "cloud_refused")]
    [InlineData("""{"message":"Bad gateway"}""", "cloud_failed")]
    [InlineData("<html>", "cloud_failed")]
    public void OnlyServerCanRejectSave(string reply, string expectedError)
    {
        UseFakeServer(static request =>
            request.StartsWith("Syn", StringComparison.Ordinal) ? NewAccount : """{"status":0}"""
        );
        WaitForAnswer<LoginResult>(done => Cloud.LoginWithUserName("Luna", done));
        UseFakeServer(_ => reply);
        Cloud.forceSynData();
        FinishRequests();
        Assert.Equal(
            (expectedError, reply.Contains("status")),
            (Cloud.SyncError, Engine.FindAll<Label>().Any(static label => label.Text == "cloud_refused"))
        );
    }

    [Fact]
    public void GameLogsInAgainWhenServerChanges()
    {
        UseFakeServer(static request =>
            request.StartsWith("Syn", StringComparison.Ordinal) ? NewAccount : """{"status":0}"""
        );
        WaitForAnswer<LoginResult>(done => Cloud.LoginWithUserName("Luna", done));
        Stored.ForComputer("account_server", "").Value = "http://before.example";
        Assert.False(SaveGameTolvaneManager.IsLoggedIn);
        Cloud.forceSynData();
        FinishRequests();
        Assert.True(SaveGameTolvaneManager.IsLoggedIn);
        Assert.Null(Cloud.SyncError);
    }

    [Fact]
    public void OnlyCompleteDownloadReplacesSave()
    {
        SaveRows(
            new PlayerDataModel { id = 1, diamond = 5 },
            new CannonDBModel { id = 1 },
            new ItemsDBModel { counterID = 1 },
            new CastleDBModel
            {
                id = 1,
                leftHero1 = 8,
                mainHero1 = 2,
            },
            new IAPStoreDBModel
            {
                id = 1,
                packID = 4,
                transactionID = "paid",
            }
        );
        var lastReply = "";
        UseFakeServer(request =>
            request switch
            {
                "SynFacebookServlet" => """{"status":0,"userId":"u1","userNew":0,"stage":7,"lastSyn":"yesterday"}""",
                "GetConfigServlet PlayerDataModel" => CreateReply(new PlayerDataModel { id = 1, diamond = 900 }),
                "GetConfigServlet CannonDBModel" => """{"status":0,"keyData":"damaged"}""",
                "GetConfigServlet ItemsDBModel" => """{"status":0,"keyData":""}""",
                "GetConfigServlet ZoneDBModel" => lastReply,
                _ => """{"status":0}""",
            }
        );
        WaitForAnswer<LoginResult>(done => Cloud.LoginWithUserName("Luna", done));
        foreach (var failedReply in new[] { "", """{"status":99}""" })
        {
            lastReply = failedReply;
            Assert.False(DownloadSave());
            Assert.Equal((5, 1), (ReadRows<PlayerDataModel>().Single().diamond, ReadRows<ItemsDBModel>().Count));
        }
        lastReply = """{"status":1}""";
        Assert.True(DownloadSave());
        Assert.Equal(
            (900, 1, 0),
            (
                ReadRows<PlayerDataModel>().Single().diamond,
                ReadRows<CannonDBModel>().Count,
                ReadRows<ItemsDBModel>().Count
            )
        );
        // The downloaded save doesn't contain the goods of this purchase, so the player gets them again.
        Assert.Equal(1, ReadRows<IAPStoreDBModel>().Single().owed);
        // The downloaded save doesn't contain this ally, so the ally's position in the castle is now empty.
        Assert.Equal(
            (0, 2),
            (ReadRows<CastleDBModel>().Single().leftHero1, ReadRows<CastleDBModel>().Single().mainHero1)
        );

        static string CreateReply(object row) =>
            Json.SerializeCompact(new { status = 0, keyData = CloudTables.Pack([row]) });
    }

    [Fact]
    public void ServerGiftIsSavedBeforeItIsShown()
    {
        UseFakeServer(_ => """{"status":0,"gem":"20","coin":-5,"boss":2}""");
        PlayerManager
            .GetInstance()
            .SetPlayerData(
                new()
                {
                    id = 1,
                    diamond = 1,
                    money = 100,
                    Tutorial = 9,
                }
            );
        ServerGifts.CheckResource("");
        FinishRequests();
        RestartGame();
        Assert.Equal(
            (21, 100, 10 + 2),
            (
                ReadRows<PlayerDataModel>().Single().diamond,
                ReadRows<PlayerDataModel>().Single().money,
                BossTicketDBAssetData.GetBossTicket()
            )
        );
        // The letter about the gift is still unread.
        Ringwall.Register();
        HomeEntries.GetAvailable(HomeSection.Letters).Single().Open!();
        Assert.NotNull(PopupManager.Top);
        Assert.Empty(HomeEntries.GetAvailable(HomeSection.Letters));
    }
}
