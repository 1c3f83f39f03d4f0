namespace Tolvane.QV.Battle;

/// <summary>Calculates the value of the help that the player gets during a battle.</summary>
static class HelpWorth
{
    const double MaxAmount = 1e11;
    const double MinAmount = 10_000;

    /// <summary>
    /// Returns the number of coins in a supply crate: the price of the next two levels of the deployed hero whose
    /// upgrades are the most expensive. Returns 10,000 if there is no hero, and never more than 100 billion.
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
        return highestPrice == 0 ? MinAmount : Math.Min(highestPrice, MaxAmount);
    }
}
