namespace Tolvane.QV.Shop;

/// <summary>The two subscriptions, and the total bonuses of the active ones.</summary>
public sealed partial class DevuriSubscriptionManager
{
    const int WeeklyId = 1;
    const int MonthlyId = 2;
    const int FirstPack = IAPStoreDBModel.FirstSubscriptionId;
    const int DaysPerWeek = 7;
    const int DaysPerMonth = 30;

    /// <summary>Today's local date.</summary>
    static DateTime Today => Now.Date;

    public DevuriSubscriptionManager() => listSubDBModel = [Load(WeeklyId), Load(MonthlyId)];

    /// <summary>The weekly subscription, followed by the monthly one.</summary>
    public List<SubscriptionDBModel> listSubDBModel { get; }

    /// <summary>Returns whether the player has a subscription that hasn't expired. Its last day still counts.</summary>
    public static bool IsActive(SubscriptionDBModel subscription)
    {
        // Compare the dates each time. A stored result would end the subscription if the clock was wrong for a while.
        var lastDay = SavedDate.Parse(subscription.lastDay);
        return lastDay is null ? subscription.unlock == 1 : lastDay >= Today;
    }

    /// <summary>Returns whether the daily gift of a subscription can be claimed.</summary>
    public static bool HasGift(SubscriptionDBModel subscription) =>
        IsActive(subscription) && subscription.dailyBonus == 1;

    public static void Register()
    {
        NewDay.AddStartAction(
            "subscription gems",
            static () => Player.IncreaseDiamond((int)GetInstance().GetCashBonus(), CurrencySource.Subscription)
        );
        for (var id = WeeklyId; id <= MonthlyId; id++)
        {
            var index = id - WeeklyId;
            // The store may report an active subscription again. Don't repeat the first gift in that case.
            PackServices.Register(
                new(FirstPack + index)
                {
                    GetRewards = _ => IsActive(GetSubscription(index)) ? [] : GetFirstGift(GetSubscription(index)),
                    Apply = _ => GetInstance().StartSubscription(GetSubscription(index)),
                }
            );
        }
    }

    static SubscriptionDBModel GetSubscription(int index) => GetInstance().listSubDBModel[index];

    public static DevuriSubscriptionManager GetInstance() => Singletons.Get<DevuriSubscriptionManager>();

    public DataService ds => PlayerManager.GetInstance().ds;

    /// <summary>Returns the ID of the pack that the player must buy to get a subscription.</summary>
    public static int GetPackId(SubscriptionDBModel subscription) => FirstPack + subscription.id - WeeklyId;

    /// <summary>
    /// Returns the number of days that one payment covers, 7 for the weekly subscription and 30 for the monthly one.
    /// </summary>
    public static int GetDurationDays(int subscriptionPackId) =>
        subscriptionPackId == FirstPack ? DaysPerWeek : DaysPerMonth;

    IEnumerable<SubscriptionDBModel> ActiveSubscriptions => listSubDBModel.Where(IsActive);

    /// <summary>Returns the total bonus for coins in percent.</summary>
    public float GetPercentBonusCoins() => ActiveSubscriptions.Sum(subscription => subscription.bonusGold);

    /// <summary>Returns the total bonus for scrap in percent.</summary>
    public float GetPercentBonusScrap() => ActiveSubscriptions.Sum(subscription => subscription.bonusScrap);

    /// <summary>Returns the total bonus for endless tokens in percent.</summary>
    public float GetPercentBonusToken() => ActiveSubscriptions.Sum(subscription => subscription.bonusToken);

    /// <summary>
    /// Returns the total bonus in percent for the research points that the player gets for ending an endless run.
    /// </summary>
    public float GetPercentRPPrestige() => ActiveSubscriptions.Sum(subscription => subscription.bonusRPPrestige);

    /// <summary>Returns the number of additional boss tickets per day.</summary>
    public int GetBossTicketBonus() => ActiveSubscriptions.Sum(subscription => subscription.bonusBossTicket);

    /// <summary>Returns the number of gems that the player gets at the start of each day.</summary>
    public float GetCashBonus() => ActiveSubscriptions.Sum(subscription => subscription.bonusCash);

    /// <summary>
    /// Returns the number of the first subscription whose daily gift can be claimed, from 1. Returns 0 if there is
    /// none.
    /// </summary>
    public int GetCurrentDailyBonus() => listSubDBModel.FindIndex(HasGift) + 1;

    public void SaveData(SubscriptionDBModel subscription) => PlayerManager.GetInstance().SaveRow(subscription);

    SubscriptionDBModel Load(int id)
    {
        var subscription = ds.connection.Find<SubscriptionDBModel>(id) ?? new() { id = id };
        UpdateBenefits(subscription);
        return subscription;
    }

    /// <summary>
    /// Sets the daily gifts and bonuses of a subscription to their current values. Called at each start of the game, so
    /// that existing subscribers also get the changes.
    /// </summary>
    static void UpdateBenefits(SubscriptionDBModel subscription)
    {
        const int weaponCase = 12;
        const int heroCase = 13;
        var isMonthly = subscription.id == MonthlyId;
        subscription.packageID = "quarnfield.devuri.subscription" + subscription.id;
        subscription.case1stID = weaponCase;
        subscription.heroCase1StID = heroCase;
        subscription.caseDailyID = weaponCase;
        subscription.heroCaseDailyID = heroCase;
        (subscription.goldernStar1St, subscription.case1stNumb, subscription.heroCase1StNumb) = isMonthly
            ? (20, 4, 4)
            : (10, 2, 2);
        (subscription.goldernStarDaily, subscription.caseDailyNumb, subscription.heroCaseDailyNumb) = isMonthly
            ? (15, 3, 3)
            : (10, 2, 2);
        subscription.caseMysteryID = 1;
        subscription.caseMysteryNumb = isMonthly ? 2 : 1;
        (subscription.bonusGold, subscription.bonusBossTicket, subscription.bonusCash) = isMonthly
            ? (10, 10, 100)
            : (5, 5, 0);
    }
}
