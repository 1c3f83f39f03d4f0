namespace Tolvane.QV.Rewards;

/// <summary>Gifts for all videos that the player has ever watched, each given once.</summary>
public static class VideoMilestones
{
    const char Between = '_';

    static readonly Stored<string> claimed = Stored.Player("ads.prize", "");

    public static int Watched => PlayerManager.GetInstance().gameStatsDBModel.totalAdsReward;
    public static List<StarRewardModel> All => DesignAsset.Get<VideoRewardAssetData>().listStarRewardModel;

    static bool IsClaimed(StarRewardModel gift) => claimed.Value.Split(Between).Contains(Numbers.Of(gift.id));

    public static int Ready => All.Count(static gift => Watched >= gift.star && !IsClaimed(gift));

    /// <summary>The one to take now, or to come next.</summary>
    public static StarRewardModel? Next => All.Find(static gift => !IsClaimed(gift));

    /// <summary>For lists of them.</summary>
    public static LadderRow Row(StarRewardModel gift, Action taken)
    {
        var row = new LadderRow(
            new Column
            {
                Gap = 0,
                Children =
                [
                    new Image(Signs.Video, 50) { Solid = false },
                    new Label(Numbers.Of(gift.star)) { Literal = true },
                ],
            },
            gift.listbonusItem.Select(Reward.Of)
        );
        row.Claim = () =>
        {
            var given = Claim(gift);
            taken();
            MainController.GetInstance().ShowPopupRewards(given);
        };
        var before = All.IndexOf(gift) is var place and > 0 ? All[place - 1].star : 0;
        row.Show(new(before, gift.star, Watched, IsClaimed(gift)));
        return row;
    }

    public static IReadOnlyList<RewardView> Claim(StarRewardModel gift)
    {
        if (Watched < gift.star || IsClaimed(gift))
            return [];
        claimed.Value = claimed.Value == "" ? Numbers.Of(gift.id) : $"{claimed.Value}{Between}{gift.id}";
        return Reward.Give(gift.listbonusItem.Select(Reward.Of), CurrencySource.AdsFree);
    }
}
