namespace Tolvane.QV.Shop;

/// <summary>The two subscriptions, and the total bonuses of the active ones.</summary>
public sealed partial class DevuriSubscriptionManager
{
    const int WeeklyId = 1;
    const int MonthlyId = 2;
    const int FirstPack = IAPStoreDBModel.FirstSubscriptionId;
    const int DaysPerWeek = 7;
    const int DaysPerMonth = 30;

    /// <summary>Today's date by the game's clock.</summary>
    static DateTime Today => Now.Date;

    public DevuriSubscriptionManager() => listSubDBModel = [Load(WeeklyId), Load(MonthlyId)];

    /// <summary>The weekly subscription, followed by the monthly one.</summary>
    public List<SubscriptionDBModel> listSubDBModel { get; }

    /// <summary>
    /// Returns whether a subscription is active. The result is calculated from the last paid day each time, so a clock
    /// that was wrong for a while doesn't end the subscription.
    /// </summary>
    public static bool IsActive(SubscriptionDBModel sub) =>
        SavedDate.Parse(sub.lastDay) is { } lastDay ? lastDay >= Today : sub.unlock == 1;

    static bool HasGift(SubscriptionDBModel sub) => IsActive(sub) && sub.dailyBonus == 1;

    public static void Register()
    {
        NewDay.AddStep(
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
                    Apply = _ => GetInstance().Subscribe(GetSubscription(index)),
                }
            );
        }
    }

    static SubscriptionDBModel GetSubscription(int index) => GetInstance().listSubDBModel[index];

    public static DevuriSubscriptionManager GetInstance() => Singletons.Get<DevuriSubscriptionManager>();

    public DataService ds => PlayerManager.GetInstance().ds;

    /// <summary>Returns the ID of the pack that sells a subscription.</summary>
    public static int GetPackId(SubscriptionDBModel sub) => FirstPack + sub.id - WeeklyId;

    /// <summary>Returns the number of days for which the player pays at a time.</summary>
    public static int GetDurationDays(int packId) => packId == FirstPack ? DaysPerWeek : DaysPerMonth;

    IEnumerable<SubscriptionDBModel> ActiveSubscriptions => listSubDBModel.Where(IsActive);

    /// <summary>Returns the total bonus for coins in percent.</summary>
    public float GetPercentBonusCoins() => ActiveSubscriptions.Sum(sub => sub.bonusGold);

    /// <summary>Returns the total bonus for scrap in percent.</summary>
    public float GetPercentBonusScrap() => ActiveSubscriptions.Sum(sub => sub.bonusScrap);

    /// <summary>Returns the total bonus for endless tokens in percent.</summary>
    public float GetPercentBonusToken() => ActiveSubscriptions.Sum(sub => sub.bonusToken);

    /// <summary>
    /// Returns the total bonus in percent for the research points that the player gets for ending an endless run.
    /// </summary>
    public float GetPercentRPPrestige() => ActiveSubscriptions.Sum(sub => sub.bonusRPPrestige);

    /// <summary>Returns the number of additional boss tickets per day.</summary>
    public int GetBossTicketBonus() => ActiveSubscriptions.Sum(sub => sub.bonusBossTicket);

    /// <summary>Returns the number of gems that the player gets at the start of each day.</summary>
    public float GetCashBonus() => ActiveSubscriptions.Sum(sub => sub.bonusCash);

    /// <summary>
    /// Returns the number of the first subscription whose daily gift can be claimed, from 1. Returns 0 if there is
    /// none.
    /// </summary>
    public int GetCurrentDailyBonus() => listSubDBModel.FindIndex(HasGift) + 1;

    public void SaveData(SubscriptionDBModel sub) => PlayerManager.GetInstance().SaveRow(sub);

    SubscriptionDBModel Load(int id)
    {
        var sub = ds.connection.Find<SubscriptionDBModel>(id) ?? new() { id = id };
        SetBenefits(sub);
        return sub;
    }

    /// <summary>
    /// Sets the benefits of a subscription. This happens at each start, so that existing subscribers also get the
    /// current benefits.
    /// </summary>
    static void SetBenefits(SubscriptionDBModel sub)
    {
        const int weaponCase = 12;
        const int heroCase = 13;
        var isMonthly = sub.id == MonthlyId;
        sub.packageID = "quarnfield.devuri.subscription" + sub.id;
        sub.case1stID = weaponCase;
        sub.heroCase1StID = heroCase;
        sub.caseDailyID = weaponCase;
        sub.heroCaseDailyID = heroCase;
        (sub.goldernStar1St, sub.case1stNumb, sub.heroCase1StNumb) = isMonthly ? (20, 4, 4) : (10, 2, 2);
        (sub.goldernStarDaily, sub.caseDailyNumb, sub.heroCaseDailyNumb) = isMonthly ? (15, 3, 3) : (10, 2, 2);
        sub.caseMysteryID = 1;
        sub.caseMysteryNumb = isMonthly ? 2 : 1;
        (sub.bonusGold, sub.bonusBossTicket, sub.bonusCash) = isMonthly ? (10, 10, 100) : (5, 5, 0);
    }
}
