namespace Tolvane.QV.Battle;

/// <summary>The boss of the boss event. It never walks, and attacks random heroes from a distance.</summary>
public sealed class BossDevuriEvent1 : Enemy
{
    const float AttackAnimationSpeed = 2;
    const float AttackPause = 0.5f;

    // Shorter than for other bosses, because the next boss appears in the same place.
    public override double BodyRemovalDelay => 2;

    public override void SetEnemy(EnemyModel model)
    {
        StopAllRoutines();
        // Heroes must not aim at the boss before it is ready.
        enemyStatus = EnemyStatus.Die;
        Prepare(model, model.blood);
        Halt();
        SetAnimation("idle", 1, true);
        Run(ShowBossPower());
    }

    IEnumerator<Wait> ShowBossPower()
    {
        yield return Wait.Seconds(0.1);
        SoundManager.PlaySoundAtPoint("boss-roar", Node);
        enemyStatus = EnemyStatus.Idle;
        yield return Wait.For(BossAttack());
    }

    IEnumerator<Wait> BossAttack()
    {
        while (blood > 0)
        {
            yield return Wait.Interval(AttackPause);
            if (blood <= 0 || Battle is not { gameStatus: GameStatus.Play })
                continue;
            PlayOnce(DefaultAttackClip, AttackAnimationSpeed);
            var target = Castle?.GetRandomMainHero()?.mainHeroController;
            yield return Wait.Interval(Body.Figure.GetClipSeconds(DefaultAttackClip) / 3);
            if (target is { curBlood: > 0 })
                target.EnemyAttack(_curEnemy!.damage, 0, this);
        }
    }
}
