using Tolvane.QV.DevTools;

namespace Tolvane.QV.Battle;

public partial class Enemy
{
    const float BlinkSeconds = 0.2f, GlowSeconds = 0.12f;
    const int RocketShare = 5;

    /// <summary>The part of each hit that others take for it, 0 to 1.</summary>
    public float shield;
    double blinkEnd;
    /// <summary>What was lost last, over its head.</summary>
    internal TextDamage? Number { get; set; }

    /// <returns>Whether the hit was critical.</returns>
    public virtual bool AttachByHero(HeroDataModel? model, bool isSkill, bool isRocket)
    {
        if (model is null) return false;
        var boost = BattleMode.Current.Boost;
        var crit = MPHelper.GetDecision(model.CritRate) || boost.Critical;
        var damage = GetDamage(crit, model) * boost.Damage;
        if (TakeHit(isRocket ? damage / RocketShare : damage, crit, model)) Suffer(model, bossShare: 0);
        return crit;
    }

    public virtual void AttachByHero(HeroDataModel? model, bool isSkill, float damageBasePercent)
    {
        if (model is null) return;
        var crit = MPHelper.GetDecision(model.CritRate);
        if (TakeHit(GetDamage(crit, model) * damageBasePercent / 100, crit, model)) Suffer(model);
    }

    /// <summary>Slow and stun come with every hit, not by chance.</summary>
    public virtual bool AttachByHero(HeroDataModel? model, Vector2 direction, bool isSkill, bool ignoreFallback, int heroID)
    {
        if (enemyStatus == EnemyStatus.Die || model is null) return false;
        var crit = MPHelper.GetDecision(model.CritRate);
        if (TakeHit(GetDamage(crit, model), crit, model)) Suffer(model, always: true);
        return crit;
    }

    /// <summary>Slows and stuns without a wound.</summary>
    public virtual void AttachByEffect(HeroDataModel? model, bool isSkill)
    {
        if (model is null || enemyStatus == EnemyStatus.Die) return;
        Body.TakeHit();
        Suffer(model, bossShare: 0.1f);
    }

    /// <param name="critPercent">From 0 to 1.</param>
    public void OnHitDamage(double damage, float critPercent, float critDamage)
    {
        var crit = critPercent > 0 && MPHelper.RandomPercent(critPercent);
        TakeHit(crit ? damage + critDamage * damage : damage, crit, -1);
    }

    /// <param name="bloodPercent">Part of all its hit points, 0 to 1.</param>
    public virtual void AttackByLarvaTrap(float bloodPercent)
    {
        var damage = startBlood * (IsBoss ? bloodPercent / 5 : bloodPercent) * (1 - 0.07 * Armour);
        if (TakeHit(damage, false, -1)) Ail(Condition.Burning, 0.6f);
    }

    double GetDamage(bool isCrit, HeroDataModel model)
    {
        var damage = model.damage;
        damage += damage * model.bonusDamage / 100;
        damage -= damage * EnemyBulf.GetInstance().damageDebuf / 100;
        if (isCrit) damage += damage * model.crit / 100;
        // Even the heaviest armour lets a quarter through, so that nobody becomes invulnerable.
        var armour = Armour;
        return damage * (1 - 0.03f * armour / (0.04f * armour + 1));
    }
    /// <summary>Allies count their ids apart, so their kills are no hero's.</summary>
    static int KillerOf(HeroDataModel model) => model.GetHeroData()?.GetCurHero() is { isSupport: false } hero ? hero.charID : -1;

    /// <summary>From the heroes' side, where it is counted.</summary>
    bool TakeHit(double damage, bool crit, HeroDataModel by)
    {
        if (enemyStatus != EnemyStatus.Die) HeroStatManager.GetInstance().totolDamage += (long)(damage * (1 - shield));
        return TakeHit(damage, crit, KillerOf(by));
    }
    /// <returns>False when there is nobody left to suffer more.</returns>
    bool TakeHit(double damage, bool crit, int killer)
    {
        if (enemyStatus == EnemyStatus.Die || IsInvisable()) return false;
        // Armour beyond all measure must not heal.
        damage = Math.Max(0, damage) * (1 - shield);
        blood -= damage;
        SoundManager.PlaySoundAtPoint(crit ? "hit-head" : SoundManager.BeingHit, Node, 0.5f);
        Battle?.ShowTextDamage(damage, crit, Node.WorldPosition + new Vector2(0, Body.Height - 0.9f), this);
        if (blood <= 0)
        {
            if (!Outlives(killer)) EnemyDie(Vector2.UnitY, killer);
            return false;
        }
        Body.TakeHit();
        Body.ShowHealth(LifeLeft);
        if (blinkEnd == 0) blinkEnd = Time.Now + BlinkSeconds;
        return true;
    }
    /// <summary>Called when its life has run out. Who has something else in mind than dying returns true.</summary>
    protected virtual bool Outlives(int killer) => false;

    /// <summary>0 to 1.</summary>
    public float LifeLeft => startBlood > 0 ? (float)(blood / startBlood) : 0;

    /// <summary>After its white flash the enemy glows in the colour of a hit.</summary>
    void Blink()
    {
        var colors = Battle?._colorSettings;
        var left = blinkEnd - Time.Now;
        if (left <= 0) blinkEnd = 0;
        Body.Figure.Tint = colors is null ? Color.White : left is > 0 and < GlowSeconds ? colors.EnemyHitColor : colors.EnemyDefaultColor;
    }
}
