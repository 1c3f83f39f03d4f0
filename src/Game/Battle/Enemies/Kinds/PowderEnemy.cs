namespace Tolvane.QV.Battle;

/// <summary>
/// An enemy with a powder keg that explodes when the enemy is killed or reaches a target. The explosion damages other
/// enemies nearby.
/// </summary>
public sealed class PowderEnemy : Enemy
{
    /// <summary>
    /// The delay before the explosion in seconds, its radius, and its damage as a multiple of the enemy's full health.
    /// </summary>
    const float FuseSeconds = 0.45f,
        Radius = 1.9f,
        DamageFactor = 1.5f;

    protected override bool HandleFatalHit(int heroId)
    {
        CancelActions();
        Run(BlowUp(heroId, null));
        return true;
    }

    public override IEnumerator<Wait> EnemyAttach(Node target) => BlowUp(-1, target);

    IEnumerator<Wait> BlowUp(int heroId, Node? target)
    {
        Halt();
        SetAnimation(StunnedClip, 2, true);
        Body.Figure.Flash();
        yield return Wait.Seconds(FuseSeconds);
        Effects.Show(Effects.Explosion, Body.Figure.Bounds.Centre, 1.3f);
        SoundManager.PlaySoundAtPoint("explosion-small", Node);
        if (target is not null)
            HitTarget(target);
        // Use a new list for each explosion, because it may trigger another one.
        foreach (var collider in Triggers.FindInCircle(Node.WorldPosition, Radius, "Enemy"))
            if (collider.Get<Enemy>() is { } other && other != this)
                other.OnHitDamage(startBlood * DamageFactor, 0, 0);
        EnemyDie(Vector2.UnitY, heroId);
    }
}
