namespace Tolvane.QV.Battle;

/// <summary>An enemy that gets up again once after its first death, with half of its health.</summary>
public sealed class RisingEnemy : Enemy
{
    const float LyingSeconds = 1.5f;
    const float RisenHealthFraction = 0.5f;

    bool hasRisen;

    public override void ResetFromPool()
    {
        hasRisen = false;
        base.ResetFromPool();
    }

    protected override bool HandleFatalHit(int heroId)
    {
        if (hasRisen)
            return false;
        hasRisen = true;
        CancelActions();
        Run(Rise());
        return true;
    }

    IEnumerator<Wait> Rise()
    {
        blood = startBlood * RisenHealthFraction;
        SetAnimation(DieClip, 1, false);
        yield return Wait.Seconds(LyingSeconds);
        Effects.Show(Effects.Dust, Node.WorldPosition, 2);
        Body.UpdateHealthBar(HealthFraction);
        EnemyMove();
    }
}
