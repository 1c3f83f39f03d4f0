using System.Diagnostics;

namespace Tolvane.QV.Tests;

/// <summary>Saving to drives that hang, are full or disappear, and to files that other programs replace.</summary>
public sealed class DriveTests : TestHost
{
    static string SettingsPath => Path.Combine(Device.DataFolder, "settings.json");

    static void SetCoins(string value)
    {
        Settings.Set("coins", value);
        Engine.Play(0.1);
    }

    [Fact]
    public void FileReplacedByAnotherProgramIsBackedUp()
    {
        SetCoins("1");
        System.IO.File.SetLastWriteTime(SettingsPath, Device.Now);
        SetCoins("2");
        Assert.Single(Directory.GetFiles(Device.DataFolder, "settings.json*"));
        System.IO.File.WriteAllText(SettingsPath, "{ \"coins\": \"900\" }");
        SetCoins("3");
        SetCoins("4");
        Assert.Contains(
            "900",
            System.IO.File.ReadAllText(Assert.Single(Directory.GetFiles(Device.DataFolder, "settings.json.other-*"))),
            StringComparison.Ordinal
        );
        Assert.Contains("4", System.IO.File.ReadAllText(SettingsPath), StringComparison.Ordinal);
    }

    [Fact]
    public void MissingFolderIsNotRecreatedAndLinkIsKept()
    {
        var folder = Device.DataFolder;
        var movedFolder = Device.DataFolder + "-away";
        var target = Path.Combine(folder, "elsewhere.json");
        System.IO.File.CreateSymbolicLink(SettingsPath, target);
        System.IO.File.WriteAllText(target, "{}");
        SetCoins("1");
        Directory.Move(folder, movedFolder);
        SetCoins("2");
        Engine.Play(2);
        Assert.NotNull(SaveFolder.WriteError);
        Assert.False(Directory.Exists(folder));
        Directory.Move(movedFolder, folder);
        Engine.Play(2);
        Assert.Null(SaveFolder.WriteError);
        Assert.Contains("2", System.IO.File.ReadAllText(target), StringComparison.Ordinal);
        Assert.Equal(target, new FileInfo(SettingsPath).LinkTarget);
    }

    [Fact]
    public void PictureCacheIsDeletedWhenDiskIsFull()
    {
        if (!OperatingSystem.IsLinux())
            return;
        var pictures = Directory.CreateDirectory(Path.Combine(Device.DataFolder, "cache", "pictures", "now"));
        // Every write to this device fails with "no space left".
        System.IO.File.CreateSymbolicLink(SettingsPath + ".new", "/dev/full");
        SetCoins("1");
        Assert.False(Directory.Exists(pictures.FullName));
        Assert.Null(SaveFolder.WriteError);
        Assert.Contains("1", System.IO.File.ReadAllText(SettingsPath), StringComparison.Ordinal);
    }

    [Fact]
    public void GameKeepsRunningWhenDriveHangs()
    {
        if (OperatingSystem.IsWindows())
            return;
        SetCoins("1");
        // Opening a pipe for writing blocks until another process reads from it.
        using (var makePipe = Process.Start("mkfifo", SettingsPath + ".new"))
            makePipe.WaitForExit();
        var isSaveFinished = false;
        BackgroundWork.IsEnabled = true;
        try
        {
            Settings.Set("coins", "2");
            SaveFolder.RunAfterSave(() => isSaveFinished = true);
            Engine.Play(5);
            Assert.False(isSaveFinished);
            Engine.Play(5);
            Assert.True(isSaveFinished);
            RestartGame();
        }
        finally
        {
            BackgroundWork.IsEnabled = false;
            System.IO.File.ReadAllBytes(SettingsPath + ".new");
            // Wait until the pipe has been renamed. Otherwise, the next write could open it, too, and never end.
            SpinWait.SpinUntil(() => !System.IO.File.Exists(SettingsPath + ".new"), TimeSpan.FromSeconds(10));
        }
        Assert.Equal("2", Settings.Find("coins"));
    }
}
