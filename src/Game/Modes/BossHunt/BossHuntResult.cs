using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>The result of a boss hunt. It is saved, and its rewards are given, before it is shown.</summary>
public sealed class BossHuntResult
{
    const int ScorePerLowLevel = 5;
    const int ScorePerHighLevel = 8;
    const int FirstHighLevel = 7;

    /// <summary>
    /// The minimum and maximum coin reward for a score of 0, in victories on the player's furthest campaign stage.
    /// </summary>
    const double MinWins = 0.25,
        MaxWins = 3;

    /// <summary>The scores that increase the minimum and the maximum reward by one victory.</summary>
    const double ScorePerMinWin = 35,
        ScorePerMaxWin = 40;
    const double VipFactor = 1.5;

    /// <summary>The ID of the hardest boss, and the score that is added for its coin reward.</summary>
    const int HardestBoss = 29,
        HardestBossCoinScore = 20;

    /// <summary>The additional score for each boss, by its ID.</summary>
    static readonly Dictionary<int, int> scoreByBoss = new()
    {
        [21] = 5,
        [22] = 10,
        [23] = 20,
        [24] = 40,
        [29] = 30,
    };

    BossHuntResult(BossHunterModel boss) => Boss = boss;

    /// <summary>The boss that was defeated.</summary>
    public BossHunterModel Boss { get; }

    /// <summary>The coins that the player has received.</summary>
    public double Coins { get; private init; }

    /// <summary>The coins and gems that the player has received for defeating the boss.</summary>
    public IReadOnlyList<RewardView> Rewards { get; private init; } = [];

    /// <summary>
    /// The random rewards that the player has received in addition to coins and gems. The list is often empty.
    /// </summary>
    public IReadOnlyList<RewardView> BonusRewards { get; private init; } = [];

    /// <summary>
    /// The level of the boss that the player has unlocked with this victory, or 0 if there is no new level.
    /// </summary>
    public int UnlockedLevel { get; private init; }

    /// <summary>
    /// The player's score for defeating the boss, usually from 0 to 100. Stronger bosses and higher levels give a
    /// higher score. The course of the fight doesn't matter.
    /// </summary>
    public double Score { get; private init; }

    static BossHunterManager Hunter => BossHunterManager.GetInstance();

    static double CalculateScore(BossHunterModel boss) =>
        scoreByBoss.GetValueOrDefault(boss.bossID)
        + boss.curLevel * (boss.curLevel < FirstHighLevel ? ScorePerLowLevel : ScorePerHighLevel);

    /// <summary>
    /// Returns the coins that the player would receive for defeating <paramref name="boss"/> at its selected level.
    /// Doesn't give them to the player.
    /// </summary>
    public static Reward CalculateCoins(BossHunterModel boss)
    {
        // The hardest boss has a lower score than the one before it, but must pay more.
        var score = CalculateScore(boss) + (boss.bossID == HardestBoss ? HardestBossCoinScore : 0);
        var coins = new Reward(
            Kind.Coins,
            Math.Clamp(
                boss.CurrentStats.coinRefund,
                CurrencyValue.GetCoinsForWins(0, MinWins + score / ScorePerMinWin),
                CurrencyValue.GetCoinsForWins(0, MaxWins + score / ScorePerMaxWin)
            )
        ).MultiplyBy(Player.IsVip ? VipFactor : 1);
        return coins with { Amount = BattlePayout.AddCoinBonus(coins.Amount) };
    }

    /// <summary>
    /// Saves a victory over <paramref name="boss"/>, gives the player the rewards and unlocks the next level of the
    /// boss if there is one. Returns what the player has received.
    /// </summary>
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

    /// <summary>Saves a defeat against <paramref name="boss"/> in the player's statistics.</summary>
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
        if (Hunter.GetBossDetailWithID(boss.bossID) is not { } details || boss.curLevel < details.star)
            return 0;
        details.star++;
        Hunter.UpgradeBossDetailModel(details);
        return details.star <= BossHunterManager.MaxLevel ? details.star : 0;
    }
}
