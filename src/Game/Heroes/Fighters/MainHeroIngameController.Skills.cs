namespace Tolvane.QV.Heroes;

// The skill buttons call these methods. Derived classes implement the skills of each hero.
public abstract partial class MainHeroIngameController
{
    /// <summary>
    /// Whether the hero is performing a skill. Until it ends, the hero neither shoots nor takes damage.
    /// </summary>
    public bool isUsedSkill;

    /// <summary>
    /// The parent node for objects that the hero leaves on the field for some time. Among its children, lower ones are
    /// displayed in front.
    /// </summary>
    protected static Node FieldObjectsParent => GamePlayController.instance?.FieldObjectsParent ?? Camera.Main!;

    /// <summary>Whether the hero cannot use skills, because the hero has fallen or the battle is over.</summary>
    internal bool IsOutOfAction => !Enabled || CurHeroStatus is MainHeroStatus.Stun or MainHeroStatus.Die;

    /// <summary>Uses a skill that the player has selected. Does nothing if the hero has fallen.</summary>
    /// <param name="postion">
    /// The target that the player chose, in world units. Ignored for skills that are not aimed.
    /// </param>
    /// <param name="skillInGameControl">
    /// The button whose cooldown starts when the skill is used, or null.
    /// </param>
    public void UsedSkill(SkillModel skillModel, Vector2 postion, SkillInGameControl? skillInGameControl)
    {
        if (!IsOutOfAction)
            CastManually(skillModel, GetSkillTargetPosition(skillModel, postion), skillInGameControl);
    }

    /// <summary>
    /// Uses a skill automatically on the hero's current enemy. Returns false if this is not possible or has no effect
    /// now, so that the button tries again later.
    /// </summary>
    public bool AutoUsedSkill(SkillModel skillModel, SkillInGameControl skillInGameControl) =>
        targetEnemy.IsValidTarget()
        && WouldHaveEffect(skillModel)
        && UseSkillAt(targetEnemy.Node.WorldPosition, skillModel, skillInGameControl);

    /// <summary>
    /// Returns whether <paramref name="skill"/> would have any effect now. False, for example, if no enemy is close
    /// enough.
    /// </summary>
    protected virtual bool WouldHaveEffect(SkillModel skill) =>
        // A skill that protects the castle would replace that of another hero.
        skill.armorBulf <= 0
        || Castle is not { armorBulf: > 0 };

    /// <summary>
    /// Uses <paramref name="skill"/> at <paramref name="targetPosition"/> without letting the player aim, and starts
    /// the cooldown of <paramref name="skillControl"/>. Returns false if the hero cannot use the skill. In this case,
    /// the cooldown doesn't start.
    /// </summary>
    public bool UseSkillAt(Vector2 targetPosition, SkillModel skill, SkillInGameControl skillControl)
    {
        if (IsOutOfAction)
            return false;
        if (skill.skillTypes is SkillType.BulfAll or SkillType.BulfOne)
            Castle?.BulfFromSkill(skill, CurHero!);
        else if (!Cast(skill, targetPosition))
            return false;
        skillControl.CoundownSkill();
        return true;
    }

    /// <summary>
    /// Returns the position at which one of the hero's skills takes effect. This is <paramref name="aimedPosition"/> if
    /// the player can aim the skill. If not, it is the position of the current enemy, or a point straight ahead if
    /// there is none.
    /// </summary>
    protected virtual Vector2 GetSkillTargetPosition(SkillModel skill, Vector2 aimedPosition) =>
        skill.skillTypes == SkillType.CycleAoe ? aimedPosition
        : targetEnemy.IsValidTarget() ? targetEnemy.Node.WorldPosition
        : Node.WorldPosition + new Vector2(0, 8);

    /// <summary>
    /// Performs <paramref name="skill"/> at <paramref name="targetPosition"/>. Called when the player has pressed the
    /// skill's button. Starts the cooldown of <paramref name="skillControl"/>, unless it is null. An override for a
    /// skill with its own aiming starts it later.
    /// </summary>
    protected virtual void CastManually(SkillModel skill, Vector2 targetPosition, SkillInGameControl? skillControl)
    {
        Cast(skill, targetPosition);
        skillControl?.CoundownSkill();
    }

    /// <summary>
    /// Performs <paramref name="skill"/> at <paramref name="targetPosition"/>, which is in world units. Doesn't start
    /// the skill's cooldown. Returns false if the hero doesn't have this skill.
    /// </summary>
    protected virtual bool Cast(SkillModel skill, Vector2 targetPosition)
    {
        switch (skill.skillID)
        {
            case 1:
                UsedSkill1(targetPosition - Node.WorldPosition);
                break;
            case 2:
                UsedSkill2();
                break;
            case 3:
                UsedSkill3(targetPosition - Node.WorldPosition);
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>Performs the first skill.</summary>
    /// <param name="direction">The vector from the hero to the target.</param>
    public virtual void UsedSkill1(Vector2 direction) => PlaySkillAnimation(1);

    /// <summary>Performs the second skill. By default, it strengthens the castle, this hero and all allies.</summary>
    public virtual void UsedSkill2()
    {
        PlaySkillAnimation(2);
        var skill = CurHero!.skillList[1];
        Castle?.UsedSkillSupport(skill, GetSkillHit(skill));
        UsedSkillBulfActive(skill);
    }

    /// <summary>Performs the third skill.</summary>
    /// <param name="direction">The vector from the hero to the target.</param>
    public virtual void UsedSkill3(Vector2 direction) => PlaySkillAnimation(3);

    /// <summary>
    /// Fires a shot in the given direction. <paramref name="shotTemplate"/> determines its look and behaviour, and
    /// <paramref name="skill"/> its damage and effects.
    /// </summary>
    /// <param name="start">
    /// The start of the flight in world units, or null for the weapon. The animation of a skill swings the weapon to the
    /// side.
    /// </param>
    protected void Shoot(Template shotTemplate, SkillModel skill, Vector2 direction, Vector2? start = null)
    {
        var shot = Pools.Get("Bullet").Rent(shotTemplate, start ?? bulletStartPos).GetRequired<BulletPlayerNormal>();
        shot.SetDirection(direction);
        shot.SetHeroDataModel(GetSkillHit(skill));
    }

    /// <summary>
    /// Returns the name of the animation for one of the hero's skills. <paramref name="skillNumber"/> starts at 1.
    /// </summary>
    protected virtual string GetSkillAnimationName(int skillNumber) => "skill-cast";

    /// <summary>
    /// Returns the time in seconds from the start of a skill's animation to the moment at which the skill takes effect.
    /// <paramref name="skillNumber"/> starts at 1.
    /// </summary>
    protected float GetSkillReleaseTime(int skillNumber) =>
        (Figure?.GetClipSeconds(GetSkillAnimationName(skillNumber)) ?? 0) / 1.5f;

    /// <summary>
    /// Plays the animation of one of the hero's skills. <paramref name="skillNumber"/> starts at 1. The hero cannot
    /// attack for <paramref name="busySeconds"/>. If this is null, the hero cannot attack until the animation ends.
    /// </summary>
    protected void PlaySkillAnimation(int skillNumber, float? busySeconds = null)
    {
        secondsSinceShot = 0;
        isUsedSkill = true;
        Figure?.PlaybackSpeed = 1;
        Figure?.Replay(GetSkillAnimationName(skillNumber), false);
        idleStartTime =
            Time.GameSeconds + (busySeconds ?? Figure?.GetClipSeconds(GetSkillAnimationName(skillNumber)) ?? 0);
    }
}
