using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The state of one of the rewards for stars.</summary>
public sealed class StarRewardDBModel
{
    /// <summary>The key of the row, the same as <see cref="starRewardID"/>.</summary>
    [PrimaryKey, Unique]
    public int counterID { get; set; }
    public int starRewardID { get; set; }

    /// <summary>1 if the player has claimed the reward, otherwise 0.</summary>
    public int isClaim { get; set; }
}
