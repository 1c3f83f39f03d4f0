namespace Tolvane.QV.Rewards;

/// <summary>The Christmas event: its pack, the reindeer caught and the gifts they unlocked.</summary>
public static class XmasEventDBAssetData
{
    const string pack = "xmas.event.data", deer = "event.xmas.deer", prizes = "event.xmas.prize";

    /// <summary>1 once the event pack is bought.</summary>
    public static int GetXmasEventData() => (int)GamePropertyDB.Number(pack);
    public static void SetXmasEventData(int value) => GamePropertyDB.Set(pack, value);
    public static int GetXMasDeer() => (int)GamePropertyDB.Number(deer);
    public static void SetXMasDeer(int count) => GamePropertyDB.Set(deer, count);
    /// <summary>1 once the gift is claimed.</summary>
    public static int GetXMasPrizeStatus(int prize) => (int)GamePropertyDB.Number($"{prizes}{prize}");
    public static void SetXMasPrizeStatus(int status, int prize) => GamePropertyDB.Set($"{prizes}{prize}", status);
}
