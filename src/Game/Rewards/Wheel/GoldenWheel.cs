using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>The golden wheel. Each spin is bought and gives the next of eight large prizes, in a fixed order.</summary>
public static class GoldenWheel
{
    /// <summary>The ID of the pack with one spin.</summary>
    public const int PackId = 700;
    const int BoxId = 4;
    const int FirstSupplyPack = 40;
    const int FirstFestivalPack = 43;
    const int PackKinds = 3;
    const int CoinsPerWin = 100_000;
    const int LastPrize = 7;
    const int FewCoins = 1_000_000;
    const int ManyCoins = 5_000_000;
    const int FewGems = 500;
    const int ManyGems = 1000;

    /// <summary>The number of bought spins that the player hasn't used, and the index of the next prize.</summary>
    static readonly Stored<int> boughtSpins = Stored.ForPlayer("goldenspin.numb"),
        nextPrize = Stored.ForPlayer("goldenspin.next", 1).Within(0, LastPrize);

    public static int SpinsLeft => boughtSpins.Value;

    public static void AddSpin() => boughtSpins.Value++;

    /// <summary>The icon and the text of each prize on the golden wheel, clockwise from the top.</summary>
    public static IReadOnlyList<(Icon Picture, string Text)> Prizes =>
        [
            (Icons.Coins, CreateCoins(FewCoins).View!.Amount),
            (Icons.Gems, Numbers.Format(FewGems)),
            ("noto:wrapped-gift", "wheel_gift"),
            (Icons.Coins, CreateCoins(ManyCoins).View!.Amount),
            (new Reward(Kind.Treasure, Id: BoxId).View!.Icon, "×1"),
            (Icons.Gems, Numbers.Format(ManyGems)),
            ("noto:wrapped-gift", "wheel_gift"),
            ("noto:trophy", "wheel_prize"),
        ];

    /// <summary>The icon and the text of the prize that the next spin wins.</summary>
    public static (Icon Picture, string Text) NextPrize => Prizes[nextPrize.Value];

    /// <summary>
    /// Uses one of the player's bought spins and gives the player the next prize. Call this method only if
    /// <see cref="SpinsLeft"/> is above 0. Returns the index of the prize, at which the wheel must stop, and the
    /// rewards to show.
    /// </summary>
    public static (int PrizeIndex, IReadOnlyList<RewardView> Rewards) Spin()
    {
        boughtSpins.Value--;
        var prize = nextPrize.Value;
        nextPrize.Value = (prize + 1) % Prizes.Count;
        return (prize, Reward.Give(DrawGifts(prize), CurrencySource.LuckySpin));
    }

    static Reward CreateCoins(double minimum) => new Reward(Kind.Coins, minimum).WorthAtLeast(minimum / CoinsPerWin);

    static IEnumerable<Reward> DrawGifts(int prize)
    {
        var packIndex = GameRandom.Range(0, PackKinds);
        return prize switch
        {
            0 => [CreateCoins(FewCoins)],
            1 => [new(Kind.Gem, FewGems)],
            2 => GetPackItems(FirstFestivalPack + packIndex),
            3 => [CreateCoins(ManyCoins)],
            4 => [new(Kind.Treasure, Id: BoxId)],
            5 => [new(Kind.Gem, ManyGems)],
            6 => GetPackItems(FirstSupplyPack + packIndex),
            _ =>
            [
                CreateCoins(6_000_000),
                new(Kind.Gem, 1500),
                new(Kind.Treasure, 2, BoxId),
                .. GetPackItems(FirstFestivalPack + packIndex),
                .. GetPackItems(FirstSupplyPack + packIndex),
            ],
        };
    }

    /// <summary>
    /// A function that returns the items in the shop pack with the given ID, without the currencies in it. Set by the
    /// shop.
    /// </summary>
    public static Func<int, IEnumerable<Reward>> GetPackItems { get; set; } = static _ => [];
}
