using static Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

public sealed partial class DevuriSubscriptionManager
{
    const int MinSurpriseWins = 10;

    /// <summary>The surprises of the daily gift in turn.</summary>
    static List<LevelBonusItemModel> Surprises => DesignAsset.Get<SurpriseAssetData>().listSurprise;

    /// <summary>How many gifts of the day wait. They are given online only, by the game's own clock.</summary>
    public int GetNotifiDailyGift()
    {
        if (!Device.HasNetwork)
            return 0;
        CheckDailyBonus();
        return listSubDBModel.Count(HasGift);
    }

    public void CheckDailyBonus() => listSubDBModel.ForEach(CheckDailyBonus);

    /// <summary>Lays out the gift again when the last one was taken on another day.</summary>
    public void CheckDailyBonus(SubscriptionDBModel sub)
    {
        if (!IsActive(sub) || sub.dailyBonus == 1 || SavedDate.Parse(sub.lastTimeClaimBonus)?.Date == GameDay.Today)
            return;
        sub.dailyBonus = 1;
        SaveData(sub);
    }

    /// <summary>What comes at once with a subscription.</summary>
    public static IReadOnlyList<Reward> FirstGift(SubscriptionDBModel sub) =>
        [
            new(HolyBalm, sub.goldernStar1St),
            new(Treasure, sub.case1stNumb, sub.case1stID),
            new(Treasure, sub.heroCase1StNumb, sub.heroCase1StID),
            new(Gem, sub.bonusCash),
        ];

    /// <summary>What comes every day, besides a surprise.</summary>
    public static IReadOnlyList<Reward> DailyGift(SubscriptionDBModel sub) =>
        [
            new(HolyBalm, sub.goldernStarDaily),
            new(Treasure, sub.caseDailyNumb, sub.caseDailyID),
            new(Treasure, sub.heroCaseDailyNumb, sub.heroCaseDailyID),
        ];

    /// <summary>What each new day brings by itself.</summary>
    public static IReadOnlyList<Reward> NewDayGift(SubscriptionDBModel sub) =>
        [new(Gem, sub.bonusCash), new(BossTicket, sub.bonusBossTicket)];

    /// <summary>Begins a subscription that was paid for.</summary>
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

    /// <summary>The store has renewed it. When it had run out, this day began without it.</summary>
    public void Extend(string product, DateTime lastDay)
    {
        if (listSubDBModel.Find(sub => sub.packageID == product) is not { } sub || lastDay < Today)
            return;
        var missed = !IsActive(sub);
        sub.unlock = 1;
        sub.lastDay = SavedDate.Format(lastDay);
        SaveData(sub);
        if (missed)
            Reward.Give(NewDayGift(sub), CurrencySource.Subscription);
    }

    /// <summary>Takes the gift of the day and returns what there is to see; null when it is taken.</summary>
    public IReadOnlyList<RewardView>? ClaimDaily(SubscriptionDBModel sub) => HasGift(sub) ? GiveDaily(sub) : null;

    /// <summary>What the day that ends would have brought, also when it was the last.</summary>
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
        return Reward.Give([.. DailyGift(sub), .. surprises], CurrencySource.Subscription);
    }
}
