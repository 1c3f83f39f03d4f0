using System.Globalization;

namespace Tolvane.QV.Data;

public sealed partial class RemoteSettingSaveGame
{
    // These values are constant. Remote settings can't change them.
    /// <summary>Unused. Always false.</summary>
    public readonly bool SaveGame;

    /// <summary>
    /// The time in seconds until the player receives the next boss ticket. <see cref="timeCounterPvpEnergy"/> is
    /// unused.
    /// </summary>
    public const int timeCounterTicket = 21600,
        timeCounterPvpEnergy = 600;

    /// <summary>Whether the speed-up button in battle is available.</summary>
    public bool speedX2;

    /// <summary>Whether to schedule local notifications. Unused.</summary>
    public bool pushLocal;

    /// <summary>
    /// Whether frequent players get fewer offers: a wait between many spins of the wheel, and fewer videos after
    /// defeats.
    /// </summary>
    public bool adsHardCorePlayer;

    /// <summary>Whether ads are on. Unused.</summary>
    public bool adsSwitch;

    /// <summary>Whether the shop has a daily sale.</summary>
    public bool saleOff;

    /// <summary>Whether paying players see the daily sale. Unused.</summary>
    public bool spendUserSaleOff;

    /// <summary>Whether events are shown. Unused.</summary>
    public bool showEvent;

    /// <summary>Whether the best players are shown. Unused.</summary>
    public bool showTopUser;

    /// <summary>Whether the heroes earn coins while the player is away.</summary>
    public bool showOfflineCoins;

    /// <summary>Whether the boss hunt is available. Unused.</summary>
    public bool bossHunterEnable;

    /// <summary>Whether interstitial ads are on.</summary>
    public bool adsInterstitial;

    /// <summary>Whether the player can double the city tax with a video. Unused.</summary>
    public bool adsX2CityTaxTax;

    /// <summary>Whether the player can buy five times the city tax.</summary>
    public bool x5CityTaxIAP;

    /// <summary>Whether <see cref="bloodFactor"/> changes the health of enemies.</summary>
    public bool levelBloodEnable;

    /// <summary>Whether the endless mode is available.</summary>
    public bool endlessMode;

    /// <summary>Whether a battle costs stamina.</summary>
    public bool staminaEnable;

    /// <summary>Whether the endless mode has its own waves. If not, it uses those of the campaign.</summary>
    public bool newEndless;

    /// <summary>Whether the endless mode is played without cannons.</summary>
    public bool hideCannonEndless;

    /// <summary>Whether banner ads are on.</summary>
    public bool bannerAds;

    /// <summary>Whether a tutorial explains weapon upgrades. Unused.</summary>
    public bool tutorialUpdateWeapon;

    /// <summary>Whether air drops are free. Unused.</summary>
    public bool freeAirDrop;

    /// <summary>Whether the values come from the server instead of the last run.</summary>
    public bool isGetDataFromServer;

    /// <summary>The number of stages to win before the speed-up button unlocks.</summary>
    public int speedUpLevel;

    /// <summary>The number of occasions from one interstitial ad to the next.</summary>
    public int numbAdsInterstitial;

    /// <summary>The number of ads from the first ad network. Unused.</summary>
    public int numbAdsAdmob;

    /// <summary>The number of ads from the second ad network. Unused.</summary>
    public int numbAdsPartner;

    /// <summary>The time in seconds between two spins of the wheel after many spins on one day.</summary>
    public int timeWaitingSpin;

    /// <summary>
    /// The minimum number of coins in the first gift of a great week, multiplied by the number of the week.
    /// </summary>
    public int day1CoinsGift;

    /// <summary>The number of boss hunts that the player can start each day.</summary>
    public int bossHunterDaily;

    /// <summary>The price in gems for a new set of boss hunts on the same day.</summary>
    public int gemResetBossHunter;

    /// <summary>The number of videos that the player can watch per day for one more boss hunt each.</summary>
    public int numbAdsBossHunter;

    /// <summary>The number of the first stage on which <see cref="bloodFactor"/> applies.</summary>
    public int levelStart;

    /// <summary>
    /// The interval of the stages on which <see cref="bloodFactor"/> applies. 5 means every fifth stage, and 0 no
    /// stage.
    /// </summary>
    public int levelEffect;

    /// <summary>The pause in the endless mode. Unused.</summary>
    public int endlessIntermission;

    /// <summary>The number of kilometres before the player can give up an endless run for research points.</summary>
    public int endlessLevelPrestige;

    /// <summary>
    /// The number of the stage that unlocks the endless mode, in the zone <see cref="endlessZoneID"/>.
    /// </summary>
    public int endlessStageID;

    /// <summary>The zone of the stage that unlocks the endless mode.</summary>
    public int endlessZoneID;

    /// <summary>The number of stages to win before the hero packs unlock.</summary>
    public int heroPackLevelUnLock;

    /// <summary>The number of stages to win before the bundle packs, automatic taps and double speed unlock.</summary>
    public int bundlePackLevelUnlock;

    /// <summary>The chances on the wheel for players who have paid. Unused.</summary>
    public float LuckySpinPurchaseUser;

    /// <summary>The chances on the wheel for average players. Unused.</summary>
    public float LuckySpinNormalUser;

    /// <summary>The chances on the wheel for players who watch many ads. Unused.</summary>
    public float LuckySpinADSUser;

    /// <summary>The chances on the wheel for frequent players. Unused.</summary>
    public float LuckySpinHardCoreUser;

    /// <summary>The chances on the wheel for players who play rarely. Unused.</summary>
    public float LuckySpinPlayLessUser;

    /// <summary>
    /// The factor by which coins shrink when the player repeats a stage on the same day. Without effect while
    /// <see cref="GameStageDBModel.dailyPlay"/> is always 0.
    /// </summary>
    public float replayValue;

    /// <summary>The factor for the coins from defeated enemies.</summary>
    public float levelCoinsMultiplication;

    /// <summary>
    /// The factor for the health of enemies on the stages that <see cref="levelStart"/> and <see cref="levelEffect"/>
    /// choose.
    /// </summary>
    public float bloodFactor;

    /// <summary>The discount on the VIP pass in percent.</summary>
    public float vipPackSaleOff;

    /// <summary>
    /// The text of <see cref="listHeroUnlock"/>, in the format of <see cref="GameConstant.heroUnlockZone"/>.
    /// </summary>
    public string heroUnlockZone = "";

    /// <summary>
    /// The text of <see cref="listWeaponUnlock"/>, in the format of <see cref="GameConstant.weaponUnlockZone"/>.
    /// </summary>
    public string weaponUnlockZone = "";

    /// <summary>The number of spins on the wheel by zone. Unused.</summary>
    public List<int> listNumbLuckySpinByZone = [];

    void Load(RemoteValues values)
    {
        LoadGeneral(values);
        LoadRewards(values);
        LoadBattle(values);
        LoadEndless(values);
    }

    void LoadGeneral(RemoteValues values)
    {
        pushLocal = values.IsPositive("PushLocal", 1);
        adsHardCorePlayer = values.IsPositive("AdsHardCorePlayer", 1);
        adsSwitch = values.IsPositive("AdsSwitch", 1);
        adsInterstitial = values.IsOne("AdsInterstitial", 1);
        numbAdsInterstitial = values.GetInt("NumbAdsInterstitial", 3);
        numbAdsAdmob = values.GetInt("NumbAdsAdmob", 5);
        numbAdsPartner = values.GetInt("NumbAdsPartner", 2);
        bannerAds = values.IsOne("bannerAds", 0);
        showTopUser = values.IsPositive("showTopUser", 0);
        tutorialUpdateWeapon = values.IsOne("tutorialUpdateWeapon", 1);
    }

    void LoadRewards(RemoteValues values)
    {
        LuckySpinPurchaseUser = values.GetFloat("LuckySpinPurchaseUser", 1);
        LuckySpinNormalUser = values.GetFloat("LuckySpinNormalUser", 1);
        LuckySpinADSUser = values.GetFloat("LuckySpinADSUser", 1);
        LuckySpinHardCoreUser = values.GetFloat("LuckySpinHardCoreUser", 1);
        LuckySpinPlayLessUser = values.GetFloat("LuckySpinPlayLessUser", 1);
        listNumbLuckySpinByZone = ParseNumbers(values.GetText("NumbLuckySpinByZone", "5#5#5#5#5#5#5#5#5#5"));
        timeWaitingSpin = values.GetInt("timeWaitingSpin", 60);
        saleOff = values.IsPositive("SaleOff", 0);
        spendUserSaleOff = values.IsPositive("SpendUserSaleOff", 1);
        vipPackSaleOff = values.GetFloat("vipPackSaleOff", 0);
        showEvent = values.IsPositive("showEvent", 0);
        showOfflineCoins = values.IsPositive("showOfflineCoins", 1);
        day1CoinsGift = values.GetInt("day1CoinsGift", 20000);
        adsX2CityTaxTax = values.IsOne("adsX2CityTaxTax", 0);
        x5CityTaxIAP = values.IsOne("x5CityTaxIAP", 0);
        heroPackLevelUnLock = values.GetInt(
            "heroPackLevelUnLock",
            Features.Get(Feature.HeroPacks).DefaultRequiredStages
        );
        bundlePackLevelUnlock = values.GetInt(
            "bundlePackLevelUnlock",
            Features.Get(Feature.Bundles).DefaultRequiredStages
        );
        heroUnlockZone = values.GetText("heroUnlockZone", "");
        weaponUnlockZone = values.GetText("weaponUnlockZone", "");
    }

    void LoadBattle(RemoteValues values)
    {
        speedX2 = values.IsPositive("SpeedX2", 1);
        speedUpLevel = values.GetInt("SpeedUpLevel", Features.Get(Feature.SpeedUp).DefaultRequiredStages);
        staminaEnable = values.IsOne("staminaEnable", 0);
        freeAirDrop = values.IsOne("freeAirDrop", 0);
        replayValue = values.GetFloat("replayValue", 1);
        levelCoinsMultiplication = values.GetFloat("levelCoinsMultiplication", 1);
        levelBloodEnable = values.IsOne("levelBloodEnable", 0);
        levelStart = values.GetInt("levelStart", 10);
        levelEffect = values.GetInt("levelEffect", 5);
        bloodFactor = values.GetFloat("bloodFactor", 1);
    }

    void LoadEndless(RemoteValues values)
    {
        bossHunterEnable = values.IsOne("bossHunterEnable", 0);
        bossHunterDaily = values.GetInt("bossHunterDaily", 3);
        gemResetBossHunter = values.GetInt("gemResetBossHunter", 100);
        numbAdsBossHunter = values.GetInt("numbAdsBossHunter", 2);
        endlessMode = values.IsOne("endlessMode", 1);
        newEndless = values.IsOne("newEndless", 1);
        hideCannonEndless = values.IsOne("hideCannonEndless", 1);
        endlessIntermission = values.GetInt("endlessIntermission", 10);
        endlessLevelPrestige = values.GetInt("endlessLevelPrestige", 100);
        endlessStageID = values.GetInt(
            "endlessStageID",
            StageId.FromNumber(Features.Get(Feature.Endless).DefaultRequiredStages).Stage
        );
        endlessZoneID = values.GetInt(
            "endlessZoneID",
            StageId.FromNumber(Features.Get(Feature.Endless).DefaultRequiredStages).Zone
        );
    }

    /// <summary>Parses whole numbers that are separated by #, such as 5#10#15. Skips invalid numbers.</summary>
    static List<int> ParseNumbers(string text) =>
        [
            .. text.Split('#')
                .Select(part => int.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : (int?)null)
                .OfType<int>(),
        ];
}
