namespace Tolvane.QV.Battle;

static class HelpWorth
{
    const double MaxAmount = 1e11;
    const double MinAmount = 10_000;

    /// <summary>What one help drop is worth: the two next levels of the dearest hero who fights.</summary>
    public static double GetHeroHelpCoinsUpgrade()
    {
        var heroes =
            CastleIngameController
                .GetInstance()
                ?.OccupiedHeroSlots.Select(static holder => holder.mainHeroController!.CurHero)
                .OfType<CharacterModel>()
            ?? [];
        var most = heroes
            .Select(static hero =>
                HeroUpgrade.GetPriceAtLevel(hero, hero.level) + HeroUpgrade.GetPriceAtLevel(hero, hero.level + 1)
            )
            .DefaultIfEmpty()
            .Max();
        return most == 0 ? MinAmount : Math.Min(most, MaxAmount);
    }
}
