namespace Tolvane.QV.Heroes;

/// <summary>Fills its widget with the skill buttons of the heroes on the castle.</summary>
public sealed class SkillGroupUI : Component
{
    public void SetSkill(CharacterModel hero, MainHeroIngameController mainHeroIngame, int index) { }
}
