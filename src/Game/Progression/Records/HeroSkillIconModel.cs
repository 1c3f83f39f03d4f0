namespace Tolvane.QV.Progression;

/// <summary>The skill icons of a hero, and the animations for the different guns.</summary>
public sealed class HeroSkillIconModel
{
    public int heroID;
    public string heroSpr = "";
    public string[] listSprSkill = [];
    public string[] gunIdleOutGameAnim = [];
    public string[] gunAttackPvPAnim = [];
}
