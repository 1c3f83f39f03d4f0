using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved row of a research perk that the player owns.</summary>
public sealed class ReSearchSkillSaveModel
{
    [PrimaryKey, Unique]
    public int skillID { get; set; }
    public int level { get; set; }

    /// <summary>
    /// The research points that the player saved by buying levels of the perk with VIP tokens. They don't count when
    /// the perk is exchanged.
    /// </summary>
    public double spared { get; set; }
}
