namespace Tolvane.QV.Heroes;

/// <summary>The button of one skill.</summary>
public sealed class SkillInGameControl : Pressable
{
    public void SetSkillData(SkillModel skill, CharacterModel hero, MainHeroIngameController mainHeroIngame) { }
    public void CoundownSkill() { }
}
