namespace Tolvane.QV.Heroes;

// Buttons reach a hero's skills here. Each kind says what its own skills do.
public abstract partial class MainHeroIngameController
{
    /// <summary>A skill is being played: no shots, and no wounds either.</summary>
    public bool isUsedSkill;

    /// <summary>Stunned, fallen, or done with fighting because the battle is decided.</summary>
    internal bool IsIncapacitated => !Enabled || CurHeroStatus is MainHeroStatus.Stun or MainHeroStatus.Die;

    /// <summary>The player uses a skill; the position is a point of the field. A button that is passed wants to be told when to cool down.</summary>
    public void UsedSkill(SkillModel skillModel, Vector2 postion, SkillInGameControl? skillInGameControl)
    {
        if (!IsIncapacitated)
            CastByHand(skillModel, GetSkillTarget(skillModel, postion), skillInGameControl);
    }

    /// <summary>Uses a skill on the hero's target. False when the moment is not right, so that the button tries again.</summary>
    public bool AutoUsedSkill(SkillModel skillModel, SkillInGameControl skillInGameControl) =>
        targetEnemy.IsLive()
        && IsWorthwhile(skillModel)
        && UseSkillAt(targetEnemy.Node.WorldPosition, skillModel, skillInGameControl);

    /// <summary>Some skills would do nothing at all at this moment.</summary>
    protected virtual bool IsWorthwhile(SkillModel skill) => true;

    /// <summary>Uses a skill without a finger that aims.</summary>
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

    /// <summary>Skills that are not dragged to a place go for the target, or straight up the field.</summary>
    protected virtual Vector2 GetSkillTarget(SkillModel skill, Vector2 postion) =>
        skill.skillTypes == SkillType.CycleAoe ? postion
        : targetEnemy.IsLive() ? targetEnemy.Node.WorldPosition
        : Node.WorldPosition + new Vector2(0, 8);

    protected virtual void CastByHand(SkillModel skill, Vector2 at, SkillInGameControl? button) => Cast(skill, at);

    /// <summary>False when this is not a skill of the hero's own.</summary>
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

    public virtual void UsedSkill1(Vector2 direction) => PlaySkill(1);

    /// <summary>Strengthens the castle, and this hero and the allies.</summary>
    public virtual void UsedSkill2()
    {
        PlaySkill(2);
        var skill = CurHero!.skillList[1];
        Castle?.UsedSkillSupport(skill, GetSkillHit(skill));
        UsedSkillBulfActive(skill);
    }

    public virtual void UsedSkill3(Vector2 direction) => PlaySkill(3);

    /// <summary>Lets a shot go that flies through everybody.</summary>
    protected void Shoot(Template bolt, SkillModel skill, Vector2 way)
    {
        var shot = Pools.Get("Bullet").Rent(bolt, bulletStartPos).GetRequired<BulletPlayerNormal>();
        shot.SetDirection(way);
        shot.SetHeroDataModel(GetSkillHit(skill));
    }

    /// <summary>The clip of a skill; kinds that throw have another one.</summary>
    protected virtual string GetSkillClip(int index) => "skill-cast";

    /// <summary>When the clip of a skill lets it go.</summary>
    protected float GetSkillReleaseTime(int index) => (Body?.GetClipSeconds(GetSkillClip(index)) ?? 0) / 1.5f;

    /// <param name="seconds">How long the hero is busy; as long as the clip when not given.</param>
    protected void PlaySkill(int index, float? seconds = null)
    {
        idleTime = 0;
        isUsedSkill = true;
        Body?.Speed = 1;
        Body?.Replay(GetSkillClip(index), false);
        idleStart = Time.Now + (seconds ?? Body?.GetClipSeconds(GetSkillClip(index)) ?? 0);
    }
}
