using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// The lucky wheel with its twelve prizes. The weapon and the hero among them are chosen when the wheel is created, so
/// that the player can see them before spinning.
/// </summary>
public sealed class LuckyWheel
{
    const int FirstPityInterval = 3;
    const int PityInterval = 7;
    const int LastValuablePrize = 5;
    const int FirstCommonPrize = 6;
    const int LastCommonPrize = 10;
    const int AvoidedPrize = 9;
    const int MaxRedraws = 4;
    const int SpinsWithoutWait = 100;
    const int MinCoinWins = 30;
    const int MinScrapWins = 9;
    const int MinResearchWins = 3;

    /// <summary>The upper end of each prize's range, for a random number from 0 to 1.</summary>
    static readonly float[] cumulativeChances =
    [
        0.3f,
        0.4f,
        0.455f,
        0.46f,
        0.555f,
        0.56f,
        0.68f,
        0.7f,
        0.8f,
        0.9502f,
        0.99f,
        1,
    ];

    /// <summary>
    /// The IDs of the possible weapons and heroes for each range of zones, with the last zone of the range.
    /// </summary>
    static readonly (int Zone, int[] Weapons, int[] Heroes)[] gifts =
    [
        (4, [4, 6, 8, 10], [1, 2, 3, 4]),
        (6, [8, 10, 11, 12], [3, 4, 5, 6]),
        (8, [12, 13, 14, 15], [5, 6, 7, 8]),
        (10, [14, 15, 16, 17, 18, 19, 20], [5, 6, 7, 8, 9]),
        (int.MaxValue, [16, 17, 18, 19, 20, 21, 22], [5, 6, 7, 8, 9]),
    ];

    static readonly Stored<int> totalSpin = Stored.ForPlayer("luckySpinNumb", 1);
    static readonly Stored<int> extraSpins = Stored.ForPlayer("luckyspin.numb");
    static readonly Stored<int> spinsToday = Stored.ForDay("totalSpinToday");
    static readonly Stored<int> freeSpinsToday = Stored.ForDay("FreeSpin", 1);
    static readonly Stored<DateTime> lastSpin = Stored.ForPlayer("LuckyspinDate", DateTime.MinValue);

    public LuckyWheel()
    {
        var zone = Player.zoneID;
        var km = Math.Max(1, EndlessManager.GetInstance().endlessDBModel.numbKm);
        var (_, weapons, heroes) = Array.Find(gifts, tier => zone <= tier.Zone);
        Prizes =
        [
            new(Kind.Gem, 20),
            new(Kind.ItemWeapon, Id: GameRandom.Pick(weapons)),
            new Reward(Kind.Scrap, MathF.Pow(2, zone / 6) * zone * 1000).WorthAtLeast(MinScrapWins),
            new(Kind.MainHero, Id: GameRandom.Pick(heroes)),
            new(Kind.InGameSkill, Id: 5),
            new(Kind.InGameSkill, Id: 4),
            new(Kind.InGameSkill, Id: 2),
            new(Kind.Gem, 50),
            new Reward(Kind.ResearchPoint, MathF.Pow(2, km / 30) * 100 * km).WorthAtLeast(MinResearchWins),
            new(Kind.InGameSkill, Id: 3),
            new(Kind.Gem, 100),
            new Reward(Kind.Coins, MathF.Pow(2, zone / 2) * zone * 100_000).WorthAtLeast(MinCoinWins),
        ];
    }

    /// <summary>The prizes of the lucky wheel, clockwise from the top.</summary>
    public IReadOnlyList<Reward> Prizes { get; }

    /// <summary>The number of free spins that the player has left. The player gets one each day.</summary>
    public static int FreeSpins => freeSpinsToday.Value + extraSpins.Value;

    /// <summary>
    /// The seconds that the player must wait before spinning the wheel again. Always 0 for the first hundred spins of a
    /// day.
    /// </summary>
    public static double SecondsUntilNextSpin =>
        !RemoteSettingSaveGame.GetInstance().adsHardCorePlayer || spinsToday.Value < SpinsWithoutWait
            ? 0
            : Math.Clamp(
                RemoteSettingSaveGame.GetInstance().timeWaitingSpin - (Now - lastSpin.Value).TotalSeconds,
                0,
                RemoteSettingSaveGame.GetInstance().timeWaitingSpin
            );

    /// <summary>
    /// Subtracts one from the player's free spins, without spinning the wheel. Returns false if the player has no free
    /// spin left.
    /// </summary>
    public static bool UseFreeSpin()
    {
        if (FreeSpins < 1)
            return false;
        if (freeSpinsToday.Value > 0)
            freeSpinsToday.Value--;
        else
            extraSpins.Value--;
        return true;
    }

    /// <summary>
    /// Chooses a random prize and gives it to the player. Doesn't subtract a free spin, so call
    /// <see cref="UseFreeSpin"/> first if the spin is a free one. Returns the index of the prize, at which the wheel
    /// must stop, and the rewards to show.
    /// </summary>
    public (int PrizeIndex, IReadOnlyList<RewardView> Rewards) Spin()
    {
        var prize = Draw((float)GameRandom.NextDouble());
        totalSpin.Value++;
        spinsToday.Value++;
        lastSpin.Value = Now;
        PlayerManager.GetInstance().SaveCurrentLuckySpinQuest(0, 1);
        return (prize, Reward.Give([Prizes[prize]], CurrencySource.LuckySpin));
    }

    /// <summary>
    /// Returns the index of the prize for <paramref name="randomNumber"/>, which must be from 0 to 1. The third spin
    /// and every seventh one never give one of the first six prizes.
    /// </summary>
    public static int Draw(float randomNumber)
    {
        var prize = Array.FindIndex(cumulativeChances, end => randomNumber <= end);
        // The third spin and every seventh one give a common prize instead of a valuable one.
        if (
            prize > LastValuablePrize
            || totalSpin.Value % (totalSpin.Value <= FirstPityInterval ? FirstPityInterval : PityInterval) != 0
        )
            return prize;
        prize = AvoidedPrize;
        for (var draw = 0; draw < MaxRedraws && prize == AvoidedPrize; draw++)
            prize = GameRandom.Range(FirstCommonPrize, LastCommonPrize + 1);
        return prize;
    }
}
