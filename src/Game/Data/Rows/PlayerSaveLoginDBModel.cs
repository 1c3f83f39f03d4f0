using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The account that this save is linked to.</summary>
public sealed class PlayerSaveLoginDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int login { get; set; }
    public string? sessionKey { get; set; }
    public string? userId { get; set; }
    public string? fbId { get; set; }
    public string? userName { get; set; }
    public string? lastimeSync { get; set; }

    /// <summary>The marks of the cloud copies that this save contains.</summary>
    public string? copies { get; set; }
}
