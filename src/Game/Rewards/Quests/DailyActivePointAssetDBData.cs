namespace Tolvane.QV.Rewards;

/// <summary>
/// The saved states of the five chests for daily quests. A state is 1 while the chest can still be claimed, and 0
/// afterwards.
/// </summary>
public static class DailyActivePointAssetDBData
{
    static readonly Stored<int> chests = Stored.ForDay("daily.quest.prize.", 1).Within(0, int.MaxValue);

    /// <summary>Stores whether the chest can still be claimed, as 1 or 0.</summary>
    /// <param name="slot">The index of the chest.</param>
    public static void SetDailyQuestActiveProgress(int value, int slot) => chests[slot] = value;

    /// <summary>Returns 1 if the chest can still be claimed, otherwise 0.</summary>
    /// <param name="slot">The index of the chest.</param>
    public static int GetDailyQuestActiveProgress(int slot) => chests[slot];
}
