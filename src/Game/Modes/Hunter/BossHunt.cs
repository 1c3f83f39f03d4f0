using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>What came of a hunt. It is written down and paid at once, long before it is shown.</summary>
public sealed class BossHunt
{
    const int Easy = 5;
    const int Hard = 8;
    const int HardFrom = 7;

    /// <summary>What he pays, in wins of the player's stage: even a weak boss is worth the time, and none takes the place of the campaign.</summary>
    const double Least = 0.25,
        Most = 3;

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

    BossHunt(BossHunterModel boss) => Boss = boss;

    public BossHunterModel Boss { get; }
    public double Coins { get; private init; }
    public IReadOnlyList<RewardView> Given { get; private init; } = [];

    /// <summary>A lucky find, for some.</summary>
    public IReadOnlyList<RewardView> Extra { get; private init; } = [];

    /// <summary>The level that this victory has opened, or 0.</summary>
    public int Opened { get; private init; }

    /// <summary>What the victory is worth, of 100: some bosses are more famous than others.</summary>
    public double Score { get; private init; }

    static BossHunterManager Hunter => BossHunterManager.GetInstance();

    static double ScoreOf(BossHunterModel boss) =>
        fame.GetValueOrDefault(boss.bossID) + boss.curLevel * (boss.curLevel < HardFrom ? Easy : Hard);

    public static Reward CoinsOf(BossHunterModel boss)
    {
        var coins = new Reward(
            Kind.Coins,
            Math.Clamp(
                boss.Now.coinRefund,
                Worth.Coins(0, Least + ScoreOf(boss) / ScoreOfWin),
                Worth.Coins(0, Most + ScoreOf(boss) / ScoreOfMore)
            )
        ).Times(Player.IsVip ? VipFactor : 1);
        return coins with { Amount = BattlePay.Raised(coins.Amount) };
    }

    public static BossHunt Won(BossHunterModel boss)
    {
        Record(boss, won: true);
        var stats = boss.Now;
        var coins = CoinsOf(boss);
        var prize = DailyEventManager
            .GetInstance()
            .GetEventPrizeWithPercent(
                stats.commonPrizeRate,
                stats.rarePrizeRate,
                stats.epicPrizeRate,
                stats.legendDaryPrizeRate
            );
        var hunt = new BossHunt(boss)
        {
            Score = ScoreOf(boss),
            Coins = coins.Amount,
            Given = Reward.Give([coins, new(Kind.Gem, stats.gemRefund)], CurrencySource.EndCampaign),
            Extra = prize is null ? [] : Reward.Give(prize.Draw(Player.IsVip ? 2 : 1), CurrencySource.EndCampaign),
            Opened = Open(boss),
        };
        PlayerManager.GetInstance().SaveGameStats();
        return hunt;
    }

    public static void Lost(BossHunterModel boss)
    {
        Record(boss, won: false);
        PlayerManager.GetInstance().SaveGameStats();
    }

    static void Record(BossHunterModel boss, bool won)
    {
        var record = Hunter.RecordOf(boss);
        record.numbPlay++;
        if (won)
            record.win++;
        else
            record.lose++;
        Hunter.UpgradeBossDBModel(record);
    }

    static int Open(BossHunterModel boss)
    {
        if (Hunter.GetBossDetailWithID(boss.bossID) is not { } known || boss.curLevel < known.star)
            return 0;
        known.star++;
        Hunter.UpgradeBossDetailModel(known);
        return known.star <= BossHunterManager.Levels ? known.star : 0;
    }
}
