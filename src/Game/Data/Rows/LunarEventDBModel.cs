using SQLite;

namespace Tolvane.QV.Data;

/// <summary>What the player has in the event of the lunar new year. No save holds it yet.</summary>
public sealed class LunarEventDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int numbKnife { get; set; }
    public int eventPoint { get; set; }
    public int vipLevel { get; set; }
    public int battlePass { get; set; }
    public int giftID { get; set; }
}
