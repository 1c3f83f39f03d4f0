using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>What cities pay.</summary>
public readonly record struct CityTax(double Coins, double Scrap, double Research)
{
    public static CityTax operator +(CityTax one, CityTax other) =>
        new(one.Coins + other.Coins, one.Scrap + other.Scrap, one.Research + other.Research);

    /// <summary>Nothing is paid in fractions, nor are they multiplied.</summary>
    public static CityTax operator *(CityTax tax, int factor) =>
        new(Math.Floor(tax.Coins) * factor, Math.Floor(tax.Scrap) * factor, Math.Floor(tax.Research) * factor);

    public IEnumerable<Reward> Rewards =>
        [new(Kind.Coins, Coins), new(Kind.Scrap, Scrap), new(Kind.ResearchPoint, Research)];
}
