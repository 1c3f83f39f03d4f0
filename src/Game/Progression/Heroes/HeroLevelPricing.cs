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
    /// The prices in coins for normal battles, and in tokens for endless ones. Coins always buy one level, whatever
    /// number is given.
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

    /// <summary>
    /// Creates the pricing for endless battles, in which hero levels cost tokens. <paramref name="getPrice"/> returns
    /// the total price of buying a number of levels for a hero.
    /// </summary>
    public static HeroLevelPricing CreateForTokens(Func<CharacterModel, int, double> getPrice) =>
        new(
            Icons.EndlessToken,
            static () => Player.token,
            getPrice,
            (hero, levels) => HeroUpgrade.LevelUpWithTokens(hero, levels, getPrice(hero, levels))
        );

    /// <summary>
    /// Whether heroes can be upgraded only to the maximum level for their number of stars. False in endless battles.
    /// </summary>
    bool IsLevelCapped { get; init; }

    /// <summary>
    /// Returns how many of the hero's next levels the given balance can pay for. The result is at least 1, even if the
    /// balance is too low.
    /// </summary>
    public int GetAffordableLevels(CharacterModel hero, double balance)
    {
        var affordable = 1;
        var upper = 2;
        while (upper < MaxLevels && GetPrice(hero, upper) <= balance)
        {
            affordable = upper;
            upper = 2 * upper;
        }
        while (upper - affordable > 1)
        {
            var middle = (affordable + upper) / 2;
            if (GetPrice(hero, middle) <= balance)
                affordable = middle;
            else
                upper = middle;
        }
        return affordable;
    }

    public bool IsMaxLevel(CharacterModel hero) => IsLevelCapped && HeroUpgrade.IsMaxLevel(hero);
}
