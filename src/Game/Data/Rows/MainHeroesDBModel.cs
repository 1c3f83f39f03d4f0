using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved row of a main hero that the player owns.</summary>
public sealed partial class MainHeroesDBModel
{
    [PrimaryKey, Unique]
    public int charID { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }

    /// <summary>The counter ID of the equipped weapon, or 0.</summary>
    public int itemWeapon { get; set; }

    /// <summary>The counter ID of the equipped armour, or 0.</summary>
    public int itemArmor { get; set; }

    /// <summary>The counter ID of the equipped artifact, or 0.</summary>
    public int itemArtifact { get; set; }
    public int skill1Level { get; set; }
    public int skill2Level { get; set; }
    public int skill3Level { get; set; }

    /// <summary>The hero's level in the endless mode.</summary>
    public int enlessLevel { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public double heroDPS { get; set; }
}
