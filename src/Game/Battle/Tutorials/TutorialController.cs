namespace Tolvane.QV.Battle;

/// <summary>
/// The tutorial in the scripted first battle. After a greeting, the player learns to shoot by hand and then to use a
/// skill.
/// </summary>
public sealed class TutorialController : Component
{
    const float FirstStepDelay = 0;
    const float NextStepDelay = 6;
    const float SkipDelay = 15;

    /// <summary>
    /// The conditions under which each step begins: the Y coordinate that an enemy must just have passed, and the
    /// minimum number of enemies.
    /// </summary>
    static readonly (float Y, int Count)[] stepConditions = [(3.4f, 1), (3, 5)];
    const float TriggerDepth = 1.5f;

    readonly TutorialInGameStep2[] stepsObj;
    readonly TutorialInGameStep1 greeting;
    readonly Button btnSkip = new("battle_skip")
    {
        Anchor = new(1, 1),
        Margin = new(0, 0, 40, 32),
        Active = false,
    };
    int step;

    TutorialController()
    {
        greeting = new(this);
        stepsObj =
        [
            new(this, "tutorial_4", TutorialInGameStep2.CreateShootingStep),
            new(this, "tutorial_5", TutorialInGameStep2.CreateSkillStep),
        ];
        btnSkip.Clicked = SkipTutorial;
    }

    /// <summary>
    /// Returns a new widget that shows the tutorial of the first battle. When it is added to the scene, it pauses the
    /// battle and shows a greeting.
    /// </summary>
    public static Widget Create()
    {
        var controller = new TutorialController();
        return new()
        {
            Components = [controller],
            Children = [controller.greeting, .. controller.stepsObj, controller.btnSkip],
        };
    }

    static GamePlayController? Battle => GamePlayController.instance;

    // Hold the first wave back until the player has read the greeting.
    protected override void OnStart() => SetPaused(true);

    /// <summary>
    /// Called when the player has read the greeting. The battle, which was paused until then, begins.
    /// </summary>
    internal void BeginBattle()
    {
        SetPaused(false);
        Run(ShowStepGame(FirstStepDelay));
    }

    /// <summary>Pauses the battle if <paramref name="isPaused"/> is true, or lets it continue if it is false.</summary>
    static void SetPaused(bool isPaused)
    {
        if (Battle is { gameStatus: GameStatus.Idle or GameStatus.Play } battle)
            battle.gameStatus = isPaused ? GameStatus.Idle : GameStatus.Play;
    }

    IEnumerator<Wait> ShowStepGame(float delayTime)
    {
        yield return Wait.Until(static () => EnemyWaveManager.Instance is { curWave: > 0 });
        yield return Wait.Seconds(delayTime);
        yield return Wait.Until(() =>
            Battle is { gameStatus: GameStatus.Play }
            && ListEnemyOnRange.instance is { } road
            && road.listEnemy.Count >= stepConditions[step].Count
            && road.listEnemy.Exists(enemy =>
                stepConditions[step].Y - enemy.Node.WorldPosition.Y is > 0 and < TriggerDepth
            )
        );
        SetPaused(true);
        stepsObj[step].Active = true;
        yield return Wait.Seconds(SkipDelay);
        btnSkip.Active = true;
    }

    /// <summary>Called when the player has completed a step. The battle continues until the next step begins.</summary>
    /// <param name="completedStep">The index of the completed step.</param>
    public void FinishStep(int completedStep)
    {
        StopAllRoutines();
        step = completedStep + 1;
        SetPaused(false);
        if (step < stepsObj.Length)
            Run(ShowStepGame(NextStepDelay));
    }

    /// <summary>Ends the tutorial and its battle.</summary>
    public void SkipTutorial()
    {
        StopAllRoutines();
        Node.Active = false;
        if (Battle is not { } battle)
            return;
        battle.gameStatus = GameStatus.GameOver;
        WaveManager.Current?.StopAndKillAllEnemies();
        battle.SkipTutotorialScene();
    }
}
