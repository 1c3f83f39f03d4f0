namespace Tolvane.QV.Rewards;

/// <summary>Opens boxes. The prizes are given before the animation starts.</summary>
static class BoxOpening
{
    /// <summary>
    /// Gives the player <paramref name="count"/> random prizes of a box and shows them. Counts as opening the box for
    /// quests and free crates, but doesn't charge the player. Returns false if no prize was given.
    /// </summary>
    public static bool Open(TreaSureModel box, int count)
    {
        DevuriSaveGameManager.instance.treasureSaveData.OpenTreasure(box.id, count);
        PlayerManager.GetInstance().SaveCurrentChestQuest((int)box.treasureType, count);
        return GivePrizes(box, count);
    }

    /// <summary>
    /// Gives the player <paramref name="count"/> random prizes of a box and shows them. Doesn't charge the player, and
    /// doesn't count as opening the box for quests and free crates. Returns false if no prize was given.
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
