namespace Tolvane.QV.Battle;

public partial class Enemy
{
    const float BlinkSeconds = 0.2f;
    const float GlowSeconds = 0.12f;

    /// <summary>Percent that a critical hit adds at least, also for shots and skills that have no luck of their own.</summary>
    const float MinCriticalBonus = 50;

    /// <summary>How a hit meets an enemy.</summary>
    /// <param name="DamageShare">The part of its damage that arrives.</param>
    /// <param name="BossSlowShare">The part of a slow that bosses feel.</param>
    /// <param name="AlwaysSlows">A slow needs no luck.</param>
    /// <param name="Wide">It strikes everybody around, perhaps again and again, and has an effect of its own: nobody turns white.</param>
    readonly record struct HitKind(float DamageShare, float BossSlowShare, bool AlwaysSlows = false, bool Wide = false)
    {
        public static readonly HitKind Area = new(1, 0),
            Rocket = new(0.2f, 0),
            Shot = new(1, 1, AlwaysSlows: true);
    }

    /// <summary>The part of each hit that others take for it, 0 to 1.</summary>
    public float shield;
    double blinkEnd;
    bool blinksFaintly;

    /// <summary>What was lost last, over its head.</summary>
    internal TextDamage? DamageText { get; set; }

    /// <summary>Something that hits everybody around, or a shot that can't miss.</summary>
    /// <returns>Whether the hit was critical.</returns>
    public bool AttachByHero(Hit? model, bool isSkill, bool isRocket) =>
        ApplyHit(model, (isRocket ? HitKind.Rocket : HitKind.Area) with { Wide = isSkill });

    /// <summary>A hit that is worth only a part.</summary>
    public void AttachByHero(Hit? model, bool isSkill, float damageBasePercent) =>
        ApplyHit(model, new(damageBasePercent / 100, 1));

    /// <summary>A shot that has flown to it.</summary>
    public bool AttachByHero(Hit? model, Vector2 direction, bool isSkill, bool ignoreFallback, int heroID) =>
        ApplyHit(model, HitKind.Shot);

    /// <summary>Slows and stuns without a wound.</summary>
    public void AttachByEffect(Hit? model, bool isSkill)
    {
        if (model is null || enemyStatus == EnemyStatus.Die)
            return;
        Body.ShowHit(isSkill);
        ApplyHitEffects(model, bossShare: 0.1f);
    }

    /// <summary>Whatever the heroes' side does to it.</summary>
    bool ApplyHit(Hit? by, HitKind kind)
    {
        if (by is null || enemyStatus == EnemyStatus.Die)
            return false;
        var (damage, crit) = CalculateDamage(by);
        if (TakeHit(damage * kind.DamageShare * GetDamageShare(Armour), crit, by, kind.Wide))
            ApplyHitEffects(by, kind.AlwaysSlows, kind.BossSlowShare);
        return crit;
    }

    /// <summary>What a hit of the heroes' side carries, with its luck and all that strengthens it in this battle.</summary>
    internal static (double Damage, bool Critical) CalculateDamage(Hit by)
    {
        var boost = BattleMode.Current.DamageBoost;
        var crit = MPHelper.GetDecision(by.CritRate) || boost.Critical;
        var damage =
            by.damage * (1 + by.bonusDamage / 100d) * (1 - EnemyBulf.GetInstance().damageDebuf / 100d) * boost.Damage;
        return (crit ? damage * (1 + Math.Max(MinCriticalBonus, by.crit) / 100d) : damage, crit);
    }

    /// <summary>Even the heaviest armour lets a quarter through, so that nobody becomes invulnerable.</summary>
    internal static float GetDamageShare(float armour) => 1 - 0.03f * armour / (0.04f * armour + 1);

    /// <param name="critPercent">From 0 to 1.</param>
    public void OnHitDamage(double damage, float critPercent, float critDamage)
    {
        var crit = critPercent > 0 && MPHelper.RandomPercent(critPercent);
        TakeHit(crit ? damage + critDamage * damage : damage, crit, -1);
    }

    /// <param name="bloodPercent">Part of all its hit points, 0 to 1.</param>
    public void AttackByLarvaTrap(float bloodPercent)
    {
        var damage = startBlood * (IsBoss ? bloodPercent / 5 : bloodPercent) * (1 - 0.07 * Armour);
        if (TakeHit(damage, false, -1, wide: true))
            ShowStatusEffect(StatusEffect.Burning, 0.6f);
    }

    /// <summary>Allies count their ids apart, so their kills are no hero's.</summary>
    static int GetKillerId(Hit model) =>
        model.GetHeroData()?.GetCurHero() is { isSupport: false } hero ? hero.charID : -1;

    /// <summary>From the heroes' side, where it is counted.</summary>
    bool TakeHit(double damage, bool crit, Hit by, bool wide)
    {
        if (enemyStatus != EnemyStatus.Die)
            HeroStatManager.GetInstance().totolDamage += (long)(damage * (1 - shield));
        return TakeHit(damage, crit, GetKillerId(by), wide);
    }

    /// <returns>False when there is nobody left to suffer more.</returns>
    bool TakeHit(double damage, bool crit, int killer, bool wide = false)
    {
        if (enemyStatus == EnemyStatus.Die || IsInvisable())
            return false;
        // Armour beyond all measure must not heal.
        damage = Math.Max(0, damage) * (1 - shield);
        blood -= damage;
        SoundManager.PlaySoundAtPoint(crit ? "hit-head" : SoundManager.BeingHit, Node, 0.5f);
        Battle?.ShowTextDamage(damage, crit, Node.WorldPosition + new Vector2(0, Body.Height - 0.9f), this);
        if (blood <= 0)
        {
            if (!HandleFatalHit(killer))
                EnemyDie(Vector2.UnitY, killer);
            return false;
        }
        Body.ShowHit(wide);
        Body.ShowHealth(HealthShare);
        if (blinkEnd == 0)
        {
            blinkEnd = Time.Now + BlinkSeconds;
            blinksFaintly = wide;
        }
        OnHitSurvived(crit);
        return true;
    }

    /// <summary>It has outlived a wound.</summary>
    protected virtual void OnHitSurvived(bool crit) { }

    /// <summary>Called when its life has run out. Who has something else in mind than dying returns true.</summary>
    protected virtual bool HandleFatalHit(int killer) => false;

    /// <summary>0 to 1.</summary>
    public float HealthShare => startBlood > 0 ? (float)(blood / startBlood) : 0;

    /// <summary>After its flash the enemy glows in the colour of a hit.</summary>
    void UpdateBlink()
    {
        var colors = Battle?._colorSettings;
        var left = blinkEnd - Time.Now;
        if (left <= 0)
            blinkEnd = 0;
        Body.Figure.Tint =
            colors is null ? Color.White
            : left is <= 0 or >= GlowSeconds ? colors.EnemyDefaultColor
            : blinksFaintly ? colors.CrowdHitColor
            : colors.EnemyHitColor;
    }
}
