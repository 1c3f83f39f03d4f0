namespace Tolvane.QV.Battle;

/// <summary>The drone shows the switches that let heroes act by themselves, in the first battle that has them.</summary>
public sealed class AutoLesson : Lesson
{
    const float Slowed = 0.3f;

    /// <summary>It teaches nothing that the counter knows.</summary>
    protected override int Counter => Player.Tutorial;

    public static Widget? Template() => Opens.IsOpen(Feature.Auto) && !SeenFeatures.IsIntroduced(Feature.Auto) ? Panel(new AutoLesson()) : null;

    protected override void OnEnable()
    {
        base.OnEnable();
        PaceTime(Slowed);
        SeenFeatures.Introduce(Feature.Auto);
    }

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say(Opens.Of(Feature.Auto).Words);
        var switches = Stage.Find<AutoPanel>();
        yield return LeadTo(static () => GamePlayController.instance?.listItemObj.Auto.Button, () => switches is null or { Active: true } || GamePlayController.instance is not { gameStatus: GameStatus.Play });
    }
}
