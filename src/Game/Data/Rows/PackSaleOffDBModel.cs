using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The pack that is on sale on one day.</summary>
public sealed class PackSaleOffDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int packID { get; set; }

    /// <summary>1 if the player has bought the pack, otherwise 0.</summary>
    public int buy { get; set; }

    /// <summary>The day of the sale.</summary>
    public string? dateCreate { get; set; }

    /// <summary>1 if the sale has ended because the player has bought the pack, otherwise 0.</summary>
    public int finish { get; set; }

    /// <summary>The goods that the player lacked on that day, as a <see cref="SaleNeed"/>.</summary>
    public int userType { get; set; }
}
