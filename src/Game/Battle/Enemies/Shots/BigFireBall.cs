namespace Tolvane.QV.Battle;

/// <summary>
/// A bomb that flies slowly towards the castle. Heroes can shoot it down, and then it damages the enemies around it.
/// </summary>
public sealed class BigFireBall : ThornBullet, IShootable
{
    const float BurstRadius = 3;
    const float BurstStun = 2;

    /// <summary>The remaining health of the bomb.</summary>
    public double blood;

    /// <summary>
    /// The number of hit points that the bomb has for each point of its own damage. The bomb explodes when the heroes
    /// have shot all its hit points away.
    /// </summary>
    public float HitPointsPerDamage { get; init; } = 4;

    protected override void SetDamage(double damage)
    {
        base.SetDamage(damage);
        blood = damage * HitPointsPerDamage;
    }

    protected override bool IsStoppedBy(string tag) => tag is "Castle" or "Boder";

    bool IShootable.OnHitByShot(Hit shot, Vector2 direction)
    {
        if (blood <= 0)
            return false;
        AttachByHero(shot, direction, false, false);
        return true;
    }

    /// <summary>Applies a hit by a hero. The bomb explodes when it has no health left.</summary>
    public void AttachByHero(Hit? heroData, Vector2 direction, bool isSkill, bool ignoreFallback)
    {
        if (blood <= 0)
            return;
        SoundManager.PlaySoundAtPoint(SoundManager.BeingHit, Node, 0.5f);
        if (heroData is null)
            return;
        var (hitDamage, crit) = Enemy.CalculateDamage(heroData);
        blood -= hitDamage;
        GamePlayController.instance?.ShowTextDamage(hitDamage, crit, Node.WorldPosition);
        if (blood > 0)
            return;
        RemoveFromField(showHitEffect: true);
        Targets.HitAround(
            Node.WorldPosition,
            BurstRadius,
            new Hit
            {
                damage = heroData.damage,
                bonusDamage = heroData.bonusDamage,
                // The explosion is critical if the last shot was.
                CritRate = crit ? 100 : 0,
                crit = heroData.crit,
                stun = BurstStun,
                percentEffect = 100,
            }
        );
    }
}
