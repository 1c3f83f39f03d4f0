using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The cards held for one main hero.</summary>
public sealed class HeroCardModel
{
    [PrimaryKey, Unique]
    public int heroID { get; set; }
    public int numbCard { get; set; }
}
