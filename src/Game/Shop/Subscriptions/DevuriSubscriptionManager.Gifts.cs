using static Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

public sealed partial class DevuriSubscriptionManager
{
    const int MinSurpriseWins = 10;

    /// <summary>The surprises in the daily gifts, in the order in which they are given.</summary>
    static List<LevelBonusItemModel> Surprises => DesignAsset.Get<SurpriseAssetData>().listSurprise;

    /// <summary>Returns the number of daily gifts that can be claimed. Always 0 without a network connection.</summary>
    public int GetNotifiDailyGift()
    {
        if (!Device.HasNetwork)
            return 0;
        CheckDailyBonus();
        return listSubDBModel.Count(HasGift);
    }

    /// <summary>Makes the daily gifts available again if the last ones were claimed on another day.</summary>
    public void CheckDailyBonus() => listSubDBModel.ForEach(CheckDailyBonus);

    /// <summary>Makes the daily gift available again if the last one was claimed on another day.</summary>
    public void CheckDailyBonus(SubscriptionDBModel sub)
    {
        if (!IsActive(sub) || sub.dailyBonus == 1 || SavedDate.Parse(sub.lastTimeClaimBonus)?.Date == GameDay.Today)
            return;
        sub.dailyBonus = 1;
        SaveData(sub);
    }

    /// <summary>Returns the gift that the player gets at the start of a subscription.</summary>
    public static IReadOnlyList<Reward> GetFirstGift(SubscriptionDBModel sub) =>
        [
            new(HolyBalm, sub.goldernStar1St),
            new(Treasure, sub.case1stNumb, sub.case1stID),
            new(Treasure, sub.heroCase1StNumb, sub.heroCase1StID),
            new(Gem, sub.bonusCash),
        ];

    /// <summary>Returns the daily gift that the player has to claim, without the surprises.</summary>
    public static IReadOnlyList<Reward> GetDailyGift(SubscriptionDBModel sub) =>
        [
            new(HolyBalm, sub.goldernStarDaily),
            new(Treasure, sub.caseDailyNumb, sub.caseDailyID),
            new(Treasure, sub.heroCaseDailyNumb, sub.heroCaseDailyID),
        ];

    /// <summary>Returns the rewards that the player gets automatically on each new day.</summary>
    public static IReadOnlyList<Reward> GetNewDayGift(SubscriptionDBModel sub) =>
        [new(Gem, sub.bonusCash), new(BossTicket, sub.bonusBossTicket)];

    /// <summary>Starts a subscription that the player has paid for. Does nothing if it is already active.</summary>
    void Subscribe(SubscriptionDBModel sub)
    {
        if (IsActive(sub))
            return;
        sub.unlock = 1;
        sub.dailyBonus = 1;
        sub.dayActive = 0;
        sub.lastDay = SavedDate.Format(Today.AddDays(GetDurationDays(GetPackId(sub))));
        SaveData(sub);
    }

    /// <summary>
    /// Extends a subscription that the store has renewed. If it had expired, also gives the rewards that the player
    /// missed at the start of the day.
    /// </summary>
    /// <param name="product">The ID of the product in the store.</param>
    /// <param name="lastDay">The last day that is paid.</param>
    public void Extend(string product, DateTime lastDay)
    {
        if (listSubDBModel.Find(sub => sub.packageID == product) is not { } sub || lastDay < Today)
            return;
        var missed = !IsActive(sub);
        sub.unlock = 1;
        sub.lastDay = SavedDate.Format(lastDay);
        SaveData(sub);
        if (missed)
            Reward.Give(GetNewDayGift(sub), CurrencySource.Subscription);
    }

    /// <summary>Gives the daily gift and returns the rewards to show. Returns null if it can't be claimed.</summary>
    public IReadOnlyList<RewardView>? ClaimDaily(SubscriptionDBModel sub) => HasGift(sub) ? GiveDaily(sub) : null;

    /// <summary>
    /// Gives the unclaimed gifts of the day that ends, even if it was the last day of a subscription. Each gift is
    /// given when the result is enumerated.
    /// </summary>
    public IEnumerable<RewardView> ClaimMissed() =>
        listSubDBModel
            .Where(static sub =>
                SavedDate.Parse(sub.lastDay) >= GameDay.Today
                && SavedDate.Parse(sub.lastTimeClaimBonus)?.Date != GameDay.Today
            )
            .SelectMany(GiveDaily);

    IReadOnlyList<RewardView> GiveDaily(SubscriptionDBModel sub)
    {
        var surprises = Enumerable
            .Range(sub.dayActive * sub.caseMysteryNumb, sub.caseMysteryNumb)
            .Select(static i => Reward.From(Surprises[i % Surprises.Count]).AtLeastWins(MinSurpriseWins));
        sub.dailyBonus = 0;
        sub.dayActive++;
        sub.lastTimeClaimBonus = SavedDate.Format(GameDay.Today);
        SaveData(sub);
        return Reward.Give([.. GetDailyGift(sub), .. surprises], CurrencySource.Subscription);
    }
}
