namespace Tolvane.QV.Shop;

public enum IAPType
{
    Item,
    Hero,
    Resource,
    Treasuare,
    Other,
}

public sealed class ListInAppIAPSave
{
    public List<InAppModel> listInAppModel = [];
}

/// <summary>A pack of the shop.</summary>
[Within(0)]
public sealed partial class InAppModel
{
    public int packID;

    /// <summary>The id of the product at the store.</summary>
    public string storePackName = "";
    public string packName = "";
    public string description = "";
    public float priceUSD;

    [Within(0, 99)]
    public float salePecent;
    public int gem;
    public double coins;
    public double reSearchPoint;
    public double scrap;
    public int goldenStarBalm;

    /// <summary>Extras of the currency shop.</summary>
    public int gemBonusPack,
        coinBonusPack;
    public bool itemBonus;
    public bool removeAds;
    public List<BonusItems> listBonusItems = [];
    public GameItemsType rarityType;
    public IAPType iapType;
}
