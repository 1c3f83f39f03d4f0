namespace Tolvane.QV.Battle;

/// <summary>Leads through the scripted first battle: a greeting, then shooting by hand, then a skill.</summary>
public sealed class TutorialController : Component
{
    const float FirstStepAfter = 0;
    const float NextStepAfter = 6;
    const float SkipAfter = 15;

    /// <summary>How far down the enemies have come when a step begins, and how many they are: the skill wants a crowd.</summary>
    static readonly (float Y, int Count)[] enemiesForStep = [(3.4f, 1), (3, 5)];
    const float Fresh = 1.5f;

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

    // No wave comes before the player has been greeted.
    protected override void OnStart() => SetWaiting(true);

    internal void BeginBattle()
    {
        SetWaiting(false);
        Run(ShowStepGame(FirstStepAfter));
    }

    static void SetWaiting(bool wait)
    {
        if (Battle is { gameStatus: GameStatus.Idle or GameStatus.Play } battle)
            battle.gameStatus = wait ? GameStatus.Idle : GameStatus.Play;
    }

    IEnumerator<Wait> ShowStepGame(float delayTime)
    {
        yield return Wait.Until(static () => EnemyWaveManager.Instance is { curWave: > 0 });
        yield return Wait.Seconds(delayTime);
        yield return Wait.Until(() =>
            Battle is { gameStatus: GameStatus.Play }
            && ListEnemyOnRange.instance is { } road
            && road.listEnemy.Count >= enemiesForStep[step].Count
            && road.listEnemy.Exists(enemy => enemiesForStep[step].Y - enemy.Node.WorldPosition.Y is > 0 and < Fresh)
        );
        SetWaiting(true);
        stepsObj[step].Active = true;
        yield return Wait.Seconds(SkipAfter);
        btnSkip.Active = true;
    }

    /// <summary>The battle goes on, and the next lesson comes after a while.</summary>
    public void FinishStep(int done)
    {
        StopAllRoutines();
        step = done + 1;
        SetWaiting(false);
        if (step < stepsObj.Length)
            Run(ShowStepGame(NextStepAfter));
    }

    public void SkipTutorial()
    {
        StopAllRoutines();
        Node.Active = false;
        if (Battle is not { } battle)
            return;
        battle.gameStatus = GameStatus.GameOver;
        WaveManager.Current?.Clear();
        battle.SkipTutotorialScene();
    }
}
