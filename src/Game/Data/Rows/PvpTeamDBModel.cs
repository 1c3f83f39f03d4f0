using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The player's team for matches against other players.</summary>
public sealed class PvpTeamDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public string? name { get; set; }

    /// <summary>The heroes of the team and their positions, as text.</summary>
    public string? heroSlot { get; set; }
}
