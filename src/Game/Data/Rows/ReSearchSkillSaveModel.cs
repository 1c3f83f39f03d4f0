using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved row of a research perk that the player owns.</summary>
public sealed class ReSearchSkillSaveModel
{
    [PrimaryKey, Unique]
    public int skillID { get; set; }
    public int level { get; set; }

    /// <summary>
    /// The research points that the player has saved by paying for levels with VIP tokens. An exchange subtracts them
    /// from the value of the perk.
    /// </summary>
    public double spared { get; set; }
}
