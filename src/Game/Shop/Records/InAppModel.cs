namespace Tolvane.QV.Shop;

public enum IAPType { Item, Hero, Resource, Treasuare, Other }

/// <summary>A pack that can be bought with money.</summary>
public sealed class InAppModel
{
    public int packID;
    public string storePackName = "", packName = "", description = "";
    public bool inAppShop, specialPack;
    public float priceUSD, salePecent;
    public int gem;
    public double coins, reSearchPoint, scrap;
    public int goldenStarBalm;
    public bool firstPurchaseBonus;
    public int gemBonusFirstPurchase, coinBonusFirstPurchase;
    public bool packBonus;
    public int gemBonusPack, coinBonusPack;
    public bool itemBonus;
    public List<BonusItems> listBonusItems = [];
    public bool dailyBonus;
    public List<BonusItems> listMultiDayBonus = [];
    public bool removeAds;
    public GameItemsType rarityType;
    public IAPType iapType;

    /// <summary>The copy shares the lists.</summary>
    public void CopyFromOther(InAppModel other)
    {
        Fields.Copy(other, this, nameof(listBonusItems), nameof(listMultiDayBonus));
        (listBonusItems, listMultiDayBonus) = (other.listBonusItems, other.listMultiDayBonus);
    }
}
