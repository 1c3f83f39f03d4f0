namespace Tolvane.QV.Heroes;

/// <summary>An ally whose skill fires several fans of shots up the middle of the field. It needs no target.</summary>
public abstract class FanHero : SupportHeroInGameController
{
    const int FanCount = 4;
    const float SecondsBetweenFans = 0.2f;
    static readonly Vector2 middleOfRoad = new(0, 4);
    static readonly Vector2[] _passiveDirect = [new(0, 1), new(0.25f, 1), new(0.5f, 1), new(-0.25f, 1), new(-0.5f, 1)];

    protected sealed override void DoSkill(Vector2 targetPosition)
    {
        // Allies stand next to the road, so turn the fan towards its middle. If the enemies have already passed the
        // ally, turn it towards them.
        var centre = targetPosition.Y < Node.WorldPosition.Y ? targetPosition : middleOfRoad;
        Run(ShootFans(GetSkillHit(Skill), centre - Node.WorldPosition));
    }

    IEnumerator<Wait> ShootFans(Hit hit, Vector2 centreDirection)
    {
        var turn = Matrix3x2.CreateRotation(
            MainHeroIngameController.GetRotationAlong(centreDirection) * MathF.PI / 180
        );
        for (var i = 0; i < FanCount; i++)
        {
            foreach (var direction in _passiveDirect)
                Fire(Vector2.Transform(direction, turn), hit);
            SoundManager.PlaySoundShoot(CurHero, Node);
            yield return Wait.Seconds(SecondsBetweenFans);
        }
    }
}

public sealed class ElftArcherHero : FanHero;

public sealed class MonkHero : FanHero;

/// <summary>An ally whose shots can slow the enemies near the target.</summary>
public sealed class IceMageHero : FanHero;

/// <summary>An ally whose skill throws fireballs all over the field.</summary>
public sealed class FireSupportHeroController : SupportHeroInGameController
{
    const int FireballCount = 7;

    protected override void DoSkill(Vector2 targetPosition) =>
        MageSkill2Control.Throw(bulletStartPos, GetSkillHit(Skill), FireballCount, Volley.Fire);
}

/// <summary>An ally that throws rocks. Its skill makes roots break out of the ground.</summary>
public sealed class EntHeroController : SupportHeroInGameController
{
    const float RockScale = 2;

    public override bool CanAimSkill => true;

    protected override void Shoot(ITarget enemy, Vector2 targetPosition) =>
        Fire(targetPosition - bulletStartPos, heroDataModel).UniformScale = RockScale;

    protected override void DoSkill(Vector2 targetPosition) =>
        AllieshAOESkillControl
            .Roots.Create(Camera.Main!, targetPosition)
            .GetRequired<AllieshAOESkillControl>()
            .Activate(GetSkillHit(Skill));
}

/// <summary>An ally whose attack is lightning that jumps between enemies. Its skill is a beam.</summary>
public sealed class GiantGuardianController : SupportHeroInGameController
{
    const int MaxTargets = 4;
    const float AutoReachBelow = 4;

    public override bool CanAimSkill => true;

    // The beam must point up the field. If the player has not aimed it, the target may be slightly below the ally.
    protected override bool CanReach(Vector2 targetPosition, bool isAimed) =>
        targetPosition.Y >= bulletStartPos.Y - (isAimed ? 0 : AutoReachBelow);

    protected override void Shoot(ITarget enemy, Vector2 targetPosition)
    {
        if (enemy is Enemy first)
            Pools
                .Get("Bullet")
                .Rent(GiantGuardianLighting.LightningTemplate, bulletStartPos)
                .GetRequired<GiantGuardianLighting>()
                .Init(heroDataModel, first, MaxTargets);
    }

    protected override void DoSkill(Vector2 targetPosition) =>
        AlliesSkillLineControl
            .Beam.Create(Camera.Main!, bulletStartPos)
            .GetRequired<AlliesSkillLineControl>()
            .Activate(GetSkillHit(Skill), targetPosition);
}

/// <summary>An ally that grows while its skill is active. Its shots grow, too.</summary>
public sealed class GreenDragonHeroController : SupportHeroInGameController
{
    const float InitialSkillScale = 1.5f;
    const float FullSkillScale = 2;
    const float GrowSeconds = 0.25f;
    float normalScale;

    /// <summary>Whether the skill is active.</summary>
    public bool isFury { get; private set; }

    protected override void Shoot(ITarget enemy, Vector2 targetPosition) =>
        Fire(targetPosition - bulletStartPos, heroDataModel).UniformScale = isFury ? FullSkillScale : 1;

    protected override void DoSkill(Vector2 targetPosition)
    {
        AddBuff(Skill);
        if (Figure is not { } body)
            return;
        if (!isFury)
            normalScale = body.UniformScale;
        isFury = true;
        body.UniformScale = normalScale * InitialSkillScale;
        body.ScaleTo(normalScale * FullSkillScale, GrowSeconds);
        SoundManager.PlaySoundAtPoint("evolution", Node);
        Delay(
            Skill.duaration,
            () =>
            {
                isFury = false;
                body.ScaleTo(normalScale, GrowSeconds);
            }
        );
    }
}

/// <summary>An ally that heals the castle while it is damaged. Its skill strengthens all heroes and allies.</summary>
public sealed class WhiteMageHero : SupportHeroInGameController
{
    const float HealingPerDamage = 0.5f;
    float addedRegeneration;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Castle is not { } castle || CurHero is null)
            return;
        var regeneration = castle.IsCastleHPDown ? (float)heroDataModel.damage * HealingPerDamage : 0;
        castle._additionRegenHP += regeneration - addedRegeneration;
        addedRegeneration = regeneration;
    }

    protected override void DoSkill(Vector2 targetPosition) => Castle?.SkillBulfActiveFromAllies(Skill, CurHero!);
}

/// <summary>An ally that permanently strengthens all heroes and allies. Its skill is a storm of fire.</summary>
public sealed class SeraphHero : SupportHeroInGameController
{
    readonly SkillModel permanentBuff = new()
    {
        damagePercentIncrease = 20,
        atkRatePercent = 20,
        Kind = SkillKind.Passive,
        skillTypes = SkillType.BulfAll,
        targetType = SkillTarget.Hero,
    };

    public override void SetAlliesHero(Loadout loadout, bool showSkill)
    {
        base.SetAlliesHero(loadout, showSkill);
        // The icon of the buff shows these texts.
        permanentBuff.name = loadout.Hero.name;
        permanentBuff.description = loadout.Hero.description;
        Delay(1, () => Castle?.BulfFromSkill(permanentBuff, CurHero!));
    }

    protected override void DoSkill(Vector2 targetPosition) =>
        MageSkill3Control
            .HolyFire.Create(Camera.Main!)
            .GetRequired<MageSkill3Control>()
            .StartUsedSkill(GetSkillHit(Skill));
}
