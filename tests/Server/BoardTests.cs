namespace Tolvane.QV.Tests;

public sealed class BoardTests : ServiceHost
{
    const int Level = 2;

    Task Post(string user, int point) =>
        Ask(
            "UpUserPointServlet",
            ("userId", user),
            ("sessionKey", Reference),
            ("type", Level),
            ("point", point),
            ("mac", Sign(Level, point, user, Reference))
        );

    async Task<(List<int> Points, string Rank)> Top(string user)
    {
        var reply = await Ask(
            "GetTopUserServlet",
            ("userId", user),
            ("deviceType", 1),
            ("type", Level),
            ("sessionKey", Reference),
            ("mac", Sign(Level, Reference))
        );
        Assert.Equal(Enumerable.Range(1, reply.GetProperty("list").GetArrayLength()), reply.Numbers("list", "rank"));
        return (reply.Numbers("list", "point"), reply.Text("yourRank"));
    }

    [Fact]
    public async Task APlayerPassesHisRivalsAsHeGoesOn()
    {
        Assert.Equal("UnRank", (await Top("-1")).Rank);
        var user = await Veteran("device-one");
        var last = int.MaxValue;
        foreach (var level in new[] { 5, 60, 330 })
        {
            await Post(user, level);
            await Post(user, level - 1);
            var (points, rank) = await Top(user);
            Assert.Equal(level, points[int.Parse(rank) - 1]);
            Assert.Equal(points.OrderDescending(), points);
            Assert.True(int.Parse(rank) < last);
            last = int.Parse(rank);
        }
        Assert.Equal(1, last);
    }

    [Fact]
    public async Task MadeUpOnesFollowAMiddlePlayerAndNotTheBest()
    {
        foreach (var (device, level) in new[] { ("device-1", 20), ("device-2", 22), ("device-3", 330) })
            await Post(await Veteran(device), level);
        var (points, _) = await Top("-1");
        Assert.Equal(330, points[0]);
        Assert.InRange(points[1], 23, 80);
    }

    [Fact]
    public async Task ManyRealPlayersNeedNoMadeUpOnes()
    {
        for (var i = 1; i <= 60; i++)
            await Post(await Veteran($"device-{i}"), i);
        var (points, rank) = await Top(await User("device-1"));
        Assert.Equal(Enumerable.Range(11, 50).Reverse(), points);
        Assert.Equal("60", rank);
    }

    [Fact]
    public async Task DamageCountsInItsRoundOnly()
    {
        var user = await Veteran("device-one");
        var guest = await Ask("BossEventServlet", ("userId", "-1"));
        Assert.Equal(
            (0, "202403110000", "202403180000"),
            (guest.Number("rank"), guest.Text("startDate"), guest.Text("endDate"))
        );
        Assert.True(guest.GetProperty("topList").GetArrayLength() >= 10);
        var round = guest.Number("round");
        Assert.Equal(1, (await Send(round, "1E+30")).Status());
        Assert.Equal(0, (await Send(round)).Status());
        Assert.Equal(1, (await Ask("BossEventServlet", ("userId", user))).Number("rank"));
        now = now.AddDays(7);
        Assert.Equal(1, (await Send(round)).Status());
        var next = await Ask("BossEventServlet", ("userId", user));
        Assert.Equal((round + 1, 0), (next.Number("round"), next.Number("rank")));

        Task<System.Text.Json.JsonElement> Send(int to, string damage = "1E+11") =>
            Ask(
                "BossEventUpServlet",
                ("txRef", Reference),
                ("userId", user),
                ("eventId", to),
                ("damage", damage),
                ("totalDPS", 1e6),
                ("mac", Sign(user, to, damage, Reference))
            );
    }

    [Fact]
    public async Task GamesHearWhatTheOperatorsSet() =>
        Assert.Equal(1, (await Ask("RemoteSettingsServlet")).GetProperty("values").Number("x5CityTaxIAP"));

    [Fact]
    public async Task EndlessPrizesComeWithAllTheirMembers()
    {
        var round = await Ask("EndLessServlet");
        var stars = round.Numbers("list", "star");
        Assert.Equal(stars.Order(), stars);
        foreach (var tier in round.GetProperty("list").EnumerateArray())
        {
            Assert.Equal(["bossPoint", "des", "id", "listbonusItem", "name", "star"], Members(tier));
            Assert.All(
                tier.GetProperty("listbonusItem").EnumerateArray(),
                static bundle =>
                    Assert.Equal(
                        ["bonusItemTypes", "bonusValue", "extendValue", "id", "itemRank", "numbBonus"],
                        Members(bundle)
                    )
            );
        }

        static IEnumerable<string> Members(System.Text.Json.JsonElement record) =>
            record.EnumerateObject().Select(member => member.Name).Order(StringComparer.Ordinal);
    }
}
