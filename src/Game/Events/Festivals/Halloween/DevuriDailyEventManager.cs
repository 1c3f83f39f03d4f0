using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Events;

/// <summary>A mission of the Halloween event, with the player's progress today.</summary>
/// <param name="TextKey">The localisation key of the text, with a placeholder for the target.</param>
/// <param name="FullTarget">The target, unless <see cref="TargetWithoutBossEvent"/> replaces it.</param>
public sealed record EventDataModel(DayCounter Counter, string TextKey, int FullTarget)
{
    /// <summary>
    /// The number that players have to reach in this mission if they can't take part in the boss event yet. Null if the
    /// target is the same for all players.
    /// </summary>
    public int? TargetWithoutBossEvent { get; init; }
    public int Target => TargetWithoutBossEvent is { } few && !DayCounter.CanJoinBossEvent ? few : FullTarget;

    /// <summary>The player's count in the mission today, such as the number of enemies killed.</summary>
    public int CurrentCount => Counter.GetValue!();

    /// <summary>The player's progress in the mission today, as a fraction from 0 to 1.</summary>
    public float ProgressFraction => Math.Min(1, (float)CurrentCount / Target);
}

/// <summary>The Halloween event. Its missions share one prize, which can be won every day of the season.</summary>
public static class DevuriDailyEventManager
{
    const int DiamondBoxId = 4;

    static readonly EventDataModel[] missions =
    [
        new(DayCounter.Kills, "halloween_1", 1000),
        new(DayCounter.Bosses, "halloween_2", 50) { TargetWithoutBossEvent = DayCounter.FewBosses },
        new(DayCounter.Stages, "halloween_3", 10),
        new(DayCounter.Kilometres, "halloween_4", 20),
        new(
            new(static () => TaskRow.CreateIcon(Festival.Halloween.CaughtIcon), HalloweenDBDataAsset.GetHalloweenCandy),
            "halloween_5",
            20
        ),
    ];

    /// <summary>
    /// Returns today's Halloween missions that the player can do. Leaves out those whose feature is still locked.
    /// </summary>
    public static IReadOnlyList<EventDataModel> GetHalloweenEvent() =>
        Array.FindAll(
            missions,
            static mission => mission.Counter.Location is not { } feature || Features.IsUnlocked(feature)
        );

    /// <summary>The average progress of today's Halloween missions, as a fraction from 0 to 1.</summary>
    public static float AverageProgress => GetHalloweenEvent().Average(static mission => mission.ProgressFraction);
    public static bool IsClaimed => HalloweenDBDataAsset.GetHalloweenEventStatus() > 0;

    /// <summary>
    /// Whether the player can claim today's Halloween prize. This requires that all of today's missions are finished.
    /// </summary>
    public static bool CanClaimPrize =>
        !IsClaimed && GetHalloweenEvent().All(static mission => mission.ProgressFraction == 1);

    public static Reward Prize => new(Kind.Treasure, Id: DiamondBoxId);

    /// <summary>
    /// Gives the player today's Halloween prize, multiplied by <paramref name="factor"/>, and returns the rewards to
    /// show. Returns an empty list if the prize can't be claimed.
    /// </summary>
    public static IReadOnlyList<RewardView> Claim(int factor)
    {
        if (!CanClaimPrize)
            return [];
        HalloweenDBDataAsset.SetHalloweenEventStatus(1);
        return Reward.Give([Prize.MultiplyBy(factor)], CurrencySource.Event);
    }
}
