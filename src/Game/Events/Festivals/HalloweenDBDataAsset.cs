namespace Tolvane.QV.Events;

/// <summary>The day's state of the Halloween event.</summary>
public static class HalloweenDBDataAsset
{
    static readonly Stored<int> status = Stored.Daily("event.halloween");
    static readonly Stored<int> candies = Stored.Daily("event.halloween.candy");

    /// <summary>1 once today's prize is claimed.</summary>
    public static int GetHalloweenEventStatus() => status.Value;

    public static void SetHalloweenEventStatus(int value) => status.Value = value;

    public static int GetHalloweenCandy() => candies.Value;

    public static void SetHalloweenCandy(int candy) => candies.Value = candy;
}
