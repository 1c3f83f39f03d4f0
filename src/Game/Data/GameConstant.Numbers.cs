namespace Tolvane.QV.Data;

public static partial class GameConstant
{
    public const int maxZone = 33;
    public const int levelMoneyValue1 = 300;
    public const int levelMoneyValue2 = 600;

    /// <summary>Seconds between two drops of the help drone.</summary>
    public const int timeHelpCoins = 400,
        timeHelpHP = 180,
        timeBirdSupply = 180;

    public const int bossPlayTime = 150;
    public const int startBossTicket = 10;
    public const int reRollCash = 350;
    public const int reSearchSkillPrice = 500;
    public const int vipTokenUnlockPerk = 3;
    public const int vipTokenUpgradePerk = 1;
    public const int vipTokenUnlockCannon = 3;
    public const int vipTokenUpgradeCannon = 1;
    public const int cashExchangeHeroCard = 20;

    public const int pvpBotdmg = 20;
    public const int pvpBotdmgLvUp = 5;
    public const int pvpBotArmor = 5;
    public const int pvpBotArmorLvUp = 1;
    public const int pvpBotHP = 20;
    public const int pvpBotHPLvUp = 5;
    public const int pvpBotatkRange = 20;
    public const int pvpBotatkRangeLvUp = 5;

    // Growth of the endless mode with each kilometre.
    public const float levelHPBase = 3600,
        levelStartHP = 200000,
        levelHPFactor1 = 2,
        levelHPFactor2 = 10;
    public const float levelTokenBase = 2000;
    public const float rpPrestigeBase = 2000;
    public const float rpPrestigeLevelFactor = 1;
    public const float dmgDevuriFactor1 = 0.2f;
    public const float dmgDevuriFactor2 = 2;
    public const float dmgDevuriFactor3 = 10;
    public const float dmgHeroFactor1 = 3.9f;
    public const float dmgHeroFactor2 = 20;
    public const float hpHeroFactor1 = 3.8f;
    public const float hpHeroFactor2 = 20;

    /// <summary>Activity points that the five daily gifts need.</summary>
    public static readonly int[] activePointPrize = [20, 40, 60, 80, 100];

    /// <summary>Coin factor by city.</summary>
    public static readonly float[] zoneCoisFactor = [1, 1.5f, 2.5f, .. Enumerable.Repeat(3.5f, 27)];

    /// <summary>Scrap factor by evolution level − 1.</summary>
    public static readonly float[] recycleScrapFactor = [1, 1.2f, 1.4f, 1.6f, 1.8f, 2, 2.2f, 2.4f];

    /// <summary>Coin and scrap factors of the packs of supplies.</summary>
    public static readonly float[] resourceFactor = [5, 15, 100, 300],
        resourceScrapFactor = [1, 5, 20, 30];

    /// <summary>Price of the n-th research skill bought.</summary>
    public static readonly double[] priceUnlockSkill =
    [
        500,
        1000,
        2000,
        4000,
        16000,
        32000,
        64000,
        250000,
        500000,
        1000000,
        4000000,
        8000000,
        16000000,
        65000000,
        130000000,
        260000000,
        1000000000,
        2000000000,
        4000000000,
        16000000000,
        32000000000,
        64000000000,
    ];
}
