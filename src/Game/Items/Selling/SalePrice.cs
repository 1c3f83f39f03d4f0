namespace Tolvane.QV.Items;

/// <summary>What the player gets for something: coins, or gems where the market takes nothing else for it.</summary>
public readonly record struct SalePrice(long Coins, long Gems = 0)
{
    /// <summary>For how many things.</summary>
    public int Units { get; private init; }

    public static SalePrice operator *(SalePrice each, int units) =>
        new(each.Coins * units, each.Gems * units) { Units = units };

    public static SalePrice operator +(SalePrice one, SalePrice other) =>
        new(one.Coins + other.Coins, one.Gems + other.Gems) { Units = one.Units + other.Units };

    public static SalePrice Sum(IEnumerable<SalePrice> all) =>
        all.Aggregate(default(SalePrice), static (sum, one) => sum + one);

    public IEnumerable<Price> Prices
    {
        get
        {
            if (Coins > 0 || Gems == 0)
                yield return new(Icons.Coins, MPHelper.FormatGameMoney(Coins));
            if (Gems > 0)
                yield return new(Icons.Gems, Numbers.Format((int)Gems));
        }
    }

    /// <summary>With its signs, for texts.</summary>
    public override string ToString() => Price.Format(Prices);
}
