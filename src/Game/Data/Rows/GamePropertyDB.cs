using SQLite;

namespace Tolvane.QV.Data;

/// <summary>One named value.</summary>
public sealed class GamePropertyDB
{
    [PrimaryKey, Unique] public string? pKey { get; set; }
    public string? pValue { get; set; }
}
