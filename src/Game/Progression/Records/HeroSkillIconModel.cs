namespace Tolvane.QV.Progression;

/// <summary>Pictures and gun animations of a main hero.</summary>
public sealed class HeroSkillIconModel
{
    public int heroID;
    public string heroSpr = "";
    public string[] listSprSkill = [];
    public string[] gunIdleOutGameAnim = [];
    public string[] gunAttackPvPAnim = [];
}
