namespace Tolvane.QV.Campaign;

/// <summary>The upgrades of the castle and its allies. The rarest allies are deployed.</summary>
static class CastlePurchases
{
    const float CertainChance = 100;
    const int WeaponId = 5;

    /// <summary>
    /// The allies that join if <see cref="BalanceWatcher.HasTypicalProgress"/> is set: the number of won stages and
    /// the character ID.
    /// </summary>
    static readonly (int Stage, int Kind)[] joiningAllies = [(45, 3), (65, 2), (90, 5), (150, 6)];

    /// <summary>
    /// The numbers of won stages at which allies get another star if <see cref="BalanceWatcher.HasTypicalProgress"/> is set.
    /// </summary>
    static readonly int[] stars = [80, 160, 240];

    static int StagesWon => StageId.NextToPlay.Number - 1;

    /// <summary>The next castle level, or null if it is not available.</summary>
    public static Wish? NextCastleLevel =>
        Features.IsUnlocked(Feature.Upgrade) && CastleUpgrade.NextLevel is not null
            ? new(CastleUpgrade.NextPrice.Coins, CastleUpgrade.NextPrice.Gems, CastleUpgrade.LevelUp)
            : null;

    /// <summary>The next level of each deployed ally.</summary>
    public static IEnumerable<(double Price, Func<UpgradeRefusal> Buy)> AllyLevels =>
        AllyLineUp
            .AlliesBySlot.Values.Where(static ally => !HeroUpgrade.IsMaxLevel(ally))
            .Select(static ally =>
                ((double)AllyUpgrade.GetLevelPrice(ally).Coins, (Func<UpgradeRefusal>)(() => AllyUpgrade.LevelUp(ally)))
            );

    /// <summary>Deploys the best allies and equips them.</summary>
    public static void DeployBestAllies()
    {
        if (BalanceWatcher.HasTypicalProgress)
            foreach (var (_, kind) in joiningAllies.Where(static one => StagesWon >= one.Stage))
                if (!AllyLineUp.OwnedAllies.Exists(ally => ally.charID == kind))
                    Beginning.Give(BonusItems.BonusItemType.AllyHero, kind);
        var best = AllyLineUp
            .OwnedAllies.OrderByDescending(static ally => (ally.gameItemType, ally.evolutionLevel, ally.level))
            .DistinctBy(static ally => ally.charID)
            .Take(CastleUpgrade.CurrentLevel.slot)
            .ToList();
        foreach (var (i, ally) in best.Index())
        {
            if (AllyLineUp.FindAlly(i + 1)?.index != ally.index)
                AllyLineUp.SetAlly(i + 1, ally);
            UpgradeAndEquip(ally);
        }
    }

    static void UpgradeAndEquip(CharacterModel ally)
    {
        if (BalanceWatcher.HasTypicalProgress)
            AddTypicalItems(ally);
        while (true)
        {
            var twins = AllyEvolution.GetMaterials(ally).Take(AllyEvolution.MaxMaterials).ToList();
            if (AllyEvolution.GetSuccessChance(ally, twins) < CertainChance || !AllyEvolution.TryEvolve(ally, twins))
                break;
        }
        if (HeroEquipment.FindStrongerItem(ally, ItemType.Weapon) is { } better)
            HeroEquipment.Equip(ally, better);
    }

    /// <summary>
    /// Adds the copies of an ally that its next star requires, if the star is due, and a weapon if there is none.
    /// </summary>
    static void AddTypicalItems(CharacterModel ally)
    {
        if (
            ally.evolutionLevel < 1 + stars.Count(static stage => StagesWon >= stage)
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
            Beginning.Give(BonusItems.BonusItemType.ItemWeapon, WeaponId);
    }
}
