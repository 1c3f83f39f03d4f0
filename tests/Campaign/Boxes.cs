namespace Tolvane.QV.Campaign;

/// <summary>Opens boxes for keys, gems and coins.</summary>
static class Boxes
{
    static TreasureSaveData Keys => DevuriSaveGameManager.instance.treasureSaveData;
    static List<TreaSureModel> All => LootBoxManager.GetInstance().listLootBoxes.listTreaSureModel;

    public static void OpenAll()
    {
        foreach (var box in All)
            for (; Keys.GetTreasureKey(box.id) > 0; Keys.SetTreasureKey(box.id, Keys.GetTreasureKey(box.id) - 1)) Open(box);
        while (All.Find(static box => box is { treasurePriceType: TreasurePriceType.Gem, id: 3 }) is { } gold && Player.diamond >= gold.x1Gem)
        {
            Player.DecreaseDiamond(gold.x1Gem, CurrencySpendSource.BuyTreasuare);
            Open(gold);
        }
    }

    public static bool Buy()
    {
        if (All.Find(static box => box.treasurePriceType == TreasurePriceType.Coins) is not { } box || Player.money < box.x1Coin) return false;
        Player.DecreaseMoney(box.x1Coin, CurrencySpendSource.BuyTreasuare);
        Open(box);
        return true;
    }

    static void Open(TreaSureModel box)
    {
        if (box.GetItemLootBox() is not { } prize) return;
        GameItemManager.GetInstance().ClaimBonusItemModel(
            new() { bonusItemTypes = prize.items.bonusItemTypes, bonusValue = prize.items.itemID, numbBonus = prize.numb, itemRank = prize.itemRank }, CurrencySource.Other);
    }
}
