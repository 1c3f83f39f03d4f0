using System.Diagnostics;
using System.Globalization;

namespace Tolvane.QV.Trial;

/// <summary>New players, each killed a few times in his first minutes: none may be told that his save is damaged, or come home without a hero.</summary>
sealed class FirstMinutes(string folder, Report report)
{
    const int Longest = 6000;
    const int Lives = 3;

    readonly Random random = new(1);

    public void PlayUntilKilled()
    {
        if (random.Next(Lives) == 0 && Directory.Exists(folder))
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
        game.WaitForExit(random.Next(Longest));
        game.Kill();
        game.WaitForExit();
        report.Add(
            "killed in the first minutes",
            told.Result.Split('\n').FirstOrDefault(static line => line.StartsWith(FastFingers.Fault))
        );
    }
}
