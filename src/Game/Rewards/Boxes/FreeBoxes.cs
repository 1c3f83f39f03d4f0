namespace Tolvane.QV.Rewards;

/// <summary>
/// The two boxes that can be opened for free a few times a day, with a waiting time after each opening.
/// </summary>
public static class FreeBoxes
{
    const int Wooden = 1;
    const int Silver = 2;
    const int WoodenPause = 300;
    const int SilverPause = 600;

    /// <summary>Returns the number of free openings left today.</summary>
    public static int Left(int box) =>
        box switch
        {
            Wooden => Player.coinLootBox,
            Silver => Player.gemLootBox,
            _ => 0,
        };

    /// <summary>Returns the seconds until the waiting time of a box ends, or 0 if it has ended.</summary>
    public static double GetSecondsUntilNext(int box)
    {
        var (last, pause) =
            box == Wooden ? (Player.timeCoinLootBoxOpen, WoodenPause) : (Player.timeGemLootBoxOpen, SilverPause);
        return SavedDate.TryParsePast(last, Now, out var time) ? Math.Max(0, pause - (Now - time).TotalSeconds) : 0;
    }

    public static bool IsReady(int box) => Left(box) > 0 && GetSecondsUntilNext(box) == 0;

    /// <summary>The number of boxes that can be opened for free now.</summary>
    public static int Ready => ((int[])[Wooden, Silver]).Count(IsReady);

    /// <summary>Opens a box for free and shows the prize. Does nothing if the box isn't ready.</summary>
    public static void Open(TreaSureModel box)
    {
        if (!IsReady(box.id))
            return;
        UseFreeOpening(box);
        BoxOpening.GivePrizes(box, 1);
    }

    /// <summary>Uses one of today's free openings and starts the waiting time. Doesn't give a prize.</summary>
    public static void UseFreeOpening(TreaSureModel box)
    {
        var now = SavedDate.Format(Now);
        if (box.id == Wooden)
        {
            Player.coinLootBox = Player.coinLootBox - 1;
            Player.timeCoinLootBoxOpen = now;
        }
        else
        {
            Player.gemLootBox = Player.gemLootBox - 1;
            Player.timeGemLootBoxOpen = now;
        }
        PlayerManager.GetInstance().SaveCurrentChestQuest((int)box.treasureType, 1);
    }
}
