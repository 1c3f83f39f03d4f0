using System.Diagnostics;

namespace Tolvane.QV.Tests;

/// <summary>Tests of the file <c>Ringwall.desktop</c>, with which Linux desktops start the game.</summary>
public sealed class MenuEntryTests : TestHost
{
    /// <summary>The menu contains a link to the file. GNOME passes its path, and Xfce its URI.</summary>
    [Theory, InlineData(""), InlineData("file://")]
    public void MenuStartsGameBesideLinkedFile(string scheme)
    {
        if (!OperatingSystem.IsLinux())
            return;
        var folder = Directory.CreateDirectory(Path.Combine(Device.DataFolder, "My games")).FullName;
        var program = Path.Combine(folder, "Ringwall");
        File.WriteAllText(program, "#!/bin/sh\necho started");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        var entry = Path.Combine(folder, "Ringwall.desktop");
        File.Copy(Path.Combine(AppContext.BaseDirectory, "Ringwall.desktop"), entry);
        var link = Path.Combine(Device.DataFolder, "Ringwall.desktop");
        File.CreateSymbolicLink(link, entry);

        // Apart from doubled backslashes, desktops read the command like a shell.
        var command = File.ReadLines(entry)
            .Single(static line => line.StartsWith("Exec=", StringComparison.Ordinal))["Exec=".Length..]
            .Replace(@"\\", @"\", StringComparison.Ordinal)
            .Replace("%k", $"'{scheme}{link}'", StringComparison.Ordinal);
        using var shell = Process.Start(
            new ProcessStartInfo("sh", ["-c", command]) { RedirectStandardOutput = true, WorkingDirectory = "/" }
        )!;
        Assert.Equal("started\n", shell.StandardOutput.ReadToEnd());
    }
}
