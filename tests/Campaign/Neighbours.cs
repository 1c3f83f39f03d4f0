namespace Tolvane.QV.Campaign;

/// <summary>The castle and the allies in it: the rarest of those who have joined.</summary>
static class Neighbours
{
    const float Sure = 100;
    const int Gun = 5;

    /// <summary>Who has joined by when if luck must not count, and from when on they have another star.</summary>
    static readonly (int Stage, int Kind)[] comers = [(45, 3), (65, 2), (90, 5), (150, 6)];
    static readonly int[] stars = [80, 160, 240];

    static int Won => StageId.NextToPlay.Number - 1;

    public static Wish? Wish =>
        Features.IsUnlocked(Feature.Upgrade) && CastleUpgrade.NextLevel is { } next
            ? new(next.coinUpgrade, next.gemUpgrade, CastleUpgrade.LevelUp)
            : null;

    public static IEnumerable<(double Price, Func<UpgradeRefusal> Buy)> Levels =>
        AllyLineUp
            .Deployed.Values.Where(static ally => !HeroUpgrade.IsMaxLevel(ally))
            .Select(static ally =>
                ((double)AllyUpgrade.GetLevelPrice(ally).Coins, (Func<UpgradeRefusal>)(() => AllyUpgrade.LevelUp(ally)))
            );

    public static void Welcome()
    {
        if (BalanceWatcher.Plain)
            foreach (var (_, kind) in comers.Where(static one => Won >= one.Stage))
                if (!AllyLineUp.Roster.Exists(ally => ally.charID == kind))
                    Beginning.Give(BonusItems.BonusItemType.AllyHero, kind);
        var best = AllyLineUp
            .Roster.OrderByDescending(static ally => (ally.gameItemType, ally.evolutionLevel, ally.level))
            .DistinctBy(static ally => ally.charID)
            .Take(CastleUpgrade.CurrentLevel.slot)
            .ToList();
        foreach (var (i, ally) in best.Index())
        {
            if (AllyLineUp.FindAlly(i + 1)?.index != ally.index)
                AllyLineUp.Set(i + 1, ally);
            Dress(ally);
        }
    }

    static void Dress(CharacterModel ally)
    {
        if (BalanceWatcher.Plain)
            Gift(ally);
        while (
            AllyEvolution.GetMaterials(ally).Take(AllyEvolution.MaxMaterials).ToList() is var twins
            && AllyEvolution.GetSuccessChance(ally, twins) >= Sure
            && AllyEvolution.Evolve(ally, twins)
        ) { }
        if (HeroEquipment.FindStrongerItem(ally, ItemType.Weapon) is { } better)
            HeroEquipment.Equip(ally, better);
    }

    /// <summary>Copies for the next star, and a gun.</summary>
    static void Gift(CharacterModel ally)
    {
        if (
            ally.evolutionLevel < 1 + stars.Count(static stage => Won >= stage)
            && HeroUpgrade.FindNextEvolution(ally) is { } next
        )
        {
            for (var copies = 0; copies < AllyEvolution.MaxMaterials; copies++)
                Beginning.Give(BonusItems.BonusItemType.AllyHero, ally.charID);
            foreach (var twin in AllyEvolution.GetMaterials(ally))
                twin.evolutionLevel = ally.evolutionLevel;
            BalanceWatcher.Add(next.goldEvolution, next.gemEvolution);
        }
        if (
            HeroEquipment.FindEquipped(ally, ItemType.Weapon) is null
            && HeroEquipment.FindStrongerItem(ally, ItemType.Weapon) is null
        )
            Beginning.Give(BonusItems.BonusItemType.ItemWeapon, Gun);
    }
}
