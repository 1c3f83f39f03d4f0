using System.Diagnostics;

namespace Tolvane.QV.Publishing;

/// <summary>The folder with the files of a download.</summary>
static class DownloadFolder
{
    public static void Create(Download download)
    {
        if (Directory.Exists(download.Folder))
            Directory.Delete(download.Folder, recursive: true);
        var programs = Path.Combine(download.Folder, download.ProgramFolder);
        Compile(download, programs);
        var text = File.ReadAllText(Repository.GetPath("tools", "Publish", "texts", download.Text));
        File.WriteAllText(
            Path.Combine(download.Folder, "README.txt"),
            download.IsForWindows ? text.ReplaceLineEndings("\r\n") : text
        );
        if (!download.IsGame)
            File.Copy(Repository.GetPath("src", "Server", "README.md"), Path.Combine(download.Folder, "README.md"));
        Licenses.Write(download);
        if (download is { IsGame: true, IsForLinux: true })
        {
            File.Copy(
                Repository.GetPath("tools", "Publish", "Ringwall.desktop"),
                Path.Combine(download.Folder, "Ringwall.desktop")
            );
            File.Copy(Repository.GetPath("src", "Desktop", "Icon.png"), Path.Combine(download.Folder, "Ringwall.png"));
        }
        if (!download.IsForMac)
            return;
        var contents = Path.GetDirectoryName(programs)!;
        File.WriteAllText(
            Path.Combine(contents, "Info.plist"),
            File.ReadAllText(Repository.GetPath("tools", "Publish", "Info.plist"))
                .Replace("{version}", Download.Version, StringComparison.Ordinal)
        );
        Directory.CreateDirectory(Path.Combine(contents, "Resources"));
        File.Copy(Repository.GetPath("src", "Desktop", "Icon.icns"), Path.Combine(contents, "Resources", "Icon.icns"));
    }

    /// <summary>
    /// Builds the program as a single file that includes .NET, so that players easily find the file to start.
    /// </summary>
    static void Compile(Download download, string to)
    {
        using var build = Process.Start(
            "dotnet",
            [
                "publish",
                Repository.GetPath("src", download.Project),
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
                // Crash reports contain file names and line numbers, but not the path of the build folder.
                "-p:PublishSingleFile=true",
                "-p:DebugType=embedded",
                $"-p:PathMap={Repository.GetPath()}=Ringwall",
            ]
        );
        build.WaitForExit();
        if (build.ExitCode != 0)
            throw new InvalidDataException($"Cannot build {download.Name}. See the errors above.");
    }
}
