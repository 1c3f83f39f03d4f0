using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The player's stock of one item for use in battle.</summary>
public sealed class SkillItemDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public string? name { get; set; }

    /// <summary>The number of units.</summary>
    public int numb { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public int level { get; set; }
}
