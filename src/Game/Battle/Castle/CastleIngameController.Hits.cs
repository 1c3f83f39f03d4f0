namespace Tolvane.QV.Battle;

public sealed partial class CastleIngameController
{
    const double SafeInTutorial = 100;
    const float FirstLesson = 0.7f;
    const float ShakePause = 0.8f;

    public float castleArmor;

    /// <summary>The lesson on battle items runs; once it shows, nothing hurts the castle any more.</summary>
    public bool isTutorialItem;
    bool _imortalMode;
    bool isCastleTakeHit;

    /// <summary>Nothing gets through to the castle, nor to the heroes on it.</summary>
    public bool IsInvulnerable => _imortalMode || shieldEffect;

    public void EnemyAttack(ThornBullet enemyBullet)
    {
        var burns = !IsInvulnerable && !Mode.HeroesHaveHealth && enemyBullet.dpsDamage > 0 && enemyBullet.dpsTime > 0;
        TakeDamage(enemyBullet.Attack);
        if (burns)
            CastleDPSDamage(enemyBullet.dpsDamage, enemyBullet.dpsTime);
    }

    /// <param name="stun">Seconds for which the heroes are stunned.</param>
    public void EnemyAttack(double damage, float stun, Enemy? enemy) =>
        TakeDamage(new(damage, enemy, enemy?.Node) { Stun = stun });

    /// <summary>Whatever enemies do to the wall.</summary>
    public void TakeDamage(in Attack blow)
    {
        if (IsInvulnerable)
            return;
        if (!Mode.HeroesHaveHealth)
            DamageCastle(blow);
        else if (blow.HitsAll)
            AttackAllHero(blow);
        else if (blow.Source is { } from)
            FindNearestHero(from)?.TakeDamage(blow);
    }

    void DamageCastle(in Attack blow)
    {
        var taken = ShowItemLesson() ? 1 : blow.GetDamageAfterArmour(castleArmor + armorBulf);
        TakeDamage(taken, blow.Source);
        if (!isCastleTakeHit)
            Run(CastleTakeHitPreset());
        hud.ShowHitWarning();
        CheckDefeat();
        InvalidateHealthText();
        if (blow.Stun > 0)
            StunAllHero(blow.Stun);
        // Last, since this may fell the last enemy: a fallen castle doesn't win.
        ReflectDamage(blow.Attacker, taken);
    }

    /// <param name="taken">What the defenders have lost by him.</param>
    public void ReflectDamage(Enemy? enemy, double taken)
    {
        if (enemy.IfAlive() is { } attacker && _strikeBarrierControl is { isActive: true } shield)
            shield.ReflectDamage(attacker, taken);
    }

    void TakeDamage(double damage, Node? at)
    {
        if (at is not null)
            Battle?.ShowDamageTaken(damage, at.WorldPosition with { Y = Field.WallTop });
        curBlood -= damage;
        SoundManager.GetInstance().PlaySoundCastleAttack();
        if (!Mode.CastleCanFall && curBlood < SafeInTutorial)
            curBlood = SafeInTutorial;
    }

    bool ShowItemLesson()
    {
        if (!isTutorialItem || Share >= FirstLesson || !BattleLessons.Show(BattleHint.UsedSkill))
            return false;
        return _imortalMode = true;
    }

    /// <summary>A castle with exactly nothing left still stands, and so does one that a last shot hits after the victory.</summary>
    void CheckDefeat()
    {
        var lost = curBlood < 0;
        curBlood = Math.Max(0, curBlood);
        if (!lost || isGameOver || !IsPlaying || Battle is { IsDecided: true })
            return;
        isGameOver = true;
        Battle!.Lose();
    }

    IEnumerator<Wait> CastleTakeHitPreset()
    {
        isCastleTakeHit = true;
        Camera.Main?.Shake();
        yield return Wait.Seconds(ShakePause);
        isCastleTakeHit = false;
    }

    public void ResetWarningImage() => hud.EndWarning();

    public void CastleDPSDamage(float damage, float time) => Run(DPSDamage(damage, time));

    /// <summary>Burns on without regard to armour; it never decides the battle.</summary>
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
