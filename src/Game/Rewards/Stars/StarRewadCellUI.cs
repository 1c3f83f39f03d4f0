namespace Tolvane.QV.Rewards;

/// <summary>One tier of the star rewards.</summary>
sealed class StarRewadCellUI : LadderRow
{
    const int Filling = 5, Special = 25;

    readonly StarRewardModel tier;
    readonly int stars;
    readonly Action claimed;

    public StarRewadCellUI(StarRewardModel tier, int stars, Action claimed) : base(Mark(tier.star, stars), tier.listbonusItem.Select(Reward.Of))
    {
        (this.tier, this.stars, this.claimed, Claim) = (tier, stars, claimed, ClaimAction);
        Reload();
    }

    static Widget Mark(int goal, int stars) => new()
    {
        Children =
        [
            new Stars(of: 1, size: goal % Special == 0 ? 120 : 96) { Anchor = new(0.5f, 0.5f), Full = stars >= goal ? 1 : 0 },
            new Label(Numbers.Of(goal), Style.Value with { Size = 38 }) { Literal = true, Anchor = new(0.5f, 0.55f) },
        ],
    };

    void Reload() => Show(new(tier.star - Filling, tier.star, stars, StarRewardManager.GetInstance().GetStarRewardDBModel(tier.id).isClaim == 1));

    public void ClaimAction()
    {
        if (!StarRewardManager.GetInstance().ClaimStarReward(tier.id)) return;
        MainController.GetInstance().ShowPopupClaimStarReward(tier, CurrencySource.StarReward);
        Reload();
        claimed();
    }
}
