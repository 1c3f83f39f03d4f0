using System.Text.Json;

namespace Tolvane.QV.Campaign;

/// <summary>How a journey went in a zone.</summary>
/// <param name="Tries">Fights a stage.</param>
/// <param name="Worst">Fights for the hardest stage.</param>
/// <param name="Middle">The part of the castle that was left when a usual stage was won, and <paramref name="Bosses"/> where a boss stood at its end.</param>
/// <param name="Untouched">The longest row of stages so far without a scratch.</param>
/// <param name="Idle">Coins that found no use, in wins.</param>
sealed record ZoneReport(int Zone, double Tries, int Worst, double Middle, double Bosses, int Untouched, double Idle);

/// <summary>Writes down each stage, and tells of the zones.</summary>
sealed class Diary
{
    const double Whole = 0.995;

    readonly List<(StageId Place, int Tries, double Castle, double Idle)> stages = [];

    public void Add(StageId place, int tries, double castle) =>
        stages.Add((place, tries, castle, Player.money / place.Coins));

    public IEnumerable<ZoneReport> Zones =>
        stages
            .GroupBy(static stage => stage.Place.Zone)
            .Select(zone => new ZoneReport(
                zone.Key,
                zone.Average(static stage => stage.Tries),
                zone.Max(static stage => stage.Tries),
                Castle(zone.Where(static stage => !stage.Place.HasBonusReward)),
                Castle(zone.Where(static stage => stage.Place.HasBonusReward)),
                LongestRow(zone.Key),
                zone.Last().Idle
            ));

    static double Castle(IEnumerable<(StageId, int, double Castle, double)> stages) =>
        stages.Select(static stage => stage.Castle).DefaultIfEmpty(double.NaN).Average();

    int LongestRow(int zone)
    {
        var longest = 0;
        var row = 0;
        foreach (var stage in stages.TakeWhile(stage => stage.Place.Zone <= zone))
        {
            row = stage.Castle >= Whole ? row + 1 : 0;
            if (stage.Place.Zone == zone)
                longest = Math.Max(longest, row);
        }
        return longest;
    }
}

/// <summary>Many journeys beside each other, each a program of its own, since a game has one player.</summary>
static class Survey
{
    const string Columns = "{0,-7}{1,7}{2,7}{3,10}{4,7}{5,8}{6,9}{7,10}{8,7}";
    static readonly JsonSerializerOptions plain = new()
    {
        NumberHandling = System.Text.Json.Serialization.JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    /// <summary>What a journey says to the survey that sent it.</summary>
    public static void Tell(Diary diary)
    {
        foreach (var zone in diary.Zones)
            Console.WriteLine(JsonSerializer.Serialize(zone, plain));
    }

    public static void Run(string[] args, string[] hands, int seeds)
    {
        var results = hands
            .SelectMany(hand => Enumerable.Range(1, seeds).Select(seed => (Hand: hand, Seed: seed)))
            .AsParallel()
            .AsOrdered()
            .WithDegreeOfParallelism(Environment.ProcessorCount)
            .Select(one => (one.Hand, Zones: Send(["--hand", one.Hand, "--seed", $"{one.Seed}", "--tell", .. args])))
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
                    Mean(zone, static one => one.Middle),
                    Spread(zone, static one => one.Middle),
                    Mean(zone, static one => one.Bosses),
                    Spread(zone, static one => one.Bosses),
                    zone.Max(static one => one.Untouched),
                    $"{zone.Average(static one => one.Idle):0.0}"
                );
        }
    }

    static string Mean(IEnumerable<ZoneReport> zone, Func<ZoneReport, double> castle) => $"{zone.Average(castle):0 %}";

    static string Spread(IEnumerable<ZoneReport> zone, Func<ZoneReport, double> castle) =>
        $"{100 * (zone.Max(castle) - zone.Min(castle)):0}";

    static List<ZoneReport> Send(string[] args)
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
