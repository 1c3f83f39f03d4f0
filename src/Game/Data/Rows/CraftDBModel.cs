using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved row of a recipe that the player owns.</summary>
public sealed class CraftDBModel
{
    /// <summary>The key of the row, the same as <see cref="craftID"/>.</summary>
    [PrimaryKey, Unique]
    public int id { get; set; }

    /// <summary>The ID of the recipe.</summary>
    public int craftID { get; set; }

    /// <summary>The number of times the player can still use the recipe.</summary>
    public int craftNumb { get; set; }
}
