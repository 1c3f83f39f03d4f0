using System.Diagnostics;
using System.Globalization;

namespace Tolvane.QV.Trial;

/// <summary>
/// The test that kills the game at a random moment and continues with the same save. Sometimes it also
/// simulates a full disk.
/// </summary>
sealed class Life(string folder, string beginning, int seed, Report report)
{
    /// <summary>The maximum time in milliseconds until the game is killed.</summary>
    const int Longest = 5000;

    /// <summary>The maximum time in milliseconds for which the disk is full.</summary>
    const int LongestRefusal = 800;

    readonly Random random = new(seed);
    readonly string save = Path.Combine(folder, "gamedata2.sqlite");

    /// <summary>Plays once and reports whether anything was lost that the player had already seen.</summary>
    public void PlayUntilKilled()
    {
        if (!Directory.Exists(folder))
            Beginning.Copy(beginning, folder);
        var states = new List<string> { Fingerprint.Of(save) };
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
        var told = Task.Run(() => Listen(game, states));
        Task.Delay(random.Next(Longest)).Wait();
        if (refuses)
            Refuse(random.Next(LongestRefusal));
        var startedOver = game.HasExited;
        game.Kill();
        game.WaitForExit();
        var (seen, fault) = told.Result;
        var stored = states.LastIndexOf(Fingerprint.Of(save));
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
            Beginning.Copy(beginning, folder);
    }

    /// <summary>
    /// Simulates a full disk. A folder with the name of the game's temporary file makes all writes fail.
    /// </summary>
    void Refuse(int milliseconds)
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
    /// Reads the output of <see cref="FastFingers"/>. Returns the latest state that the player has seen, and an
    /// error or null.
    /// </summary>
    /// <param name="states">The list to which the fingerprint of each state is added.</param>
    (int Seen, string? Fault) Listen(Process game, List<string> states)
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
                case FastFingers.State:
                    states.Add(value);
                    break;
                case FastFingers.Seen:
                    seen = Math.Max(seen, int.Parse(value, CultureInfo.InvariantCulture));
                    break;
                case FastFingers.Fault:
                    fault = value;
                    break;
                case FastFingers.Error:
                    report.Error(value);
                    break;
            }
        }
        return (seen, fault);
    }
}
