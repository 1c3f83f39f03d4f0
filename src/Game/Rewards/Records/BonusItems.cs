namespace Tolvane.QV.Rewards;

/// <summary>One reward, or one offer that sells it.</summary>
[Within(0)]
public sealed class BonusItems
{
    public enum BonusItemType
    {
        ItemWeapon,
        ItemArmor,
        ItemArtifact,
        Material,
        AllyHero,
        MainHero,
        RaidTicket,
        LootBox,
        IAPPack,
        BlackMarketItem,
        Recipe,
        Coins,
        Gem,
        Treasure,
        ResearchPoint,
        InGameItem,
        InGameSkill,
        Scrap,
        HolyBalm,
        PVPBot,
        PVPEnergy,
        GrandPrize,
        PVPPoint,
        BossTicket,
        EndlessToken,
        Stamina,
    }

    [Within(-1)]
    public int itemID;
    public long numbItems;
    public string itemName = "";
    public BonusItemType bonusItemTypes;

    [Within(0, 99)]
    public float sale;
    public int gemBuy;
    public int coinBuy;
    public float dropRate;
    public bool isSelect;
    public int levelBonus = 1;
    public GameItemsType gameItemRate;

    [Within(1, 8)]
    public int itemRank = 1;
    public string? ImagePath;
}
