namespace Tolvane.QV.Progression;

/// <summary>Base values of a hero and their growth per level.</summary>
public sealed class HeroStatModel
{
    public int ID;
    public string name = "";
    public CharacterType characterTypes;
    public float dmg, dmgUpdate;
    public float hp, hpUpdate;
    public float armor, armorUpdate;
    public float fireRate, fireRateUpdate;
    public float headShot, headShotUpdate;
}

/// <summary>Pictures and gun animations of a main hero.</summary>
public sealed class HeroSkillIconModel
{
    public int heroID;
    public string heroSpr = "";
    public string[] listSprSkill = [];
    public string[] gunIdleOutGameAnim = [];
    public string[] gunAttackPvPAnim = [];
}
