namespace Tolvane.QV.Battle;

/// <summary>Calculates the value of the help that the player gets during a battle.</summary>
static class HelpWorth
{
    const double MaxAmount = 1e11;
    const double MinAmount = 10_000;

    /// <summary>
    /// The maximum worth of a supply crate, in wins of the player's last stage. Without this limit, each crate would
    /// pay for two more levels of the best hero, which would make the next crate more valuable.
    /// </summary>
    const double MaxWins = 5;

    /// <summary>
    /// Returns the number of coins in a supply crate: the price of the next two levels of the deployed hero whose
    /// upgrades are the most expensive. The maximum is the coins for five wins, or 100 billion if that is less. Returns
    /// 10,000 if there is no hero.
    /// </summary>
    public static double GetHeroHelpCoinsUpgrade()
    {
        var heroes =
            CastleIngameController
                .GetInstance()
                ?.OccupiedHeroSlots.Select(static slot => slot.mainHeroController!.CurHero)
                .OfType<CharacterModel>()
            ?? [];
        var highestPrice = heroes
            .Select(static hero =>
                HeroUpgrade.GetPriceAtLevel(hero, hero.level) + HeroUpgrade.GetPriceAtLevel(hero, hero.level + 1)
            )
            .DefaultIfEmpty()
            .Max();
        return highestPrice == 0
            ? MinAmount
            : Math.Min(highestPrice, Math.Min(MaxAmount, CurrencyValue.GetCoinsForWins(0, MaxWins)));
    }
}
