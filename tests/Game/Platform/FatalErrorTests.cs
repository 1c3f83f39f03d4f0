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
    public void LinuxShowsMessageWithoutLibrariesOfGame()
    {
        if (!OperatingSystem.IsLinux())
            return;
        const string Message = "Ein Fehler: -1 <b>\n/home/Löwe/errors.txt";
        var folder = Directory.CreateDirectory(Path.Combine(Device.DataFolder, "programs")).FullName;
        // Only KDE's program is installed.
        var program = Path.Combine(folder, "kdialog");
        File.WriteAllText(program, "#!/bin/sh\nfor text; do :; done\nprintf %s \"$text\" > \"$0.shown\"\n");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        var path = Environment.GetEnvironmentVariable("PATH");
        try
        {
            Environment.SetEnvironmentVariable("PATH", folder);
            FatalError.ShowWithDesktop(Message);
        }
        finally
        {
            Environment.SetEnvironmentVariable("PATH", path);
        }
        Assert.Equal(Message, File.ReadAllText(program + ".shown"));
    }
}
