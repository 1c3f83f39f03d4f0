namespace Tolvane.QV.Tests;

public sealed class LeaderboardTests : ServiceHost
{
    const int LevelBoard = 2;

    Task PostScore(string user, int point) =>
        SendRequest(
            "UpUserPointServlet",
            ("userId", user),
            ("sessionKey", Timestamp),
            ("type", LevelBoard),
            ("point", point),
            ("mac", Sign(LevelBoard, point, user, Timestamp))
        );

    /// <summary>Returns the points on the leaderboard, from the first rank down, and the rank of a user.</summary>
    async Task<(List<int> Points, string Rank)> GetLeaderboard(string user)
    {
        var reply = await SendRequest(
            "GetTopUserServlet",
            ("userId", user),
            ("deviceType", 1),
            ("type", LevelBoard),
            ("sessionKey", Timestamp),
            ("mac", Sign(LevelBoard, Timestamp))
        );
        Assert.Equal(Enumerable.Range(1, reply.GetProperty("list").GetArrayLength()), reply.GetNumbers("list", "rank"));
        return (reply.GetNumbers("list", "point"), reply.GetText("yourRank"));
    }

    [Fact]
    public async Task PlayerRisesOnLeaderboardWithProgress()
    {
        Assert.Equal("UnRank", (await GetLeaderboard("-1")).Rank);
        var user = await CreateVeteran("device-one");
        var last = int.MaxValue;
        foreach (var level in new[] { 5, 60, 330 })
        {
            await PostScore(user, level);
            await PostScore(user, level - 1);
            var (points, rank) = await GetLeaderboard(user);
            Assert.Equal(level, points[int.Parse(rank) - 1]);
            Assert.Equal(points.OrderDescending(), points);
            Assert.True(int.Parse(rank) < last);
            last = int.Parse(rank);
        }
        Assert.Equal(1, last);
    }

    [Fact]
    public async Task FirstPlayerWithEqualScoreIsRankedHigher()
    {
        string[] users = [await CreateVeteran("device-1"), await CreateVeteran("device-2")];
        foreach (var user in users)
        {
            await PostScore(user, 330);
            now += TimeSpan.FromMinutes(1);
        }
        Assert.Equal("1", (await GetLeaderboard(users[0])).Rank);
        Assert.Equal("2", (await GetLeaderboard(users[1])).Rank);
    }

    [Fact]
    public async Task GeneratedRivalsFollowMiddlePlayerNotBest()
    {
        foreach (var (device, level) in new[] { ("device-1", 20), ("device-2", 22), ("device-3", 330) })
            await PostScore(await CreateVeteran(device), level);
        var (points, _) = await GetLeaderboard("-1");
        Assert.Equal(330, points[0]);
        Assert.InRange(points[1], 23, 80);
    }

    [Fact]
    public async Task BeginnersAreShownToFriendsInsteadOfGeneratedRivals()
    {
        foreach (var level in (int[])[300, 290, 280, 2, 1])
            await PostScore(await CreateVeteran($"device-{level}"), level);
        foreach (var (level, expectedRank) in ((int, string)[])[(300, "1"), (2, "49"), (1, "50")])
        {
            var (points, rank) = await GetLeaderboard(await GetUserId($"device-{level}"));
            Assert.Equal((expectedRank, 50), (rank, points.Count));
            Assert.Equal([2, 1], points[^2..]);
        }
    }

    [Fact]
    public async Task LeaderboardHasNoGeneratedRivalsWithManyPlayers()
    {
        for (var i = 1; i <= 60; i++)
            await PostScore(await CreateVeteran($"device-{i}"), i);
        var (points, rank) = await GetLeaderboard(await GetUserId("device-1"));
        Assert.Equal(Enumerable.Range(11, 50).Reverse(), points);
        Assert.Equal("60", rank);
    }

    [Fact]
    public async Task PlayerBelowListHasLowerRankThanEqualPlayersOnIt()
    {
        for (var i = 1; i <= 52; i++)
            await PostScore(await CreateVeteran($"device-{i}"), 330);
        Assert.Equal("50", (await GetLeaderboard(await GetUserId("device-50"))).Rank);
        Assert.Equal("51", (await GetLeaderboard(await GetUserId("device-52"))).Rank);
    }

    [Fact]
    public async Task BossDamageCountsOnlyInItsRound()
    {
        var user = await CreateVeteran("device-one");
        var guest = await SendRequest("BossEventServlet", ("userId", "-1"));
        Assert.Equal(
            (0, "202403110000", "202403180000"),
            (guest.GetNumber("rank"), guest.GetText("startDate"), guest.GetText("endDate"))
        );
        Assert.True(guest.GetProperty("topList").GetArrayLength() >= 10);
        var round = guest.GetNumber("round");
        Assert.Equal(1, (await SendDamage(round, "1E+30")).GetStatus());
        Assert.Equal(0, (await SendDamage(round)).GetStatus());
        Assert.Equal(1, (await SendRequest("BossEventServlet", ("userId", user))).GetNumber("rank"));
        now = now.AddDays(7);
        Assert.Equal(1, (await SendDamage(round)).GetStatus());
        var next = await SendRequest("BossEventServlet", ("userId", user));
        Assert.Equal((round + 1, 0), (next.GetNumber("round"), next.GetNumber("rank")));

        Task<System.Text.Json.JsonElement> SendDamage(int targetRound, string damage = "1E+11") =>
            SendRequest(
                "BossEventUpServlet",
                ("txRef", Timestamp),
                ("userId", user),
                ("eventId", targetRound),
                ("damage", damage),
                ("totalDPS", 1e6),
                ("mac", Sign(user, targetRound, damage, Timestamp))
            );
    }

    [Fact]
    public async Task RemoteSettingsContainOperatorValues() =>
        Assert.Equal(1, (await SendRequest("RemoteSettingsServlet")).GetProperty("values").GetNumber("x5CityTaxIAP"));

    [Fact]
    public async Task EndlessPrizesContainAllMembers()
    {
        var round = await SendRequest("EndLessServlet");
        var stars = round.GetNumbers("list", "star");
        Assert.Equal(stars.Order(), stars);
        foreach (var tier in round.GetProperty("list").EnumerateArray())
        {
            Assert.Equal(["bossPoint", "des", "id", "listbonusItem", "name", "star"], GetMemberNames(tier));
            Assert.All(
                tier.GetProperty("listbonusItem").EnumerateArray(),
                static bundle =>
                    Assert.Equal(
                        ["bonusItemTypes", "bonusValue", "extendValue", "id", "itemRank", "numbBonus"],
                        GetMemberNames(bundle)
                    )
            );
        }

        static IEnumerable<string> GetMemberNames(System.Text.Json.JsonElement record) =>
            record.EnumerateObject().Select(member => member.Name).Order(StringComparer.Ordinal);
    }
}
