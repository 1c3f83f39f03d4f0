namespace Tolvane.QV.Rewards;

/// <summary>The gifts for the total number of videos that the player has watched. Each can be claimed once.</summary>
public static class VideoMilestones
{
    const char Separator = '_';

    static readonly Stored<string> claimed = Stored.ForPlayer("ads.prize", "");

    public static int WatchedVideos => PlayerManager.GetInstance().gameStatsDBModel.totalAdsReward;

    /// <summary>All gifts for watching videos, ordered by the number of videos that they need.</summary>
    public static List<StarRewardModel> All => DesignAsset.Get<VideoRewardAssetData>().listStarRewardModel;

    static bool IsClaimed(StarRewardModel gift) => claimed.Value.Split(Separator).Contains(Numbers.Format(gift.id));

    /// <summary>The number of gifts for watching videos that the player can claim now.</summary>
    public static int ClaimableCount => All.Count(static gift => WatchedVideos >= gift.star && !IsClaimed(gift));

    /// <summary>
    /// The first gift for watching videos that the player hasn't claimed yet, or null if all are claimed.
    /// </summary>
    public static StarRewardModel? NextGift => All.Find(static gift => !IsClaimed(gift));

    /// <summary>
    /// Creates a list row in which the player can claim a gift for watching videos. <paramref name="onClaimed" /> is
    /// called after the claim.
    /// </summary>
    public static MilestoneRow CreateRow(StarRewardModel gift, Action onClaimed)
    {
        var row = new MilestoneRow(
            new Column
            {
                Gap = 0,
                Children =
                [
                    new Image(Icons.Video, 50) { BlocksTouches = false },
                    new Label(Numbers.Format(gift.star)) { IsLiteral = true },
                ],
            },
            gift.listbonusItem.Select(Reward.From)
        );
        row.ClaimClicked = () =>
        {
            var rewards = Claim(gift);
            onClaimed();
            MainController.GetInstance().ShowPopupRewards(rewards);
        };
        var index = All.IndexOf(gift);
        var previousGoal = index > 0 ? All[index - 1].star : 0;
        row.Show(new(previousGoal, gift.star, WatchedVideos, IsClaimed(gift)));
        return row;
    }

    /// <summary>
    /// Gives the player a gift for watching videos and returns the rewards to show. Returns an empty list if the gift
    /// can't be claimed.
    /// </summary>
    public static IReadOnlyList<RewardView> Claim(StarRewardModel gift)
    {
        if (WatchedVideos < gift.star || IsClaimed(gift))
            return [];
        claimed.Value = claimed.Value == "" ? Numbers.Format(gift.id) : $"{claimed.Value}{Separator}{gift.id}";
        return Reward.Give(gift.listbonusItem.Select(Reward.From), CurrencySource.AdsFree);
    }
}
