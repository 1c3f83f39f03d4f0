namespace Tolvane.QV.Heroes;

/// <summary>The skill buttons of the heroes on the castle, a row for each place.</summary>
public sealed class SkillGroupUI : Component
{
    public void SetSkill(CharacterModel hero, MainHeroIngameController mainHeroIngame, int index) { }
}
