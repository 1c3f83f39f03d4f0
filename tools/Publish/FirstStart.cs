using System.Diagnostics;

namespace Tolvane.QV.Publishing;

/// <summary>The test that an unpacked download starts on a computer without .NET and without a save.</summary>
static class FirstStart
{
    /// <summary>The maximum time in seconds until the program must have written its first file.</summary>
    const int MaxSeconds = 90;

    /// <summary>
    /// Returns whether this computer can start the program. Only Linux is supported, because only there the folder for
    /// saves can be changed.
    /// </summary>
    public static bool IsPossible(Download download) =>
        OperatingSystem.IsLinux() && MachineCode.GetSystems(Environment.ProcessPath!).Contains(download.System);

    /// <summary>Starts the program and throws an exception if it doesn't keep running.</summary>
    /// <param name="programs">The folder with the program.</param>
    /// <param name="saves">An empty folder for saves.</param>
    public static void Check(Download download, string programs, string saves)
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
        // Open the sound output even if the computer has no sound device.
        start.Environment["ALSOFT_DRIVERS"] = "null";
        // The build may run on a computer without a screen.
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
            !File.Exists(save) && !program.WaitForExit(100) && watch.Elapsed.TotalSeconds < MaxSeconds;

        )
            ;
        // A program with a fatal error exits soon after writing its first file.
        var stays = File.Exists(save) && !program.WaitForExit(TimeSpan.FromSeconds(2));
        program.Kill();
        program.WaitForExit();
        var output = string.Join('\n', lines);
        if (!stays)
            throw new InvalidDataException($"{download.Name} did not start. Its output:\n{output}");
        // If the sound library is missing or has changed, the game starts anyway and only logs one of these messages.
        if (Array.Exists(["The game is silent", "A step of the frame failed"], output.Contains))
            throw new InvalidDataException($"{download.Name} started with errors. Its output:\n{output}");
    }
}
