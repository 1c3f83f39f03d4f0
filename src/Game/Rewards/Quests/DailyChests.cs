using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>A chest that the points of the daily quests open.</summary>
/// <param name="Points">The points that the player needs on one day to open the chest.</param>
public sealed record DailyChest(int Points, Icon Picture, Reward Gift);

/// <summary>The five chests for daily quests. Each can be claimed once a day.</summary>
public static class DailyChests
{
    const int BoxId = 11;
    const int BalmCount = 3;

    public static readonly IReadOnlyList<DailyChest> All =
    [
        .. GameConstant.activePointPrize.Select(
            static (points, i) =>
                i < GameConstant.activePointPrize.Length - 1
                    ? new DailyChest(
                        points,
                        LootBoxManager.GetInstance().GetTreaSureModelWithID(BoxId)!.Picture,
                        new(Kind.Treasure, Id: BoxId)
                    )
                    : new(points, Icons.Ticket, new(Kind.HolyBalm, BalmCount))
        ),
    ];

    /// <summary>Returns whether a chest was already claimed today.</summary>
    /// <param name="chest">The index of the chest.</param>
    public static bool IsTaken(int chest) => DailyActivePointAssetDBData.GetDailyQuestActiveProgress(chest) == 0;

    /// <summary>Returns whether a chest can be claimed.</summary>
    /// <param name="chest">The index of the chest.</param>
    public static bool IsReady(int chest) =>
        !IsTaken(chest) && DailyQuestManager.GetInstance().GetActivePoint() >= All[chest].Points;

    /// <summary>The number of chests that can be claimed.</summary>
    public static int ReadyCount => Enumerable.Range(0, All.Count).Count(IsReady);

    /// <summary>
    /// Claims all chests that are ready and returns the rewards to show. Each chest is claimed when the result is
    /// enumerated.
    /// </summary>
    public static IEnumerable<RewardView> ClaimAll() =>
        Enumerable.Range(0, All.Count).SelectMany(static chest => Claim(chest, Player.IsVip ? 2 : 1));

    /// <summary>
    /// Gives the contents of a chest and returns the rewards to show. Returns an empty list if it can't be claimed.
    /// </summary>
    /// <param name="factor">The number by which the amount is multiplied.</param>
    public static IReadOnlyList<RewardView> Claim(int chest, int factor)
    {
        if (!IsReady(chest))
            return [];
        DailyActivePointAssetDBData.SetDailyQuestActiveProgress(0, chest);
        return Reward.Give([All[chest].Gift.MultiplyBy(factor)], CurrencySource.DailyQuest);
    }
}
