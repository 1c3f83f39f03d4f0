namespace Tolvane.QV.Rewards;

/// <summary>The day's state of the Halloween event.</summary>
public static class HalloweenDBDataAsset
{
    const string status = "event.halloween", candies = "event.halloween.candy";

    /// <summary>1 once today's prize is claimed.</summary>
    public static int GetHalloweenEventStatus() => (int)GamePropertyDB.Number(status);
    public static void SetHalloweenEventStatus(int value) => GamePropertyDB.Set(status, value);
    public static int GetHalloweenCandy() => (int)GamePropertyDB.Number(candies);
    public static void SetHalloweenCandy(int candy) => GamePropertyDB.Set(candies, candy);
}
