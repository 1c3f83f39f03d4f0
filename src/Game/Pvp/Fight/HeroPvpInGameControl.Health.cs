namespace Tolvane.QV.Pvp;

public partial class HeroPvpInGameControl
{
    /// <summary>
    /// The divisor for explosion damage. Explosions do less damage than shots because they hit several fighters.
    /// </summary>
    const int BlastDamageDivisor = 5;

    /// <summary>The chance that a bomb does double damage, in percent.</summary>
    const float BombCritPercent = 1;

    /// <summary>The fighter's hit points at the start of the fight.</summary>
    public double startBlood { get; private set; }

    /// <summary>The fighter's current hit points.</summary>
    public double curBlood { get; private set; }

    /// <summary>Whether the fighter is in normal condition, stunned or defeated.</summary>
    public MainHeroStatus CurHeroStatus { get; private set; } = MainHeroStatus.Normal;
    public bool IsDead => CurHeroStatus == MainHeroStatus.Die;

    /// <summary>Whether the fighter was defeated by a skill, rather than by a normal shot or a bomb.</summary>
    public bool WasKilledBySkill { get; private set; }

    /// <summary>The fraction of damage that passes through the fighter's armour, from 0 to 1.</summary>
    float damageFraction;
    float slowPercent;
    double slowEnd;

    public bool IsSlowed => slowEnd > Fight.CurrentTime;

    /// <summary>
    /// The factor for the fighter's movement speed and fire rate. It is 1 normally, and lower while the fighter is
    /// slowed.
    /// </summary>
    float SpeedFactor => IsSlowed ? (100 - slowPercent) / 100 : 1;

    void SetFullBlood()
    {
        damageFraction = Enemy.GetDamageFraction(heroData.GetHeroArmor());
        startBlood = curBlood = heroData.GetHeroBlood();
    }

    /// <summary>
    /// Applies a hit by another fighter, and returns whether it was critical. Explosions, for which
    /// <paramref name="isRocket"/> is true, do less damage. The armour reduces the damage twice.
    /// </summary>
    public bool AttachByHero(Hit hit, bool isRocket = false)
    {
        if (IsDead)
            return false;
        var critical = Fight.RollChance(hit.CritRate);
        var damage = hit.damage * (1 + hit.bonusDamage / 100);
        if (critical)
            damage *= 1 + hit.crit / 100;
        if (isRocket)
            damage /= BlastDamageDivisor;
        LoseHealth(Math.Max(0, damage) * damageFraction * damageFraction / Fight.GetDmgFactor(), critical, hit);
        if (!IsDead && Fight.RollChance(hit.percentEffect))
            ApplyHitEffects(hit);
        return critical;
    }

    /// <summary>
    /// Applies the damage of a bomb: a percentage of the fighter's initial hit points, reduced by the armour.
    /// </summary>
    public void AttachByBloodPercent(float bloodPercent)
    {
        if (IsDead)
            return;
        var critical = Fight.RollChance(BombCritPercent);
        LoseHealth(startBlood * bloodPercent / 100 * (critical ? 2 : 1) * damageFraction, critical);
    }

    void LoseHealth(double damage, bool critical, Hit? hit = null)
    {
        curBlood = Math.Max(0, curBlood - damage);
        if (damage > 0)
            Fight.Observer?.OnDamaged(this, damage, critical);
        if (curBlood > 0)
            return;
        WasKilledBySkill = hit is not null && !Fight.Fighters.Exists(fighter => fighter.heroDataModel == hit);
        OnHeroDie();
    }

    void ApplyHitEffects(Hit hit)
    {
        if (hit.stun > 0)
            StunHero(hit.stun);
        if (hit.slow > 0)
        {
            slowPercent = hit.slow;
            slowEnd = Fight.CurrentTime + hit.timeSlow;
        }
    }

    /// <summary>
    /// Stuns the fighter for the given number of <paramref name="seconds"/>. If several stuns overlap, the first to
    /// expire ends them all.
    /// </summary>
    void StunHero(float seconds)
    {
        CurHeroStatus = MainHeroStatus.TiedUp;
        pvpStatus = PvpHeroStatus.Idle;
        Fight.Schedule(seconds, () => CurHeroStatus = MainHeroStatus.Normal, this);
    }

    /// <summary>Called when the fighter has lost all hit points.</summary>
    protected virtual void OnHeroDie()
    {
        CurHeroStatus = MainHeroStatus.Die;
        Fight.OnFighterDefeated(this);
    }
}
