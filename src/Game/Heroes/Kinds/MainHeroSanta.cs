namespace Tolvane.QV.Heroes;

/// <summary>
/// A hero that fires five snowballs at fixed positions. The deep snow that remains there slows enemies.
/// </summary>
public sealed class MainHeroSanta : MainHeroIngameController
{
    const float ClipSpeed = 2;
    static readonly Vector2[] listSkill1Pos =
    [
        new(2.76f, 4.42f),
        new(-3.75f, -0.12f),
        new(-2.09f, 4.77f),
        new(2.19f, 0.14f),
        new(0, 6.87f),
    ];
    static readonly Template snowball = new("Snowball", static () => new Sprite(Art.Get("shots/snowball"), 0.8f));

    bool hasSnowGun;
    int numbSnowBullet;

    protected override string GetSkillAnimationName(int skillNumber) =>
        skillNumber == 1 ? "take-gun" : base.GetSkillAnimationName(skillNumber);

    // Snow slows all enemies except bosses.
    protected override bool WouldHaveEffect(SkillModel skill) =>
        skill.skillID != 1
        || ListEnemyOnRange.instance?.listEnemy.Exists(static enemy =>
            enemy.IsValidTarget() && enemy._curEnemy is not { enemyType: EnemyType.Boss }
        ) == true;

    protected override bool Cast(SkillModel skill, Vector2 _targetPosition)
    {
        if (skill.skillID != 1)
            return false;
        PlaySkillAnimation(1, float.PositiveInfinity);
        Figure?.PlaybackSpeed = ClipSpeed;
        Delay(Figure!.GetClipSeconds(GetSkillAnimationName(1)) / ClipSpeed, OnTakeGunEnd);
        return true;
    }

    void OnTakeGunEnd()
    {
        hasSnowGun = true;
        numbSnowBullet = 0;
        Figure!.ReplaceSlot("Gun", Figure.DrawingKey, "Gun");
        Figure.AimAt(listSkill1Pos[0]);
        Figure.Play("shoot-heavy", true, ClipSpeed);
    }

    public override void SpinAttackEndEvent()
    {
        if (hasSnowGun)
            OnFireSnow();
        else
            base.SpinAttackEndEvent();
    }

    void OnFireSnow()
    {
        Throw(listSkill1Pos[numbSnowBullet]);
        if (++numbSnowBullet < listSkill1Pos.Length)
            Figure!.AimAt(listSkill1Pos[numbSnowBullet]);
        else
            EndUsedSnowSkill();
    }

    void EndUsedSnowSkill()
    {
        hasSnowGun = false;
        ShowWeapon();
        ReturnToIdle();
    }

    void Throw(Vector2 target)
    {
        SoundManager.PlaySound("Cannon_ice");
        var ball = Pools.Get("Bullet").Rent(snowball, bulletStartPos);
        ball.MoveToWorldPosition(target, GameRandom.Range(0.15f, 0.2f))
            .Eased(Ease.Linear)
            .Then(() =>
            {
                Pools.Get("Bullet").Return(ball);
                Effects.Show(Effects.IceBurst, target);
                SantaSnowSkill
                    .Area.Create(FieldObjectsParent, target)
                    .GetRequired<SantaSnowSkill>()
                    .SetSkillData(CurHero!.skillList[0], heroData);
            });
    }
}
