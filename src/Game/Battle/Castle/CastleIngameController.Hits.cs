namespace Tolvane.QV.Battle;

public sealed partial class CastleIngameController
{
    const double SafeInTutorial = 100;
    const float FirstLesson = 0.7f, ShakePause = 0.8f;

    public float castleArmor;
    /// <summary>The lesson on battle items runs; once it shows, nothing hurts the castle any more.</summary>
    public bool isTutorialItem;
    public Culprits Culprits { get; } = new();
    bool _imortalMode, isCastleTakeHit;

    public void EnemyAttack(ThornBullet enemyBullet)
    {
        if (_imortalMode || shieldEffect) return;
        if (Mode.HeroesFall)
        {
            if (enemyBullet.isAOE) AttackAllHero(enemyBullet.damage, enemyBullet.stun, null); else Behind(enemyBullet.Node)?.EnemyAttack(enemyBullet);
            return;
        }
        Take(TeachItems() ? 1 : Reduced(enemyBullet.damage), enemyBullet.Shooter, enemyBullet.Node);
        CheckLoss();
        ShowBlood();
        if (enemyBullet.stun > 0) StunAllHero(enemyBullet.stun);
        if (enemyBullet.dpsDamage > 0 && enemyBullet.dpsTime > 0) CastleDPSDamage(enemyBullet.dpsDamage, enemyBullet.dpsTime, enemyBullet.Shooter);
        Camera.Main?.Shake();
        hud.Warn();
    }

    /// <param name="stun">Seconds for which the heroes are stunned.</param>
    public void EnemyAttack(double damage, float stun, Enemy? enemy)
    {
        if (_imortalMode || shieldEffect) return;
        if (Mode.HeroesFall)
        {
            if (enemy.Alive() is { } attacker) Behind(attacker.Node)?.EnemyAttack(damage, stun, attacker);
            StrikeBack(enemy, Reduced(damage));
            return;
        }
        // First, since striking back may fell the last enemy: a fallen castle doesn't win.
        StrikeBack(enemy, Struck(damage, stun, enemy?.enemyID ?? 0, enemy?.Node));
    }

    /// <returns>What the castle has lost.</returns>
    double Struck(double damage, float stun, int culprit, Node? from)
    {
        var taken = TeachItems() ? 1 : Reduced(damage);
        Take(taken, culprit, from);
        if (!isCastleTakeHit) Run(CastleTakeHitPreset());
        hud.Warn();
        CheckLoss();
        ShowBlood();
        if (stun > 0) StunAllHero(stun);
        return taken;
    }

    void StrikeBack(Enemy? enemy, double taken)
    {
        if (enemy.Alive() is { } attacker && _strikeBarrierControl is { isActive: true } shield) shield.Return(attacker, taken);
    }

    /// <summary>Each 200 of armour make the castle last as long again as without any, so that further armour never loses its worth.</summary>
    double Reduced(double damage) => (damage + damage * EnemyBulf.GetInstance().damageBulf / 100) / ((castleArmor + armorBulf) * 0.005f + 1);

    void Take(double damage, int culprit, Node? at)
    {
        if (at is not null) Battle?.ShowLoss(damage, at.WorldPosition with { Y = Field.WallTop });
        Culprits.Blame(culprit, Math.Min(damage, curBlood));
        curBlood -= damage;
        SoundManager.GetInstance().PlaySoundCastleAttack();
        if (!Mode.CastleFalls && curBlood < SafeInTutorial) curBlood = SafeInTutorial;
    }

    bool TeachItems()
    {
        if (!isTutorialItem || Share >= FirstLesson || !ShowHint(BattleHint.UsedSkill)) return false;
        return _imortalMode = true;
    }

    /// <summary>A castle with exactly nothing left still stands, and so does one that a last shot hits after the victory.</summary>
    void CheckLoss()
    {
        var lost = curBlood < 0;
        curBlood = Math.Max(0, curBlood);
        if (!lost || isGameOver || !Playing || Battle is { IsDecided: true }) return;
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

    public void CastleDPSDamage(float damage, float time, int culprit = 0) => Run(DPSDamage(damage, time, culprit));

    /// <summary>Burns on without regard to armour; it never decides the battle.</summary>
    IEnumerator<Wait> DPSDamage(float damage, float time, int culprit)
    {
        while (time >= 0)
        {
            yield return Wait.Seconds(1);
            if (isGameOver || !Playing) continue;
            if (!shieldEffect)
            {
                Culprits.Blame(culprit, Math.Min(damage, curBlood));
                curBlood -= damage;
            }
            time = curBlood < 0 ? -1 : time - 1;
            curBlood = Math.Max(0, curBlood);
            ShowBlood();
        }
    }
}
