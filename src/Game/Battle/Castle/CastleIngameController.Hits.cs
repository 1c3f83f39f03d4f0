namespace Tolvane.QV.Battle;

public sealed partial class CastleIngameController
{
    const double MinTutorialHealth = 100;
    const float ItemLessonFraction = 0.7f;
    const float ShakeInterval = 0.8f;

    /// <summary>The total armour of all heroes.</summary>
    public float castleArmor;

    /// <summary>
    /// Whether the tutorial on battle items is due. It opens when the castle has less than 70 percent of its health.
    /// From then on, the castle is invulnerable.
    /// </summary>
    public bool isTutorialItem;
    bool _imortalMode;
    bool isCastleTakeHit;

    /// <summary>Whether attacks do no damage to the castle and its heroes.</summary>
    public bool IsInvulnerable => _imortalMode || shieldEffect;

    /// <summary>Applies the hit of an enemy's shot. Some shots also set the castle on fire.</summary>
    public void EnemyAttack(ThornBullet enemyBullet)
    {
        var causesFire =
            !IsInvulnerable && !Mode.HeroesHaveHealth && enemyBullet.dpsDamage > 0 && enemyBullet.dpsTime > 0;
        TakeDamage(enemyBullet.Attack);
        if (causesFire)
            CastleDPSDamage(enemyBullet.dpsDamage, enemyBullet.dpsTime);
    }

    /// <summary>Applies a hit by an enemy at the wall.</summary>
    /// <param name="stun">The time in seconds for which the heroes are stunned.</param>
    public void EnemyAttack(double damage, float stun, Enemy? enemy) =>
        TakeDamage(new(damage, enemy, enemy?.Node) { StunSeconds = stun });

    /// <summary>Applies an attack to the castle. If heroes have health, it hits one or all of them instead.</summary>
    public void TakeDamage(in Attack attack)
    {
        if (IsInvulnerable)
            return;
        if (!Mode.HeroesHaveHealth)
            DamageCastle(attack);
        else if (attack.HitsAllHeroes)
            AttackAllHero(attack);
        else if (attack.Source is { } source)
            FindNearestHero(source)?.TakeDamage(attack);
    }

    void DamageCastle(in Attack attack)
    {
        var damage = TryShowItemTutorial() ? 1 : attack.GetDamageAfterArmour(castleArmor + armorBulf);
        TakeDamage(damage, attack.Source);
        if (!isCastleTakeHit)
            Run(CastleTakeHitPreset());
        hud.ShowHitWarning(HealthFraction);
        LoseIfDestroyed();
        InvalidateHealthText();
        if (attack.StunSeconds > 0)
            StunAllHero(attack.StunSeconds);
        // Reflect the damage last. It may kill the last enemy, and a destroyed castle must not win the battle.
        ReflectDamage(attack.Attacker, damage);
    }

    /// <summary>
    /// Reflects a part of the damage that the castle or a hero has taken to the enemy that caused it. Does nothing if
    /// the enemy is null or the player hasn't unlocked the strike barrier.
    /// </summary>
    /// <param name="enemy">The enemy that caused the damage, or null.</param>
    public void ReflectDamage(Enemy? enemy, double damageTaken)
    {
        if (enemy.IfAlive() is { } attacker && _strikeBarrierControl is { isActive: true } barrier)
            barrier.ReflectDamage(attacker, damageTaken);
    }

    void TakeDamage(double damage, Node? source)
    {
        if (source is not null)
            Battle?.ShowDamageTaken(damage, source.WorldPosition with { Y = Field.WallTop });
        curBlood -= damage;
        SoundManager.GetInstance().PlaySoundCastleAttack();
        if (!Mode.IsCastleDestructible && curBlood < MinTutorialHealth)
            curBlood = MinTutorialHealth;
    }

    /// <summary>
    /// If the tutorial on battle items is due, opens it, makes the castle invulnerable and returns true. Otherwise,
    /// changes nothing and returns false.
    /// </summary>
    bool TryShowItemTutorial()
    {
        if (!isTutorialItem || HealthFraction >= ItemLessonFraction || !BattleTutorials.Show(BattleHint.BattleItems))
            return false;
        return _imortalMode = true;
    }

    /// <summary>
    /// Ends the battle as a defeat if the castle has less than 0 hit points. Does nothing at exactly 0 or after a
    /// victory.
    /// </summary>
    void LoseIfDestroyed()
    {
        var isDestroyed = curBlood < 0;
        curBlood = Math.Max(0, curBlood);
        if (!isDestroyed || isGameOver || !IsPlaying || Battle is { IsDecided: true })
            return;
        isGameOver = true;
        Battle!.Lose();
    }

    IEnumerator<Wait> CastleTakeHitPreset()
    {
        isCastleTakeHit = true;
        Camera.Main?.Shake();
        yield return Wait.Seconds(ShakeInterval);
        isCastleTakeHit = false;
    }

    /// <summary>Hides the red glow that appears when the castle is hit.</summary>
    public void ResetWarningImage() => hud.HideHitWarning();

    /// <summary>Sets the castle on fire. The fire ignores armour and can't destroy the castle.</summary>
    /// <param name="damage">The damage per second.</param>
    /// <param name="time">
    /// The time in seconds from the first damage to the last. The first damage occurs after one second.
    /// </param>
    public void CastleDPSDamage(float damage, float time) => Run(DPSDamage(damage, time));

    IEnumerator<Wait> DPSDamage(float damage, float time)
    {
        while (time >= 0)
        {
            yield return Wait.Seconds(1);
            if (isGameOver || !IsPlaying)
                continue;
            if (!shieldEffect)
                curBlood -= damage;
            time = curBlood < 0 ? -1 : time - 1;
            curBlood = Math.Max(0, curBlood);
            InvalidateHealthText();
        }
    }
}
