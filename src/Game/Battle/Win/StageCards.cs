namespace Tolvane.QV.Battle;

/// <summary>
/// The fifth and tenth stages bring cards of a hero in the squad. Otherwise stars would come by the day alone, and who plays
/// much in one would meet every stage too early.
/// </summary>
static class StageCards
{
    /// <summary>From 4-5 on. Two such gifts make a star.</summary>
    const int First = 35, Gifts = 2;

    /// <summary>For whoever has the fewest stars; nothing when all are at their top.</summary>
    public static IEnumerable<Reward> Of(LevelModel level)
    {
        if (level.Number < First || level.id % 5 != 0) yield break;
        if (Squad.Standing.Where(static hero => HeroUpgrade.Next(hero) is not null).MinBy(static hero => hero.evolutionLevel) is not { } hero) yield break;
        yield return new(BonusItems.BonusItemType.MainHero, Math.Ceiling(HeroUpgrade.Next(hero)!.numbCardEvolution / (double)Gifts), hero.charID);
    }
}
