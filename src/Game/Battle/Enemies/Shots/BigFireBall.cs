namespace Tolvane.QV.Battle;

/// <summary>Falls slowly towards the castle. Heroes can shoot it down; then it bursts among its own side.</summary>
public sealed class BigFireBall : ThornBullet, IShootable
{
    const float BurstRadius = 3;
    const float BurstStun = 2;

    public double blood;

    /// <summary>Hit points for one point of damage that it would do.</summary>
    public float Toughness { get; init; } = 4;

    protected override void Load(double damage)
    {
        base.Load(damage);
        blood = damage * Toughness;
    }

    protected override bool CanHit(string tag) => tag is "Castle" or "Boder";

    bool IShootable.TakeShot(Hit shot, Vector2 direction)
    {
        if (blood <= 0)
            return false;
        AttachByHero(shot, direction, false, false);
        return true;
    }

    public void AttachByHero(Hit? heroData, Vector2 direction, bool isSkill, bool ignoreFallback)
    {
        if (blood <= 0)
            return;
        SoundManager.PlaySoundAtPoint(SoundManager.BeingHit, Node, 0.5f);
        if (heroData is null)
            return;
        var (hit, crit) = Enemy.CalculateDamage(heroData);
        blood -= hit;
        GamePlayController.instance?.ShowTextDamage(hit, crit, Node.WorldPosition);
        if (blood > 0)
            return;
        EndFlight(explodes: true);
        Targets.HitAround(
            Node.WorldPosition,
            BurstRadius,
            new Hit
            {
                damage = heroData.damage,
                stun = BurstStun,
                percentEffect = 100,
            }
        );
    }
}
