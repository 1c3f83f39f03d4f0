namespace Tolvane.QV.Campaign;

/// <summary>The part of the simulation that opens loot boxes for keys and gems.</summary>
static class LootBoxOpening
{
    static TreasureSaveData Keys => DevuriSaveGameManager.instance.treasureSaveData;

    static List<TreaSureModel> AllBoxes => LootBoxManager.GetInstance().listLootBoxes.listTreaSureModel;

    /// <summary>Opens the loot boxes that are free a few times a day.</summary>
    /// <param name="patient">
    /// Whether to wait for all free boxes of the day, instead of opening only those that are ready.
    /// </param>
    public static void OpenFree(bool patient)
    {
        if (!Features.IsUnlocked(Feature.Shop))
            return;
        foreach (var box in AllBoxes)
            for (; FreeBoxes.GetOpeningsLeft(box.id) > 0 && (patient || FreeBoxes.CanOpen(box.id)); GivePrize(box))
            {
                AntiCheatManager.AddSleepTime(FreeBoxes.GetSecondsUntilNext(box.id));
                FreeBoxes.UseFreeOpening(box);
            }
    }

    /// <summary>Opens all loot boxes that the player has keys or gems for, and the free ones that are ready.</summary>
    public static void OpenAll()
    {
        if (!Features.IsUnlocked(Feature.Shop))
            return;
        OpenFree(patient: false);
        foreach (var box in AllBoxes)
            for (; Keys.GetTreasureKey(box.id) > 0; Keys.SetTreasureKey(box.id, Keys.GetTreasureKey(box.id) - 1))
                Open(box);
        while (
            !BalanceWatcher.IgnoredOptions.Contains("gems")
            && (
                BalanceWatcher.FollowsMarks
                    ? CaseCellUI.SuggestedBox
                    : AllBoxes.Find(static box =>
                        box.id == CaseCellUI.BestBoxId && Player.diamond - BalanceWatcher.SavedGems >= box.x1Gem
                    )
            )
                is { } best
        )
        {
            Player.DecreaseDiamond(best.x1Gem, CurrencySpendSource.BuyTreasuare);
            Open(best);
        }
    }

    static void Open(TreaSureModel box)
    {
        PlayerManager.GetInstance().SaveCurrentChestQuest((int)box.treasureType, 1);
        GivePrize(box);
    }

    static void GivePrize(TreaSureModel box)
    {
        if (box.GetItemLootBox() is { } prize)
            Reward.Give([Reward.From(prize)], CurrencySource.Other);
    }
}
