namespace Tolvane.QV.Battle;

public partial class Enemy
{
    const float BlinkSeconds = 0.2f;
    const float GlowSeconds = 0.12f;

    /// <summary>The minimum percentage by which a critical hit increases the damage.</summary>
    const float MinCriticalBonus = 50;

    /// <summary>The rules for the effect of a hit on an enemy.</summary>
    /// <param name="DamageFraction">The fraction of the damage that the enemy takes.</param>
    /// <param name="BossSlowFraction">The fraction of a slow that affects bosses.</param>
    /// <param name="AlwaysSlows">
    /// Whether a slow applies without regard to chance. Stuns always depend on chance, because rapid guns would
    /// otherwise stop every enemy.
    /// </param>
    /// <param name="IsAreaHit">Whether the hit can strike many enemies at once. If so, they don't flash white.</param>
    readonly record struct HitKind(
        float DamageFraction,
        float BossSlowFraction,
        bool AlwaysSlows = false,
        bool IsAreaHit = false
    )
    {
        public static readonly HitKind Area = new(1, 0),
            Rocket = new(0.2f, 0),
            Effect = new(0, 0.1f),
            Shot = new(1, 1, AlwaysSlows: true);
    }

    /// <summary>The fraction of incoming damage that is blocked, from 0 to 1.</summary>
    public float shield;
    double blinkEnd;
    bool blinksFaintly;

    /// <summary>Applies a hit by an area effect or by a weapon that can't miss.</summary>
    /// <param name="isSkill">Whether the hit can strike many enemies at once. If so, they don't flash white.</param>
    /// <param name="isRocket">Whether the hit deals only a fifth of its damage.</param>
    /// <returns>Whether the hit was critical.</returns>
    public bool AttachByHero(Hit? model, bool isSkill, bool isRocket) =>
        ApplyHit(model, (isRocket ? HitKind.Rocket : HitKind.Area) with { IsAreaHit = isSkill });

    /// <summary>Applies a hit with reduced damage.</summary>
    /// <param name="damageBasePercent">The percentage of the damage that the enemy takes.</param>
    /// <param name="isSkill">Not used.</param>
    public void AttachByHero(Hit? model, bool isSkill, float damageBasePercent) =>
        ApplyHit(model, new(damageBasePercent / 100, 1));

    /// <summary>Applies a hit by a shot that has reached the enemy. Only <paramref name="model"/> is used.</summary>
    /// <returns>Whether the hit was critical.</returns>
    public bool AttachByHero(Hit? model, Vector2 direction, bool isSkill, bool ignoreFallback, int heroID) =>
        ApplyHit(model, HitKind.Shot);

    /// <summary>Applies the push, slow and stun of a hit, but no damage.</summary>
    /// <param name="isSkill">Whether the hit can strike many enemies at once. If so, they don't flash white.</param>
    public void AttachByEffect(Hit? model, bool isSkill)
    {
        if (model is null || enemyStatus == EnemyStatus.Die)
            return;
        Body.ShowHit(isSkill);
        ApplyHitEffects(model, HitKind.Effect);
    }

    /// <summary>
    /// Applies a hit by a hero, an ally or a cannon according to the rules for this kind of hit. Returns whether the
    /// hit was critical, or false if <paramref name="hit"/> is null or the enemy is already dead.
    /// </summary>
    bool ApplyHit(Hit? hit, HitKind kind)
    {
        if (hit is null || enemyStatus == EnemyStatus.Die)
            return false;
        var (damage, crit) = CalculateDamage(hit);
        damage = damage * kind.DamageFraction * GetDamageFraction(Armour);
        HeroStatManager.GetInstance().totolDamage += (long)(damage * (1 - shield));
        if (TakeHit(damage, crit, GetHeroId(hit), kind.IsAreaHit))
            ApplyHitEffects(hit, kind);
        return crit;
    }

    /// <summary>
    /// Returns the damage of a hit before the reduction by armour, and whether the hit is critical. Critical hits occur
    /// at random.
    /// </summary>
    internal static (double Damage, bool Critical) CalculateDamage(Hit hit)
    {
        var boost = BattleMode.Current.DamageBoost;
        var crit = MPHelper.GetDecision(hit.CritRate) || boost.IsCritical;
        var damage =
            hit.damage * (1 + hit.bonusDamage / 100d) * (1 - EnemyBulf.GetInstance().damageDebuf / 100d) * boost.Factor;
        return (crit ? damage * (1 + Math.Max(MinCriticalBonus, hit.crit) / 100d) : damage, crit);
    }

    /// <summary>
    /// Returns the fraction of a hit's damage that an enemy with the given armour takes. It never falls below a
    /// quarter, so no enemy becomes invulnerable.
    /// </summary>
    internal static float GetDamageFraction(float armour) => 1 - 0.03f * armour / (0.04f * armour + 1);

    /// <summary>Damages the enemy without regard to its armour and without crediting a hero.</summary>
    /// <param name="critPercent">The chance of a critical hit, from 0 to 1.</param>
    /// <param name="critDamage">The additional damage of a critical hit, as a fraction of the normal damage.</param>
    public void OnHitDamage(double damage, float critPercent, float critDamage)
    {
        var crit = critPercent > 0 && MPHelper.RandomPercent(critPercent);
        TakeHit(crit ? damage + critDamage * damage : damage, crit, -1);
    }

    /// <summary>Applies the damage of the castle's lava trap. Bosses take a fifth of it.</summary>
    /// <param name="bloodPercent">The damage as a fraction of the enemy's full health, from 0 to 1.</param>
    public void AttackByLarvaTrap(float bloodPercent)
    {
        var damage = startBlood * (IsBoss ? bloodPercent / 5 : bloodPercent) * (1 - 0.07 * Armour);
        if (TakeHit(damage, false, -1, isAreaHit: true))
            ShowStatusEffect(StatusEffect.Burning, 0.6f);
    }

    /// <summary>Returns the ID of the hero who caused a hit, or −1 if it was an ally or a cannon.</summary>
    static int GetHeroId(Hit hit) =>
        // The IDs of allies would be mistaken for those of heroes.
        hit.GetHeroData()?.GetCurHero()
            is { isSupport: false } hero
            ? hero.charID
            : -1;

    /// <summary>
    /// Applies damage to the enemy, which must already include the bonus for a critical hit and the reduction by
    /// armour. <paramref name="heroId"/> is the ID of the hero who caused it, or −1 if it wasn't a hero. Returns false
    /// if the enemy has lost all its health or couldn't be hit.
    /// </summary>
    /// <param name="isAreaHit">Whether the hit can strike many enemies at once.</param>
    bool TakeHit(double damage, bool isCritical, int heroId, bool isAreaHit = false)
    {
        if (enemyStatus == EnemyStatus.Die || IsInvisable())
            return false;
        // Extreme armour could make the damage negative, which would heal the enemy.
        damage = Math.Max(0, damage) * (1 - shield);
        blood -= damage;
        SoundManager.PlaySoundAtPoint(isCritical ? "hit-head" : SoundManager.BeingHit, Node, 0.5f);
        Battle?.ShowTextDamage(damage, isCritical, Node.WorldPosition + new Vector2(0, Body.Height - 0.9f), this);
        if (blood <= 0)
        {
            if (!HandleFatalHit(heroId))
                EnemyDie(Vector2.UnitY, heroId);
            return false;
        }
        Body.ShowHit(isAreaHit);
        Body.UpdateHealthBar(HealthFraction);
        if (blinkEnd == 0)
        {
            blinkEnd = Time.GameSeconds + BlinkSeconds;
            blinksFaintly = isAreaHit;
        }
        OnHitSurvived(isCritical);
        return true;
    }

    /// <summary>Called when the enemy has survived a normal or critical hit.</summary>
    protected virtual void OnHitSurvived(bool isCritical) { }

    /// <summary>
    /// Called when the enemy has lost all its health. Return true to keep the enemy alive, or false to let it die.
    /// <paramref name="heroId"/> is the ID of the hero who did the damage, or −1 if it wasn't a hero.
    /// </summary>
    protected virtual bool HandleFatalHit(int heroId) => false;

    /// <summary>The enemy's current health as a fraction of its full health, from 0 to 1.</summary>
    public float HealthFraction => startBlood > 0 ? (float)(blood / startBlood) : 0;

    /// <summary>
    /// Sets the colour of the enemy, which changes for a moment after each hit. Called every frame until the normal
    /// colour is back.
    /// </summary>
    void UpdateTint()
    {
        var colors = Battle?._colorSettings;
        var secondsLeft = blinkEnd - Time.GameSeconds;
        if (secondsLeft <= 0)
            blinkEnd = 0;
        Body.Figure.Tint =
            colors is null ? Color.White
            : secondsLeft is <= 0 or >= GlowSeconds ? colors.EnemyDefaultColor
            : blinksFaintly ? colors.CrowdHitColor
            : colors.EnemyHitColor;
    }
}
