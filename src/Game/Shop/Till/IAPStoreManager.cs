using System.Globalization;

namespace Tolvane.QV.Shop;

/// <summary>Every purchase, so that none is granted twice and offers know what the player has.</summary>
public sealed class IAPStoreManager
{
    public readonly List<IAPStoreDBModel> listIapStoreDBModel = PlayerManager
        .GetInstance()
        .ds.connection.Table<IAPStoreDBModel>()
        .ToList();

    public static IAPStoreManager GetInstance() => Singletons.Get<IAPStoreManager>();

    /// <summary>Whether the player has had this pack before.</summary>
    public bool CheckIAPPackage(int packID) =>
        listIapStoreDBModel.Exists(purchase => purchase.packID == packID && purchase.owed == 0);

    public bool CheckTranslationID(string transactionID) =>
        listIapStoreDBModel.Exists(purchase => purchase.transactionID == transactionID);

    public IReadOnlyList<IAPStoreDBModel> Undelivered =>
        listIapStoreDBModel.FindAll(static purchase => purchase.owed > 0);

    /// <summary>Writes an order down whose goods are still to be given.</summary>
    public IAPStoreDBModel AddUndelivered(string transactionID, int packID, string price, string note = "") =>
        NewIAPTransaction(transactionID, packID, price, owed: 1, note);

    /// <summary>The player has them, or all but what is left.</summary>
    public static void MarkDelivered(IAPStoreDBModel purchase, OrderNote? order = null)
    {
        purchase.owed = order?.Left.Count > 0 ? 1 : 0;
        purchase.note = order?.Text;
        PlayerManager.GetInstance().SaveRow(purchase);
    }

    public IAPStoreDBModel NewIAPTransaction(
        string transactionID,
        int packID,
        string price,
        int owed = 0,
        string note = ""
    )
    {
        var purchase = new IAPStoreDBModel
        {
            id = listIapStoreDBModel.Select(other => other.id).DefaultIfEmpty().Max() + 1,
            packID = packID,
            transactionID = transactionID,
            timeBuy = Now.ToString(PlayerManager.DATE_FORMAT, CultureInfo.InvariantCulture),
            price = price,
            owed = owed,
            note = note,
        };
        listIapStoreDBModel.Add(purchase);
        Player.removeAds = 1;
        PlayerManager.GetInstance().SaveRow(purchase);
        return purchase;
    }
}
