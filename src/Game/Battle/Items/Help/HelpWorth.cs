namespace Tolvane.QV.Battle;

static class HelpWorth
{
    const double Most = 1e11;
    const double Least = 10_000;

    /// <summary>What one help drop is worth: the two next levels of the dearest hero who fights.</summary>
    public static double GetHeroHelpCoinsUpgrade()
    {
        var heroes =
            CastleIngameController
                .GetInstance()
                ?.Standing.Select(static holder => holder.mainHeroController!.CurHero)
                .OfType<CharacterModel>()
            ?? [];
        var most = heroes
            .Select(static hero => HeroUpgrade.PriceOf(hero, hero.level) + HeroUpgrade.PriceOf(hero, hero.level + 1))
            .DefaultIfEmpty()
            .Max();
        return most == 0 ? Least : Math.Min(most, Most);
    }
}
