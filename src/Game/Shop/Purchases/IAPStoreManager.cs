using System.Globalization;

namespace Tolvane.QV.Shop;

/// <summary>
/// The saved list of all purchases. It prevents orders from being delivered twice, and shows which packs the player
/// has.
/// </summary>
public sealed class IAPStoreManager
{
    /// <summary>All purchases, including those that are not delivered yet.</summary>
    public readonly List<IAPStoreDBModel> listIapStoreDBModel = PlayerManager
        .GetInstance()
        .ds.connection.Table<IAPStoreDBModel>()
        .ToList();

    public static IAPStoreManager GetInstance() => Singletons.Get<IAPStoreManager>();

    /// <summary>Returns whether the player has bought a pack and received its contents.</summary>
    public bool CheckIAPPackage(int packID) =>
        listIapStoreDBModel.Exists(purchase => purchase.packID == packID && purchase.owed == 0);

    /// <summary>Returns whether an order is already in the list, delivered or not.</summary>
    /// <param name="transactionID">The ID of the order in the store.</param>
    public bool CheckTranslationID(string transactionID) =>
        listIapStoreDBModel.Exists(purchase => purchase.transactionID == transactionID);

    /// <summary>The paid orders that haven't been delivered yet, or only partly.</summary>
    public IReadOnlyList<IAPStoreDBModel> UndeliveredOrders =>
        listIapStoreDBModel.FindAll(static purchase => purchase.owed > 0);

    /// <summary>
    /// Saves a paid order whose contents the player hasn't received yet, and returns its database row.
    /// <paramref name="transactionID"/> is the order's ID in the store, <paramref name="priceText"/> the price that was
    /// paid, and <paramref name="noteJson"/> the <see cref="OrderNote"/> as JSON, or empty.
    /// </summary>
    public IAPStoreDBModel AddUndeliveredOrder(
        string transactionID,
        int packID,
        string priceText,
        string noteJson = ""
    ) => NewIAPTransaction(transactionID, packID, priceText, owed: 1, noteJson);

    /// <summary>
    /// Records that the player has received the contents of an order. If <paramref name="note"/> lists rewards that
    /// couldn't be given, the order remains undelivered, and the player gets them at the next start of the game.
    /// </summary>
    public static void MarkDelivered(IAPStoreDBModel purchase, OrderNote? note = null)
    {
        purchase.owed = note?.Left.Count > 0 ? 1 : 0;
        purchase.note = note?.Text;
        PlayerManager.GetInstance().SaveRow(purchase);
    }

    /// <summary>Adds an order to the list. Every purchase also removes the ads.</summary>
    /// <param name="transactionID">The ID of the order in the store.</param>
    /// <param name="owed">1 if the contents must still be given, otherwise 0.</param>
    /// <param name="note">The text of the order's <see cref="OrderNote"/>.</param>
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
