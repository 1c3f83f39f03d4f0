using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Tolvane.QV.Desktop;

namespace Tolvane.QV.Tests;

/// <summary>Checks the messages for players whose game can't start.</summary>
public sealed class FatalErrorTests : TestHost
{
    [Fact]
    public void LibraryThatCannotBeLoadedMeansOldSystem()
    {
        Device.Language = "de";
        var message = FatalError.GetMessage(new TypeInitializationException("", new DllNotFoundException()));
        Assert.Equal(Texts.Localize("start_old_system"), message);
    }

    [Fact]
    public void MissingFilesAreReportedInEveryLanguage()
    {
        var content = Device.ContentFolder;
        string GetMessage(string language)
        {
            Device.Language = language;
            return FatalError.GetMessage(new FileNotFoundException());
        }
        try
        {
            Device.ContentFolder = Device.DataFolder;
            var english = GetMessage("en");
            Assert.Contains("Unpack", english);
            Assert.Equal(
                ["en"],
                GameLanguage.All.Select(static language => language.Code).Where(code => GetMessage(code) == english)
            );
        }
        finally
        {
            Device.ContentFolder = content;
            Texts.Load(Path.Combine(content, "texts"));
        }
    }

    const string WindowSystem = "libX11.so.6";

    [DllImport(WindowSystem)]
    static extern nint XOpenDisplay(nint name);

    [DllImport(WindowSystem)]
    static extern int XMapWindow(nint display, nint window);

    [DllImport(WindowSystem)]
    static extern int XCloseDisplay(nint display);

    [Fact]
    public void ErrorOfWindowSystemDoesNotEndGame()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(WindowSystem, out _))
            return;
        var display = XOpenDisplay(0);
        // Computers without a screen can't have such an error.
        if (display == 0)
            return;
        Log.File = new();
        try
        {
            XErrors.InstallHandler();
            // There is no such window. By default, this ends the process.
            _ = XMapWindow(display, 1);
            _ = XCloseDisplay(display);
            Log.File.Flush();
        }
        finally
        {
            Log.File = null;
        }
        Assert.Contains("X error", File.ReadAllText(Path.Combine(Device.DataFolder, ErrorFile.Name)));
    }

    /// <summary>Runs an action that shows a message on Linux, and returns the message.</summary>
    [SupportedOSPlatform("linux")]
    static string GetShownMessage(Action action)
    {
        var folder = Directory.CreateDirectory(Path.Combine(Device.DataFolder, "programs")).FullName;
        void AddProgram(string name, string script)
        {
            var file = Path.Combine(folder, name);
            File.WriteAllText(file, "#!/bin/sh\n" + script);
            File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        }
        // GNOME's program lacks a library, so KDE's must show the message.
        AddProgram("zenity", "exit 127\n");
        AddProgram("kdialog", "for text; do :; done\nprintf %s \"$text\" > \"$0.shown\"\n");
        var path = Environment.GetEnvironmentVariable("PATH");
        try
        {
            Environment.SetEnvironmentVariable("PATH", folder);
            action();
        }
        finally
        {
            Environment.SetEnvironmentVariable("PATH", path);
        }
        return File.ReadAllText(Path.Combine(folder, "kdialog.shown"));
    }

    [Fact]
    public void LinuxShowsMessageWithoutLibrariesOfGame()
    {
        if (!OperatingSystem.IsLinux())
            return;
        const string Message = "Ein Fehler: -1 <b>\n/home/Löwe/errors.txt";
        Assert.Equal(Message, GetShownMessage(static () => Assert.True(FatalError.TryShowWithDesktop(Message))));
    }

    /// <summary>The player may install the latest version while the message is still open.</summary>
    [Fact]
    public void GameCanBeStartedAgainWhileMessageIsOpen()
    {
        if (!OperatingSystem.IsLinux())
            return;
        Assert.False(SaveFolder.IsUsedByOtherInstance);
        GetShownMessage(static () => FatalError.Report(new PlatformNotSupportedException()));
        // This throws an exception if the save is still locked.
        new FileStream(
            Path.Combine(Device.DataFolder, "lock"),
            FileMode.Open,
            FileAccess.Write,
            FileShare.None
        ).Dispose();
    }

    /// <summary>Linux desktops may store the console's output in a file.</summary>
    [Fact]
    public void MessageAppearsWhenConsoleIsOnFullDisk()
    {
        if (!OperatingSystem.IsLinux())
            return;
        Device.Language = "en";
        var console = Console.Error;
        try
        {
            Log.WritesToConsole = true;
            Console.SetError(
                new StreamWriter(new FileStream("/dev/full", FileMode.Open, FileAccess.Write, FileShare.Write, 0))
                {
                    AutoFlush = true,
                }
            );
            Assert.Contains(
                "no screen",
                GetShownMessage(static () => FatalError.Report(new PlatformNotSupportedException()))
            );
        }
        finally
        {
            Console.SetError(console);
            Log.WritesToConsole = false;
        }
    }
}
