using System.Diagnostics;

namespace Tolvane.QV.Tests;

/// <summary>
/// Tests that the campaign simulation gives the same result for the same random seed. The stages are balanced with it.
/// </summary>
public sealed class CampaignDeterminismTests
{
    [Fact]
    public async Task CampaignSimulationIsSameForSameSeed()
    {
        var results = await Task.WhenAll(RunSimulation(), RunSimulation());
        Assert.Contains("10 stages", results[0]);
        Assert.Equal(results[0], results[1]);
    }

    static async Task<string> RunSimulation()
    {
        var here = AppContext.BaseDirectory;
        var program = Path.Combine(
            here.Replace(Path.Combine("tests", "Game"), Path.Combine("tests", "Campaign"), StringComparison.Ordinal),
            "Campaign.dll"
        );
        using var process = Process.Start(
            new ProcessStartInfo("dotnet", [program, "--until", "10", "--hand", "usual"])
            {
                RedirectStandardOutput = true,
            }
        )!;
        return await process.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);
    }
}
