namespace Tolvane.QV.Rewards;

/// <summary>The reasons for which the player receives currency.</summary>
public enum CurrencySource
{
    IAP,
    AdsEndGame,
    AdsFree,
    EndCampaign,
    EndLess,
    LoseCampaign,
    ExchangeCash,
    Airdrop,
    AirdropADS,
    Drone,
    BirdSupply,
    DailyQuest,
    Subscription,
    SellItem,
    ServerSend,
    Event,
    LuckySpin,
    DailyGift,
    Offline,
    Treasuare,
    StarReward,
    CityTax,
    EventXmas,
    ExChangeHeroCard,
    PVPRankUp,
    PVPWin,
    PVPLose,
    SecretEvent,
    Other,
}

/// <summary>The purposes for which the player spends currency.</summary>
public enum CurrencySpendSource
{
    UpgradeHero,
    UpgradeItem,
    BuyItems,
    ExchangeGold,
    ExchangeScrap,
    ExchangeRP,
    ExchangeToken,
    BuyTreasuare,
    BossTicket,
    ReRollPerk,
    UnlockPerk,
    UnlockCannon,
    BuyWeapon,
    SkipLevel,
    TotalCityTax,
    AirdropClaimExtra,
    PVPEnergy,
    PVPUnlockItem,
    SecretEvent,
    Other,
}

/// <summary>The reasons for which the player receives or spends stamina.</summary>
public enum CurrencyDestination
{
    IAP,
    Shop,
    BlackMarket,
    Lootbox,
    Ingame,
    Castle,
    UpgradingHero,
    UpgradingAlly,
    UpgradingItem,
    Raid,
    Others = 30,
    SellItem,
    ReSearchSkill,
}

/// <summary>The offers for which the player can watch a video.</summary>
public enum AdsSource
{
    End_Campaign_Gold,
    End_Campaign_Scrap,
    Claim_Drone,
    Airdrop_Supply,
    Airdrop_Supply_Claim,
    Daily_Quest,
    City_Tax,
    Item_Ingame,
    Boss_Ticket,
    Offline_Token,
    X2Event,
    Resource_Free,
    Lucky_Spin,
    Spin_Endless,
    ReRoll_Perk,
    Idle_Bundle,
    Lose_Campaign,
    Auto_Upgrade,
    End_Less_Skip_Km,
    PVPEnergy,
    Boss_Hunter,
    Ally_Evolution,
    Offline_Coins,
    Letter,
}
