namespace Tolvane.QV.Battle;

/// <summary>Carries a keg of powder, which a last hit or the wall sets off: it blows up and takes along whoever stands around.</summary>
public sealed class PowderEnemy : Enemy
{
    /// <summary>A burst costs others more than its own life.</summary>
    const float Fuse = 0.45f,
        Radius = 1.9f,
        Force = 1.5f;

    protected override bool HandleFatalHit(int killer)
    {
        Interrupt();
        Run(BlowUp(killer, null));
        return true;
    }

    public override IEnumerator<Wait> EnemyAttach(Node target) => BlowUp(-1, target);

    IEnumerator<Wait> BlowUp(int killer, Node? target)
    {
        Halt();
        SetAnimation(Stunned, 2, true);
        Body.Figure.Flash();
        yield return Wait.Seconds(Fuse);
        Effects.Show(Effects.Explosion, Body.Figure.Bounds.Centre, 1.3f);
        SoundManager.PlaySoundAtPoint("explosion-small", Node);
        if (target is not null)
            HitTarget(target);
        // Other kegs may be among them: each list belongs to one blast.
        foreach (var near in Triggers.FindInCircle(Node.WorldPosition, Radius, "Enemy"))
            if (near.Get<Enemy>() is { } other && other != this)
                other.OnHitDamage(startBlood * Force, 0, 0);
        EnemyDie(Vector2.UnitY, killer);
    }
}
