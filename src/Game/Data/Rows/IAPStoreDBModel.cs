using SQLite;

namespace Tolvane.QV.Data;

/// <summary>A purchase that the player has paid for.</summary>
public sealed class IAPStoreDBModel
{
    /// <summary>The lowest <see cref="packID"/> of a subscription.</summary>
    internal const int FirstSubscriptionId = 10000;

    [PrimaryKey, Unique]
    public int id { get; set; }
    public int packID { get; set; }
    public string? transactionID { get; set; }

    /// <summary>The date of the purchase.</summary>
    public string? timeBuy { get; set; }

    /// <summary>The price as displayed by the store.</summary>
    public string? price { get; set; }

    /// <summary>1 if the player hasn't received all goods of the purchase yet, otherwise 0.</summary>
    public int owed { get; set; }

    /// <summary>The details of the purchase as text: the player's choices, and the goods that were promised.</summary>
    public string? note { get; set; }
}
