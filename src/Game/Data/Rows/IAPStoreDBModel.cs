using SQLite;

namespace Tolvane.QV.Data;

/// <summary>A purchase that was paid.</summary>
public sealed class IAPStoreDBModel
{
    /// <summary>Packs from this one on are subscriptions.</summary>
    internal const int FirstSubscriptionId = 10000;

    [PrimaryKey, Unique]
    public int id { get; set; }
    public int packID { get; set; }
    public string? transactionID { get; set; }
    public string? timeBuy { get; set; }
    public string? price { get; set; }

    /// <summary>1 as long as the player doesn't have its goods.</summary>
    public int owed { get; set; }

    /// <summary>What was chosen and promised when the player pressed.</summary>
    public string? note { get; set; }
}
