namespace Tolvane.QV.Rewards;

/// <summary>The day's state of the Halloween event.</summary>
public static class HalloweenDBDataAsset
{
    const string Status = "event.halloween", Candies = "event.halloween.candy";

    /// <summary>1 once today's prize is claimed.</summary>
    public static int GetHalloweenEventStatus() => (int)GamePropertyDB.Number(Status);
    public static void SetHalloweenEventStatus(int value) => GamePropertyDB.Set(Status, value);
    public static int GetHalloweenCandy() => (int)GamePropertyDB.Number(Candies);
    public static void SetHalloweenCandy(int candy) => GamePropertyDB.Set(Candies, candy);
}
