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
    /// Whether the player has bought the catcher pack, which catches festival creatures automatically and makes them
    /// appear more often.
    /// </summary>
    public static bool HasCatcher => GetXmasEventData() == 1;

    /// <summary>Returns 1 if the player has bought the catcher pack, otherwise 0.</summary>
    public static int GetXmasEventData() => pack.Value;

    /// <summary>Stores whether the player has bought the catcher pack, as 1 or 0.</summary>
    public static void SetXmasEventData(int value) => pack.Value = value;

    /// <summary>Returns the number of reindeer that the player has caught so far.</summary>
    public static int GetXMasDeer() => deer.Value;

    public static void SetXMasDeer(int count) => deer.Value = count;

    /// <summary>Returns 1 if the Christmas gift with this index is claimed, otherwise 0.</summary>
    public static int GetXMasPrizeStatus(int giftIndex) => prizes[giftIndex];

    public static void SetXMasPrizeStatus(int status, int giftIndex) => prizes[giftIndex] = status;
}
