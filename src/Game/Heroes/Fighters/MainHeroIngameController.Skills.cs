namespace Tolvane.QV.Heroes;

// The skill buttons call these methods. Derived classes implement the skills of each hero.
public abstract partial class MainHeroIngameController
{
    /// <summary>
    /// Whether the hero is performing a skill. Until it ends, the hero neither shoots nor takes damage.
    /// </summary>
    public bool isUsedSkill;

    /// <summary>Whether the hero cannot use skills, because it has fallen or the battle is over.</summary>
    internal bool IsIncapacitated => !Enabled || CurHeroStatus is MainHeroStatus.Stun or MainHeroStatus.Die;

    /// <summary>Uses a skill that the player has selected. Does nothing if the hero has fallen.</summary>
    /// <param name="postion">
    /// The target that the player chose, in world units. Ignored for skills that are not aimed.
    /// </param>
    /// <param name="skillInGameControl">
    /// The button whose cooldown the hero has to start, or null if the caller starts it.
    /// </param>
    public void UsedSkill(SkillModel skillModel, Vector2 postion, SkillInGameControl? skillInGameControl)
    {
        if (!IsIncapacitated)
            CastManually(skillModel, GetSkillTarget(skillModel, postion), skillInGameControl);
    }

    /// <summary>
    /// Uses a skill automatically on the hero's current enemy. Returns false if this is not possible or has no effect
    /// now, so that the button tries again later.
    /// </summary>
    public bool AutoUsedSkill(SkillModel skillModel, SkillInGameControl skillInGameControl) =>
        targetEnemy.IsLive()
        && WouldHaveEffect(skillModel)
        && UseSkillAt(targetEnemy.Node.WorldPosition, skillModel, skillInGameControl);

    /// <summary>Returns whether a skill would have an effect at the moment.</summary>
    protected virtual bool WouldHaveEffect(SkillModel skill) => true;

    /// <summary>
    /// Uses a skill on a target without letting the player aim, and starts its cooldown. Returns whether it was used.
    /// </summary>
    public bool UseSkillAt(Vector2 at, SkillModel skillModel, SkillInGameControl skillInGameControl)
    {
        if (IsIncapacitated)
            return false;
        if (skillModel.skillTypes is SkillType.BulfAll or SkillType.BulfOne)
            Castle?.BulfFromSkill(skillModel, CurHero!);
        else if (!Cast(skillModel, at))
            return false;
        skillInGameControl.CoundownSkill();
        return true;
    }

    /// <summary>
    /// Returns the target of a skill that the player uses. If the skill is not aimed, the target is the current enemy
    /// or a point straight ahead.
    /// </summary>
    protected virtual Vector2 GetSkillTarget(SkillModel skill, Vector2 postion) =>
        skill.skillTypes == SkillType.CycleAoe ? postion
        : targetEnemy.IsLive() ? targetEnemy.Node.WorldPosition
        : Node.WorldPosition + new Vector2(0, 8);

    /// <summary>Performs a skill that the player has selected.</summary>
    /// <param name="button">
    /// The button whose cooldown this method has to start, or null if the caller starts it. Only skills of the type
    /// <see cref="SkillType.Line"/> pass a button.
    /// </param>
    protected virtual void CastManually(SkillModel skill, Vector2 at, SkillInGameControl? button) => Cast(skill, at);

    /// <summary>Performs a skill. Returns false if the hero doesn't have it.</summary>
    protected virtual bool Cast(SkillModel skill, Vector2 at)
    {
        switch (skill.skillID)
        {
            case 1:
                UsedSkill1(at - Node.WorldPosition);
                break;
            case 2:
                UsedSkill2();
                break;
            case 3:
                UsedSkill3(at - Node.WorldPosition);
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>Performs the first skill.</summary>
    /// <param name="direction">The vector from the hero to the target.</param>
    public virtual void UsedSkill1(Vector2 direction) => PlaySkill(1);

    /// <summary>Performs the second skill. By default, it strengthens the castle, this hero and all allies.</summary>
    public virtual void UsedSkill2()
    {
        PlaySkill(2);
        var skill = CurHero!.skillList[1];
        Castle?.UsedSkillSupport(skill, GetSkillHit(skill));
        UsedSkillBulfActive(skill);
    }

    /// <summary>Performs the third skill.</summary>
    /// <param name="direction">The vector from the hero to the target.</param>
    public virtual void UsedSkill3(Vector2 direction) => PlaySkill(3);

    /// <summary>Fires a skill shot that passes through all enemies.</summary>
    protected void Shoot(Template template, SkillModel skill, Vector2 direction)
    {
        var shot = Pools.Get("Bullet").Rent(template, bulletStartPos).GetRequired<BulletPlayerNormal>();
        shot.SetDirection(direction);
        shot.SetHeroDataModel(GetSkillHit(skill));
    }

    /// <summary>Returns the name of a skill's animation.</summary>
    /// <param name="skillID">The number of the skill, from 1.</param>
    protected virtual string GetSkillClip(int skillID) => "skill-cast";

    /// <summary>
    /// Returns the time in seconds from the start of a skill's animation to the moment at which the skill takes effect.
    /// </summary>
    protected float GetSkillReleaseTime(int skillID) => (Body?.GetClipSeconds(GetSkillClip(skillID)) ?? 0) / 1.5f;

    /// <summary>Plays the animation of a skill.</summary>
    /// <param name="seconds">How long the hero is busy, in seconds. By default, until the end of the animation.</param>
    protected void PlaySkill(int skillID, float? seconds = null)
    {
        secondsSinceShot = 0;
        isUsedSkill = true;
        Body?.PlaybackSpeed = 1;
        Body?.Replay(GetSkillClip(skillID), false);
        idleStartTime = Time.GameSeconds + (seconds ?? Body?.GetClipSeconds(GetSkillClip(skillID)) ?? 0);
    }
}
