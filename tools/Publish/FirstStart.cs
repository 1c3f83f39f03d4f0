using System.Diagnostics;

namespace Tolvane.QV.Publishing;

/// <summary>Starts an unpacked download like a player who never had it, and who has no .NET.</summary>
static class FirstStart
{
    const int Patience = 90;

    /// <summary>Only on Linux a program can be told to keep its saves elsewhere.</summary>
    public static bool IsPossible(Download download) =>
        OperatingSystem.IsLinux() && MachineCode.Systems(Environment.ProcessPath!).Contains(download.System);

    /// <param name="saves">An empty folder.</param>
    public static void Pass(Download download, string programs, string saves)
    {
        var start = new ProcessStartInfo(
            Path.Combine(programs, download.Program),
            download.IsGame ? [] : ["--port", "0", "--line", "0"]
        )
        {
            WorkingDirectory = Path.GetTempPath(),
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        foreach (
            var name in start
                .Environment.Keys.Where(static name => name.StartsWith("DOTNET", StringComparison.Ordinal))
                .ToArray()
        )
            start.Environment.Remove(name);
        start.Environment["PATH"] = "";
        start.Environment["XDG_DATA_HOME"] = saves;
        // Who builds may have no screen.
        if (!start.Environment.ContainsKey("DISPLAY") && !start.Environment.ContainsKey("WAYLAND_DISPLAY"))
            start.Environment["SDL_VIDEODRIVER"] = "offscreen";

        var lines = new List<string?>();
        void Hear(object sender, DataReceivedEventArgs e)
        {
            lock (lines)
                lines.Add(e.Data);
        }
        using var program = new Process { StartInfo = start };
        program.OutputDataReceived += Hear;
        program.ErrorDataReceived += Hear;
        program.Start();
        program.BeginOutputReadLine();
        program.BeginErrorReadLine();

        var save = Path.Combine(saves, "Ringwall", download.Save);
        for (
            var watch = Stopwatch.StartNew();
            !File.Exists(save) && !program.WaitForExit(100) && watch.Elapsed.TotalSeconds < Patience;

        )
            ;
        // Whoever can't go on ends soon after.
        var stays = File.Exists(save) && !program.WaitForExit(TimeSpan.FromSeconds(2));
        program.Kill();
        program.WaitForExit();
        if (!stays)
            throw new InvalidDataException($"{download.Name} does not start:\n{string.Join('\n', lines)}");
    }
}
