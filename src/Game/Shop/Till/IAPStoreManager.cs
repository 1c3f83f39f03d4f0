using System.Globalization;

namespace Tolvane.QV.Shop;

/// <summary>Every purchase, so that none is granted twice and offers know what the player has.</summary>
public sealed class IAPStoreManager
{
    const char Between = '\n';

    static readonly Stored<string> owed = Stored.Player(PlayerTables.OwedPurchases, "");
    /// <summary>The orders that are paid, but whose goods the player doesn't have yet.</summary>
    static IEnumerable<string> OwedOrders
    {
        get => owed.Value.Split(Between, StringSplitOptions.RemoveEmptyEntries);
        set => owed.Value = string.Join(Between, value);
    }

    public readonly List<IAPStoreDBModel> listIapStoreDBModel = PlayerManager.GetInstance().ds.connection.Table<IAPStoreDBModel>().ToList();

    public static IAPStoreManager GetInstance() => Singletons.Get<IAPStoreManager>();

    /// <summary>Whether the player has had this pack before.</summary>
    public bool CheckIAPPackage(int packID) => listIapStoreDBModel.Exists(purchase => purchase.packID == packID && !IsOwed(purchase));
    public bool CheckTranslationID(string transactionID) => listIapStoreDBModel.Exists(purchase => purchase.transactionID == transactionID);

    public IReadOnlyList<IAPStoreDBModel> Owed => listIapStoreDBModel.FindAll(IsOwed);

    /// <summary>Writes an order down whose goods are still to be given.</summary>
    public IAPStoreDBModel Owe(string transactionID, int packID, string price)
    {
        OwedOrders = OwedOrders.Append(transactionID);
        return NewIAPTransaction(transactionID, packID, price);
    }
    /// <summary>The player has them.</summary>
    public void Settle(IAPStoreDBModel purchase) => OwedOrders = OwedOrders.Where(order => order != purchase.transactionID);

    public IAPStoreDBModel NewIAPTransaction(string transactionID, int packID, string price)
    {
        var purchase = new IAPStoreDBModel
        {
            id = listIapStoreDBModel.Select(other => other.id).DefaultIfEmpty().Max() + 1,
            packID = packID,
            transactionID = transactionID,
            timeBuy = Device.Now.ToString(PlayerManager.DATE_FORMAT, CultureInfo.InvariantCulture),
            price = price,
        };
        listIapStoreDBModel.Add(purchase);
        Player.removeAds = 1;
        PlayerManager.GetInstance().SaveRow(purchase);
        return purchase;
    }

    static bool IsOwed(IAPStoreDBModel purchase) => OwedOrders.Contains(purchase.transactionID);
}
