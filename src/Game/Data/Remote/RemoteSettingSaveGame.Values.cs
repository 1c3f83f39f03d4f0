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

    void Take(RemoteValues values)
    {
        TakeFrame(values);
        TakeRewards(values);
        TakeBattle(values);
        TakeEndless(values);
    }

    void TakeFrame(RemoteValues values)
    {
        pushLocal = values.Positive("PushLocal", 1);
        adsHardCorePlayer = values.Positive("AdsHardCorePlayer", 1);
        adsSwitch = values.Positive("AdsSwitch", 1);
        adsInterstitial = values.One("AdsInterstitial", 1);
        numbAdsInterstitial = values.Int("NumbAdsInterstitial", 3);
        numbAdsAdmob = values.Int("NumbAdsAdmob", 5);
        numbAdsPartner = values.Int("NumbAdsPartner", 2);
        bannerAds = values.One("bannerAds", 0);
        showTopUser = values.Positive("showTopUser", 0);
        tutorialUpdateWeapon = values.One("tutorialUpdateWeapon", 1);
    }

    void TakeRewards(RemoteValues values)
    {
        LuckySpinPurchaseUser = values.Float("LuckySpinPurchaseUser", 1);
        LuckySpinNormalUser = values.Float("LuckySpinNormalUser", 1);
        LuckySpinADSUser = values.Float("LuckySpinADSUser", 1);
        LuckySpinHardCoreUser = values.Float("LuckySpinHardCoreUser", 1);
        LuckySpinPlayLessUser = values.Float("LuckySpinPlayLessUser", 1);
        listNumbLuckySpinByZone = Numbers(values.Text("NumbLuckySpinByZone", "5#5#5#5#5#5#5#5#5#5"));
        timeWaitingSpin = values.Int("timeWaitingSpin", 60);
        saleOff = values.Positive("SaleOff", 0);
        spendUserSaleOff = values.Positive("SpendUserSaleOff", 1);
        vipPackSaleOff = values.Float("vipPackSaleOff", 0);
        showEvent = values.Positive("showEvent", 0);
        showOfflineCoins = values.Positive("showOfflineCoins", 1);
        day1CoinsGift = values.Int("day1CoinsGift", 20000);
        adsX2CityTaxTax = values.One("adsX2CityTaxTax", 0);
        x5CityTaxIAP = values.One("x5CityTaxIAP", 0);
        heroPackLevelUnLock = values.Int("heroPackLevelUnLock", Opens.Of(Feature.HeroPacks).Usual);
        bundlePackLevelUnlock = values.Int("bundlePackLevelUnlock", Opens.Of(Feature.Bundles).Usual);
        heroUnlockZone = values.Text("heroUnlockZone", "");
        weaponUnlockZone = values.Text("weaponUnlockZone", "");
    }

    void TakeBattle(RemoteValues values)
    {
        speedX2 = values.Positive("SpeedX2", 1);
        speedUpLevel = values.Int("SpeedUpLevel", Opens.Of(Feature.SpeedUp).Usual);
        staminaEnable = values.One("staminaEnable", 0);
        freeAirDrop = values.One("freeAirDrop", 0);
        replayValue = values.Float("replayValue", 1);
        levelCoinsMultiplication = values.Float("levelCoinsMultiplication", 1);
        levelBloodEnable = values.One("levelBloodEnable", 0);
        levelStart = values.Int("levelStart", 10);
        levelEffect = values.Int("levelEffect", 5);
        bloodFactor = values.Float("bloodFactor", 1);
    }

    void TakeEndless(RemoteValues values)
    {
        bossHunterEnable = values.One("bossHunterEnable", 0);
        bossHunterDaily = values.Int("bossHunterDaily", 3);
        gemResetBossHunter = values.Int("gemResetBossHunter", 100);
        numbAdsBossHunter = values.Int("numbAdsBossHunter", 2);
        endlessMode = values.One("endlessMode", 1);
        newEndless = values.One("newEndless", 1);
        hideCannonEndless = values.One("hideCannonEndless", 1);
        endlessIntermission = values.Int("endlessIntermission", 10);
        endlessLevelPrestige = values.Int("endlessLevelPrestige", 100);
        endlessStageID = values.Int("endlessStageID", StagePlace.Of(Opens.Of(Feature.Endless).Usual).Stage);
        endlessZoneID = values.Int("endlessZoneID", StagePlace.Of(Opens.Of(Feature.Endless).Usual).Zone);
    }

    static List<int> Numbers(string text) =>
        [
            .. text.Split('#')
                .Select(part => int.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : (int?)null)
                .OfType<int>(),
        ];
}
