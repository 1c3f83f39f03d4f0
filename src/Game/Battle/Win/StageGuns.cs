namespace Tolvane.QV.Battle;

/// <summary>
/// A zone's boss brings copies of a worn weapon that can grow no further without its next star. Otherwise luck with chests would
/// decide who gets on.
/// </summary>
static class StageGuns
{
    /// <summary>From 3-10 on. So many make the star.</summary>
    const int First = 30,
        Copies = 2;

    /// <summary>Of the one with the fewest stars; nothing while all can still grow.</summary>
    public static IEnumerable<Reward> GetRewards(LevelModel level)
    {
        if (level.Number < First || level.id != StageId.StagesPerZone)
            yield break;
        if (
            Squad
                .Deployed.Select(static hero => HeroEquipment.FindEquipped(hero, ItemType.Weapon))
                .OfType<ItemModel>()
                .Where(static gun => gun is { IsMaxLevel: true, IsMaxEvolution: false })
                .MinBy(static gun => gun.evolutionLevel) is
            { } gun
        )
            yield return new(BonusItems.BonusItemType.ItemWeapon, Copies, gun.itemID, gun.evolutionLevel);
    }
}
