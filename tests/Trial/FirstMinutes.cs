using System.Diagnostics;
using System.Globalization;

namespace Tolvane.QV.Trial;

/// <summary>
/// The test that kills the game in a new player's first seconds, several times with the same save. The game must never
/// report a damaged save or open the home screen without a hero.
/// </summary>
sealed class FirstMinutes(string folder, Report report)
{
    /// <summary>The maximum time in milliseconds until the game is killed.</summary>
    const int MaxMilliseconds = 6000;

    /// <summary>The average number of starts before the save is deleted.</summary>
    const int StartsPerSave = 3;

    readonly Random random = new(1);

    public void PlayUntilKilled()
    {
        if (random.Next(StartsPerSave) == 0 && Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);
        using var game = Process.Start(
            new ProcessStartInfo(
                Environment.ProcessPath!,
                ["--begin", folder, random.Next().ToString(CultureInfo.InvariantCulture)]
            )
            {
                RedirectStandardOutput = true,
            }
        )!;
        var told = game.StandardOutput.ReadToEndAsync();
        game.WaitForExit(random.Next(MaxMilliseconds));
        game.Kill();
        game.WaitForExit();
        report.Add(
            "killed in the first minutes",
            told.Result.Split('\n').FirstOrDefault(static line => line.StartsWith(RandomPlayer.SaveError))
        );
    }
}
