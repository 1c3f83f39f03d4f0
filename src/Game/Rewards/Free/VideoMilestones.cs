namespace Tolvane.QV.Rewards;

/// <summary>The gifts for the total number of videos that the player has watched. Each can be claimed once.</summary>
public static class VideoMilestones
{
    const char Separator = '_';

    static readonly Stored<string> claimed = Stored.ForPlayer("ads.prize", "");

    public static int WatchedVideos => PlayerManager.GetInstance().gameStatsDBModel.totalAdsReward;

    /// <summary>All gifts, ordered by the number of videos that they need.</summary>
    public static List<StarRewardModel> All => DesignAsset.Get<VideoRewardAssetData>().listStarRewardModel;

    static bool IsClaimed(StarRewardModel gift) => claimed.Value.Split(Separator).Contains(Numbers.Format(gift.id));

    /// <summary>The number of gifts that can be claimed.</summary>
    public static int ReadyCount => All.Count(static gift => WatchedVideos >= gift.star && !IsClaimed(gift));

    /// <summary>The first gift that isn't claimed yet, or null if all are.</summary>
    public static StarRewardModel? NextGift => All.Find(static gift => !IsClaimed(gift));

    /// <summary>Returns a list row for a gift.</summary>
    /// <param name="onClaimed">Called after the gift was claimed.</param>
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
        var previousGoal = All.IndexOf(gift) is var index and > 0 ? All[index - 1].star : 0;
        row.Show(new(previousGoal, gift.star, WatchedVideos, IsClaimed(gift)));
        return row;
    }

    /// <summary>Gives a gift and returns the rewards to show. Returns an empty list if it can't be claimed.</summary>
    public static IReadOnlyList<RewardView> Claim(StarRewardModel gift)
    {
        if (WatchedVideos < gift.star || IsClaimed(gift))
            return [];
        claimed.Value = claimed.Value == "" ? Numbers.Format(gift.id) : $"{claimed.Value}{Separator}{gift.id}";
        return Reward.Give(gift.listbonusItem.Select(Reward.From), CurrencySource.AdsFree);
    }
}
