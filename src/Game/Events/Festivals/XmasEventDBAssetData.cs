namespace Tolvane.QV.Events;

/// <summary>The Christmas event: its pack, the reindeer caught and the gifts they unlocked.</summary>
public static class XmasEventDBAssetData
{
    static readonly Stored<int> pack = Stored.Player("xmas.event.data");
    static readonly Stored<int> deer = Stored.Player("event.xmas.deer");
    static readonly Stored<int> prizes = Stored.Player("event.xmas.prize");

    /// <summary>The event pack is bought: birds come more often and are caught by themselves.</summary>
    public static bool HasCatcher => GetXmasEventData() == 1;

    /// <summary>1 once the event pack is bought.</summary>
    public static int GetXmasEventData() => pack.Value;

    public static void SetXmasEventData(int value) => pack.Value = value;

    public static int GetXMasDeer() => deer.Value;

    public static void SetXMasDeer(int count) => deer.Value = count;

    /// <summary>1 once the gift is claimed.</summary>
    public static int GetXMasPrizeStatus(int prize) => prizes[prize];

    public static void SetXMasPrizeStatus(int status, int prize) => prizes[prize] = status;
}
