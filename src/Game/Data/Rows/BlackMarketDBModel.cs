using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved state of the black market. There is only one row.</summary>
public sealed class BlackMarketDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }

    /// <summary>The time at which all offers were last replaced for free.</summary>
    public string? openTime { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public int numbOpen { get; set; }

    /// <summary>The number of additional slots that the player has bought.</summary>
    public int slotExpand { get; set; }

    /// <summary>The number of times the player has paid to replace all offers since <see cref="openTime"/>.</summary>
    public int numbReset { get; set; }

    /// <summary>The IDs of the current offers, separated by <c>#</c>.</summary>
    public string? listItemID { get; set; }
}
