namespace Tolvane.QV.Home;

/// <summary>
/// Animates a group of figures. Every few seconds, one of them interrupts its idle animation for a different one.
/// </summary>
/// <param name="listAnimations">The names of the animations. Each figure uses only those that it has.</param>
public sealed class TurkeyAnimControl(params string[] listAnimations) : Component
{
    protected override void OnEnable() => Run(AnimateFigures());

    IEnumerator<Wait> AnimateFigures()
    {
        while (true)
        {
            yield return Wait.RealSeconds(GameRandom.Cosmetic.Range(3, 6));
            if (Node.FindAll<Figure>().ToArray() is not { Length: > 0 } figures)
                continue;
            var figure = GameRandom.Cosmetic.Pick(figures);
            // Some figures don't have all of the animations.
            if (listAnimations.Where(figure.HasClip).ToArray() is not { Length: > 0 } animations)
                continue;
            figure.Replay(GameRandom.Cosmetic.Pick(animations), false);
            figure.Queue("idle", true);
        }
    }
}
