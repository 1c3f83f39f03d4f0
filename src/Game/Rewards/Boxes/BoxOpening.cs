namespace Tolvane.QV.Rewards;

/// <summary>Draws prizes and hands them to the claim popups, which give them before the lid moves.</summary>
static class BoxOpening
{
    const int ListFrom = 4;

    static MainController Main => MainController.GetInstance();

    /// <summary>An opening that was paid for, with money or a key, and counts towards the free crates.</summary>
    public static void Open(TreaSureModel box, int count)
    {
        DevuriSaveGameManager.instance.treasureSaveData.OpenTreasure(box.id, count);
        PlayerManager.GetInstance().SaveCurrentChestQuest((int)box.treasureType, count);
        Give(box, count);
    }

    public static void Give(TreaSureModel box, int count)
    {
        var prizes = Enumerable.Range(0, count).Select(_ => box.GetItemLootBox()).OfType<TreasureItemModel>().ToList();
        if (count < ListFrom) Main.ShowPopupClaimItem(prizes.ConvertAll(Gift), CurrencySource.Treasuare, box.Picture);
        else Main.ShowPopupClaimItemNEW(prizes.ConvertAll(Bundle), CurrencySource.Treasuare, box.Picture);
    }

    /// <summary>A copy, since the prize stays in its box.</summary>
    public static BonusItems Gift(TreasureItemModel prize)
    {
        var gift = new BonusItems();
        gift.CopyDataFromOther(prize.items);
        (gift.numbItems, gift.itemRank) = (Math.Max(1, prize.numb), Math.Max(1, prize.itemRank));
        return gift;
    }
    static LevelBonusItemModel Bundle(TreasureItemModel prize) =>
        new() { bonusItemTypes = prize.items.bonusItemTypes, bonusValue = prize.items.itemID, numbBonus = prize.numb, itemRank = prize.itemRank };
}
