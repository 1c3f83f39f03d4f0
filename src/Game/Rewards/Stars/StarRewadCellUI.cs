namespace Tolvane.QV.Rewards;

/// <summary>A list row for a tier of the gifts for stars.</summary>
sealed class StarRewadCellUI : MilestoneRow
{
    const int StarsPerTier = 5;

    readonly StarRewardModel tier;
    readonly int stars;
    readonly Action claimed;

    public StarRewadCellUI(StarRewardModel tier, int stars, Action claimed)
        : base(StarMark.Create(tier.star, stars), StarRewardManager.GetGifts(tier))
    {
        this.tier = tier;
        this.stars = stars;
        this.claimed = claimed;
        ClaimClicked = ClaimAction;
        Reload();
    }

    void Reload() =>
        Show(
            new(
                tier.star - StarsPerTier,
                tier.star,
                stars,
                StarRewardManager.GetInstance().GetStarRewardDBModel(tier.id).isClaim == 1
            )
        );

    public void ClaimAction()
    {
        if (!StarRewardManager.GetInstance().ClaimStarReward(tier.id))
            return;
        MainController.GetInstance().ShowPopupClaimStarReward(tier, CurrencySource.StarReward);
        Reload();
        claimed();
    }
}
