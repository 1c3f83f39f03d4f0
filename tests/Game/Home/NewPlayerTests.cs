namespace Tolvane.QV.Tests;

/// <summary>
/// Plays the first zone like a new player: taps whatever a tutorial highlights, or else the primary button.
/// </summary>
public sealed class NewPlayerTests : TestHost
{
    [Fact]
    public void FirstZoneCanBeWonByFollowingTutorials()
    {
        StartGame();
        Engine.Find<TutorialController>()!.SkipTutorial();
        var won = 0;
        var steps = 0;
        while (Player is not { zoneID: 2, Tutorial: 7 })
        {
            Assert.True(
                ++steps < 120,
                $"Stuck in scene {Scenes.CurrentName} after stage {won}, tutorial step {Player.Tutorial}"
            );
            PlayStep();
            var now = GameStageManager.GetInstance().GetTotalStar() / 3;
            if (now == won)
                continue;
            won = now;
            steps = 0;
            // Restart the game after every third stage. The player must lose nothing.
            if (won % 3 != 0)
                continue;
            var before = (
                Player.zoneID,
                Player.stageID,
                Player.Tutorial,
                Player.mainHero,
                Math.Floor(Player.money),
                Player.scrap,
                Player.diamond
            );
            RestartGame();
            StartGame();
            Assert.Equal(
                before,
                (
                    Player.zoneID,
                    Player.stageID,
                    Player.Tutorial,
                    Player.mainHero,
                    Math.Floor(Player.money),
                    Player.scrap,
                    Player.diamond
                )
            );
        }
        Assert.Equal(2, Owned.listMainHeroesDB.Count);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void FirstBattleCannotBeLeftWithoutHero()
    {
        StartGame();
        // The battle has begun, and the player switches to another window.
        GamePlayController.instance!.gameStatus = GameStatus.Play;
        Engine.NotifyPause(true);
        Assert.IsType<PopupPauseUI>(PopupManager.Top);
        Assert.DoesNotContain(Engine.FindAll<Button>(), static button => button.Text == "battle_home");
        // The back key does the same right after a victory.
        GamePlayController.instance!.HomeScene();
        Engine.Play(8);
        Assert.Equal(Game.TutorialScene, Scenes.CurrentName);
        RestartGame();
        StartGame();
        Assert.False(PlayerManager.GetInstance().ds.IsRepaired);
    }

    static void StartGame()
    {
        Ringwall.Register();
        Scenes.LoadNow(SplashController.Scene);
        Engine.Play(4);
    }

    static Button? FindLastButton(Func<Button, bool> condition) => Engine.FindAll<Button>().LastOrDefault(condition);

    /// <summary>
    /// Defeats all enemies in a battle. Elsewhere, taps what the tutorial or the primary button suggests.
    /// </summary>
    static void PlayStep()
    {
        if (GamePlayController.instance is { gameStatus: GameStatus.Play } && EnemyWaveManager.Instance is { } waves)
        {
            foreach (var enemy in waves.listEnemy.ToArray())
                enemy.EnemyDie(default, 1);
        }
        else if (Engine.Find<Spotlight>() is { ActiveInHierarchy: true } spotlight)
        {
            (spotlight.Space as Canvas)?.UpdateLayout();
            var at = spotlight.PointToScreen(spotlight.Hole.Centre);
            Input.Press(at);
            Input.Release(at);
        }
        // The tutorial may have opened another tab or a group of the home screen, so go back to the battles.
        else if (PopupManager.Top is null && HomeController.instance is { curHomeTab: not HomeTab.Fight })
            Input.Tap(Engine.Find<GameTabbar>()!.FindButton(Tabbar.Fight));
        else if (PopupManager.Top is HomeGroupUI)
            Input.Tap(Engine.FindAll<CloseButton>().Last());
        else if (
            (
                FindLastButton(static button => button is { Kind: ButtonKind.Primary, IsInteractable: true })
                ?? FindLastButton(static button => button.Text == "battle_home")
            ) is
            { } button
        )
            Input.Tap(button);
        Engine.Play(2);
    }
}
