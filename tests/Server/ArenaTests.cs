using System.Text.Json;
using SQLite;

namespace Tolvane.QV.Tests;

public sealed class ArenaTests : ServiceHost
{
    const string Version = "1.0.0";
    const string LineUp = "1_1#5_2#9_3";

    Task<JsonElement> GetSeason(string user) =>
        SendRequest(
            "PvpGetSeasonServlet",
            ("deviceType", 1),
            ("userId", user),
            ("version", Version),
            ("date", Timestamp),
            ("mac", Sign(user, Version, Timestamp))
        );

    Task<JsonElement> FindMatch(string user, double dps = 50_000, double hp = 20_000) =>
        SendRequest(
            "PvpOpponentMatching",
            ("deviceType", 1),
            ("userId", user),
            ("version", Version),
            ("date", Timestamp),
            ("team", LineUp),
            ("team_dps", dps),
            ("team_hp", hp),
            ("mac", Sign(user, Version, Timestamp))
        );

    /// <param name="seconds">The duration of the fight in seconds.</param>
    Task<JsonElement> ReportResult(string user, string match, int winner, int seconds = 40)
    {
        now = now.AddSeconds(seconds);
        return SendRequest(
            "PvpUpdateMatchResult",
            ("deviceType", 1),
            ("version", Version),
            ("date", Timestamp),
            ("userId", user),
            ("matchId", match),
            ("win", winner),
            ("mac", Sign(user, match, winner, Timestamp))
        );
    }

    /// <summary>
    /// Creates an account that takes part in the current season. Returns its user ID and its ID in the arena.
    /// </summary>
    async Task<(string User, int Id)> JoinSeason(string device)
    {
        var user = await GetUserId(device);
        return (user, (await GetSeason(user)).GetProperty("pvpUser").GetNumber("id"));
    }

    /// <summary>Checks that an opponent has all data that the game needs to show the team.</summary>
    static void CheckTeam(JsonElement opponent)
    {
        var heroes = opponent.GetNumbers("listHeroPlace", "heroId");
        Assert.NotEmpty(heroes);
        Assert.Equal(heroes, opponent.GetNumbers("listHeroModel", "heroId"));
        Assert.Equal(
            opponent.GetNumbers("listHeroModel", "itemEquipID"),
            opponent.GetNumbers("listItemModel", "itemID")
        );
        Assert.All(heroes, static id => Assert.InRange(id, 1, 13));
        var places = opponent.GetNumbers("listHeroPlace", "place");
        Assert.Equal(places.Count, places.Distinct().Count());
        Assert.All(places, static place => Assert.InRange(place, 0, 15));
    }

    /// <summary>Checks that a match is found although the damaged header of a table asks for a dictionary.</summary>
    [Fact]
    public async Task DamagedSaveDoesNotPreventMatch()
    {
        var (user, _) = await JoinSeason("device-one");
        await UploadTable(user, "MainHeroesDBModel", "eCAAAAABAAAA");
        CheckTeam((await FindMatch(user)).GetProperty("data"));
    }

    [Fact]
    public async Task GeneratedOpponentsMatchPlayerStrength()
    {
        var (user, _) = await JoinSeason("device-one");
        var levels = new List<double>();
        foreach (var strength in new[] { 10_000.0, 1e6, 1e9 })
        {
            var opponent = (await FindMatch(user, strength, strength)).GetProperty("data");
            CheckTeam(opponent);
            Assert.Equal(3, opponent.GetProperty("listHeroPlace").GetArrayLength());
            levels.Add(opponent.GetNumbers("listHeroModel", "level").Average());
        }
        Assert.Equal(levels.Order(), levels);
        Assert.True(levels[2] > 2 * levels[0]);
    }

    [Fact]
    public async Task PlayersAreMatchedWithEachOther()
    {
        var mine = await JoinSeason("device-one");
        var other = await JoinSeason("device-two");
        await UploadHeroes(other.User, 40);
        await FindMatch(other.User);
        // A manipulated save can contain any value.
        var (cheat, _) = await JoinSeason("device-three");
        await UploadHeroes(cheat, int.MaxValue);
        await UploadTable(
            cheat,
            "ReSearchSkillSaveModel",
            TablePacker.Pack([
                .. Enumerable.Range(0, 40).Select(static i => new { skillID = 2 + i % 3, level = int.MaxValue }),
            ])
        );
        await FindMatch(cheat);
        var met = new Dictionary<int, JsonElement>();
        for (var strength = 1e3; strength < 1e5; strength *= 1.05)
        for (var i = 0; i < 8; i++)
        {
            var opponent = (await FindMatch(mine.User, strength, strength)).GetProperty("data");
            CheckTeam(opponent);
            Assert.All(opponent.GetNumbers("listHeroModel", "level"), static level => Assert.InRange(level, 1, 400));
            Assert.All(
                opponent.GetNumbers("listHeroModel", "skill1Level"),
                static level => Assert.InRange(level, 1, 20)
            );
            Assert.All(
                opponent.GetNumbers("listResearchModel", "level"),
                static level => Assert.InRange(level, 1, 200)
            );
            Assert.Distinct(opponent.GetNumbers("listResearchModel", "itemID"));
            met[opponent.GetNumber("id")] = opponent;
        }
        Assert.Equal([11, 12, 13], met[other.Id].GetNumbers("listHeroModel", "skill1Level"));
        Assert.DoesNotContain(mine.Id, met.Keys);
    }

    /// <summary>
    /// Checks whether a player with heroes of level 40 meets a stronger friend. On a server with few players, they must
    /// meet as long as both have a chance to win.
    /// </summary>
    [Theory]
    [InlineData(46, 0, true)]
    [InlineData(46, 5, false)]
    [InlineData(50, 0, false)]
    public async Task UnequalPlayersMeetIfFewOthersAreSimilar(int friendLevel, int similarPlayerCount, bool theyMeet)
    {
        var mine = await JoinSeason("device-one");
        var friend = await JoinSeason("device-two");
        await UploadHeroes(mine.User, 40);
        await UploadHeroes(friend.User, friendLevel);
        await FindMatch(friend.User);
        for (var i = 0; i < similarPlayerCount; i++)
        {
            var (user, _) = await JoinSeason($"device-similar-{i}");
            await UploadHeroes(user, 40);
            await FindMatch(user);
        }
        var met = new HashSet<int>();
        for (var i = 0; i < 50; i++)
            met.Add((await FindMatch(mine.User)).GetProperty("data").GetNumber("id"));
        var live = await Task.WhenAll(SendLive(CreateSearch(mine.User)), SendLive(CreateSearch(friend.User)));
        Assert.Equal((theyMeet, theyMeet ? 1 : 0), (met.Contains(friend.Id), live[0][0].GetNumber("9")));
    }

    /// <summary>The players of a new server, such as a school class, all have the same team and no points yet.</summary>
    [Fact]
    public async Task BeginnersMeetManyEqualPlayers()
    {
        for (var i = 0; i < 40; i++)
        {
            var (user, _) = await JoinSeason($"device-{i}");
            await UploadHeroes(user, 1);
            await FindMatch(user);
        }
        var player = await GetUserId("device-0");
        var met = new HashSet<int>();
        for (var i = 0; i < 200; i++)
            met.Add((await FindMatch(player)).GetProperty("data").GetNumber("id"));
        Assert.InRange(met.Count, 30, 39);
    }

    [Fact]
    public async Task SimultaneousSearchesAreMatched()
    {
        var mine = await JoinSeason("device-one");
        var other = await JoinSeason("device-two");
        foreach (var (user, _) in new[] { mine, other })
        {
            await UploadHeroes(user, 40);
            await FindMatch(user);
            // The opponent must have the levels of this last upload.
            await UploadHeroes(user, 80);
        }
        // The server answers only one search per message.
        Assert.Equal(
            0,
            (await SendLive([.. Enumerable.Repeat(CreateSearch(mine.User), 600)]))
                .EnumerateArray()
                .Single()
                .GetNumber("9")
        );
        var met = await Task.WhenAll(SendLive(CreateSearch(mine.User)), SendLive(CreateSearch(other.User)));
        foreach (var (reply, me, rival) in new[] { (met[0][0], mine, other), (met[1][0], other, mine) })
        {
            var opponent = JsonDocument.Parse(reply.GetText("1")).RootElement;
            CheckTeam(opponent);
            Assert.Equal((1, rival.Id), (reply.GetNumber("9"), opponent.GetNumber("id")));
            Assert.Equal([80, 80, 80], opponent.GetNumbers("listHeroModel", "level"));
            Assert.Equal(
                30,
                (await ReportResult(me.User, reply.GetText("8"), me.Id)).GetProperty("result").GetNumber("winPoint")
            );
        }
        Assert.Equal(
            0,
            (await SendLive(new Dictionary<string, object>(CreateSearch(mine.User)) { ["t"] = "2" })).GetArrayLength()
        );
        // Closing the connection ends the search.
        using var connection = new CancellationTokenSource();
        var cancelledSearch = SendLive(connection.Token, [CreateSearch(other.User)]);
        await connection.CancelAsync();
        Assert.Equal(0, (await SendLive(CreateSearch(mine.User)))[0].GetNumber("9"));
        await cancelledSearch;
    }

    /// <summary>Returns the live message with which a player searches for an opponent.</summary>
    static Dictionary<string, object> CreateSearch(string user) =>
        new()
        {
            ["0"] = 2,
            ["3"] = user,
            ["a"] = "somebody",
            ["t"] = "1",
            ["s"] = keys.SignLiveMessage("1", "somebody"),
        };

    /// <summary>
    /// Checks players who always search at the same time. They never send their teams, which are only in their saves.
    /// </summary>
    [Fact]
    public async Task SimultaneousSearchersMeetChangedTeams()
    {
        var mine = await JoinSeason("device-one");
        var other = await JoinSeason("device-two");
        foreach (var (user, _) in new[] { mine, other })
        {
            await UploadHeroes(user, 40);
            await FindMatch(user);
            await UploadTable(user, "PvpTeamDBModel", TablePacker.Pack(new { id = 1, heroSlot = "7_3#2_1" }));
        }
        await CheckLiveOpponents([3, 1], [7, 2]);
        // If the player changes the team between two matches, the save may not have been uploaded yet.
        now = now.AddMinutes(1);
        foreach (var (user, _) in new[] { mine, other })
            await FindMatch(user);
        await CheckLiveOpponents([1, 2, 3], [1, 5, 9]);

        async Task CheckLiveOpponents(int[] heroes, int[] places)
        {
            var met = await Task.WhenAll(SendLive(CreateSearch(mine.User)), SendLive(CreateSearch(other.User)));
            foreach (var reply in met)
            {
                var opponent = JsonDocument.Parse(reply[0].GetText("1")).RootElement;
                Assert.Equal(heroes, opponent.GetNumbers("listHeroPlace", "heroId"));
                Assert.Equal(places, opponent.GetNumbers("listHeroPlace", "place"));
            }
        }
    }

    [Fact]
    public async Task MatchResultCountsOnce()
    {
        var (user, id) = await JoinSeason("device-one");
        var (stranger, strangerId) = await JoinSeason("device-two");
        var match = await FindMatch(user);
        var key = match.GetText("matchId");
        Assert.Equal(1, (await ReportResult(stranger, key, strangerId)).GetStatus());
        Assert.Equal(1, (await ReportResult(user, key, strangerId)).GetStatus());
        var won = await ReportResult(user, key, id);
        Assert.Equal(
            (30, 1),
            (won.GetProperty("result").GetNumber("winPoint"), won.GetProperty("pvpUser").GetNumber("win"))
        );
        Assert.Equal(
            won.GetRawText(),
            (await ReportResult(user, key, match.GetProperty("data").GetNumber("id"))).GetRawText()
        );
        Assert.Equal(30, (await GetSeason(user)).GetProperty("pvpUser").GetNumber("point"));
    }

    [Fact]
    public async Task VictoryIsRejectedBeforeMinimumFightTime()
    {
        var (user, id) = await JoinSeason("device-one");
        Assert.Equal(
            1,
            (await ReportResult(user, (await FindMatch(user)).GetText("matchId"), id, seconds: 3)).GetStatus()
        );
        // Of two matches that were started together, only one can be won after this time.
        var together = new[] { (await FindMatch(user)).GetText("matchId"), (await FindMatch(user)).GetText("matchId") };
        Assert.Equal(
            [0, 1],
            new[] { await ReportResult(user, together[0], id), await ReportResult(user, together[1], id) }.Select(
                static reply => reply.GetStatus()
            )
        );
    }

    [Fact]
    public async Task VictoriesCountWhenClockIsSetBack()
    {
        var (user, id) = await JoinSeason("device-one");
        for (var match = 0; match < 4; match++)
        {
            var key = (await FindMatch(user)).GetText("matchId");
            if (match == 1)
                now = now.AddSeconds(-90);
            Assert.Equal(0, (await ReportResult(user, key, id)).GetStatus());
        }
    }

    /// <summary>
    /// Checks that clients which count down the remaining time don't ask for the next season too early.
    /// </summary>
    [Fact]
    public async Task NextSeasonHasStartedAfterRemainingTime()
    {
        var user = await GetUserId("device-one");
        now = new(2024, 3, 31, 23, 59, 57, 300);
        var season = (await GetSeason(user)).GetProperty("season");
        now = now.AddSeconds(season.GetNumber("left"));
        Assert.Equal(season.GetNumber("id") + 1, (await GetSeason(user)).GetProperty("season").GetNumber("id"));
    }

    [Fact]
    public async Task SeasonFromFutureContinuesAsCurrentSeason()
    {
        now = now.AddYears(3);
        var (user, id) = await JoinSeason("device-one");
        await ReportResult(user, (await FindMatch(user)).GetText("matchId"), id);
        now = now.AddYears(-3);
        await GetSeason(user);
        now = now.AddMonths(1);
        Assert.Equal(15, (await GetSeason(user)).GetProperty("pvpUser").GetNumber("point"));
    }

    [Fact]
    public async Task NextSeasonStartsWhenLeagueHasNoPrize()
    {
        WriteHostFile(
            "pvp-prizes.json",
            """
            {
              "season": { "energyWin": 1, "energyLose": 0, "pvpPunchWin": 20, "pvpPunchLose": 5, "maxHeroPVP": 4 },
              "leagueUp": [],
              "seasonEnd": [{ "fromLeague": 6, "boss": 2, "coin": 0, "gem": 30, "rp": 1000, "scrap": 0 }]
            }
            """
        );
        var (user, id) = await JoinSeason("device-one");
        await ReportResult(user, (await FindMatch(user)).GetText("matchId"), id);
        now = now.AddMonths(1);
        Assert.Equal(15, (await GetSeason(user)).GetProperty("pvpUser").GetNumber("point"));
    }

    /// <summary>The host of the server may add the prize for a league at the end of the list.</summary>
    [Fact]
    public async Task SeasonPrizesCanBeInAnyOrder()
    {
        WriteHostFile(
            "pvp-prizes.json",
            """
            {
              "season": { "energyWin": 1, "energyLose": 0, "pvpPunchWin": 20, "pvpPunchLose": 5, "maxHeroPVP": 4 },
              "leagueUp": [],
              "seasonEnd": [
                { "fromLeague": 6, "boss": 0, "coin": 0, "gem": 60, "rp": 0, "scrap": 0 },
                { "fromLeague": 3, "boss": 0, "coin": 0, "gem": 30, "rp": 0, "scrap": 0 }
              ]
            }
            """
        );
        await JoinSeason("device-one");
        using var file = new SQLiteConnection(DataFile);
        file.Execute("update Standing set Point = 730, Win = 1");
        now = now.AddMonths(1);
        Assert.Equal(60, (await GetGifts("device-one")).GetNumber("gem"));
    }

    [Fact]
    public async Task LeagueAndSeasonPrizesArePaidOnce()
    {
        var (user, id) = await JoinSeason("device-one");
        var rises = 0;
        var prizes = 0;
        // The player rises to the second league, falls back and rises again.
        foreach (var won in new[] { true, true, true, true, false, false, false, true })
        {
            var match = await FindMatch(user);
            var result = (
                await ReportResult(user, match.GetText("matchId"), won ? id : match.GetProperty("data").GetNumber("id"))
            ).GetProperty("result");
            rises += result.GetNumber("increaseLeague") > 0 ? 1 : 0;
            prizes += result.GetProperty("listbonusItem").GetArrayLength();
        }
        Assert.Equal((2, 1), (rises, prizes));

        Assert.Equal(0, (await GetGifts("device-one")).GetNumber("gem"));
        now = now.AddMonths(1);
        var prize = await GetGifts("device-one", "");
        Assert.Equal((3, 2), (prize.GetNumber("season"), prize.GetNumber("league")));
        var next = await GetSeason(user);
        Assert.Equal(
            (4, 60, 0),
            (
                next.GetProperty("season").GetNumber("id"),
                next.GetProperty("pvpUser").GetNumber("point"),
                next.GetProperty("pvpUser").GetNumber("win")
            )
        );
        // The server sends the gifts until the game confirms their letter, because a reply can be lost.
        var letter = prize.GetText("letter");
        var sentAgain = await GetGifts("device-one", "");
        Assert.Equal(
            (20, 2, letter),
            (sentAgain.GetNumber("gem"), sentAgain.GetNumber("boss"), sentAgain.GetText("letter"))
        );
        Assert.Equal(
            [0, 0],
            new[] { await GetGifts("device-one", letter), await GetGifts("device-one") }.Select(static gifts =>
                gifts.GetNumber("gem")
            )
        );
    }
}
