using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Events;

/// <summary>A mission and how far it is today.</summary>
public sealed record EventDataModel(DayCounter Counter, string TextKey, int FullTarget)
{
    /// <summary>So many are enough for who meets few bosses.</summary>
    public int? TargetWithFewBosses { get; init; }
    public int Target => TargetWithFewBosses is { } few && !DayCounter.HasManyBosses ? few : FullTarget;
    public int Value => Counter.GetValue!();
    public float Share => Math.Min(1, (float)Value / Target);
}

/// <summary>The lantern night: a few missions that share one prize, every day of the season.</summary>
public static class DevuriDailyEventManager
{
    const int DiamondBox = 4;

    static readonly EventDataModel[] missions =
    [
        new(DayCounter.Kills, "halloween_1", 1000),
        new(DayCounter.Bosses, "halloween_2", 50) { TargetWithFewBosses = DayCounter.FewBosses },
        new(DayCounter.Stages, "halloween_3", 10),
        new(DayCounter.Kilometres, "halloween_4", 20),
        new(
            new(static () => GoalRow.CreateIcon(Festival.Halloween.CaughtIcon), HalloweenDBDataAsset.GetHalloweenCandy),
            "halloween_5",
            20
        ),
    ];

    /// <summary>Those that the player can do: endless runs open late.</summary>
    public static IReadOnlyList<EventDataModel> GetHalloweenEvent() =>
        Array.FindAll(
            missions,
            static mission => mission.Counter.Location is not { } feature || Features.IsUnlocked(feature)
        );

    /// <summary>Each mission counts the same, and none for more than itself.</summary>
    public static float Progress => GetHalloweenEvent().Average(static mission => mission.Share);
    public static bool IsClaimed => HalloweenDBDataAsset.GetHalloweenEventStatus() > 0;
    public static bool IsReady => !IsClaimed && GetHalloweenEvent().All(static mission => mission.Share == 1);

    public static Reward Prize => new(Kind.Treasure, Id: DiamondBox);

    /// <summary>Gives the prize of the day so many times, and returns what there is to see.</summary>
    public static IReadOnlyList<RewardView> Claim(int factor)
    {
        if (!IsReady)
            return [];
        HalloweenDBDataAsset.SetHalloweenEventStatus(1);
        return Reward.Give([Prize.MultiplyBy(factor)], CurrencySource.Event);
    }
}
