using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved row of a research perk that the player owns.</summary>
public sealed class ReSearchSkillSaveModel
{
    [PrimaryKey, Unique]
    public int skillID { get; set; }
    public int level { get; set; }

    /// <summary>
    /// The research points that the player didn't have to pay for levels of the perk, because VIP tokens paid for them.
    /// When the perk is exchanged, its value is reduced by this amount.
    /// </summary>
    public double spared { get; set; }
}
