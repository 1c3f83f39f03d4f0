namespace Tolvane.QV.Rewards;

/// <summary>The five chests of the day's active points: 1 while a chest can still be claimed.</summary>
public static class DailyActivePointAssetDBData
{
    static readonly Stored<int> chests = Stored.Daily("daily.quest.prize.", 1).Within(0, int.MaxValue);

    public static void SetDailyQuestActiveProgress(int value, int slot) => chests[slot] = value;

    public static int GetDailyQuestActiveProgress(int slot) => chests[slot];
}
