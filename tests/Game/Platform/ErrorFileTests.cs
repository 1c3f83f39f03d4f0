namespace Tolvane.QV.Tests;

public sealed class ErrorFileTests : TestHost
{
    static string ErrorFilePath => System.IO.Path.Combine(Device.DataFolder, ErrorFile.Name);

    static string WriteErrors(params IEnumerable<string> errors)
    {
        var file = new ErrorFile();
        foreach (var error in errors)
            file.Add(error);
        file.Flush();
        return File.ReadAllText(ErrorFilePath);
    }

    [Fact]
    public void ErrorFileHidesNamesAndKeys()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] secrets =
        [
            Environment.UserName + " ",
            Environment.MachineName,
            Guid.NewGuid().ToString("N"),
            Guid.NewGuid().ToString(),
            "pT7dAEbqXKUifWwOEPbw9Q/ULrzyXmVhqYdKcGsBn4I=",
            home,
            "http://luna:secret@proxy.test",
        ];
        var stackFrame =
            "at Tolvane.QV.Battle.EndlessWaveManager.SendTheNextWave2() in /Ringwall/src/Game/Battle/Scene/X2SpeedDBAccess.cs:line 12";
        var written = WriteErrors($"{home}/saves: {string.Join(" | ", secrets)}\n{stackFrame}");
        Assert.Contains("~/saves", written);
        Assert.Contains(stackFrame, written);
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, written));
    }

    [Fact]
    public void ErrorFileKeepsRecentErrorsWithinSizeLimit()
    {
        WriteErrors("old");
        Device.FixedTime += TimeSpan.FromDays(5);
        WriteErrors("a", "b", "a");
        Device.FixedTime += TimeSpan.FromDays(5);
        var written = WriteErrors("a");
        Assert.Equal((0, 2, 1), (Count("old"), Count("\na\n"), Count("\nb\n")));
        int Count(string text) => written.Split(text).Length - 1;

        for (var run = 0; run < 8; run++)
            WriteErrors(Enumerable.Range(0, 1000).Select(static i => i + new string('城', 9000)));
        Assert.InRange(new FileInfo(ErrorFilePath).Length, 100_000, 1 << 20);
    }

    [Fact]
    public void ErrorFileEndsWithReasonWhyGameEnded()
    {
        var file = Log.File = new();
        for (var i = 0; i < 100; i++)
            Log.Error($"Picture {i} is missing.");
        Log.GameEnd("the crash");
        // Other threads are still running.
        Log.Error("Another picture is missing.");
        Log.File = null;
        file.Flush();
        Assert.EndsWith("\nthe crash\n\n", File.ReadAllText(ErrorFilePath));
    }

    [Fact]
    public void ErrorFileAcceptsEmojiThatIsCutInHalf() =>
        Assert.Contains("\nLuna \uFFFD\n", WriteErrors("Luna \uD83D"));
}
