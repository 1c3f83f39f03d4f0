namespace Tolvane.QV.Events;

/// <summary>The saved state of today's Halloween event.</summary>
public static class HalloweenDBDataAsset
{
    static readonly Stored<int> status = Stored.ForDay("event.halloween");
    static readonly Stored<int> candies = Stored.ForDay("event.halloween.candy");

    /// <summary>Returns 1 if today's Halloween prize is claimed, otherwise 0.</summary>
    public static int GetHalloweenEventStatus() => status.Value;

    public static void SetHalloweenEventStatus(int value) => status.Value = value;

    /// <summary>Returns the number of Halloween candies that the player has collected today.</summary>
    public static int GetHalloweenCandy() => candies.Value;

    public static void SetHalloweenCandy(int candy) => candies.Value = candy;
}
