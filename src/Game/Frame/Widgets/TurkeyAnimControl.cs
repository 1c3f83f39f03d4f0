namespace Tolvane.QV.Frame;

/// <summary>Keeps a group of figures alive: every few seconds one of them does something else than standing.</summary>
public sealed class TurkeyAnimControl(params string[] listAnimations) : Component
{
    protected override void OnEnable() => Run(Stir());

    IEnumerator<Wait> Stir()
    {
        while (true)
        {
            yield return Wait.RealSeconds(GameRandom.Cosmetic.Range(3, 6));
            if (Node.FindAll<Figure>().ToArray() is not { Length: > 0 } figures)
                continue;
            var figure = GameRandom.Cosmetic.Pick(figures);
            // Not everybody knows every clip.
            if (listAnimations.Where(figure.HasClip).ToArray() is not { Length: > 0 } known)
                continue;
            figure.Replay(GameRandom.Cosmetic.Pick(known), false);
            figure.Queue("idle", true);
        }
    }
}
