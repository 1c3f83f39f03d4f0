namespace Tolvane.QV.Rewards;

/// <summary>Opens boxes. The prizes are given before the animation starts.</summary>
static class BoxOpening
{
    /// <summary>
    /// Gives the player random prizes of a box that is already paid for, and shows them. Counts the openings for quests
    /// and free crates. Returns false if no prize was given. The openings count nevertheless.
    /// </summary>
    public static bool Open(TreaSureModel box, int count)
    {
        DevuriSaveGameManager.instance.treasureSaveData.OpenTreasure(box.id, count);
        PlayerManager.GetInstance().SaveCurrentChestQuest((int)box.treasureType, count);
        return GivePrizes(box, count);
    }

    /// <summary>
    /// Gives the player random prizes of a box and shows them. Doesn't count the openings for quests and free crates.
    /// Returns false if no prize was given.
    /// </summary>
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
