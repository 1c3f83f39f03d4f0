namespace Tolvane.QV.Progression;

/// <summary>The currency and the prices of hero levels during a battle.</summary>
/// <param name="GetPrice">Returns the total price of the given number of levels.</param>
/// <param name="Buy">
/// Buys the given number of levels. Returns why that failed, or <see cref="UpgradeRefusal.None"/>.
/// </param>
public sealed record HeroLevelPricing(
    Icon Currency,
    Func<double> GetBalance,
    Func<CharacterModel, int, double> GetPrice,
    Func<CharacterModel, int, UpgradeRefusal> Buy
)
{
    const int MaxLevels = 1 << 14;

    /// <summary>
    /// The prices in coins for normal battles, and in tokens for endless ones. Coins always buy one level at a time.
    /// </summary>
    public static readonly HeroLevelPricing Coins =
            new(
                Icons.Coins,
                static () => Player.money,
                static (hero, _) => HeroUpgrade.GetLevelPrice(hero),
                static (hero, _) => HeroUpgrade.LevelUpWithCoins(hero)
            )
            {
                IsLevelCapped = true,
            },
        Tokens = CreateForTokens(HeroUpgrade.GetTokenPrice);

    /// <summary>Creates the prices for levels in endless battles, which are paid in tokens.</summary>
    /// <param name="price">Returns the total price of the given number of levels.</param>
    public static HeroLevelPricing CreateForTokens(Func<CharacterModel, int, double> price) =>
        new(
            Icons.EndlessToken,
            static () => Player.token,
            price,
            (hero, levels) => HeroUpgrade.LevelUpWithTokens(hero, levels, price(hero, levels))
        );

    /// <summary>Whether the maximum level of a hero's star applies.</summary>
    bool IsLevelCapped { get; init; }

    /// <summary>Returns how many levels the given amount of money pays for, but at least 1.</summary>
    public int GetAffordableLevels(CharacterModel hero, double money)
    {
        var affordable = 1;
        var upper = 2;
        while (upper < MaxLevels && GetPrice(hero, upper) <= money)
        {
            affordable = upper;
            upper = 2 * upper;
        }
        while (upper - affordable > 1)
        {
            var middle = (affordable + upper) / 2;
            if (GetPrice(hero, middle) <= money)
                affordable = middle;
            else
                upper = middle;
        }
        return affordable;
    }

    public bool IsMaxLevel(CharacterModel hero) => IsLevelCapped && HeroUpgrade.IsMaxLevel(hero);
}
