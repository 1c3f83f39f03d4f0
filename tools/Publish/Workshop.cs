using System.Diagnostics;

namespace Tolvane.QV.Publishing;

/// <summary>Fills the folder that players get.</summary>
static class Workshop
{
    public static void Make(Download download)
    {
        if (Directory.Exists(download.Folder))
            Directory.Delete(download.Folder, recursive: true);
        var programs = Path.Combine(download.Folder, download.Place);
        Compile(download, programs);
        var text = File.ReadAllText(Repository.At("tools", "Publish", "texts", download.Text));
        File.WriteAllText(
            Path.Combine(download.Folder, "README.txt"),
            download.ForWindows ? text.ReplaceLineEndings("\r\n") : text
        );
        if (!download.IsGame)
            File.Copy(Repository.At("src", "Server", "README.md"), Path.Combine(download.Folder, "README.md"));
        Licenses.Write(download);
        if (download is { IsGame: true, ForLinux: true })
        {
            File.Copy(
                Repository.At("tools", "Publish", "Ringwall.desktop"),
                Path.Combine(download.Folder, "Ringwall.desktop")
            );
            File.Copy(Repository.At("src", "Desktop", "Icon.png"), Path.Combine(download.Folder, "Ringwall.png"));
        }
        if (!download.ForMac)
            return;
        var contents = Path.GetDirectoryName(programs)!;
        File.WriteAllText(
            Path.Combine(contents, "Info.plist"),
            File.ReadAllText(Repository.At("tools", "Publish", "Info.plist"))
                .Replace("{version}", Download.Version, StringComparison.Ordinal)
        );
        Directory.CreateDirectory(Path.Combine(contents, "Resources"));
        File.Copy(Repository.At("src", "Desktop", "Icon.icns"), Path.Combine(contents, "Resources", "Icon.icns"));
    }

    /// <summary>One file for the program and all of .NET, so that players find what to start.</summary>
    static void Compile(Download download, string to)
    {
        using var build = Process.Start(
            "dotnet",
            [
                "publish",
                Repository.At("src", download.Project),
                "-c",
                "Release",
                "-r",
                download.System,
                "--self-contained",
                "-o",
                to,
                "-v",
                "quiet",
                "--nologo",
                // Reports of players name lines of the project, but not the folder in which it was built.
                "-p:PublishSingleFile=true",
                "-p:DebugType=embedded",
                $"-p:PathMap={Repository.At()}=Ringwall",
            ]
        );
        build.WaitForExit();
        if (build.ExitCode != 0)
            throw new InvalidDataException($"{download.Name} could not be built.");
    }
}
