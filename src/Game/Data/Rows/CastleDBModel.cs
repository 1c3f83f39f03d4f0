using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved row of the castle, with the line-up of allies and main heroes. Empty slots are 0.</summary>
public sealed class CastleDBModel
{
    /// <summary>The ID of the castle's design.</summary>
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int level { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public string? heroes { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public int equip { get; set; }

    /// <summary>The roster index of the ally in slot 1.</summary>
    public int leftHero1 { get; set; }

    /// <summary>The roster index of the ally in slot 3.</summary>
    public int leftHero2 { get; set; }

    /// <summary>The roster index of the ally in slot 2.</summary>
    public int rightHero1 { get; set; }

    /// <summary>The roster index of the ally in slot 4.</summary>
    public int rightHero2 { get; set; }

    /// <summary>The ID of the main hero in the first slot of the squad.</summary>
    public int mainHero1 { get; set; }

    /// <summary>The ID of the main hero in the second slot of the squad.</summary>
    public int mainHero2 { get; set; }

    /// <summary>The ID of the main hero in the third slot of the squad.</summary>
    public int mainHero3 { get; set; }

    /// <summary>The ID of the main hero in the fourth slot of the squad.</summary>
    public int mainHero4 { get; set; }
}
