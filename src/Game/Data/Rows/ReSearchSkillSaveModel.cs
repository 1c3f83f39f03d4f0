using SQLite;

namespace Tolvane.QV.Data;

/// <summary>An owned research skill.</summary>
public sealed class ReSearchSkillSaveModel
{
    [PrimaryKey, Unique]
    public int skillID { get; set; }
    public int level { get; set; }

    /// <summary>What levels for tickets were cheaper than for research points. Each of them counts as much as the first level when the perk is exchanged.</summary>
    public double spared { get; set; }
}
