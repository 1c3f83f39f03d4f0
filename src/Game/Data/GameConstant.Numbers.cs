namespace Tolvane.QV.Data;

public static partial class GameConstant
{
    /// <summary>The number of zones in the campaign.</summary>
    public const int maxZone = Service.CampaignSize.ZoneCount;

    /// <summary>
    /// The coins that each stage pays in addition to a growing amount. Only <c>tools/Levels</c> uses this constant,
    /// when it generates the stages.
    /// </summary>
    public const int levelMoneyValue1 = 300;

    /// <summary>
    /// The growing amount of coins on the first stage. Used in the same way as <see cref="levelMoneyValue1"/>.
    /// </summary>
    public const int levelMoneyValue2 = 600;

    /// <summary>
    /// The minimum time in seconds between two visits of the coin drone, the repair drone and the supply bird.
    /// </summary>
    public const int timeHelpCoins = 400,
        timeHelpHP = 180,
        timeBirdSupply = 180;

    /// <summary>The length of a battle in the boss event, in seconds.</summary>
    public const int bossPlayTime = 150;

    /// <summary>The number of boss tickets that a new player has.</summary>
    public const int startBossTicket = 10;

    /// <summary>The price in gems for drawing a new research perk in exchange for an old one.</summary>
    public const int reRollCash = 350;

    /// <summary>The lowest price of a research perk in research points.</summary>
    public const int reSearchSkillPrice = 500;

    /// <summary>The price of a new research perk in VIP tokens.</summary>
    public const int vipTokenUnlockPerk = 3;

    /// <summary>The price of a perk's next level in VIP tokens.</summary>
    public const int vipTokenUpgradePerk = 1;

    /// <summary>The price of a new cannon in VIP tokens.</summary>
    public const int vipTokenUnlockCannon = 3;

    /// <summary>The price of a cannon's next level in VIP tokens.</summary>
    public const int vipTokenUpgradeCannon = 1;

    /// <summary>The price in gems of each new card in an exchange of hero cards.</summary>
    public const int cashExchangeHeroCard = 20;

    /// <summary>The bonus that an arena pet at level 0 adds to the heroes' damage, in percent.</summary>
    public const int pvpBotdmg = 20;

    /// <summary>The increase of <see cref="pvpBotdmg"/> per level of the pet.</summary>
    public const int pvpBotdmgLvUp = 5;

    /// <summary>The armour that an arena pet at level 0 adds to the heroes, in points.</summary>
    public const int pvpBotArmor = 5;

    /// <summary>The increase of <see cref="pvpBotArmor"/> per level of the pet.</summary>
    public const int pvpBotArmorLvUp = 1;

    /// <summary>The bonus that an arena pet at level 0 adds to the heroes' health, in percent.</summary>
    public const int pvpBotHP = 20;

    /// <summary>The increase of <see cref="pvpBotHP"/> per level of the pet.</summary>
    public const int pvpBotHPLvUp = 5;

    /// <summary>The bonus that an arena pet at level 0 adds to the heroes' attack range, in percent.</summary>
    public const int pvpBotatkRange = 20;

    /// <summary>The increase of <see cref="pvpBotatkRange"/> per level of the pet.</summary>
    public const int pvpBotatkRangeLvUp = 5;

    /// <summary>
    /// The factors for the health of enemies in the endless mode. See <see cref="EndlessAssetData.GetLevelBlood"/>.
    /// </summary>
    public const float levelHPBase = 3600,
        levelStartHP = 200000,
        levelHPFactor1 = 2,
        levelHPFactor2 = 10;

    /// <summary>The number of tokens for the first kilometre of the endless mode.</summary>
    public const float levelTokenBase = 2000;

    /// <summary>The base for the research points that the player gets for giving up an endless run.</summary>
    public const float rpPrestigeBase = 2000;

    /// <summary>The weight of the heroes' levels in the research points for giving up an endless run.</summary>
    public const float rpPrestigeLevelFactor = 1;

    /// <summary>The damage of enemies in the endless mode per kilometre.</summary>
    public const float dmgDevuriFactor1 = 0.2f;

    /// <summary>The factor by which the damage of enemies in the endless mode grows in each step.</summary>
    public const float dmgDevuriFactor2 = 2;

    /// <summary>The number of kilometres in each growth step of the enemies' damage in the endless mode.</summary>
    public const float dmgDevuriFactor3 = 10;

    /// <summary>The factor by which the damage of heroes grows in each step of their endless levels.</summary>
    public const float dmgHeroFactor1 = 3.9f;

    /// <summary>The number of endless levels in each growth step of the heroes' damage.</summary>
    public const float dmgHeroFactor2 = 20;

    /// <summary>The factor by which the health of heroes grows in each step of their endless levels.</summary>
    public const float hpHeroFactor1 = 3.8f;

    /// <summary>The number of endless levels in each growth step of the heroes' health.</summary>
    public const float hpHeroFactor2 = 20;

    /// <summary>The activity points that the five chests of the daily quests require.</summary>
    public static readonly int[] activePointPrize = [20, 40, 60, 80, 100];

    /// <summary>The factor for the coins of a stage, by the index of its city.</summary>
    public static readonly float[] zoneCoisFactor = [1, 1.5f, 2.5f, .. Enumerable.Repeat(3.5f, 27)];

    /// <summary>The factor for the scrap from a recycled item, by its evolution level minus 1.</summary>
    public static readonly float[] recycleScrapFactor = [1, 1.2f, 1.4f, 1.6f, 1.8f, 2, 2.2f, 2.4f];

    /// <summary>
    /// The minimum amounts of coins (<see cref="resourceFactor"/>) and scrap (<see cref="resourceScrapFactor"/>) in the
    /// four supply packs, as multiples of the coins from one won battle and of the scrap from one stage.
    /// </summary>
    public static readonly float[] resourceFactor = [5, 15, 100, 300],
        resourceScrapFactor = [1, 5, 20, 30];

    /// <summary>The price of the next research perk, by the number of perks that the player owns.</summary>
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
