namespace Tolvane.QV.Rewards;

/// <summary>The Christmas event: its pack, the reindeer caught and the gifts they unlocked.</summary>
public static class XmasEventDBAssetData
{
    const string Pack = "xmas.event.data", Deer = "event.xmas.deer", Prizes = "event.xmas.prize";

    /// <summary>1 once the event pack is bought.</summary>
    public static int GetXmasEventData() => (int)GamePropertyDB.Number(Pack);
    public static void SetXmasEventData(int value) => GamePropertyDB.Set(Pack, value);
    public static int GetXMasDeer() => (int)GamePropertyDB.Number(Deer);
    public static void SetXMasDeer(int count) => GamePropertyDB.Set(Deer, count);
    /// <summary>1 once the gift is claimed.</summary>
    public static int GetXMasPrizeStatus(int prize) => (int)GamePropertyDB.Number($"{Prizes}{prize}");
    public static void SetXMasPrizeStatus(int status, int prize) => GamePropertyDB.Set($"{Prizes}{prize}", status);
}
