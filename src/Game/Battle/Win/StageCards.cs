namespace Tolvane.QV.Battle;

/// <summary>
/// The fifth and tenth stages bring cards of a hero in the squad. Otherwise stars would come by the day alone, and who plays
/// much in one would meet every stage too early.
/// </summary>
static class StageCards
{
    /// <summary>From 2-5 on.</summary>
    const int First = 15;

    /// <summary>After so many stages everybody in a usual squad has one star more; the third comes so many stages sooner.</summary>
    const int StagesForAStar = 30,
        Sooner = 10;

    /// <summary>For whoever has the fewest stars: half of what the next one takes, and all of it when luck has left him behind. Nothing when all are at their top.</summary>
    public static IEnumerable<Reward> GetRewards(LevelModel level)
    {
        if (level.Number < First || !level.Place.HasBonusReward)
            yield break;
        if (
            Squad
                .Deployed.Where(static hero => HeroUpgrade.FindNextEvolution(hero) is not null)
                .MinBy(static hero => hero.evolutionLevel)
            is not { } hero
        )
            yield break;
        var isBehind = hero.evolutionLevel < 2 + (level.Number + Sooner) / StagesForAStar;
        yield return new(
            BonusItems.BonusItemType.MainHero,
            Math.Ceiling(HeroUpgrade.FindNextEvolution(hero)!.numbCardEvolution / (isBehind ? 1 : 2.0)),
            hero.charID
        );
    }
}
