using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The player's progress with one kind of free gift.</summary>
public sealed class FreeStuffDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }

    /// <summary>The index of the next gift.</summary>
    public int step { get; set; }

    /// <summary>The time at which the player claimed the last gift.</summary>
    public string? lastTimeClaim { get; set; }
}
