using SQLite;

namespace Tolvane.QV.Data;

/// <summary>A value that is stored by key. Use <see cref="Stored"/> to read and write such values.</summary>
public sealed class GamePropertyDB
{
    [PrimaryKey, Unique]
    public string? pKey { get; set; }
    public string? pValue { get; set; }
}
