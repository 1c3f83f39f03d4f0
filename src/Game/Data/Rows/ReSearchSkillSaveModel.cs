using SQLite;

namespace Tolvane.QV.Data;

/// <summary>An owned research skill.</summary>
public sealed class ReSearchSkillSaveModel
{
    [PrimaryKey, Unique] public int skillID { get; set; }
    public int level { get; set; }
}
