using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The number of cards that the player has for one main hero.</summary>
public sealed class HeroCardModel
{
    [PrimaryKey, Unique]
    public int heroID { get; set; }
    public int numbCard { get; set; }
}
