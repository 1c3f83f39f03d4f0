namespace Tolvane.QV.Pvp;

public partial class HeroPvpInGameControl
{
    /// <summary>A blast hurts each of those around so much less than a shot.</summary>
    const int BlastShare = 5;

    /// <summary>Percent.</summary>
    const float LuckyBomb = 1;

    public double startBlood { get; private set; }
    public double curBlood { get; private set; }
    public MainHeroStatus CurHeroStatus { get; private set; } = MainHeroStatus.Normal;
    public bool IsDead => CurHeroStatus == MainHeroStatus.Die;

    /// <summary>No common shot has brought him down, but a skill.</summary>
    public bool WasKilledBySkill { get; private set; }

    /// <summary>The part of a blow that gets through his armour.</summary>
    float damageShare;
    float slowPercent;
    double slowEnd;

    public bool IsSlowed => slowEnd > Fight.Now;

    /// <summary>How fast he moves and shoots, as a part of the usual.</summary>
    float SpeedFactor => IsSlowed ? (100 - slowPercent) / 100 : 1;

    void SetFullBlood()
    {
        damageShare = Enemy.GetDamageShare(heroData.GetHeroArmor());
        startBlood = curBlood = heroData.GetHeroBlood();
    }

    /// <summary>A hit by another fighter; armour counts twice.</summary>
    /// <param name="isRocket">It comes from a blast.</param>
    /// <returns>Whether the hit was critical.</returns>
    public bool AttachByHero(Hit hit, bool isRocket = false)
    {
        if (IsDead)
            return false;
        var critical = Fight.RollChance(hit.CritRate);
        var damage = hit.damage * (1 + hit.bonusDamage / 100);
        if (critical)
            damage *= 1 + hit.crit / 100;
        if (isRocket)
            damage /= BlastShare;
        LoseHealth(Math.Max(0, damage) * damageShare * damageShare / Fight.GetDmgFactor(), critical, hit);
        if (!IsDead && Fight.RollChance(hit.percentEffect))
            ApplyHitEffects(hit);
        return critical;
    }

    /// <summary>A bomb takes a part of all hit points, whoever fights.</summary>
    public void AttachByBloodPercent(float bloodPercent)
    {
        if (IsDead)
            return;
        var critical = Fight.RollChance(LuckyBomb);
        LoseHealth(startBlood * bloodPercent / 100 * (critical ? 2 : 1) * damageShare, critical);
    }

    void LoseHealth(double damage, bool critical, Hit? hit = null)
    {
        curBlood = Math.Max(0, curBlood - damage);
        if (damage > 0)
            Fight.Observer?.OnStruck(this, damage, critical);
        if (curBlood > 0)
            return;
        WasKilledBySkill = hit is not null && !Fight.All.Exists(one => one.heroDataModel == hit);
        OnHeroDie();
    }

    void ApplyHitEffects(Hit hit)
    {
        if (hit.stun > 0)
            StunHero(hit.stun);
        if (hit.slow > 0)
        {
            slowPercent = hit.slow;
            slowEnd = Fight.Now + hit.timeSlow;
        }
    }

    /// <summary>The first of several stuns to end frees him.</summary>
    void StunHero(float time)
    {
        CurHeroStatus = MainHeroStatus.TiedUp;
        pvpStatus = PvpHeroStatus.Idle;
        Fight.Schedule(time, () => CurHeroStatus = MainHeroStatus.Normal, this);
    }

    protected virtual void OnHeroDie()
    {
        CurHeroStatus = MainHeroStatus.Die;
        Fight.OnHeroFell(this);
    }
}
