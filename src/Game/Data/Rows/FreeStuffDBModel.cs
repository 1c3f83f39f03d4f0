using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The next step of one free gift.</summary>
public sealed class FreeStuffDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int step { get; set; }
    public string? lastTimeClaim { get; set; }
}
