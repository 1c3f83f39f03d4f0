namespace Tolvane.QV.Items;

/// <summary>The price that the player gets for selling something, in coins or in gems.</summary>
public readonly record struct SalePrice(long Coins, long Gems = 0)
{
    /// <summary>The number of units that this total price covers, or 0 if it is the price of a single unit.</summary>
    public int UnitCount { get; private init; }

    public static SalePrice operator *(SalePrice each, int units) =>
        new(each.Coins * units, each.Gems * units) { UnitCount = units };

    public static SalePrice operator +(SalePrice left, SalePrice right) =>
        new(left.Coins + right.Coins, left.Gems + right.Gems) { UnitCount = left.UnitCount + right.UnitCount };

    public static SalePrice Sum(IEnumerable<SalePrice> prices) =>
        prices.Aggregate(default(SalePrice), static (total, price) => total + price);

    /// <summary>The amounts in coins and gems, each with its icon, for buttons and lists.</summary>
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

    /// <summary>Returns the amounts with their icons, for use in a text.</summary>
    public override string ToString() => Price.Format(Prices);
}
