using static Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

public sealed partial class DevuriSubscriptionManager
{
    const int MinSurpriseWins = 10;

    /// <summary>
    /// The surprises that subscribers get with their daily gifts, in the order in which they are given. After the last
    /// one, the list starts again from the beginning.
    /// </summary>
    static List<LevelBonusItemModel> Surprises => DesignAsset.Get<SurpriseAssetData>().listSurprise;

    /// <summary>
    /// Returns the number of daily gifts that can be claimed. Always 0 if the game server can't be reached.
    /// </summary>
    public int GetNotifiDailyGift()
    {
        if (!Http.IsServerReachable)
            return 0;
        CheckDailyBonus();
        return listSubDBModel.Count(HasGift);
    }

    /// <summary>Makes the daily gifts available again if the last ones were claimed on another day.</summary>
    public void CheckDailyBonus() => listSubDBModel.ForEach(CheckDailyBonus);

    /// <summary>Makes the daily gift available again if the last one was claimed on another day.</summary>
    public void CheckDailyBonus(SubscriptionDBModel subscription)
    {
        if (
            !IsActive(subscription)
            || subscription.dailyBonus == 1
            || SavedDate.Parse(subscription.lastTimeClaimBonus)?.Date == GameDay.Today
        )
            return;
        subscription.dailyBonus = 1;
        SaveData(subscription);
    }

    /// <summary>Returns the rewards that the player gets once, at the start of a subscription.</summary>
    public static IReadOnlyList<Reward> GetFirstGift(SubscriptionDBModel subscription) =>
        [
            new(HolyBalm, subscription.goldernStar1St),
            new(Treasure, subscription.case1stNumb, subscription.case1stID),
            new(Treasure, subscription.heroCase1StNumb, subscription.heroCase1StID),
            new(Gem, subscription.bonusCash),
        ];

    /// <summary>Returns the rewards that a subscriber can claim once a day, without the additional surprises.</summary>
    public static IReadOnlyList<Reward> GetDailyGift(SubscriptionDBModel subscription) =>
        [
            new(HolyBalm, subscription.goldernStarDaily),
            new(Treasure, subscription.caseDailyNumb, subscription.caseDailyID),
            new(Treasure, subscription.heroCaseDailyNumb, subscription.heroCaseDailyID),
        ];

    /// <summary>Returns the rewards that a subscriber gets automatically at the start of each day.</summary>
    public static IReadOnlyList<Reward> GetNewDayGift(SubscriptionDBModel subscription) =>
        [new(Gem, subscription.bonusCash), new(BossTicket, subscription.bonusBossTicket)];

    /// <summary>
    /// Starts a subscription that the player has paid for, from today. Doesn't give any rewards. Does nothing if the
    /// subscription is already active.
    /// </summary>
    void StartSubscription(SubscriptionDBModel subscription)
    {
        if (IsActive(subscription))
            return;
        subscription.unlock = 1;
        subscription.dailyBonus = 1;
        subscription.dayActive = 0;
        subscription.lastDay = SavedDate.Format(Today.AddDays(GetDurationDays(GetPackId(subscription))));
        SaveData(subscription);
    }

    /// <summary>
    /// Extends a subscription until <paramref name="lastDay"/>, after the store has renewed it. If the subscription had
    /// expired, also gives the player the rewards for the start of today.
    /// </summary>
    /// <param name="productId">The ID of the product in the store.</param>
    public void Extend(string productId, DateTime lastDay)
    {
        if (
            listSubDBModel.Find(subscription => subscription.packageID == productId) is not { } subscription
            || lastDay < Today
        )
            return;
        var missed = !IsActive(subscription);
        subscription.unlock = 1;
        subscription.lastDay = SavedDate.Format(lastDay);
        SaveData(subscription);
        if (missed)
            Reward.Give(GetNewDayGift(subscription), CurrencySource.Subscription);
    }

    /// <summary>Gives the daily gift and returns the rewards to show. Returns null if it can't be claimed.</summary>
    public IReadOnlyList<RewardView>? ClaimDaily(SubscriptionDBModel subscription) =>
        HasGift(subscription) ? GiveDaily(subscription) : null;

    /// <summary>
    /// Gives the player the subscription gifts that were not claimed on the day that is ending, and returns them for
    /// display.
    /// </summary>
    public IReadOnlyList<RewardView> ClaimMissedGifts() =>
        [
            .. listSubDBModel
                .Where(static subscription =>
                    SavedDate.Parse(subscription.lastDay) >= GameDay.Today
                    && SavedDate.Parse(subscription.lastTimeClaimBonus)?.Date != GameDay.Today
                )
                .SelectMany(GiveDaily),
        ];

    IReadOnlyList<RewardView> GiveDaily(SubscriptionDBModel subscription)
    {
        var surprises = Enumerable
            .Range(subscription.dayActive * subscription.caseMysteryNumb, subscription.caseMysteryNumb)
            .Select(static i => Reward.From(Surprises[i % Surprises.Count]).WorthAtLeast(MinSurpriseWins));
        subscription.dailyBonus = 0;
        subscription.dayActive++;
        subscription.lastTimeClaimBonus = SavedDate.Format(GameDay.Today);
        SaveData(subscription);
        return Reward.Give([.. GetDailyGift(subscription), .. surprises], CurrencySource.Subscription);
    }
}
