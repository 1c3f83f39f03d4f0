using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>Eight great prizes, one after another, for turns that were paid for.</summary>
public static class GoldenWheel
{
    public const int Pack = 700;
    const int Box = 4;
    const int Supplies = 40;
    const int Festival = 43;
    const int Kinds = 3;
    const int CoinsForAWin = 100_000;

    /// <summary>A turn is kept until the player takes it.</summary>
    static readonly Stored<int> turns = Stored.Player("goldenspin.numb"),
        next = Stored.Player("goldenspin.next", 1);

    public static int Turns => turns.Value;

    public static void AddTurn() => turns.Value++;

    /// <summary>How they look on the wheel, clockwise from the top.</summary>
    public static IReadOnlyList<(Sign Picture, string Words)> Prizes =>
        [
            (Signs.Coins, Coins(1_000_000).View!.Amount),
            (Signs.Gems, "500"),
            ("noto:wrapped-gift", "wheel_gift"),
            (Signs.Coins, Coins(5_000_000).View!.Amount),
            ("chests/key-5-frost", "×1"),
            (Signs.Gems, "1000"),
            ("noto:wrapped-gift", "wheel_gift"),
            ("noto:trophy", "wheel_prize"),
        ];

    /// <summary>Uses a turn up and gives its prize, before the wheel has turned.</summary>
    public static (int Prize, IReadOnlyList<RewardView> Given) Spin()
    {
        turns.Value--;
        var prize = next.Value;
        next.Value = (prize + 1) % Prizes.Count;
        return (prize, Reward.Give(Gifts(prize), CurrencySource.LuckySpin));
    }

    static Reward Coins(double least) => new Reward(Kind.Coins, least).AtLeast(least / CoinsForAWin);

    static IEnumerable<Reward> Gifts(int prize)
    {
        var kind = Chance.Range(0, Kinds);
        return prize switch
        {
            0 => [Coins(1_000_000)],
            1 => [new(Kind.Gem, 500)],
            2 => Things(Festival + kind),
            3 => [Coins(5_000_000)],
            4 => [new(Kind.Treasure, Id: Box)],
            5 => [new(Kind.Gem, 1000)],
            6 => Things(Supplies + kind),
            _ =>
            [
                Coins(6_000_000),
                new(Kind.Gem, 1500),
                new(Kind.Treasure, 2, Box),
                .. Things(Festival + kind),
                .. Things(Supplies + kind),
            ],
        };
    }

    /// <summary>What lies in a pack of the shop besides its money.</summary>
    public static Func<int, IEnumerable<Reward>> Things { get; set; } = static _ => [];
}
