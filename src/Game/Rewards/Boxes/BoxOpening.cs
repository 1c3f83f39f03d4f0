namespace Tolvane.QV.Rewards;

/// <summary>Opens boxes. The prizes are given before the animation starts.</summary>
static class BoxOpening
{
    /// <summary>
    /// Gives and shows <paramref name="count"/> random prizes of a box for which the player has already paid, and
    /// counts the openings for quests and free crates. Returns false if the box gave nothing.
    /// </summary>
    public static bool Open(TreaSureModel box, int count)
    {
        DevuriSaveGameManager.instance.treasureSaveData.OpenTreasure(box.id, count);
        PlayerManager.GetInstance().SaveCurrentChestQuest((int)box.treasureType, count);
        return GivePrizes(box, count);
    }

    /// <summary>
    /// Gives and shows <paramref name="count"/> random prizes of a box, without counting the openings for quests and
    /// free crates. Returns false if the box gave nothing.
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
