namespace Tolvane.QV.Rewards;

/// <summary>A reward in the design data, or an offer that sells it.</summary>
[Within(0)]
public sealed class BonusItems
{
    /// <summary>The kinds of rewards. Their numbers are saved, so new kinds must be added at the end.</summary>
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

    /// <summary>The ID of the item, hero or other thing. -1 for raid tickets.</summary>
    [Within(-1)]
    public int itemID;

    /// <summary>The number of copies, or the amount of a currency.</summary>
    public double numbItems;
    public string itemName = "";
    public BonusItemType bonusItemTypes;

    /// <summary>The discount in percent, if it is an offer.</summary>
    [Within(0, 99)]
    public float sale;

    /// <summary>The price in gems, if it is an offer for gems.</summary>
    public int gemBuy;

    /// <summary>The price in coins, if it is an offer for coins.</summary>
    public int coinBuy;

    /// <summary>Not used.</summary>
    public float dropRate;

    /// <summary>Not used.</summary>
    public bool isSelect;

    /// <summary>The level of the item.</summary>
    public int levelBonus = 1;

    /// <summary>Not used.</summary>
    public GameItemsType gameItemRate;

    /// <summary>The evolution level of the item or hero.</summary>
    [Within(1, 8)]
    public int itemRank = 1;

    /// <summary>Not used.</summary>
    public string? ImagePath;
}
