namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    static readonly Color deadTint = "#8A8A96";

    /// <summary>The maximum health.</summary>
    public double startBlood = 100;

    /// <summary>The current health. The hero has fallen at 0.</summary>
    public double curBlood = 100;
    Routine? revivalRoutine;

    /// <summary>The bar with the hero's health, or null before it was found.</summary>
    private protected FieldGauge? healthBar;
    Node? dieObj;
    Node? protectObj;

    bool CanBeHit =>
        Mode.HeroesHaveHealth
        && curBlood > 0
        && CurHeroStatus != MainHeroStatus.Protected
        && !isUsedSkill
        && Castle is not { IsInvulnerable: true };

    /// <summary>Damages the hero and stuns it for <paramref name="stun"/> seconds.</summary>
    public void EnemyAttack(double damage, float stun, Enemy? enemy) =>
        TakeDamage(new(damage, enemy, enemy?.Node) { StunSeconds = stun });

    /// <summary>
    /// Applies the damage and the stun of an attack. The armour from the active support skill and the castle's
    /// invulnerability also protect the hero.
    /// </summary>
    public void TakeDamage(in Attack attack)
    {
        if (!CanBeHit)
            return;
        var damage = attack.GetDamageAfterArmour(heroData.GetHeroArmor() + (Castle?.armorBulf ?? 0));
        GamePlayController.instance?.ShowDamageTaken(damage, Node.WorldPosition with { Y = Field.WallTop });
        var lostHealth = Math.Min(damage, curBlood);
        LoseHealth(damage);
        if (curBlood > 0 && attack.StunSeconds > 0)
            StunHero(attack.StunSeconds);
        Castle?.ReflectDamage(attack.Attacker, lostHealth);
    }

    void LoseHealth(double damage)
    {
        curBlood = Math.Max(0, curBlood - damage);
        SoundManager.GetInstance().PlaySoundCastleAttack();
        if (curBlood <= 0)
            OnHeroDie();
        UpdateHealthBar();
    }

    /// <summary>Marks the hero as fallen and, if the battle mode allows it, schedules its revival.</summary>
    public void OnHeroDie()
    {
        CurHeroStatus = MainHeroStatus.Die;
        Figure?.Tint = deadTint;
        dieObj?.Active = true;
        LowerGun();
        Castle?.OnHeroDefeated(CurHero!);
        revivalRoutine?.Stop();
        if (Mode.Revival is { } revival)
            revivalRoutine = Run(RebornHero(revival.DelaySeconds, revival.InvulnerableSeconds));
    }

    /// <summary>
    /// Revives the hero with full health after <paramref name="time"/> seconds. The hero then cannot be hurt for
    /// <paramref name="protectTime"/> seconds.
    /// </summary>
    public IEnumerator<Wait> RebornHero(float time, float protectTime)
    {
        yield return Wait.Seconds(time);
        Revive(MainHeroStatus.Protected);
        protectObj?.Active = true;
        RestoreFullHealth();
        yield return Wait.Seconds(protectTime);
        CurHeroStatus = MainHeroStatus.Normal;
        protectObj?.Active = false;
        magazine.Refill();
    }

    void Revive(MainHeroStatus status)
    {
        CurHeroStatus = status;
        stunObj?.Active = false;
        dieObj?.Active = false;
        Figure?.Tint = Color.White;
    }

    public bool IsAtFullHealth => curBlood >= startBlood;

    /// <summary>
    /// Heals the hero by a percentage of its maximum health. A fallen hero is only revived by 100 percent.
    /// </summary>
    public void RecoverHP(float percent)
    {
        if (CurHeroStatus == MainHeroStatus.Protected || (percent < 100 && curBlood <= 0))
            return;
        curBlood = Math.Min(startBlood, curBlood + startBlood * percent / 100);
        if (percent >= 100)
        {
            revivalRoutine?.Stop();
            Revive(MainHeroStatus.Normal);
        }
        UpdateHealthBar();
    }

    /// <summary>
    /// Recalculates the hero's maximum health after an upgrade. The current health increases by the same amount.
    /// </summary>
    void UpdateMaxHealth()
    {
        var increase = heroData.GetHeroBlood() - startBlood;
        startBlood += increase;
        if (curBlood > 0)
            curBlood += increase;
        UpdateHealthBar();
    }

    void RestoreFullHealth()
    {
        startBlood = curBlood = heroData.GetHeroBlood();
        UpdateHealthBar();
    }

    void UpdateHealthBar() => healthBar?.FilledFraction = startBlood > 0 ? (float)(curBlood / startBlood) : 0;
}
