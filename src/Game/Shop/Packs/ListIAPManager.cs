namespace Tolvane.QV.Shop;

/// <summary>The catalogue of all packs that are sold for real money.</summary>
public sealed class ListIAPManager
{
    public readonly ListInAppIAPSave listInAppIAP = FileUtils.LoadJsonFile<ListInAppIAPSave>("IAPConfig");

    public static ListIAPManager GetInstance() => Singletons.Get<ListIAPManager>();

    public InAppModel? GetInAppModelWithPackID(int packID) =>
        listInAppIAP.listInAppModel.Find(pack => pack.packID == packID);

    public InAppModel? GetInAppModelWithProductID(string productID) =>
        listInAppIAP.listInAppModel.Find(pack => pack.storePackName == productID);
}
