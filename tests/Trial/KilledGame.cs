using System.Diagnostics;
using System.Globalization;

namespace Tolvane.QV.Trial;

/// <summary>
/// The test that kills the game at a random moment and continues with the same save. Sometimes it also
/// simulates a full disk.
/// </summary>
sealed class KilledGame(string folder, string beginning, int seed, Report report)
{
    /// <summary>The maximum time in milliseconds until the game is killed.</summary>
    const int MaxMilliseconds = 5000;

    /// <summary>The maximum time in milliseconds for which the disk is full.</summary>
    const int MaxFullDiskMilliseconds = 800;

    readonly Random random = new(seed);
    readonly string save = Path.Combine(folder, "gamedata2.sqlite");

    /// <summary>Plays once and reports whether anything was lost that the player had already seen.</summary>
    public void PlayUntilKilled()
    {
        if (!Directory.Exists(folder))
            Beginning.CopyFolder(beginning, folder);
        var states = new List<string> { Fingerprint.Calculate(save) };
        var refuses = random.Next(3) == 0;
        using var game = Process.Start(
            new ProcessStartInfo(
                Environment.ProcessPath!,
                ["--play", folder, random.Next().ToString(CultureInfo.InvariantCulture)]
            )
            {
                RedirectStandardOutput = true,
            }
        )!;
        var told = Task.Run(() => ReadOutput(game, states));
        Task.Delay(random.Next(MaxMilliseconds)).Wait();
        if (refuses)
            SimulateFullDisk(random.Next(MaxFullDiskMilliseconds));
        var startedOver = game.HasExited;
        game.Kill();
        game.WaitForExit();
        var (seen, fault) = told.Result;
        var stored = states.LastIndexOf(Fingerprint.Calculate(save));
        if (Directory.Exists(save + ".new"))
            Directory.Delete(save + ".new");
        report.Add(
            refuses ? "killed after refused writes" : "killed",
            fault
                ?? (
                    stored < 0 ? "the file contains no state that the game had saved"
                    : stored < seen ? $"the player saw state {seen}, but the file contains state {stored}"
                    : null
                )
        );
        if (startedOver)
            Beginning.CopyFolder(beginning, folder);
    }

    /// <summary>
    /// Simulates a full disk. A folder with the name of the game's temporary file makes all writes fail.
    /// </summary>
    void SimulateFullDisk(int milliseconds)
    {
        var obstacle = save + ".new";
        try
        {
            Directory.CreateDirectory(obstacle);
        }
        catch (IOException)
        {
            return;
        }
        Task.Delay(milliseconds).Wait();
        if (random.Next(2) == 0)
            Directory.Delete(obstacle);
    }

    /// <summary>
    /// Reads the output of <see cref="RandomPlayer"/>. Returns the latest state that the player has seen, and an
    /// error or null.
    /// </summary>
    /// <param name="states">The list to which the fingerprint of each state is added.</param>
    (int Seen, string? Fault) ReadOutput(Process game, List<string> states)
    {
        var seen = 0;
        var fault = (string?)null;
        while (game.StandardOutput.ReadLine() is { } line)
        {
            // The last line may be incomplete, because the game was killed.
            if (line.Length < 2 || line[^1] != '.')
                continue;
            var value = line[1..^1];
            switch (line[0])
            {
                case RandomPlayer.State:
                    states.Add(value);
                    break;
                case RandomPlayer.Seen:
                    seen = Math.Max(seen, int.Parse(value, CultureInfo.InvariantCulture));
                    break;
                case RandomPlayer.SaveError:
                    fault = value;
                    break;
                case RandomPlayer.Error:
                    report.AddError(value);
                    break;
            }
        }
        return (seen, fault);
    }
}
