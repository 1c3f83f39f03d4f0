namespace Tolvane.QV.Campaign;

/// <summary>Opens boxes for keys and gems.</summary>
static class Boxes
{
    static TreasureSaveData Keys => DevuriSaveGameManager.instance.treasureSaveData;
    /// <summary>The shop has better boxes for gems as the player gets on.</summary>
    static int Best => Player.zoneID switch { < 4 => 2, < 7 => 3, < 13 => 4, _ => 5 };
    static List<TreaSureModel> All => LootBoxManager.GetInstance().listLootBoxes.listTreaSureModel;

    public static void OpenAll()
    {
        foreach (var box in All)
            for (; Keys.GetTreasureKey(box.id) > 0; Keys.SetTreasureKey(box.id, Keys.GetTreasureKey(box.id) - 1)) Open(box);
        while (All.Find(static box => box.id == Best) is { } best && Player.diamond - Purse.SavedGems >= best.x1Gem)
        {
            Player.DecreaseDiamond(best.x1Gem, CurrencySpendSource.BuyTreasuare);
            Open(best);
        }
    }

    static void Open(TreaSureModel box)
    {
        if (box.GetItemLootBox() is not { } prize) return;
        PlayerManager.GetInstance().SaveCurrentChestQuest((int)box.treasureType, 1);
        Reward.Give([Reward.Of(prize)], CurrencySource.Other);
    }
}
