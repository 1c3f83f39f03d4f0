namespace Tolvane.QV.Campaign;

/// <summary>Opens boxes for keys and gems.</summary>
static class Boxes
{
    static TreasureSaveData Keys => DevuriSaveGameManager.instance.treasureSaveData;

    /// <summary>The shop has better boxes for gems as the player gets on.</summary>
    static int Best =>
        Player.zoneID switch
        {
            < 4 => 2,
            < 7 => 3,
            < 13 => 4,
            _ => 5,
        };
    static List<TreaSureModel> All => LootBoxManager.GetInstance().listLootBoxes.listTreaSureModel;

    /// <summary>Those that are free a few times a day, with a pause after each time.</summary>
    /// <param name="patient">He comes back until none is left.</param>
    public static void OpenFree(bool patient)
    {
        if (!Features.IsUnlocked(Feature.Shop))
            return;
        foreach (var box in All)
            for (; FreeBoxes.Left(box.id) > 0 && (patient || FreeBoxes.IsReady(box.id)); Draw(box))
            {
                AntiCheatManager.AddSleepTime(FreeBoxes.GetSecondsUntilNext(box.id));
                FreeBoxes.UseFreeOpening(box);
            }
    }

    public static void OpenAll()
    {
        if (!Features.IsUnlocked(Feature.Shop))
            return;
        OpenFree(patient: false);
        foreach (var box in All)
            for (; Keys.GetTreasureKey(box.id) > 0; Keys.SetTreasureKey(box.id, Keys.GetTreasureKey(box.id) - 1))
                Open(box);
        while (
            !BalanceWatcher.Without.Contains("gems")
            && All.Find(static box => box.id == Best) is { } best
            && Player.diamond - BalanceWatcher.SavedGems >= best.x1Gem
        )
        {
            Player.DecreaseDiamond(best.x1Gem, CurrencySpendSource.BuyTreasuare);
            Open(best);
        }
    }

    static void Open(TreaSureModel box)
    {
        PlayerManager.GetInstance().SaveCurrentChestQuest((int)box.treasureType, 1);
        Draw(box);
    }

    static void Draw(TreaSureModel box)
    {
        if (box.GetItemLootBox() is { } prize)
            Reward.Give([Reward.From(prize)], CurrencySource.Other);
    }
}
