namespace Tolvane.QV.Heroes;

/// <summary>A hero that shoots arrows with any weapon. Every few shots, it fires two fans of arrows.</summary>
public sealed class MainHeroArcher : MainHeroIngameController
{
    static readonly Template arrow = WeaponBulletData.CreateBullet("arrow", Effects.GetImpact(Element.Plain));
    static readonly float[] fanOffsets = [0, 1.5f, 3, -3, -1.5f];
    int shotCount;

    public override void SpinAttackEndEvent()
    {
        if (heroData.GetWeaponModel() is not { } weapon)
            return;
        SoundManager.PlaySoundAtPoint(SoundManager.Arrow_Shoot, Node);
        if (IsFanTurn())
            DoPassive();
        else
            Shoot(weapon, 0);
    }

    bool IsFanTurn()
    {
        if (
            CurHero!.Passive
            is not { ActiveType: CharacterPassive.PasiveActiveType.AfterXShootTurn, ValueToActive: var interval }
        )
            return false;
        var cycle = (int)interval + 1;
        return ++shotCount >= cycle && shotCount % cycle <= 1;
    }

    public override void DoPassive()
    {
        if (heroData.GetWeaponModel() is not { } weapon)
            return;
        foreach (var offsetX in fanOffsets)
            Shoot(weapon, offsetX);
    }

    void Shoot(ItemModel weapon, float offsetX) =>
        Fire(arrow, weapon.bulletModel, attackDirection - new Vector2(offsetX, 0), heroData.GetBulletSpeed());

    public override void UsedSkill1(Vector2 direction)
    {
        base.UsedSkill1(direction);
        var at = Node.WorldPosition + direction;
        Figure?.AimAt(at);
        SoundManager.PlaySound(SoundManager.skill_1_02);
        Delay(GetSkillReleaseTime(1), () => Shoot(SkillShots.Arrow, CurHero!.skillList[0], at - bulletStartPos));
    }

    public override double GetDPSHero() => CalculateDPS(GetExtraShotsPerAttack(fanOffsets.Length));
}
