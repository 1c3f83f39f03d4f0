using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved row of a cannon that the player has unlocked.</summary>
public sealed class CannonDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public string? name { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
}
