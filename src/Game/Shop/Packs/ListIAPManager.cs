namespace Tolvane.QV.Shop;

/// <summary>All packs that are sold for money.</summary>
public sealed class ListIAPManager
{
    const int StartPack = 20;

    public readonly ListInAppIAPSave listInAppIAP = FileUtils.LoadJsonFile<ListInAppIAPSave>("IAPConfig");
    readonly List<InAppModel> listBonusPack, listSpecialPack, listSaleOffPack;

    public ListIAPManager() => (listBonusPack, listSpecialPack, listSaleOffPack) = (Packs(30, 39), Packs(40, 59), Packs(300, 399));

    public static ListIAPManager GetInstance() => Singletons.Get<ListIAPManager>();

    public InAppModel? GetInAppModelWithPackID(int packID) => listInAppIAP.listInAppModel.Find(pack => pack.packID == packID);
    public InAppModel? GetInAppModelWithProductID(string productID) => listInAppIAP.listInAppModel.Find(pack => pack.storePackName == productID);

    public InAppModel? GetStartPack() => GetInAppModelWithPackID(StartPack);
    /// <summary>The bonus packs take turns.</summary>
    public InAppModel? GetBonusPackNumbOpen(int numbOpen) => listBonusPack.Count == 0 ? null : listBonusPack[numbOpen % listBonusPack.Count];

    List<InAppModel> Packs(int from, int to) => listInAppIAP.listInAppModel.FindAll(pack => pack.packID >= from && pack.packID <= to);
}
