using System.Diagnostics;
using SQLite;

namespace Tolvane.QV.Tests;

/// <summary>
/// The server's protection against a full disk and against harmful requests, which any player can sign.
/// </summary>
public sealed class ProtectionTests : ServiceHost
{
    const string Player = "PlayerDataModel";

    [Fact]
    public async Task AfterAFailedCommitAllThatIsConfirmedIsInTheFile()
    {
        var user = await User("device-one");
        using var file = new SQLiteConnection(DataFile);
        // Like a full disk, this constraint fails on commit, not on the insert.
        file.Execute("create table Debt (Id integer references Nobody (Id) deferrable initially deferred)");
        file.Execute("create table Nobody (Id integer primary key)");
        file.Execute("create trigger Full after insert on Entry begin insert into Debt values (1); end");
        Assert.Equal(99, (await Store(user, Player, Packed.Table())).Status());
        Assert.Contains(log, static line => line.Contains("Cannot store changes"));
        file.Execute("drop trigger Full");
        Assert.Equal(0, (await Store(user, Player, Packed.Table(new { id = 1 }))).Status());
        Assert.Equal(1, file.ExecuteScalar<int>("select count(*) from Entry"));
    }

    [Fact]
    public async Task ATinyUploadThatUnpacksToGigabytesHoldsNobodyUp()
    {
        var user = await User("device-one");
        var row = Packed.Text(new string(' ', 4_000_000) + "1");
        var clock = Stopwatch.StartNew();
        Assert.Equal(
            0,
            (await Store(user, Player, Packed.Text(string.Concat(Enumerable.Repeat(row + "#", 700))))).Status()
        );
        await LogIn("device-one");
        Assert.InRange(clock.Elapsed.TotalSeconds, 0, 1.5);
    }

    [Fact]
    public async Task WhatNobodyNeedsIsThrownAwayEachDay()
    {
        var player = await Veteran("device-one");
        _ = await User("device-two");
        using var file = new SQLiteConnection(DataFile);
        foreach (var (round, damage) in new[] { (1, 5), (2, 9), (3, 7) })
            file.Execute("insert into BossDamage (Account, Round, Damage) values (1, ?, ?)", round, damage);
        file.Execute("insert into Match (Id, Account, Made) values ('m', 1, ?)", now);
        now = now.AddDays(100);
        await Fetch(player, Player);
        for (var i = 0; i < 200 && file.ExecuteScalar<int>("select count(*) from Account") > 1; i++)
            await Task.Delay(20, TestContext.Current.CancellationToken);
        Assert.Equal(
            (1, 9, 1, 0),
            (
                file.ExecuteScalar<int>("select count(*) from Account"),
                file.ExecuteScalar<int>("select max(Damage) from BossDamage"),
                file.ExecuteScalar<int>("select count(*) from BossDamage"),
                file.ExecuteScalar<int>("select count(*) from Match")
            )
        );
        Assert.Equal(0, (await LogIn("device-one")).Number("userNew"));
    }

    [Theory]
    [InlineData(1, 990, 991)]
    [InlineData(2, 330, 331)]
    [InlineData(3, 1_000_000_000_000, long.MaxValue)]
    public async Task NobodyPostsWhatTheDesignCannotReach(int board, long reachable, long absurd)
    {
        var user = await Veteran("device-one");
        Assert.Equal(0, (await Post(reachable)).Status());
        Assert.Equal(1, (await Post(absurd)).Status());
        // A new account can't post this score either, because its save hasn't reached it.
        user = await User("device-two");
        Assert.Equal(1, (await Post(reachable)).Status());

        Task<System.Text.Json.JsonElement> Post(long point) =>
            Ask(
                "UpUserPointServlet",
                ("userId", user),
                ("sessionKey", Reference),
                ("type", board),
                ("point", point),
                ("mac", Sign(board, point, user, Reference))
            );
    }
}
