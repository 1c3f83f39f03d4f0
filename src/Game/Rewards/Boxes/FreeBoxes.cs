namespace Tolvane.QV.Rewards;

/// <summary>
/// The two boxes that can be opened for free a few times a day, with a waiting time after each opening.
/// </summary>
public static class FreeBoxes
{
    const int WoodenBoxId = 1;
    const int SilverBoxId = 2;
    const int WoodenPauseSeconds = 300;
    const int SilverPauseSeconds = 600;

    /// <summary>
    /// Returns how many more times the player can open a box for free today. Always 0 for boxes without free openings.
    /// </summary>
    public static int GetOpeningsLeft(int boxId) =>
        boxId switch
        {
            WoodenBoxId => Player.coinLootBox,
            SilverBoxId => Player.gemLootBox,
            _ => 0,
        };

    /// <summary>
    /// Returns the seconds that the player must wait before opening a box for free again, or 0 if the waiting time is
    /// over. Doesn't check whether the player has a free opening left today.
    /// </summary>
    public static double GetSecondsUntilNext(int boxId)
    {
        var (lastOpening, pauseSeconds) =
            boxId == WoodenBoxId
                ? (Player.timeCoinLootBoxOpen, WoodenPauseSeconds)
                : (Player.timeGemLootBoxOpen, SilverPauseSeconds);
        return SavedDate.TryParsePastDate(lastOpening, Now, out var time)
            ? Math.Max(0, pauseSeconds - (Now - time).TotalSeconds)
            : 0;
    }

    public static bool CanOpen(int boxId) => GetOpeningsLeft(boxId) > 0 && GetSecondsUntilNext(boxId) == 0;

    /// <summary>
    /// The number of boxes that the player can open for free now, from 0 to 2. Boxes for which the player has a key
    /// don't count.
    /// </summary>
    public static int OpenableCount => ((int[])[WoodenBoxId, SilverBoxId]).Count(CanOpen);

    /// <summary>
    /// Opens a box for free and shows the prize. Does nothing if the player has no free opening for this box now.
    /// </summary>
    public static void Open(TreaSureModel box)
    {
        if (!CanOpen(box.id))
            return;
        UseFreeOpening(box);
        BoxOpening.GivePrizes(box, 1);
    }

    /// <summary>
    /// Uses one of today's free openings of a box and starts the waiting time until the next one. Counts as an opened
    /// box for quests, but doesn't give a prize. Call this method only if <see cref="CanOpen"/> returns true.
    /// </summary>
    public static void UseFreeOpening(TreaSureModel box)
    {
        var now = SavedDate.Format(Now);
        if (box.id == WoodenBoxId)
        {
            Player.coinLootBox--;
            Player.timeCoinLootBoxOpen = now;
        }
        else
        {
            Player.gemLootBox--;
            Player.timeGemLootBoxOpen = now;
        }
        PlayerManager.GetInstance().SaveCurrentChestQuest((int)box.treasureType, 1);
    }
}
