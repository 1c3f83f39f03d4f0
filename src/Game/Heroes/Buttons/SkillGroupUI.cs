namespace Tolvane.QV.Heroes;

/// <summary>The skill buttons of the heroes on the castle, a column for each place.</summary>
public sealed class SkillGroupUI : Widget
{
    public void SetSkill(CharacterModel hero, MainHeroIngameController mainHeroIngame, int index) { }
}
