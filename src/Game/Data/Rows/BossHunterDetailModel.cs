using SQLite;

namespace Tolvane.QV.Data;

/// <summary>How far the player has come with one hunted boss.</summary>
public sealed class BossHunterDetailModel
{
    [PrimaryKey, Unique]
    public int bossId { get; set; }
    public int star { get; set; }
}
