using System.Text.Json;

namespace Tolvane.QV.Tests;

public sealed class ArenaTests : ServiceHost
{
    const string Version = "1.0.0";
    const string LineUp = "1_1#5_2#9_3";

    Task<JsonElement> Season(string user) =>
        Ask(
            "PvpGetSeasonServlet",
            ("deviceType", 1),
            ("userId", user),
            ("version", Version),
            ("date", Reference),
            ("mac", Sign(user, Version, Reference))
        );

    Task<JsonElement> Match(string user, double dps = 50_000, double hp = 20_000) =>
        Ask(
            "PvpOpponentMatching",
            ("deviceType", 1),
            ("userId", user),
            ("version", Version),
            ("date", Reference),
            ("team", LineUp),
            ("team_dps", dps),
            ("team_hp", hp),
            ("mac", Sign(user, Version, Reference))
        );

    /// <param name="after">The duration of the fight in seconds.</param>
    Task<JsonElement> Finish(string user, string match, int winner, int after = 40)
    {
        now = now.AddSeconds(after);
        return Ask(
            "PvpUpdateMatchResult",
            ("deviceType", 1),
            ("version", Version),
            ("date", Reference),
            ("userId", user),
            ("matchId", match),
            ("win", winner),
            ("mac", Sign(user, match, winner, Reference))
        );
    }

    async Task<(string User, int Id)> Enter(string device)
    {
        var user = await User(device);
        return (user, (await Season(user)).GetProperty("pvpUser").Number("id"));
    }

    /// <summary>Checks that an opponent has all data that the game needs to show the team.</summary>
    static void CheckTeam(JsonElement opponent)
    {
        var heroes = opponent.Numbers("listHeroPlace", "heroId");
        Assert.NotEmpty(heroes);
        Assert.Equal(heroes, opponent.Numbers("listHeroModel", "heroId"));
        Assert.Equal(opponent.Numbers("listHeroModel", "itemEquipID"), opponent.Numbers("listItemModel", "itemID"));
        Assert.All(heroes, static id => Assert.InRange(id, 1, 13));
        var places = opponent.Numbers("listHeroPlace", "place");
        Assert.Equal(places.Count, places.Distinct().Count());
        Assert.All(places, static place => Assert.InRange(place, 0, 15));
    }

    [Fact]
    public async Task MadeUpOpponentsGrowWithThePlayer()
    {
        var (user, _) = await Enter("device-one");
        var levels = new List<double>();
        foreach (var strength in new[] { 10_000.0, 1e6, 1e9 })
        {
            var opponent = (await Match(user, strength, strength)).GetProperty("data");
            CheckTeam(opponent);
            Assert.Equal(3, opponent.GetProperty("listHeroPlace").GetArrayLength());
            levels.Add(opponent.Numbers("listHeroModel", "level").Average());
        }
        Assert.Equal(levels.Order(), levels);
        Assert.True(levels[2] > 2 * levels[0]);
    }

    [Fact]
    public async Task PlayersMeetEachOther()
    {
        var mine = await Enter("device-one");
        var other = await Enter("device-two");
        await Equip(other.User, 40);
        await Match(other.User);
        // A manipulated save can contain any value.
        var (cheat, _) = await Enter("device-three");
        await Equip(cheat, int.MaxValue);
        await Store(
            cheat,
            "ReSearchSkillSaveModel",
            Packed.Table([
                .. Enumerable.Range(0, 40).Select(static i => new { skillID = 2 + i % 3, level = int.MaxValue }),
            ])
        );
        await Match(cheat);
        var met = new Dictionary<int, JsonElement>();
        for (var strength = 1e3; strength < 1e5; strength *= 1.05)
        for (var i = 0; i < 8; i++)
        {
            var opponent = (await Match(mine.User, strength, strength)).GetProperty("data");
            CheckTeam(opponent);
            Assert.All(opponent.Numbers("listHeroModel", "level"), static level => Assert.InRange(level, 1, 400));
            Assert.All(opponent.Numbers("listHeroModel", "skill1Level"), static level => Assert.InRange(level, 1, 20));
            Assert.All(opponent.Numbers("listResearchModel", "level"), static level => Assert.InRange(level, 1, 200));
            Assert.Distinct(opponent.Numbers("listResearchModel", "itemID"));
            met[opponent.Number("id")] = opponent;
        }
        Assert.Equal([11, 12, 13], met[other.Id].Numbers("listHeroModel", "skill1Level"));
        Assert.DoesNotContain(mine.Id, met.Keys);
    }

    [Fact]
    public async Task WhoSearchesAtTheSameMomentMeets()
    {
        var mine = await Enter("device-one");
        var other = await Enter("device-two");
        foreach (var (user, _) in new[] { mine, other })
        {
            await Equip(user, 40);
            await Match(user);
            // The opponent must have the levels of this last upload.
            await Equip(user, 80);
        }
        // The server answers only one search per message.
        Assert.Equal(
            0,
            (await Say([.. Enumerable.Repeat(Seek(mine.User), 600)])).EnumerateArray().Single().Number("9")
        );
        var met = await Task.WhenAll(Say(Seek(mine.User)), Say(Seek(other.User)));
        foreach (var (reply, me, rival) in new[] { (met[0][0], mine, other), (met[1][0], other, mine) })
        {
            var opponent = JsonDocument.Parse(reply.Text("1")).RootElement;
            CheckTeam(opponent);
            Assert.Equal((1, rival.Id), (reply.Number("9"), opponent.Number("id")));
            Assert.Equal([80, 80, 80], opponent.Numbers("listHeroModel", "level"));
            Assert.Equal(30, (await Finish(me.User, reply.Text("8"), me.Id)).GetProperty("result").Number("winPoint"));
        }
        Assert.Equal(0, (await Say(new Dictionary<string, object>(Seek(mine.User)) { ["t"] = "2" })).GetArrayLength());
        // Closing the connection ends the search.
        using var line = new CancellationTokenSource();
        var left = Say(line.Token, [Seek(other.User)]);
        await line.CancelAsync();
        Assert.Equal(0, (await Say(Seek(mine.User)))[0].Number("9"));
        await left;

        static Dictionary<string, object> Seek(string user) =>
            new()
            {
                ["0"] = 2,
                ["3"] = user,
                ["a"] = "somebody",
                ["t"] = "1",
                ["s"] = keys.CreateGreeting("1", "somebody"),
            };
    }

    [Fact]
    public async Task AResultCountsOnce()
    {
        var (user, id) = await Enter("device-one");
        var (stranger, strangerId) = await Enter("device-two");
        var match = await Match(user);
        var key = match.Text("matchId");
        Assert.Equal(1, (await Finish(stranger, key, strangerId)).Status());
        Assert.Equal(1, (await Finish(user, key, strangerId)).Status());
        var won = await Finish(user, key, id);
        Assert.Equal((30, 1), (won.GetProperty("result").Number("winPoint"), won.GetProperty("pvpUser").Number("win")));
        Assert.Equal(won.GetRawText(), (await Finish(user, key, match.GetProperty("data").Number("id"))).GetRawText());
        Assert.Equal(30, (await Season(user)).GetProperty("pvpUser").Number("point"));
    }

    [Fact]
    public async Task NobodyWinsSoonerThanAFightLasts()
    {
        var (user, id) = await Enter("device-one");
        Assert.Equal(1, (await Finish(user, (await Match(user)).Text("matchId"), id, after: 3)).Status());
        // Of two matches that were started together, only one can be won after this time.
        var together = new[] { (await Match(user)).Text("matchId"), (await Match(user)).Text("matchId") };
        Assert.Equal(
            [0, 1],
            new[] { await Finish(user, together[0], id), await Finish(user, together[1], id) }.Select(static reply =>
                reply.Status()
            )
        );
    }

    [Fact]
    public async Task EveryVictoryCountsWhenTheClockIsSetBack()
    {
        var (user, id) = await Enter("device-one");
        for (var match = 0; match < 4; match++)
        {
            var key = (await Match(user)).Text("matchId");
            if (match == 1)
                now = now.AddSeconds(-90);
            Assert.Equal(0, (await Finish(user, key, id)).Status());
        }
    }

    [Fact]
    public async Task ASeasonFromAWrongClockGoesOnAsThePresentOne()
    {
        now = now.AddYears(3);
        var (user, id) = await Enter("device-one");
        await Finish(user, (await Match(user)).Text("matchId"), id);
        now = now.AddYears(-3);
        await Season(user);
        now = now.AddMonths(1);
        Assert.Equal(15, (await Season(user)).GetProperty("pvpUser").Number("point"));
    }

    [Fact]
    public async Task LeaguesAndSeasonsPayOnce()
    {
        var (user, id) = await Enter("device-one");
        var rises = 0;
        var prizes = 0;
        // The player rises to the second league, falls back and rises again.
        foreach (var won in new[] { true, true, true, true, false, false, false, true })
        {
            var match = await Match(user);
            var result = (
                await Finish(user, match.Text("matchId"), won ? id : match.GetProperty("data").Number("id"))
            ).GetProperty("result");
            rises += result.Number("increaseLeague") > 0 ? 1 : 0;
            prizes += result.GetProperty("listbonusItem").GetArrayLength();
        }
        Assert.Equal((2, 1), (rises, prizes));

        Assert.Equal(0, (await Gifts()).Number("gem"));
        now = now.AddMonths(1);
        var prize = await Gifts("");
        Assert.Equal((3, 2), (prize.Number("season"), prize.Number("league")));
        var next = await Season(user);
        Assert.Equal(
            (4, 60, 0),
            (
                next.GetProperty("season").Number("id"),
                next.GetProperty("pvpUser").Number("point"),
                next.GetProperty("pvpUser").Number("win")
            )
        );
        // The server sends the gifts until the game confirms their letter, because a reply can be lost.
        var letter = prize.Text("letter");
        Assert.Equal(
            (20, 2, letter),
            (await Gifts("")) is var gifts ? (gifts.Number("gem"), gifts.Number("boss"), gifts.Text("letter")) : default
        );
        Assert.Equal([0, 0], new[] { await Gifts(letter), await Gifts() }.Select(static gifts => gifts.Number("gem")));

        // Early versions of the game don't send the ID of the last letter that they received.
        Task<JsonElement> Gifts(string? arrived = null) =>
            Ask(
                "ResourceCheckServlet",
                [
                    ("deviceToken", "device-one"),
                    ("deviceType", 1),
                    ("sckey", keys.SharedKey),
                    .. arrived is null ? [] : new (string, object)[] { ("letter", arrived) },
                ]
            );
    }
}
