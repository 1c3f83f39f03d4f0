using SQLite;

namespace Tolvane.QV.Data;

/// <summary>An owned main hero.</summary>
public sealed partial class MainHeroesDBModel
{
    [PrimaryKey, Unique]
    public int charID { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
    public int itemWeapon { get; set; }
    public int itemArmor { get; set; }
    public int itemArtifact { get; set; }
    public int skill1Level { get; set; }
    public int skill2Level { get; set; }
    public int skill3Level { get; set; }
    public int enlessLevel { get; set; }
    public double heroDPS { get; set; }
}
