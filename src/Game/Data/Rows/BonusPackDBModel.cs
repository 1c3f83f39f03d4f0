using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The window of a limited pack offer.</summary>
public sealed class BonusPackDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public string? packName { get; set; }
    public string? timeOpen { get; set; }
    public int numbOpen { get; set; }
    public string? packOpen { get; set; }
}
