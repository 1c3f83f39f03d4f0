namespace Tolvane.QV.Shop;

/// <summary>The two subscriptions and what those that were bought add up to.</summary>
public sealed partial class DevuriSubscriptionManager
{
    const int Lazy = 1;
    const int Afk = 2;
    const int FirstPack = IAPStoreDBModel.FirstSubscriptionId;
    const int Week = 7;
    const int Month = 30;

    /// <summary>By the clock that also brings the gifts.</summary>
    static DateTime Today => Now.Date;

    public DevuriSubscriptionManager() => listSubDBModel = [Load(Lazy), Load(Afk)];

    /// <summary>Lazy, then AFK.</summary>
    public List<SubscriptionDBModel> listSubDBModel { get; }

    /// <summary>Reckoned each time from the last day that is paid: a clock that was wrong for a while ends nothing.</summary>
    public static bool IsActive(SubscriptionDBModel sub) =>
        SavedDate.Parse(sub.lastDay) is { } last ? last >= Today : sub.unlock == 1;

    static bool HasGift(SubscriptionDBModel sub) => IsActive(sub) && sub.dailyBonus == 1;

    public static void Register()
    {
        NewDay.AddStep(
            "subscription gems",
            static () => Player.IncreaseDiamond((int)GetInstance().GetCashBonus(), CurrencySource.Subscription)
        );
        for (var id = Lazy; id <= Afk; id++)
        {
            var place = id - Lazy;
            // Who holds it gets no second welcome when the store reports it again.
            PackServices.Register(
                new(FirstPack + place)
                {
                    GetRewards = _ => IsActive(GetSubscription(place)) ? [] : FirstGift(GetSubscription(place)),
                    Apply = _ => GetInstance().Subscribe(GetSubscription(place)),
                }
            );
        }
    }

    static SubscriptionDBModel GetSubscription(int place) => GetInstance().listSubDBModel[place];

    public static DevuriSubscriptionManager GetInstance() => Singletons.Get<DevuriSubscriptionManager>();

    public DataService ds => PlayerManager.GetInstance().ds;

    public static int GetPackId(SubscriptionDBModel sub) => FirstPack + sub.id - Lazy;

    /// <summary>For how long it is paid at a time.</summary>
    public static int GetDurationDays(int pack) => pack == FirstPack ? Week : Month;

    IEnumerable<SubscriptionDBModel> ActiveSubscriptions => listSubDBModel.Where(IsActive);

    public float GetPercentBonusCoins() => ActiveSubscriptions.Sum(sub => sub.bonusGold);

    public float GetPercentBonusScrap() => ActiveSubscriptions.Sum(sub => sub.bonusScrap);

    public float GetPercentBonusToken() => ActiveSubscriptions.Sum(sub => sub.bonusToken);

    public float GetPercentRPPrestige() => ActiveSubscriptions.Sum(sub => sub.bonusRPPrestige);

    public int GetBossTicketBonus() => ActiveSubscriptions.Sum(sub => sub.bonusBossTicket);

    public float GetCashBonus() => ActiveSubscriptions.Sum(sub => sub.bonusCash);

    /// <summary>The place, from 1, of the first subscription whose gift of the day waits; 0 for none.</summary>
    public int GetCurrentDailyBonus() => listSubDBModel.FindIndex(HasGift) + 1;

    public void SaveData(SubscriptionDBModel sub) => PlayerManager.GetInstance().SaveRow(sub);

    SubscriptionDBModel Load(int id)
    {
        var sub = ds.connection.Find<SubscriptionDBModel>(id) ?? new() { id = id };
        SetBenefits(sub);
        return sub;
    }

    /// <summary>Set at every start, so that who subscribed long ago has the same as who does today.</summary>
    static void SetBenefits(SubscriptionDBModel sub)
    {
        const int weaponCase = 12;
        const int heroCase = 13;
        var more = sub.id == Afk;
        sub.packageID = "quarnfield.devuri.subscription" + sub.id;
        sub.case1stID = weaponCase;
        sub.heroCase1StID = heroCase;
        sub.caseDailyID = weaponCase;
        sub.heroCaseDailyID = heroCase;
        (sub.goldernStar1St, sub.case1stNumb, sub.heroCase1StNumb) = more ? (20, 4, 4) : (10, 2, 2);
        (sub.goldernStarDaily, sub.caseDailyNumb, sub.heroCaseDailyNumb) = more ? (15, 3, 3) : (10, 2, 2);
        sub.caseMysteryID = 1;
        sub.caseMysteryNumb = more ? 2 : 1;
        (sub.bonusGold, sub.bonusBossTicket, sub.bonusCash) = more ? (10, 10, 100) : (5, 5, 0);
    }
}
