using System.Globalization;

namespace Tolvane.QV.Shop;

/// <summary>Every purchase that was granted, so that none is granted twice and offers know what the player has.</summary>
public sealed class IAPStoreManager
{
    public readonly List<IAPStoreDBModel> listIapStoreDBModel = PlayerManager.GetInstance().ds.connection.Table<IAPStoreDBModel>().ToList();

    public static IAPStoreManager GetInstance() => Singletons.Get<IAPStoreManager>();

    public bool CheckIAPPackage(int packID) => listIapStoreDBModel.Exists(purchase => purchase.packID == packID);
    public bool CheckTranslationID(string transactionID) => listIapStoreDBModel.Exists(purchase => purchase.transactionID == transactionID);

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
        PlayerManager.GetInstance().SaveRow(purchase);
        return purchase;
    }
}
