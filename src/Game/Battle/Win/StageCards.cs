namespace Tolvane.QV.Battle;

/// <summary>
/// Adds hero cards to the rewards of the fifth and the tenth stage in each zone. Other sources of cards are limited per
/// day, so players who play a lot in one day would otherwise reach stages that are too hard.
/// </summary>
static class StageCards
{
    /// <summary>The number of the first stage with hero cards, which is stage 2-5.</summary>
    const int FirstStage = 15;

    /// <summary>
    /// The number of stages after which a hero in a typical squad has another star, and the number of stages by which
    /// the third star comes earlier.
    /// </summary>
    const int StagesPerStar = 30,
        ThirdStarHeadStart = 10;

    /// <summary>
    /// Returns the hero cards for the first victory in a stage. They are for the hero with the fewest stars in the
    /// player's squad. Empty if the stage has no cards, or if no hero can get another star.
    /// </summary>
    public static IEnumerable<Reward> GetRewards(LevelModel level)
    {
        if (level.Number < FirstStage || !level.StageId.HasBonusReward)
            yield break;
        if (
            Squad
                .Members.Where(static hero => HeroUpgrade.FindNextEvolution(hero) is not null)
                .MinBy(static hero => hero.evolutionLevel)
            is not { } hero
        )
            yield break;
        // Give half of the cards for the next star, or all of them if the hero has fewer stars than expected.
        var isBehind = hero.evolutionLevel < 2 + (level.Number + ThirdStarHeadStart) / StagesPerStar;
        yield return new(
            BonusItems.BonusItemType.MainHero,
            Math.Ceiling(HeroUpgrade.FindNextEvolution(hero)!.numbCardEvolution / (isBehind ? 1 : 2.0)),
            hero.charID
        );
    }
}
