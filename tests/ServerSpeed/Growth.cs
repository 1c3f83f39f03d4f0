using Tolvane.QV.Server;

namespace Tolvane.QV.ServerSpeed;

/// <summary>The test that requests don't become much slower if the server has many players.</summary>
static class Growth
{
    const int FewPlayers = 1000;
    const int ManyPlayers = 100_000;

    /// <summary>The minimum time in milliseconds for the comparison. Shorter times vary by chance.</summary>
    const double MinMilliseconds = 0.5;

    /// <summary>The maximum factor by which a request may take longer with many players.</summary>
    const double MaxFactor = 3;

    /// <summary>
    /// Measures each request with few and with many players and prints the times. Returns whether all are fast enough.
    /// </summary>
    public static async Task<bool> Check()
    {
        var few = await MeasureWithPlayers(FewPlayers);
        var many = await MeasureWithPlayers(ManyPlayers);
        Console.WriteLine($"{"ms for each question", -20} {FewPlayers, 8} players {ManyPlayers, 8} players");
        var held = true;
        foreach (var (name, cost) in many)
        {
            var grows = cost > MaxFactor * Math.Max(MinMilliseconds, few[name]);
            held &= !grows;
            Console.WriteLine(
                $"{name, -20} {few[name], 16:0.00} {cost, 16:0.00}{(grows ? "  TOO SLOW WITH MANY PLAYERS" : "")}"
            );
        }
        return held;
    }

    /// <summary>
    /// Returns the time of each request in milliseconds, by name, on a server with the given number of players.
    /// </summary>
    static async Task<Dictionary<string, double>> MeasureWithPlayers(int players)
    {
        var folder = Directory.CreateTempSubdirectory("ringwall-speed-").FullName;
        try
        {
            var options = new ServerOptions(
                folder,
                Port: 0,
                RequestsPerSecond: int.MaxValue / 10,
                MegabytesPerHour: 1 << 20,
                LivePort: 0
            );
            await using (var server = await WebHost.Start(options))
            {
                using var first = new TestClient(server.Address, folder);
                var (season, round) = await first.SignIn();
                Population.Fill(folder, players, season, round);
            }
            await using var filled = await WebHost.Start(options);
            using var player = new TestClient(filled.Address, folder);
            // The first request of a day also starts the clean-up, which would slow down the questions that are measured first.
            await player.SignIn();
            await Population.WaitForCleanUp(folder, players);
            return await player.Measure();
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
