namespace Tolvane.QV.Battle;

/// <summary>
/// A boss that fights with fire. It fires a burst of shots, throws a grenade and sets the castle on fire. After the
/// first fire it stays in place.
/// </summary>
public sealed class BossDevuri3 : Boss
{
    const string Skill1Asset = "roar";
    const string Skill2Asset = "throw";
    const string SkillGrenadeAsset = "throw";
    const string RestAsset = "idle";
    const float BurstSeconds = 5;
    const float BurstPace = 2.5f;
    const float BurnDistance = 4;
    const float BurnInterval = 0.5f;
    const int GrenadeDamageFactor = 5;

    /// <summary>The template of the shots in a burst.</summary>
    public required Template skill2Bullet { get; init; }

    /// <summary>Whether the boss has set fire to the castle on reaching it. Reset after a withdrawal.</summary>
    bool isUsedSkill1;

    /// <summary>Whether the boss stays in place to attack the castle from there.</summary>
    bool isTargetCastle;

    protected override float SecondsAtCastle => 10;
    protected override float SkillDelayAfterWithdrawal => 10;

    public override void SetEnemy(EnemyModel model)
    {
        isUsedSkill1 = isTargetCastle = false;
        base.SetEnemy(model);
    }

    protected override void ResumeFight()
    {
        isUsedSkill1 = isTargetCastle = false;
        base.ResumeFight();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (
            isUsedSkill1
            || enemyStatus == EnemyStatus.Die
            || Castle is not { } castle
            || Vector2.Distance(castle.Node.WorldPosition, Node.WorldPosition) > BurnDistance
        )
            return;
        isUsedSkill1 = true;
        StartSkill(BurnCastle(0));
    }

    /// <summary>
    /// Cancels all current actions of the boss, including attacks on the wall, and runs
    /// <paramref name="skillRoutine"/>, which performs the skill.
    /// </summary>
    void StartSkill(IEnumerator<Wait> skillRoutine)
    {
        StopAllRoutines();
        Run(skillRoutine);
    }

    void EndSkill()
    {
        bossStage = BossStage.Normal;
        if (!isTargetCastle)
        {
            EnemyMove();
            return;
        }
        enemyStatus = EnemyStatus.Idle;
        SetAnimation(RestAsset, 1, true);
    }

    protected override IEnumerator<Wait> UsedSkillShoot(float delayTime)
    {
        yield return Wait.For(WaitUntilHittable(delayTime));
        BeginSkill(BossStage.Skill1, Skill2Asset);
        SetAnimation(Skill2Asset, BurstPace, true);
        yield return Wait.Seconds(BurstSeconds);
        EndSkill();
        StartSkill(ThroughtGrenade(2));
    }

    IEnumerator<Wait> ThroughtGrenade(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        BeginSkill(BossStage.Skill3, SkillGrenadeAsset);
        yield return Wait.Seconds(Body.Figure.GetClipSeconds(SkillGrenadeAsset) + 0.5);
        EndSkill();
        StartSkill(BurnCastle(10));
    }

    IEnumerator<Wait> BurnCastle(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        isTargetCastle = true;
        BeginSkill(BossStage.Skill2, Skill1Asset);
        var secondsLeft = Body.Figure.GetClipSeconds(Skill1Asset);
        if (Castle is { } castle)
            EnemyEffects.ShowWallFire(castle.Node);
        for (; secondsLeft >= 0; secondsLeft -= BurnInterval)
        {
            Castle?.TakeDamage(new(_curEnemy!.damage, this, Node) { HitsAllHeroes = true });
            yield return Wait.Seconds(BurnInterval);
        }
        yield return Wait.Seconds(0.5);
        EndSkill();
        StartSkill(UsedSkillShoot(10));
    }

    protected override void SpineEvent()
    {
        if (blood <= 0)
            return;
        if (bossStage == BossStage.Skill1)
            ThornBullet.Shoot(skill2Bullet, Body.Figure.MuzzlePosition, -Vector2.UnitY, _curEnemy!.damage, this);
        if (bossStage == BossStage.Skill3)
            ThrowGrenade();
    }

    void ThrowGrenade()
    {
        if (Castle is { } castle)
            GrenadeControl
                .Create()
                .ShowGrenadeDevuri(
                    Body.Figure.MuzzlePosition,
                    castle.Node.WorldPosition,
                    GrenadeDamageFactor * _curEnemy!.damage,
                    this
                );
    }
}
