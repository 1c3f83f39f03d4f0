namespace Tolvane.QV.Campaign;

/// <summary>The rewards that the home screen offers for collected stars.</summary>
static class StarRewards
{
    const int StepCount = 31;

    /// <summary>Claims all available rewards.</summary>
    /// <param name="onlyTiers">Whether to claim only the gifts of the star tiers, not the coins and gems.</param>
    public static void Claim(bool onlyTiers)
    {
        var stars = GameStageManager.GetInstance().GetTotalStar();
        for (
            ;
            !onlyTiers
                && Features.IsUnlocked(Feature.StarLadder)
                && Player.starBonus < StepCount
                && stars >= Math.Max(5, 10 * Player.starBonus);
            Player.starBonus++
        )
        {
            var step = Player.starBonus;
            Player.IncreaseMoney(
                CurrencyValue.GetCoinsForWins(step == 0 ? 2000 : step * 10_000 + 20_000, wins: 0.5),
                CurrencySource.StarReward
            );
            Player.IncreaseDiamond(step == 0 ? 20 : step * 10, CurrencySource.StarReward);
        }
        if (!Features.IsUnlocked(Feature.StarGifts))
            return;
        foreach (
            var tier in DesignAsset.Get<StarRewardAssetData>().listStarRewardModel.TakeWhile(tier => stars >= tier.star)
        )
            if (StarRewardManager.GetInstance().ClaimStarReward(tier.id))
                Reward.Give(StarRewardManager.GetGifts(tier), CurrencySource.StarReward);
    }
}
