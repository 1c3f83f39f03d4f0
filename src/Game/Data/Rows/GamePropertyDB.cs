using SQLite;

namespace Tolvane.QV.Data;

/// <summary>One named value of the player; <see cref="Stored"/> reads and writes them.</summary>
public sealed class GamePropertyDB
{
    [PrimaryKey, Unique]
    public string? pKey { get; set; }
    public string? pValue { get; set; }
}
