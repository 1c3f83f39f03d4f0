using System.Numerics;

namespace Tolvane.QV.Heroes;

public partial class MainHeroIngameController
{
    /// <summary>A skill is being played: no shots, and no wounds either.</summary>
    public bool isUsedSkill;
    readonly HeroDataModel[] skillData = [new(), new(), new()];

    public HeroDataModel GetSkillData(int skillIndex) => skillData[Math.Clamp(skillIndex, 1, 3) - 1];

    /// <summary>The player uses a skill; the position is a point of the field. A button that is passed wants to be told when to cool down.</summary>
    public virtual void UsedSkill(SkillModel skillModel, Vector2 postion, SkillInGameControl? skillInGameControl) { }
    /// <summary>The button uses a skill by itself. False when the moment is not right, so that it tries again.</summary>
    public virtual bool AutoUsedSkill(SkillModel skillModel, SkillInGameControl skillInGameControl) => false;

    public virtual void UsedSkill1(Vector2 direction) => PlaySkill(1);
    public virtual void UsedSkill2() => PlaySkill(2);
    public virtual void UsedSkill3(Vector2 direction) => PlaySkill(3);

    /// <summary>The clip of a skill; kinds that throw have another one.</summary>
    protected virtual string SkillClip(int index) => "skill-cast";
    /// <summary>When the clip of a skill lets it go.</summary>
    protected float SkillMoment(int index) => (Body?.Length(SkillClip(index)) ?? 0) / 1.5f;

    /// <param name="seconds">How long the hero is busy; as long as the clip when not given.</param>
    protected void PlaySkill(int index, float? seconds = null)
    {
        (idleTime, isUsedSkill) = (0, true);
        Body?.Speed = 1;
        Body?.Replay(SkillClip(index), false);
        idleAt = Time.Now + (seconds ?? Body?.Length(SkillClip(index)) ?? 0);
    }
}
