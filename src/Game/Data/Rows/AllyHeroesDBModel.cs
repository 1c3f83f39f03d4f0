using SQLite;

namespace Tolvane.QV.Data;

/// <summary>An owned ally.</summary>
public sealed partial class AllyHeroesDBModel
{
    [PrimaryKey]
    public int indexHero { get; set; }
    public int charID { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
    public string? items { get; set; }
    public string? skillLevel { get; set; }
    public int itemWeapon { get; set; }
    public int itemArmor { get; set; }
    public int itemArtifact { get; set; }
    public int skill1Level { get; set; }
    public int skill2Level { get; set; }
    public int skill3Level { get; set; }
}
