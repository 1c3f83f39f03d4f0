using System.Diagnostics;

namespace Tolvane.QV.Tests;

/// <summary>
/// Tests that the campaign simulation gives the same result for the same random seed. The stages are balanced with it.
/// </summary>
public sealed class SameJourneyTests
{
    [Fact]
    public async Task TheSameSeedPlaysTheSameTenStages()
    {
        var journeys = await Task.WhenAll(Play(), Play());
        Assert.Contains("10 stages", journeys[0]);
        Assert.Equal(journeys[0], journeys[1]);
    }

    static async Task<string> Play()
    {
        var here = AppContext.BaseDirectory;
        var program = Path.Combine(
            here.Replace(Path.Combine("tests", "Game"), Path.Combine("tests", "Campaign"), StringComparison.Ordinal),
            "Campaign.dll"
        );
        using var journey = Process.Start(
            new ProcessStartInfo("dotnet", [program, "--until", "10", "--hand", "usual"])
            {
                RedirectStandardOutput = true,
            }
        )!;
        return await journey.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);
    }
}
