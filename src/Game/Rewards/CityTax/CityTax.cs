using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>The tax of one or more cities in three currencies.</summary>
public readonly record struct CityTax(double Coins, double Scrap, double Research)
{
    public static CityTax operator +(CityTax left, CityTax right) =>
        new(left.Coins + right.Coins, left.Scrap + right.Scrap, left.Research + right.Research);

    /// <summary>Multiplies the tax, after rounding each amount down to a whole number.</summary>
    public static CityTax operator *(CityTax tax, int factor) =>
        new(Math.Floor(tax.Coins) * factor, Math.Floor(tax.Scrap) * factor, Math.Floor(tax.Research) * factor);

    public IEnumerable<Reward> Rewards =>
        [new(Kind.Coins, Coins), new(Kind.Scrap, Scrap), new(Kind.ResearchPoint, Research)];
}
