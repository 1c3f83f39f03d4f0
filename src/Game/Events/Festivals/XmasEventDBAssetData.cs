namespace Tolvane.QV.Events;

/// <summary>
/// The saved state of the Christmas event, with the catcher pack, the caught reindeer and the claimed gifts.
/// </summary>
public static class XmasEventDBAssetData
{
    static readonly Stored<int> pack = Stored.ForPlayer("xmas.event.data");
    static readonly Stored<int> deer = Stored.ForPlayer("event.xmas.deer");
    static readonly Stored<int> prizes = Stored.ForPlayer("event.xmas.prize");

    /// <summary>
    /// Whether the player has bought the catcher pack. Festival creatures then appear more often and are caught
    /// automatically.
    /// </summary>
    public static bool HasCatcher => GetXmasEventData() == 1;

    /// <summary>Returns 1 if the player has bought the catcher pack, otherwise 0.</summary>
    public static int GetXmasEventData() => pack.Value;

    /// <summary>Stores whether the player has bought the catcher pack, as 1 or 0.</summary>
    public static void SetXmasEventData(int value) => pack.Value = value;

    /// <summary>Returns the number of reindeer caught so far.</summary>
    public static int GetXMasDeer() => deer.Value;

    public static void SetXMasDeer(int count) => deer.Value = count;

    /// <summary>Returns 1 if the gift with this index is claimed, otherwise 0.</summary>
    public static int GetXMasPrizeStatus(int prize) => prizes[prize];

    public static void SetXMasPrizeStatus(int status, int prize) => prizes[prize] = status;
}
