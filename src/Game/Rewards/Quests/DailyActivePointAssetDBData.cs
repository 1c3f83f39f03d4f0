namespace Tolvane.QV.Rewards;

/// <summary>
/// The saved states of the five chests for daily quests. A state is 1 while the chest can still be claimed, and 0
/// afterwards.
/// </summary>
public static class DailyActivePointAssetDBData
{
    static readonly Stored<int> chests = Stored.ForDay("daily.quest.prize.", 1).Within(0, int.MaxValue);

    /// <summary>
    /// Stores whether the player can still claim a daily quest chest today. <paramref name="value"/> is 1 or 0, and
    /// <paramref name="slot"/> is the index of the chest.
    /// </summary>
    public static void SetDailyQuestActiveProgress(int value, int slot) => chests[slot] = value;

    /// <summary>
    /// Returns 1 if the player can still claim a daily quest chest today, otherwise 0. <paramref name="slot"/> is the
    /// index of the chest.
    /// </summary>
    public static int GetDailyQuestActiveProgress(int slot) => chests[slot];
}
