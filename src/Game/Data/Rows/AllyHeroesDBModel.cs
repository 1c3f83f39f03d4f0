using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved row of an ally. The player can have several allies of the same kind.</summary>
public sealed partial class AllyHeroesDBModel
{
    /// <summary>The roster index of the ally. Never 0.</summary>
    [PrimaryKey]
    public int indexHero { get; set; }

    /// <summary>The ID of the ally's design.</summary>
    public int charID { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public string? items { get; set; }

    /// <summary>The level of the ally's skill as text.</summary>
    public string? skillLevel { get; set; }

    /// <summary>The counter ID of the equipped weapon, or 0.</summary>
    public int itemWeapon { get; set; }

    /// <summary>The counter ID of the equipped armour, or 0.</summary>
    public int itemArmor { get; set; }

    /// <summary>The counter ID of the equipped artifact, or 0.</summary>
    public int itemArtifact { get; set; }

    // Unused, because an ally has only one skill.
    public int skill1Level { get; set; }
    public int skill2Level { get; set; }
    public int skill3Level { get; set; }
}
