namespace Tolvane.QV.Tests;

public sealed class RequestTests : OnlineHost
{
    public static TheoryData<string, string, string> SignedRequests =>
        new()
        {
            { "GetConfig", "userId,keyName,sessionKey,mac", "DF20C4BDD6333117F1F3F624D846CD1CD8FAC9CA" },
            { "SetConfig", "userId,keyName,keyData,sessionKey,mac", "E5C197CB32A1C1F7A401C4266D2EE14059C81D7F" },
            { "GetTopUser", "userId,deviceType,type,sessionKey,mac", "9516E5F1A8E8F3EA3BB2FC94845429943450CEBE" },
            { "SendTopUser", "userId,sessionKey,type,point,mac", "6B2FD125E4CAE8952443D2E14155257CF5E4B402" },
            { "PvpGetSeason", "deviceType,userId,version,date,mac", "01B481857D026BB06D788F3D291E8D7DAE57BFC1" },
            {
                "PvPMatchingRequest",
                "deviceType,userId,version,date,team,team_dps,team_hp,mac",
                "01B481857D026BB06D788F3D291E8D7DAE57BFC1"
            },
            {
                "PvpUpdateMatchResult",
                "deviceType,version,date,userId,matchId,win,mac",
                "648C95D2A58D9C70E8E93727BD94333457B112C6"
            },
            {
                "BossEventScore",
                "txRef,userId,eventId,damage,totalDPS,mac",
                "EB1EAF7082A26A77064D59153CB59FD50B5204C1"
            },
        };

    [Theory, MemberData(nameof(SignedRequests))]
    public void RequestsHaveExpectedFieldsAndSignatures(string name, string fields, string signature)
    {
        Http.BaseAddress = "http://game.test";
        Device.FixedTime = new(2024, 3, 15, 14, 5, 9);
        Settings.Set("server_signing_key", "abcdefghijklmnopqrstuvwxyz0123");
        var request = name switch
        {
            "GetConfig" => Request.GetConfig("u1", "PlayerDataModel"),
            "SetConfig" => Request.SetConfig("u1", "PlayerDataModel", "some data"),
            "GetTopUser" => Request.GetTopUser("", 2),
            "SendTopUser" => Request.SendTopUser("u1", 2, 24),
            "PvpGetSeason" => Request.PvpGetSeason("u1"),
            "PvPMatchingRequest" => Request.PvPMatchingRequest("u1", "1_3", 1e22, 2.5),
            "PvpUpdateMatchResult" => Request.PvpUpdateMatchResult("u1", "m-1", 1001),
            _ => Request.SendBossEventScore("u1", 12, 1500.9, 3),
        };
        Assert.Equal((fields, signature), (string.Join(',', request.Fields.Keys), request.Fields["mac"]));
    }

    /// <summary>If the server stored less than the player's damage, the game would send the damage endlessly.</summary>
    [Theory, InlineData(1500.9, "1500"), InlineData(1234567890123444.5, "1234567890123444")]
    public void BossDamageIsSentWithAllDigits(double damage, string text) =>
        Assert.Equal(text, Request.SendBossEventScore("u1", 12, damage, 3).Fields["damage"]);

    [Fact]
    public void EmbeddedServerProvidesLeaderboardAndRivals()
    {
        Device.NetworkOverride = false;
        PlayerManager
            .GetInstance()
            .SetPlayerData(
                new()
                {
                    id = 1,
                    zoneID = 2,
                    stageID = 5,
                    Tutorial = 9,
                }
            );
        TopUserManager.GetInstance().SendImprovedScores();
        Assert.Equal(
            "UnRank",
            WaitForAnswer<TopUsers>(done => TopUserManager.GetInstance().GetTopUser(TopUserType.Level, done))!.YourRank
        );
        WaitForAnswer<LoginResult>(done => Cloud.LoginWithUserName("晨星", done));
        TopUserManager.GetInstance().SendImprovedScores();
        FinishRequests();
        var board = WaitForAnswer<TopUsers>(done => TopUserManager.GetInstance().GetTopUser(TopUserType.Level, done))!;
        var mine = board.List.Single(one => one.userName == "晨星");
        Assert.Equal((15, board.YourRank, ""), (mine.point, mine.rank.ToString(), mine.country));
        Assert.True(board.List.Count > 40);
    }

    /// <summary>On Windows, a backup program may be using the file while the game starts.</summary>
    [Fact]
    public void EmbeddedServerStoresChangesOnceItsFileCanBeWritten()
    {
        // An administrator can write to all files.
        if (Environment.IsPrivilegedProcess)
            return;
        static LoginResult? LogIn(string name) =>
            WaitForAnswer<LoginResult>(done => Cloud.LoginWithUserName(name, done));
        LogIn("晨星");
        RestartGame();
        var file = Path.Combine(Device.DataFolder, "server.sqlite");
        File.SetAttributes(file, FileAttributes.ReadOnly);
        LogIn("晨星");
        File.SetAttributes(file, FileAttributes.Normal);
        Assert.NotNull(LogIn("晨光"));
    }

    [Fact]
    public void EmbeddedServerKeepsDataInMemoryIfFolderCannotBeWritten()
    {
        if (OperatingSystem.IsWindows() || Environment.IsPrivilegedProcess)
            return;
        static LoginResult? LogIn() => WaitForAnswer<LoginResult>(done => Cloud.LoginWithUserName("晨星", done));
        LogIn();
        RestartGame();
        var mode = File.GetUnixFileMode(Device.DataFolder);
        File.SetUnixFileMode(Device.DataFolder, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        var login = LogIn();
        File.SetUnixFileMode(Device.DataFolder, mode);
        Assert.NotNull(login);
    }

    /// <summary>Checks a flight on the first day of a month, which arrives on the last day of the previous one.</summary>
    [Fact]
    public void ArenaSeasonDoesNotGoBackOnJourneyToWest()
    {
        WaitForAnswer<LoginResult>(done => Cloud.LoginWithUserName("晨星", done));
        var departure = new DateTime(2026, 5, 1, 0, 30, 0, DateTimeKind.Utc);
        var homeZone = Environment.GetEnvironmentVariable("TZ");
        try
        {
            Assert.Equal(GetSeason("Asia/Tokyo", departure), GetSeason("America/Los_Angeles", departure.AddHours(2)));
        }
        finally
        {
            SetTimeZone(homeZone);
        }

        static int GetSeason(string timeZone, DateTime utc)
        {
            SetTimeZone(timeZone);
            Device.FixedTime = utc.ToLocalTime();
            RestartGame();
            PvpManager.GetInstance().GetSessionData();
            FinishRequests();
            return PvpManager.GetInstance().seasonInfoModel!.id;
        }

        static void SetTimeZone(string? timeZone)
        {
            Environment.SetEnvironmentVariable("TZ", timeZone);
            TimeZoneInfo.ClearCachedData();
        }
    }
}
