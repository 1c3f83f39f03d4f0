namespace Tolvane.QV.Rewards;

/// <summary>The five chests of the day's active points: 1 while a chest can still be claimed.</summary>
public static class DailyActivePointAssetDBData
{
    public static void SetDailyQuestActiveProgress(int value, int slot) => GamePropertyDB.Set(Key(slot), Math.Max(0, value));
    public static int GetDailyQuestActiveProgress(int slot) => (int)GamePropertyDB.Number(Key(slot), 1);

    static string Key(int slot) => $"daily.quest.prize.{slot}";
}
