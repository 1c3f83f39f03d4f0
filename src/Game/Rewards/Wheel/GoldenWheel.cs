using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>Eight great prizes, one after another, for turns that were paid for.</summary>
public static class GoldenWheel
{
    public const int PackId = 700;
    const int Box = 4;
    const int Supplies = 40;
    const int Festival = 43;
    const int Kinds = 3;
    const int CoinsPerWin = 100_000;

    /// <summary>A turn is kept until the player takes it.</summary>
    static readonly Stored<int> turns = Stored.Player("goldenspin.numb"),
        nextPrize = Stored.Player("goldenspin.next", 1);

    public static int TurnsLeft => turns.Value;

    public static void AddTurn() => turns.Value++;

    /// <summary>How they look on the wheel, clockwise from the top.</summary>
    public static IReadOnlyList<(Icon Picture, string Words)> Prizes =>
        [
            (Icons.Coins, Coins(1_000_000).View!.Amount),
            (Icons.Gems, "500"),
            ("noto:wrapped-gift", "wheel_gift"),
            (Icons.Coins, Coins(5_000_000).View!.Amount),
            ("chests/key-5-frost", "×1"),
            (Icons.Gems, "1000"),
            ("noto:wrapped-gift", "wheel_gift"),
            ("noto:trophy", "wheel_prize"),
        ];

    /// <summary>Uses a turn up and gives its prize, before the wheel has turned.</summary>
    public static (int Prize, IReadOnlyList<RewardView> Given) Spin()
    {
        turns.Value--;
        var prize = nextPrize.Value;
        nextPrize.Value = (prize + 1) % Prizes.Count;
        return (prize, Reward.Give(Gifts(prize), CurrencySource.LuckySpin));
    }

    static Reward Coins(double least) => new Reward(Kind.Coins, least).AtLeastWins(least / CoinsPerWin);

    static IEnumerable<Reward> Gifts(int prize)
    {
        var kind = GameRandom.Range(0, Kinds);
        return prize switch
        {
            0 => [Coins(1_000_000)],
            1 => [new(Kind.Gem, 500)],
            2 => GetPackItems(Festival + kind),
            3 => [Coins(5_000_000)],
            4 => [new(Kind.Treasure, Id: Box)],
            5 => [new(Kind.Gem, 1000)],
            6 => GetPackItems(Supplies + kind),
            _ =>
            [
                Coins(6_000_000),
                new(Kind.Gem, 1500),
                new(Kind.Treasure, 2, Box),
                .. GetPackItems(Festival + kind),
                .. GetPackItems(Supplies + kind),
            ],
        };
    }

    /// <summary>What lies in a pack of the shop besides its money.</summary>
    public static Func<int, IEnumerable<Reward>> GetPackItems { get; set; } = static _ => [];
}
