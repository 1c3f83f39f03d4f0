using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The period in which a limited pack is on sale.</summary>
public sealed class BonusPackDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public string? packName { get; set; }

    /// <summary>The time at which the current period began. Empty if there was none yet.</summary>
    public string? timeOpen { get; set; }

    /// <summary>The number of turns so far, including skipped ones. It decides which pack is offered.</summary>
    public int numbOpen { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public string? packOpen { get; set; }
}
