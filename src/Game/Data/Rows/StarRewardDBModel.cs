using SQLite;

namespace Tolvane.QV.Data;

/// <summary>Whether a tier of the star rewards was claimed.</summary>
public sealed class StarRewardDBModel
{
    [PrimaryKey, Unique]
    public int counterID { get; set; }
    public int starRewardID { get; set; }
    public int isClaim { get; set; }
}
