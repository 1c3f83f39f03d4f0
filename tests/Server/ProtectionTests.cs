using System.Diagnostics;
using SQLite;

namespace Tolvane.QV.Tests;

/// <summary>
/// The server's protection against a full disk and against harmful requests, which any player can sign.
/// </summary>
public sealed class ProtectionTests : ServiceHost
{
    const string PlayerTable = "PlayerDataModel";

    [Fact]
    public async Task UploadIsRejectedWhenCommitFails()
    {
        var user = await GetUserId("device-one");
        using var file = new SQLiteConnection(DataFile);
        // Like a full disk, this constraint fails on commit, not on the insert.
        file.Execute("create table Debt (Id integer references Nobody (Id) deferrable initially deferred)");
        file.Execute("create table Nobody (Id integer primary key)");
        file.Execute("create trigger Full after insert on Entry begin insert into Debt values (1); end");
        Assert.Equal(99, (await UploadTable(user, PlayerTable, TablePacker.Pack())).GetStatus());
        Assert.Contains(log, static line => line.Contains("Cannot store changes"));
        file.Execute("drop trigger Full");
        Assert.Equal(0, (await UploadTable(user, PlayerTable, TablePacker.Pack(new { id = 1 }))).GetStatus());
        Assert.Equal(1, file.ExecuteScalar<int>("select count(*) from Entry"));
    }

    /// <summary>The manual of the server blocks players with this change.</summary>
    [Fact]
    public async Task PlayerCannotSignInWhenHostHasRemovedUserId()
    {
        await LogIn("device-one");
        using var file = new SQLiteConnection(DataFile);
        file.Execute("update Account set User = null");
        Assert.Equal(99, (await LogIn("device-one")).GetStatus());
        // The host must not mistake this for an error of the database.
        Assert.EndsWith("the host has blocked this player", Assert.Single(log));
        Assert.Equal(0, (await LogIn("device-two")).GetStatus());
    }

    [Fact]
    public async Task HighlyCompressedUploadDoesNotBlockServer()
    {
        var user = await GetUserId("device-one");
        var row = TablePacker.Compress(new string(' ', 4_000_000) + "1");
        var clock = Stopwatch.StartNew();
        Assert.Equal(
            0,
            (
                await UploadTable(
                    user,
                    PlayerTable,
                    TablePacker.Compress(string.Concat(Enumerable.Repeat(row + "#", 700)))
                )
            ).GetStatus()
        );
        await LogIn("device-one");
        Assert.InRange(clock.Elapsed.TotalSeconds, 0, 1.5);
    }

    [Fact]
    public async Task LargeSavesAreNotReadForDisconnectedClients()
    {
        var user = await GetUserId("device-one");
        await UploadTable(
            user,
            "ItemsDBModel",
            TablePacker.Pack([.. Enumerable.Range(1, 3900).Select(static id => new { counterID = id })])
        );
        using var connection = new CancellationTokenSource();
        var requests = Enumerable
            .Range(0, 50 * Environment.ProcessorCount)
            .Select(_ =>
                SendRequest(
                    connection.Token,
                    "UpUserPointServlet",
                    ("userId", user),
                    ("type", 3),
                    ("point", 0),
                    ("sessionKey", Timestamp),
                    ("mac", Sign(3, 0, user, Timestamp))
                )
            )
            .ToArray();
        await Task.WhenAny(requests);
        await connection.CancelAsync();
        var replies = await Task.WhenAll(requests);
        Assert.InRange(replies.Count(static reply => reply.GetStatus() == 0), 1, requests.Length / 2);
    }

    [Fact]
    public async Task DailyCleanupDeletesUnusedData()
    {
        var player = await CreateVeteran("device-one");
        _ = await GetUserId("device-two");
        using var file = new SQLiteConnection(DataFile);
        var previousRound = (int)(now.AddDays(100) - new DateTime(2024, 1, 1)).TotalDays / 7;
        foreach (var (round, damage) in new[] { (1, 5), (2, 9), (3, 7), (previousRound, 1) })
            file.Execute("insert into BossDamage (Account, Round, Damage) values (1, ?, ?)", round, damage);
        file.Execute("insert into Match (Id, Account, Made) values ('m', 1, ?)", now);
        now = now.AddDays(100);
        await DownloadTable(player, PlayerTable);
        for (var i = 0; i < 200 && file.ExecuteScalar<int>("select count(*) from Account") > 1; i++)
            await Task.Delay(20, TestContext.Current.CancellationToken);
        Assert.Equal(
            (1, 9, 2, 0),
            (
                file.ExecuteScalar<int>("select count(*) from Account"),
                file.ExecuteScalar<int>("select max(Damage) from BossDamage"),
                file.ExecuteScalar<int>("select count(*) from BossDamage"),
                file.ExecuteScalar<int>("select count(*) from Match")
            )
        );
        Assert.Equal(0, (await LogIn("device-one")).GetNumber("userNew"));
    }

    [Theory]
    [InlineData(1, 990, 991)]
    [InlineData(2, 330, 331)]
    [InlineData(3, 1_000_000_000_000, long.MaxValue)]
    public async Task UnreachableScoresAreRejected(int board, long reachable, long unreachable)
    {
        var user = await CreateVeteran("device-one");
        Assert.Equal(0, (await PostScore(reachable)).GetStatus());
        Assert.Equal(1, (await PostScore(unreachable)).GetStatus());
        // A new account can't post this score either, because its save hasn't reached it.
        user = await GetUserId("device-two");
        Assert.Equal(1, (await PostScore(reachable)).GetStatus());

        Task<System.Text.Json.JsonElement> PostScore(long point) =>
            SendRequest(
                "UpUserPointServlet",
                ("userId", user),
                ("sessionKey", Timestamp),
                ("type", board),
                ("point", point),
                ("mac", Sign(board, point, user, Timestamp))
            );
    }
}
