namespace Tolvane.QV.Heroes;

/// <summary>A hero whose first skill throws a grenade.</summary>
public abstract class GrenadeHero : MainHeroIngameController
{
    const string HandSlot = "L_Hand";

    readonly Sprite skill1Obj = new(Art.Get("shots/grenade"), 0.7f) { Active = false };

    protected override string GetSkillAnimationName(int skillNumber) =>
        skillNumber == 1 ? "throw" : base.GetSkillAnimationName(skillNumber);

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.Add(skill1Obj);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (skill1Obj.Active)
            MoveGrenadeToHand();
    }

    void MoveGrenadeToHand() => skill1Obj.WorldPosition = Figure!.GetSlotPosition(HandSlot);

    protected sealed override bool Cast(SkillModel skill, Vector2 targetPosition)
    {
        if (skill.skillID != 1)
            return false;
        base.UsedSkill1(default);
        skill1Obj.Active = true;
        MoveGrenadeToHand();
        Delay(
            GetSkillReleaseTime(1),
            () =>
            {
                skill1Obj.Active = false;
                GrenadeControl
                    .Create()
                    .ShowGrenade(Figure!.GetSlotPosition(HandSlot), targetPosition, skill, GetSkillHit(skill));
            }
        );
        return true;
    }
}

/// <summary>A hero whose grenade always lands in the middle of the field if the player throws it.</summary>
public sealed class MainHeroBigDaddy : GrenadeHero
{
    static readonly Vector2 fieldCentre = new(0, 4);

    protected override Vector2 GetSkillTargetPosition(SkillModel _skill, Vector2 _aimedPosition) => fieldCentre;
}

/// <summary>
/// A hero that throws grenades to a chosen point. Its damage grows with the number of killed enemies.
/// </summary>
public sealed class MainHeroRambo : GrenadeHero
{
    protected override void OnStart()
    {
        if (HasSecondSkill)
            Run(RegisterEnemyDieEvent(OnEnemyKill));
    }

    /// <summary>Called when an enemy has died. Updates the damage bonus if this hero has killed it.</summary>
    public void OnEnemyKill(int heroID, Enemy _enemyKill)
    {
        if (heroID == CurHero!.charID)
            UpdateKillBonus();
    }
}
