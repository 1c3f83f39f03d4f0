namespace Tolvane.QV.Battle;

/// <summary>A boss that fires one heavy shot and then summons ten enemies.</summary>
/// <param name="skill1Bullet">The template of the shot.</param>
public abstract class SummoningBoss(Template skill1Bullet) : Boss
{
    const string SkillAttackAsset = "cast";
    const string SkillSpawnDevuriAsset = "summon";
    const int HelperCount = 10;
    const int DevuriSpawnID = 31;
    const float SkillInterval = 5;

    protected override float SecondsAtCastle => 15;
    protected override float SkillDelayAfterWithdrawal => 3;

    protected override bool WithdrawsFrom(string targetTag) => targetTag is "Castle" or "Heroes";

    protected override IEnumerator<Wait> UsedSkillShoot(float delayTime)
    {
        yield return Wait.For(WaitUntilHittable(delayTime));
        BeginSkill(BossStage.Skill1, SkillAttackAsset);
        yield return Wait.Seconds(Body.Figure.GetClipSeconds(SkillAttackAsset) + 0.5);
        bossStage = BossStage.Normal;
        EnemyMove();
        Run(UsedSkillSpawnEnemy(SkillInterval));
    }

    IEnumerator<Wait> UsedSkillSpawnEnemy(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        BeginSkill(BossStage.Skill2, SkillSpawnDevuriAsset);
        yield return Wait.Seconds(Body.Figure.GetClipSeconds(SkillSpawnDevuriAsset) + 2);
        bossStage = BossStage.Normal;
        EnemyMove();
    }

    protected override void SpineEvent()
    {
        var stage = bossStage;
        if (blood <= 0 || stage is not (BossStage.Skill1 or BossStage.Skill2))
            return;
        bossStage = BossStage.Normal;
        if (stage == BossStage.Skill1)
            ThornBullet.Shoot(skill1Bullet, Body.Figure.MuzzlePosition, -Vector2.UnitY, 2 * _curEnemy!.damage, this);
        else
            Summon();
    }

    void Summon()
    {
        EnemyEffects.ShowSummoningCircle(Node.WorldPosition);
        // Run this on the wave manager, so that all enemies appear even if the boss dies in the meantime.
        WaveManager.Current?.Run(Summons.SpawnGroup(Node.WorldPosition, HelperCount, DevuriSpawnID));
    }
}

public sealed class BossDeathKing() : SummoningBoss(EnemyShots.KingsSoul);

public sealed class BossDevuriJPControl() : SummoningBoss(EnemyShots.Soul);
