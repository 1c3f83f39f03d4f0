namespace Tolvane.QV.Rewards;

/// <summary>Two boxes open free a few times a day, with a pause after each time.</summary>
public static class FreeBoxes
{
    const int Wooden = 1;
    const int Silver = 2;
    const int WoodenPause = 300;
    const int SilverPause = 600;

    /// <summary>How often it still opens free today.</summary>
    public static int Left(int box) =>
        box switch
        {
            Wooden => Player.coinLootBox,
            Silver => Player.gemLootBox,
            _ => 0,
        };

    /// <summary>Seconds until the next time.</summary>
    public static double GetSecondsUntilNext(int box)
    {
        var (last, pause) =
            box == Wooden ? (Player.timeCoinLootBoxOpen, WoodenPause) : (Player.timeGemLootBoxOpen, SilverPause);
        return SavedDate.TryParsePast(last, Now, out var time) ? Math.Max(0, pause - (Now - time).TotalSeconds) : 0;
    }

    public static bool IsReady(int box) => Left(box) > 0 && GetSecondsUntilNext(box) == 0;

    public static int Ready => ((int[])[Wooden, Silver]).Count(IsReady);

    /// <summary>It counts before the lid moves.</summary>
    public static void Open(TreaSureModel box)
    {
        if (!IsReady(box.id))
            return;
        UseFreeOpening(box);
        BoxOpening.GivePrizes(box, 1);
    }

    /// <summary>One of today's is used up, and the pause begins.</summary>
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
