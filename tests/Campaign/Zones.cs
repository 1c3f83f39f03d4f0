using System.Text.Json;

namespace Tolvane.QV.Campaign;

/// <summary>The results of a journey in one zone.</summary>
/// <param name="Zone">The number of the zone.</param>
/// <param name="Tries">The average number of battles per stage.</param>
/// <param name="Worst">The number of battles for the hardest stage.</param>
/// <param name="Middle">
/// The average share of the castle's life that was left on stages without a boss, from 0 to 1.
/// </param>
/// <param name="Bosses">Like <paramref name="Middle"/>, but for stages with a boss.</param>
/// <param name="Untouched">
/// The longest run of stages with an undamaged castle, including stages before this zone.
/// </param>
/// <param name="Idle">The unspent coins at the end of the zone, in multiples of a stage's reward.</param>
sealed record ZoneReport(int Zone, double Tries, int Worst, double Middle, double Bosses, int Untouched, double Idle);

/// <summary>The results of each stage of a journey.</summary>
sealed class JourneyLog
{
    const double UndamagedFraction = 0.995;

    readonly List<(StageId Place, int Tries, double Castle, double Idle)> stages = [];

    /// <summary>Adds the result of a stage.</summary>
    /// <param name="castle">The share of the castle's life that was left, from 0 to 1.</param>
    public void Add(StageId place, int tries, double castle) =>
        stages.Add((place, tries, castle, Player.money / place.Coins));

    public IEnumerable<ZoneReport> Zones =>
        stages
            .GroupBy(static stage => stage.Place.Zone)
            .Select(zone => new ZoneReport(
                zone.Key,
                zone.Average(static stage => stage.Tries),
                zone.Max(static stage => stage.Tries),
                GetAverageCastle(zone.Where(static stage => !stage.Place.HasBonusReward)),
                GetAverageCastle(zone.Where(static stage => stage.Place.HasBonusReward)),
                GetLongestUndamagedRun(zone.Key),
                zone.Last().Idle
            ));

    static double GetAverageCastle(IEnumerable<(StageId, int, double Castle, double)> stages) =>
        stages.Select(static stage => stage.Castle).DefaultIfEmpty(double.NaN).Average();

    int GetLongestUndamagedRun(int zone)
    {
        var longest = 0;
        var row = 0;
        foreach (var stage in stages.TakeWhile(stage => stage.Place.Zone <= zone))
        {
            row = stage.Castle >= UndamagedFraction ? row + 1 : 0;
            if (stage.Place.Zone == zone)
                longest = Math.Max(longest, row);
        }
        return longest;
    }
}

/// <summary>
/// A summary of many journeys that run in parallel. Each journey is a separate process, because a game has
/// only one player.
/// </summary>
static class Survey
{
    const string Columns = "{0,-7}{1,7}{2,7}{3,10}{4,7}{5,8}{6,9}{7,10}{8,7}";
    static readonly JsonSerializerOptions plain = new()
    {
        NumberHandling = System.Text.Json.Serialization.JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    /// <summary>
    /// Prints the results of a journey as JSON lines, which <see cref="Run"/> reads in the parent process.
    /// </summary>
    public static void PrintZones(JourneyLog diary)
    {
        foreach (var zone in diary.Zones)
            Console.WriteLine(JsonSerializer.Serialize(zone, plain));
    }

    /// <summary>Runs a journey for each combination of player skill and seed.</summary>
    /// <param name="args">The command line, which is passed on to each process.</param>
    public static void Run(string[] args, string[] hands, int seeds)
    {
        var results = hands
            .SelectMany(hand => Enumerable.Range(1, seeds).Select(seed => (Hand: hand, Seed: seed)))
            .AsParallel()
            .AsOrdered()
            .WithDegreeOfParallelism(Environment.ProcessorCount)
            .Select(one =>
                (one.Hand, Zones: RunJourney(["--hand", one.Hand, "--seed", $"{one.Seed}", "--tell", .. args]))
            )
            .ToList();
        foreach (var hand in hands)
        {
            Console.WriteLine(
                $"\n{hand}\n{string.Format(Columns, "zone", "tries", "worst", "castle", "spread", "bosses", "spread", "untouched", "idle")}"
            );
            foreach (
                var zone in results
                    .Where(one => one.Hand == hand)
                    .SelectMany(static one => one.Zones)
                    .GroupBy(static zone => zone.Zone)
                    .OrderBy(static zone => zone.Key)
            )
                Console.WriteLine(
                    Columns,
                    $"{zone.Key}{(zone.Count() < seeds ? $" ({zone.Count()})" : "")}",
                    $"{zone.Average(static one => one.Tries):0.0}",
                    zone.Max(static one => one.Worst),
                    FormatMean(zone, static one => one.Middle),
                    FormatSpread(zone, static one => one.Middle),
                    FormatMean(zone, static one => one.Bosses),
                    FormatSpread(zone, static one => one.Bosses),
                    zone.Max(static one => one.Untouched),
                    $"{zone.Average(static one => one.Idle):0.0}"
                );
        }
    }

    static string FormatMean(IEnumerable<ZoneReport> zone, Func<ZoneReport, double> castle) =>
        $"{zone.Average(castle):0 %}";

    static string FormatSpread(IEnumerable<ZoneReport> zone, Func<ZoneReport, double> castle) =>
        $"{100 * (zone.Max(castle) - zone.Min(castle)):0}";

    static List<ZoneReport> RunJourney(string[] args)
    {
        using var journey = System.Diagnostics.Process.Start(
            new System.Diagnostics.ProcessStartInfo(Environment.ProcessPath!, args) { RedirectStandardOutput = true }
        )!;
        var told = journey.StandardOutput.ReadToEnd();
        journey.WaitForExit();
        return
        [
            .. told.Split('\n')
                .Where(static line => line.StartsWith('{'))
                .Select(static line => JsonSerializer.Deserialize<ZoneReport>(line, plain)!),
        ];
    }
}
