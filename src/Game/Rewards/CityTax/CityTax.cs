using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>What cities pay.</summary>
public readonly record struct CityTax(double Coins, double Scrap, double Research)
{
    public static CityTax operator +(CityTax one, CityTax other) => new(one.Coins + other.Coins, one.Scrap + other.Scrap, one.Research + other.Research);

    /// <summary>The amounts as rewards, so many times; nothing is paid in fractions.</summary>
    public IEnumerable<Reward> Times(int factor) =>
        from reward in (Reward[])[new(Kind.Coins, Coins), new(Kind.Scrap, Scrap), new(Kind.ResearchPoint, Research)] select reward.Times(factor);
}
