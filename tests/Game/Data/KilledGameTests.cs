using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tolvane.QV.Tests;

/// <summary>
/// Kills a running game at random moments and checks its save each time. The environment variable <c>RINGWALL_KILLS</c>
/// sets the number of kills, which is 20 by default.
/// </summary>
public sealed class KilledGameTests : TestHost
{
    const string DataFolderVariable = "RINGWALL_PLAY_IN";
    const int Income = 25;
    const int Price = 10;
    const int Levels = 100;

    [Fact]
    public void SaveStaysConsistentWhenGameIsKilled()
    {
        var kills = int.Parse(
            Environment.GetEnvironmentVariable("RINGWALL_KILLS") ?? "20",
            CultureInfo.InvariantCulture
        );
        for (var kill = 0; kill < kills; kill++)
        {
            var confirmed = PlayUntilKilled(afterMilliseconds: GameRandom.Range(0, 60));
            CheckSave(confirmed);
            RestartGame();
        }
    }

    /// <summary>
    /// Starts the game and kills it after the given time. Returns the last turn that the game had confirmed.
    /// </summary>
    static int PlayUntilKilled(int afterMilliseconds)
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Game.Tests"))
        {
            RedirectStandardOutput = true,
            Environment = { [DataFolderVariable] = Device.DataFolder },
        };
        using var game = Process.Start(start)!;
        var last = game.StandardOutput.ReadLine();
        var end = Stopwatch.GetTimestamp() + afterMilliseconds * Stopwatch.Frequency / 1000;
        while (Stopwatch.GetTimestamp() < end)
            last = game.StandardOutput.ReadLine();
        game.Kill();
        while (game.StandardOutput.ReadLine() is { } line)
            last = line.Length > 0 && line[^1] == '.' ? line : last;
        game.WaitForExit();
        return int.Parse(last!.TrimEnd('.'), CultureInfo.InvariantCulture);
    }

    /// <summary>Checks that the save contains the last confirmed turn and is consistent.</summary>
    static void CheckSave(int confirmed)
    {
        var manager = PlayerManager.GetInstance();
        Assert.False(manager.ds.IsRepaired);
        var player = manager.GetSavePlayerDataModel();
        var bought = manager.GetListItemsDB()[1].numb;
        Assert.True(
            player.stageID >= confirmed,
            $"Turn {confirmed} was confirmed, but the save contains turn {player.stageID}"
        );
        Assert.Equal(player.stageID, bought);
        Assert.Equal(player.stageID % Levels, manager.GetListMainHeroes()[1].level);
        Assert.Equal(player.stageID, Stored.ForPlayer("keys").Value);
        Assert.Equal(player.stageID * (Income - Price), player.money);
    }

    /// <summary>
    /// Plays the game that the test kills. The test starts its own program a second time with <see
    /// cref="DataFolderVariable"/> set, and this module initialiser then runs instead of the tests.
    /// </summary>
    [ModuleInitializer]
    internal static void PlayForever()
    {
        if (Environment.GetEnvironmentVariable(DataFolderVariable) is not { } folder)
            return;
        Device.DataFolder = folder;
        Log.WritesToConsole = false;
        var manager = PlayerManager.GetInstance();
        var player = manager.GetSavePlayerDataModel();
        player.id = 1;
        player.Tutorial = 1;
        manager.SetPlayerData(player);
        for (var turn = player.stageID + 1; ; turn++)
        {
            Stored.ForPlayer("keys").Value = turn;
            player.money += Income;
            manager.SaveMainHeroes(new() { charID = 1, level = turn % Levels });
            player.money -= Price;
            player.stageID = turn;
            manager.SaveItems(
                new()
                {
                    counterID = 1,
                    id = 1,
                    numb = turn,
                }
            );
            Engine.Step(1 / 60f);
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{turn}."));
        }
    }
}
