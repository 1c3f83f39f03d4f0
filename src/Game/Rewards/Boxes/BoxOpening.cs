namespace Tolvane.QV.Rewards;

/// <summary>Draws prizes and gives them before the lid moves.</summary>
static class BoxOpening
{
    /// <summary>An opening that was paid for, with money or a key, and counts towards the free crates.</summary>
    public static bool Open(TreaSureModel box, int count)
    {
        DevuriSaveGameManager.instance.treasureSaveData.OpenTreasure(box.id, count);
        PlayerManager.GetInstance().SaveCurrentChestQuest((int)box.treasureType, count);
        return GivePrizes(box, count);
    }

    public static bool GivePrizes(TreaSureModel box, int count) =>
        Reward.GiveAndShow(
            Enumerable
                .Range(0, count)
                .Select(_ => box.GetItemLootBox())
                .OfType<TreasureItemModel>()
                .Select(Reward.From),
            CurrencySource.Treasuare,
            chest: box.Picture
        );
}
