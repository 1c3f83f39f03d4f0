namespace Tolvane.QV.Rewards;

/// <summary>Opens boxes. The prizes are given before the animation starts.</summary>
static class BoxOpening
{
    /// <summary>
    /// Opens a box that the player has paid for with coins, gems or keys. Counts towards the free crates and quests.
    /// Returns false if the box gave nothing.
    /// </summary>
    /// <param name="count">The number of times to open the box.</param>
    public static bool Open(TreaSureModel box, int count)
    {
        DevuriSaveGameManager.instance.treasureSaveData.OpenTreasure(box.id, count);
        PlayerManager.GetInstance().SaveCurrentChestQuest((int)box.treasureType, count);
        return GivePrizes(box, count);
    }

    /// <summary>
    /// Gives and shows random prizes of a box. Unlike <see cref="Open"/>, doesn't count towards the free crates and
    /// quests. Returns false if the box gave nothing.
    /// </summary>
    /// <param name="count">The number of times to open the box.</param>
    public static bool GivePrizes(TreaSureModel box, int count) =>
        Reward.GiveAndShow(
            Enumerable
                .Range(0, count)
                .Select(_ => box.GetItemLootBox())
                .OfType<TreasureItemModel>()
                .Select(Reward.From),
            CurrencySource.Treasuare,
            boxPicture: box.Picture
        );
}
