using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The player's progress against one hunted boss.</summary>
public sealed class BossHunterDetailModel
{
    [PrimaryKey, Unique]
    public int bossId { get; set; }

    /// <summary>The highest level at which the player can fight the boss.</summary>
    public int star { get; set; }
}
