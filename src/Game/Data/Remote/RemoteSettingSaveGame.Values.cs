using System.Globalization;

namespace Tolvane.QV.Data;

public sealed partial class RemoteSettingSaveGame
{
    // No remote key changes these.
    public readonly bool SaveGame;

    /// <summary>Seconds until the next ticket or point of energy.</summary>
    public const int timeCounterTicket = 21600,
        timeCounterPvpEnergy = 600;

    public bool speedX2;
    public bool pushLocal;
    public bool adsHardCorePlayer;
    public bool adsSwitch;
    public bool saleOff;
    public bool spendUserSaleOff;
    public bool showEvent;
    public bool showTopUser;
    public bool showOfflineCoins;
    public bool bossHunterEnable;
    public bool adsInterstitial;
    public bool adsX2CityTaxTax;
    public bool x5CityTaxIAP;
    public bool levelBloodEnable;
    public bool endlessMode;
    public bool staminaEnable;
    public bool newEndless;
    public bool hideCannonEndless;
    public bool bannerAds;
    public bool tutorialUpdateWeapon;
    public bool freeAirDrop;
    public bool isGetDataFromServer;
    public int speedUpLevel;
    public int numbAdsInterstitial;
    public int numbAdsAdmob;
    public int numbAdsPartner;
    public int timeWaitingSpin;
    public int day1CoinsGift;
    public int bossHunterDaily;
    public int gemResetBossHunter;
    public int numbAdsBossHunter;
    public int levelStart;
    public int levelEffect;
    public int endlessIntermission;
    public int endlessLevelPrestige;
    public int endlessStageID;
    public int endlessZoneID;
    public int heroPackLevelUnLock;
    public int bundlePackLevelUnlock;
    public float LuckySpinPurchaseUser;
    public float LuckySpinNormalUser;
    public float LuckySpinADSUser;
    public float LuckySpinHardCoreUser;
    public float LuckySpinPlayLessUser;
    public float replayValue;
    public float levelCoinsMultiplication;
    public float bloodFactor;
    public float vipPackSaleOff;
    public string heroUnlockZone = "";
    public string weaponUnlockZone = "";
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
        listNumbLuckySpinByZone = Numbers(values.GetText("NumbLuckySpinByZone", "5#5#5#5#5#5#5#5#5#5"));
        timeWaitingSpin = values.GetInt("timeWaitingSpin", 60);
        saleOff = values.IsPositive("SaleOff", 0);
        spendUserSaleOff = values.IsPositive("SpendUserSaleOff", 1);
        vipPackSaleOff = values.GetFloat("vipPackSaleOff", 0);
        showEvent = values.IsPositive("showEvent", 0);
        showOfflineCoins = values.IsPositive("showOfflineCoins", 1);
        day1CoinsGift = values.GetInt("day1CoinsGift", 20000);
        adsX2CityTaxTax = values.IsOne("adsX2CityTaxTax", 0);
        x5CityTaxIAP = values.IsOne("x5CityTaxIAP", 0);
        heroPackLevelUnLock = values.GetInt("heroPackLevelUnLock", Features.Get(Feature.HeroPacks).DefaultStage);
        bundlePackLevelUnlock = values.GetInt("bundlePackLevelUnlock", Features.Get(Feature.Bundles).DefaultStage);
        heroUnlockZone = values.GetText("heroUnlockZone", "");
        weaponUnlockZone = values.GetText("weaponUnlockZone", "");
    }

    void LoadBattle(RemoteValues values)
    {
        speedX2 = values.IsPositive("SpeedX2", 1);
        speedUpLevel = values.GetInt("SpeedUpLevel", Features.Get(Feature.SpeedUp).DefaultStage);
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
            StageId.FromNumber(Features.Get(Feature.Endless).DefaultStage).Stage
        );
        endlessZoneID = values.GetInt(
            "endlessZoneID",
            StageId.FromNumber(Features.Get(Feature.Endless).DefaultStage).Zone
        );
    }

    static List<int> Numbers(string text) =>
        [
            .. text.Split('#')
                .Select(part => int.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : (int?)null)
                .OfType<int>(),
        ];
}
