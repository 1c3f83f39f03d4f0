namespace Tolvane.QV.Tests;

public sealed class ErrorFileTests : TestHost
{
    static string Path => System.IO.Path.Combine(Device.DataFolder, ErrorFile.Name);

    static string Tell(params IEnumerable<string> faults)
    {
        var file = new ErrorFile();
        foreach (var fault in faults)
            file.Add(fault);
        file.Flush();
        return File.ReadAllText(Path);
    }

    [Fact]
    public void NamesAndKeysStayWithThePlayer()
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
        ];
        var known =
            "at Tolvane.QV.Battle.EndlessWaveManager.SendTheNextWave2() in /Ringwall/src/Game/Battle/Scene/X2SpeedDBAccess.cs:line 12";
        var told = Tell($"{home}/saves: {string.Join(" | ", secrets)}\n{known}");
        Assert.Contains("~/saves", told);
        Assert.Contains(known, told);
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, told));
    }

    [Fact]
    public void ItHoldsEachFaultOfTheLastDaysOnceARunAndNeverGrowsLarge()
    {
        Tell("old");
        Device.FixedTime += TimeSpan.FromDays(5);
        Tell("a", "b", "a");
        Device.FixedTime += TimeSpan.FromDays(5);
        var told = Tell("a");
        Assert.Equal((0, 2, 1), (Count("old"), Count("\na\n"), Count("\nb\n")));
        int Count(string text) => told.Split(text).Length - 1;

        for (var run = 0; run < 8; run++)
            Tell(Enumerable.Range(0, 1000).Select(static i => i + new string('城', 9000)));
        Assert.InRange(new FileInfo(Path).Length, 100_000, 1 << 20);
    }
}
