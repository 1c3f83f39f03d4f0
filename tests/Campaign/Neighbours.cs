namespace Tolvane.QV.Campaign;

/// <summary>The castle and the allies in it: the rarest of those who have joined.</summary>
static class Neighbours
{
    const float Sure = 100;
    const int Gun = 5;

    /// <summary>Who has joined by when if luck must not count, and from when on they have another star.</summary>
    static readonly (int Stage, int Kind)[] comers = [(45, 3), (65, 2), (90, 5), (150, 6)];
    static readonly int[] stars = [80, 160, 240];

    static int Won => StagePlace.Next.Number - 1;

    public static Wish? Wish =>
        Opens.IsOpen(Feature.Upgrade) && CastleUpgrade.Next is { } next
            ? new(next.coinUpgrade, next.gemUpgrade, CastleUpgrade.Raise)
            : null;

    public static IEnumerable<(double Price, Func<Refusal> Buy)> Levels =>
        AllyLineUp
            .Standing.Values.Where(static ally => !HeroUpgrade.IsFull(ally))
            .Select(static ally =>
                ((double)AllyUpgrade.Price(ally).Coins, (Func<Refusal>)(() => AllyUpgrade.Raise(ally)))
            );

    public static void Welcome()
    {
        if (Purse.Plain)
            foreach (var (_, kind) in comers.Where(static one => Won >= one.Stage))
                if (!AllyLineUp.Roster.Exists(ally => ally.charID == kind))
                    Beginning.Give(BonusItems.BonusItemType.AllyHero, kind);
        var best = AllyLineUp
            .Roster.OrderByDescending(static ally => (ally.gameItemType, ally.evolutionLevel, ally.level))
            .DistinctBy(static ally => ally.charID)
            .Take(CastleUpgrade.Now.slot)
            .ToList();
        foreach (var (i, ally) in best.Index())
        {
            if (AllyLineUp.At(i + 1)?.index != ally.index)
                AllyLineUp.Set(i + 1, ally);
            Dress(ally);
        }
    }

    static void Dress(CharacterModel ally)
    {
        if (Purse.Plain)
            Gift(ally);
        while (
            AllyEvolution.Materials(ally).Take(AllyEvolution.MostMaterials).ToList() is var twins
            && AllyEvolution.Odds(ally, twins) >= Sure
            && AllyEvolution.Evolve(ally, twins)
        ) { }
        if (HeroItems.Better(ally, ItemType.Weapon) is { } better)
            HeroItems.Wear(ally, better);
    }

    /// <summary>Copies for the next star, and a gun.</summary>
    static void Gift(CharacterModel ally)
    {
        if (ally.evolutionLevel < 1 + stars.Count(static stage => Won >= stage) && HeroUpgrade.Next(ally) is { } next)
        {
            for (var copies = 0; copies < AllyEvolution.MostMaterials; copies++)
                Beginning.Give(BonusItems.BonusItemType.AllyHero, ally.charID);
            foreach (var twin in AllyEvolution.Materials(ally))
                twin.evolutionLevel = ally.evolutionLevel;
            Purse.Add(next.goldEvolution, next.gemEvolution);
        }
        if (HeroItems.Worn(ally, ItemType.Weapon) is null && HeroItems.Better(ally, ItemType.Weapon) is null)
            Beginning.Give(BonusItems.BonusItemType.ItemWeapon, Gun);
    }
}
