using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>What came of a hunt. It is written down and paid at once, long before it is shown.</summary>
public sealed class BossHuntResult
{
    const int Easy = 5;
    const int Hard = 8;
    const int HardFrom = 7;

    /// <summary>What he pays, in wins of the player's stage: even a weak boss is worth the time, and none takes the place of the campaign.</summary>
    const double MinWins = 0.25,
        MaxWins = 3;

    /// <summary>It adds a win to the least, and to the most.</summary>
    const double ScoreOfWin = 35,
        ScoreOfMore = 40;
    const double VipFactor = 1.5;

    /// <summary>By boss.</summary>
    static readonly Dictionary<int, int> fame = new()
    {
        [21] = 5,
        [22] = 10,
        [23] = 20,
        [24] = 40,
        [29] = 30,
    };

    BossHuntResult(BossHunterModel boss) => Boss = boss;

    public BossHunterModel Boss { get; }
    public double Coins { get; private init; }
    public IReadOnlyList<RewardView> Rewards { get; private init; } = [];

    /// <summary>A lucky find, for some.</summary>
    public IReadOnlyList<RewardView> BonusRewards { get; private init; } = [];

    /// <summary>The level that this victory has opened, or 0.</summary>
    public int UnlockedLevel { get; private init; }

    /// <summary>What the victory is worth, of 100: some bosses are more famous than others.</summary>
    public double Score { get; private init; }

    static BossHunterManager Hunter => BossHunterManager.GetInstance();

    static double CalculateScore(BossHunterModel boss) =>
        fame.GetValueOrDefault(boss.bossID) + boss.curLevel * (boss.curLevel < HardFrom ? Easy : Hard);

    public static Reward CalculateCoins(BossHunterModel boss)
    {
        var coins = new Reward(
            Kind.Coins,
            Math.Clamp(
                boss.CurrentStats.coinRefund,
                CurrencyValue.Coins(0, MinWins + CalculateScore(boss) / ScoreOfWin),
                CurrencyValue.Coins(0, MaxWins + CalculateScore(boss) / ScoreOfMore)
            )
        ).MultiplyBy(Player.IsVip ? VipFactor : 1);
        return coins with { Amount = BattlePayout.AddCoinBonus(coins.Amount) };
    }

    public static BossHuntResult RecordWin(BossHunterModel boss)
    {
        SaveRecord(boss, won: true);
        var stats = boss.CurrentStats;
        var coins = CalculateCoins(boss);
        var prize = DailyEventManager
            .GetInstance()
            .GetEventPrizeWithPercent(
                stats.commonPrizeRate,
                stats.rarePrizeRate,
                stats.epicPrizeRate,
                stats.legendDaryPrizeRate
            );
        var hunt = new BossHuntResult(boss)
        {
            Score = CalculateScore(boss),
            Coins = coins.Amount,
            Rewards = Reward.Give([coins, new(Kind.Gem, stats.gemRefund)], CurrencySource.EndCampaign),
            BonusRewards = prize is null
                ? []
                : Reward.Give(prize.Draw(Player.IsVip ? 2 : 1), CurrencySource.EndCampaign),
            UnlockedLevel = UnlockNextLevel(boss),
        };
        PlayerManager.GetInstance().SaveGameStats();
        return hunt;
    }

    public static void RecordLoss(BossHunterModel boss)
    {
        SaveRecord(boss, won: false);
        PlayerManager.GetInstance().SaveGameStats();
    }

    static void SaveRecord(BossHunterModel boss, bool won)
    {
        var record = Hunter.GetRecord(boss);
        record.numbPlay++;
        if (won)
            record.win++;
        else
            record.lose++;
        Hunter.UpgradeBossDBModel(record);
    }

    static int UnlockNextLevel(BossHunterModel boss)
    {
        if (Hunter.GetBossDetailWithID(boss.bossID) is not { } known || boss.curLevel < known.star)
            return 0;
        known.star++;
        Hunter.UpgradeBossDetailModel(known);
        return known.star <= BossHunterManager.Levels ? known.star : 0;
    }
}
