using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>A chest that opens with the day's points.</summary>
public sealed record DailyChest(int Points, Icon Picture, Reward Gift);

/// <summary>The five chests of the day, each taken once.</summary>
public static class DailyChests
{
    const int Box = 11;
    const int Balm = 3;

    public static readonly IReadOnlyList<DailyChest> All =
    [
        .. GameConstant.activePointPrize.Select(
            static (points, i) =>
                i < GameConstant.activePointPrize.Length - 1
                    ? new DailyChest(
                        points,
                        LootBoxManager.GetInstance().GetTreaSureModelWithID(Box)!.Picture,
                        new(Kind.Treasure, Id: Box)
                    )
                    : new(points, Icons.Ticket, new(Kind.HolyBalm, Balm))
        ),
    ];

    public static bool IsTaken(int chest) => DailyActivePointAssetDBData.GetDailyQuestActiveProgress(chest) == 0;

    public static bool IsReady(int chest) =>
        !IsTaken(chest) && DailyQuestManager.GetInstance().GetActivePoint() >= All[chest].Points;

    public static int Ready => Enumerable.Range(0, All.Count).Count(IsReady);

    /// <summary>Opens all that can be opened.</summary>
    public static IEnumerable<RewardView> ClaimAll() =>
        Enumerable.Range(0, All.Count).SelectMany(static chest => Claim(chest, Player.IsVip ? 2 : 1));

    public static IReadOnlyList<RewardView> Claim(int chest, int factor)
    {
        if (!IsReady(chest))
            return [];
        DailyActivePointAssetDBData.SetDailyQuestActiveProgress(0, chest);
        return Reward.Give([All[chest].Gift.MultiplyBy(factor)], CurrencySource.DailyQuest);
    }
}
