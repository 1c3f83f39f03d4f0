namespace Tolvane.QV.Battle;

/// <summary>
/// Adds copies of a weapon to the rewards of the last boss in each zone. A weapon that has reached its maximum level
/// needs them for its next star, which would otherwise depend on luck with chests.
/// </summary>
static class StageGuns
{
    /// <summary>
    /// The number of the first stage with a weapon, which is stage 3-10, and the number of copies that the next star
    /// takes.
    /// </summary>
    const int FirstStage = 30,
        CopyCount = 2;

    /// <summary>
    /// Returns the weapon copies for the first victory in a stage. They are for the equipped weapon with the fewest
    /// stars that has reached its maximum level. Empty if the stage has no copies, or if no weapon needs them.
    /// </summary>
    public static IEnumerable<Reward> GetRewards(LevelModel level)
    {
        if (level.Number < FirstStage || level.id != StageId.StagesPerZone)
            yield break;
        if (
            Squad
                .Members.Select(static hero => HeroEquipment.FindEquipped(hero, ItemType.Weapon))
                .OfType<ItemModel>()
                .Where(static gun => gun is { IsMaxLevel: true, IsMaxEvolution: false })
                .MinBy(static gun => gun.evolutionLevel) is
            { } gun
        )
            yield return new(BonusItems.BonusItemType.ItemWeapon, CopyCount, gun.itemID, gun.evolutionLevel);
    }
}
