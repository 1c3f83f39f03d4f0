namespace Tolvane.QV.Rewards;

/// <summary>What cities pay.</summary>
public readonly record struct CityTax(double Coins, double Scrap, double Research)
{
    public static CityTax operator +(CityTax one, CityTax other) => new(one.Coins + other.Coins, one.Scrap + other.Scrap, one.Research + other.Research);

    /// <summary>The amounts as rewards; nothing is paid in fractions.</summary>
    public List<BonusItems> Times(int factor) =>
    [
        Reward(BonusItems.BonusItemType.Coins, factor * (long)Coins),
        Reward(BonusItems.BonusItemType.Scrap, factor * (long)Scrap),
        Reward(BonusItems.BonusItemType.ResearchPoint, factor * (long)Research),
    ];

    static BonusItems Reward(BonusItems.BonusItemType kind, long amount) => new() { bonusItemTypes = kind, numbItems = amount };
}
