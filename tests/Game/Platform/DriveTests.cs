using System.Diagnostics;

namespace Tolvane.QV.Tests;

/// <summary>Saving to drives that hang, are full or disappear, and to files that other programs replace.</summary>
public sealed class DriveTests : TestHost
{
    static string File => Path.Combine(Device.DataFolder, "settings.json");

    static void Change(string value)
    {
        Settings.Set("coins", value);
        Engine.Play(0.1);
    }

    [Fact]
    public void WhatAnotherProgramPutThereIsKeptBesideOurs()
    {
        Change("1");
        System.IO.File.SetLastWriteTime(File, Device.Now);
        Change("2");
        Assert.Single(Directory.GetFiles(Device.DataFolder, "settings.json*"));
        System.IO.File.WriteAllText(File, "{ \"coins\": \"900\" }");
        Change("3");
        Change("4");
        Assert.Contains(
            "900",
            System.IO.File.ReadAllText(Assert.Single(Directory.GetFiles(Device.DataFolder, "settings.json.other-*"))),
            StringComparison.Ordinal
        );
        Assert.Contains("4", System.IO.File.ReadAllText(File), StringComparison.Ordinal);
    }

    [Fact]
    public void AFolderThatWentAwayIsNotMadeAnewAndALinkStaysOne()
    {
        var folder = Device.DataFolder;
        var away = Device.DataFolder + "-away";
        var target = Path.Combine(folder, "elsewhere.json");
        System.IO.File.CreateSymbolicLink(File, target);
        System.IO.File.WriteAllText(target, "{}");
        Change("1");
        Directory.Move(folder, away);
        Change("2");
        Engine.Play(2);
        Assert.NotNull(SaveFolder.WriteError);
        Assert.False(Directory.Exists(folder));
        Directory.Move(away, folder);
        Engine.Play(2);
        Assert.Null(SaveFolder.WriteError);
        Assert.Contains("2", System.IO.File.ReadAllText(target), StringComparison.Ordinal);
        Assert.Equal(target, new FileInfo(File).LinkTarget);
    }

    [Fact]
    public void OnAFullDiskThePicturesMakeRoom()
    {
        if (!OperatingSystem.IsLinux())
            return;
        var pictures = Directory.CreateDirectory(Path.Combine(Device.DataFolder, "cache", "pictures", "now"));
        // Every write to this device fails with "no space left".
        System.IO.File.CreateSymbolicLink(File + ".new", "/dev/full");
        Change("1");
        Assert.False(Directory.Exists(pictures.FullName));
        Assert.Null(SaveFolder.WriteError);
        Assert.Contains("1", System.IO.File.ReadAllText(File), StringComparison.Ordinal);
    }

    [Fact]
    public void ADriveThatHangsKeepsNobodyWaiting()
    {
        if (OperatingSystem.IsWindows())
            return;
        Change("1");
        // Opening a pipe for writing blocks until another process reads from it.
        using (var make = Process.Start("mkfifo", File + ".new"))
            make.WaitForExit();
        var shown = false;
        BackgroundWork.IsEnabled = true;
        try
        {
            Settings.Set("coins", "2");
            SaveFolder.RunAfterSave(() => shown = true);
            Engine.Play(5);
            Assert.False(shown);
            Engine.Play(5);
            Assert.True(shown);
            Restart();
        }
        finally
        {
            BackgroundWork.IsEnabled = false;
            System.IO.File.ReadAllBytes(File + ".new");
        }
        Assert.Equal("2", Settings.Find("coins"));
    }
}
