using System.Diagnostics;

namespace Tolvane.QV.Publishing;

/// <summary>Fills the folder that players get.</summary>
static class Workshop
{
    public static void Make(Download download)
    {
        if (Directory.Exists(download.Folder)) Directory.Delete(download.Folder, recursive: true);
        var programs = Path.Combine(download.Folder, download.Place);
        Compile(download, programs);
        File.Copy(Repository.At("tools", "Publish", "texts", download.Text), Path.Combine(download.Folder, "README.txt"));
        Licenses.Write(download);
        if (!download.ForMac) return;
        var contents = Path.GetDirectoryName(programs)!;
        File.Copy(Repository.At("tools", "Publish", "Info.plist"), Path.Combine(contents, "Info.plist"));
        Directory.CreateDirectory(Path.Combine(contents, "Resources"));
        File.Copy(Repository.At("src", "Desktop", "Icon.icns"), Path.Combine(contents, "Resources", "Icon.icns"));
    }

    /// <summary>One file for the program and all of .NET, so that players find what to start.</summary>
    static void Compile(Download download, string to)
    {
        using var build = Process.Start("dotnet",
        [
            "publish", Repository.At("src", download.Project), "-c", "Release", "-r", download.System, "--self-contained", "-o", to, "-v", "quiet", "--nologo",
            // Reports of players name lines of the project, but not the folder in which it was built.
            "-p:PublishSingleFile=true", "-p:DebugType=embedded", $"-p:PathMap={Repository.At()}=Ringwall",
        ]);
        build.WaitForExit();
        if (build.ExitCode != 0) throw new InvalidDataException($"{download.Name} could not be built.");
    }
}
