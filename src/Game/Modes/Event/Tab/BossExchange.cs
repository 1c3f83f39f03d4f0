namespace Tolvane.QV.Modes;

/// <summary>Exchanges boss points for prizes. The first exchange costs half, regardless of the quantity.</summary>
public static class BossExchange
{
    /// <summary>The maximum quantity of a prize per exchange.</summary>
    public const int MaxQuantity = 20;
    const int MinRewardWins = 2;

    public static IReadOnlyList<StarRewardModel> Prizes => DesignAsset.Get<BossEventAssetData>().listEndlessPrizeModel;

    /// <summary>Whether the player has never exchanged points.</summary>
    public static bool IsFirstExchange => BossEventServerAssetData.GetBossPointNumbEx() == 0;

    /// <summary>
    /// Returns whether the player can buy a prize. This requires the full price, even for the first exchange.
    /// </summary>
    public static bool CanBuy(StarRewardModel prize) => BossPointDBAssetData.GetBossPoint() >= prize.bossPoint;

    /// <summary>Returns the price in boss points, including the discount for the first exchange.</summary>
    public static double GetPrice(StarRewardModel prize, int count) =>
        (IsFirstExchange ? 0.5 : 1) * prize.bossPoint * count;

    /// <summary>Returns the reward for buying a prize in the given quantity.</summary>
    public static Reward GetReward(StarRewardModel prize, int count = 1) =>
        Reward.From(prize.listbonusItem[0]).AtLeastWins(MinRewardWins).MultiplyBy(count);

    /// <summary>Buys a prize.</summary>
    /// <returns>Whether the player had enough points.</returns>
    public static bool Buy(StarRewardModel prize, int count)
    {
        var remainingPoints = BossPointDBAssetData.GetBossPoint() - GetPrice(prize, count);
        if (remainingPoints < 0)
            return false;
        BossPointDBAssetData.SetBossPoint(remainingPoints);
        BossEventServerAssetData.SetBossPointExchangeNumb(BossEventServerAssetData.GetBossPointNumbEx() + 1);
        Reward.GiveAndShow([GetReward(prize, count)], CurrencySource.Other);
        return true;
    }
}
