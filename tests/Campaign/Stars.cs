namespace Tolvane.QV.Campaign;

/// <summary>Takes what the home screen gives for stars: the ladder of coins and gems, and the tiers.</summary>
sealed class Stars
{
    const int Ladder = 31, LadderOpensInZone = 10;
    int tier;

    public void Claim(bool onlyTiers)
    {
        var (stars, tiers) = (GameStageManager.GetInstance().GetTotalStar(), DesignAsset.Get<StarRewardAssetData>().listStarRewardModel);
        for (; !onlyTiers && Player.zoneID >= LadderOpensInZone && Player.starBonus < Ladder && stars >= Math.Max(5, 10 * Player.starBonus); Player.starBonus++)
        {
            var step = Player.starBonus;
            Player.IncreaseMoney(Worth.Coins(step == 0 ? 2000 : step * 10_000 + 20_000, wins: 0.5), CurrencySource.StarReward);
            Player.IncreaseDiamond(step == 0 ? 20 : step * 10, CurrencySource.StarReward);
        }
        for (; tier < tiers.Count && stars >= tiers[tier].star; tier++)
            Reward.Give([.. tiers[tier].listbonusItem.Select(Reward.Of)], CurrencySource.StarReward);
    }
}
