namespace Tolvane.QV.Shop;

/// <summary>The categories of packs.</summary>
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

/// <summary>A pack that is sold for real money.</summary>
[Within(0)]
public sealed partial class InAppModel
{
    public int packID;

    /// <summary>The ID of the product in the store.</summary>
    public string storePackName = "";
    public string packName = "";
    public string description = "";

    /// <summary>The price in US dollars, which is shown until the store has reported its own.</summary>
    public float priceUSD;

    /// <summary>The discount to show, in percent.</summary>
    [Within(0, 99)]
    public float salePecent;
    public int gem;
    public double coins;
    public double reSearchPoint;
    public double scrap;
    public int goldenStarBalm;

    /// <summary>Additional gems and coins, which a first purchase doesn't double.</summary>
    public int gemBonusPack,
        coinBonusPack;

    /// <summary>Whether the pack contains items. Not used, because <see cref="listBonusItems"/> shows it.</summary>
    public bool itemBonus;

    /// <summary>Whether the pack removes the ads.</summary>
    public bool removeAds;

    /// <summary>The rewards other than currencies.</summary>
    public List<BonusItems> listBonusItems = [];
    public GameItemsType rarityType;
    public IAPType iapType;
}
