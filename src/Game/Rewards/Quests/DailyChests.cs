using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>A chest that the points of the daily quests open.</summary>
/// <param name="Points">The points that the player needs on one day to open the chest.</param>
public sealed record DailyChest(int Points, Icon Picture, Reward Gift);

/// <summary>The five daily quest chests. Each can be claimed once a day.</summary>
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

    /// <summary>
    /// Returns whether the player has already claimed a daily quest chest today. <paramref name="chestIndex"/> is from
    /// 0 to 4.
    /// </summary>
    public static bool IsClaimed(int chestIndex) =>
        DailyActivePointAssetDBData.GetDailyQuestActiveProgress(chestIndex) == 0;

    /// <summary>
    /// Returns whether the player can claim a daily quest chest now. <paramref name="chestIndex"/> is from 0 to 4.
    /// </summary>
    public static bool CanClaim(int chestIndex) =>
        !IsClaimed(chestIndex) && DailyQuestManager.GetInstance().GetActivePoint() >= All[chestIndex].Points;

    /// <summary>The number of daily quest chests that the player can claim now.</summary>
    public static int ClaimableCount => Enumerable.Range(0, All.Count).Count(CanClaim);

    /// <summary>
    /// Gives the player the contents of all daily quest chests that can be claimed now, and returns the rewards to
    /// show. VIPs get twice the contents.
    /// </summary>
    public static IReadOnlyList<RewardView> ClaimAll() =>
        [.. Enumerable.Range(0, All.Count).SelectMany(static chest => Claim(chest, Player.IsVip ? 2 : 1))];

    /// <summary>
    /// Gives the player the contents of a daily quest chest, multiplied by <paramref name="factor"/>, and returns the
    /// rewards to show. Returns an empty list if the chest can't be claimed. <paramref name="chestIndex"/> is from 0 to
    /// 4.
    /// </summary>
    public static IReadOnlyList<RewardView> Claim(int chestIndex, int factor)
    {
        if (!CanClaim(chestIndex))
            return [];
        DailyActivePointAssetDBData.SetDailyQuestActiveProgress(0, chestIndex);
        return Reward.Give([All[chestIndex].Gift.MultiplyBy(factor)], CurrencySource.DailyQuest);
    }
}
