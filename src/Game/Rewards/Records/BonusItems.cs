namespace Tolvane.QV.Rewards;

/// <summary>One reward, or one offer that sells it.</summary>
public sealed class BonusItems
{
    public enum BonusItemType
    {
        ItemWeapon, ItemArmor, ItemArtifact, Material, AllyHero, MainHero, RaidTicket, LootBox, IAPPack, BlackMarketItem, Recipe,
        Coins, Gem, Treasure, ResearchPoint, InGameItem, InGameSkill, Scrap, HolyBalm, PVPBot, PVPEnergy, GrandPrize, PVPPoint,
        BossTicket, EndlessToken, Stamina,
    }

    public int itemID;
    public long numbItems;
    public string itemName = "";
    public BonusItemType bonusItemTypes;
    public float sale;
    public int gemBuy, coinBuy;
    public float dropRate;
    public bool isSelect;
    public int levelBonus = 1;
    public GameItemsType gameItemRate;
    public int itemRank = 1;
    public string? ImagePath;
}
