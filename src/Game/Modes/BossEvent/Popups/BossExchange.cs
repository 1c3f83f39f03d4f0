namespace Tolvane.QV.Modes;

/// <summary>Exchanges boss points for prizes. The first exchange costs half, regardless of the quantity.</summary>
public static class BossExchange
{
    /// <summary>The maximum quantity of a prize per exchange.</summary>
    public const int MaxQuantity = 20;
    const int MinRewardWins = 2;

    public static IReadOnlyList<StarRewardModel> Prizes => DesignAsset.Get<BossEventAssetData>().listEndlessPrizeModel;

    /// <summary>
    /// Whether the next exchange of boss points for a prize is the player's first one. The first exchange costs half.
    /// </summary>
    public static bool IsFirstExchange => BossEventServerAssetData.GetBossPointNumbEx() == 0;

    /// <summary>
    /// Returns whether the player has enough boss points for one unit of <paramref name="prize"/> at its full price.
    /// Ignores the discount on the first exchange.
    /// </summary>
    public static bool CanAffordFullPrice(StarRewardModel prize) =>
        BossPointDBAssetData.GetBossPoint() >= prize.bossPoint;

    /// <summary>
    /// Returns the price of <paramref name="quantity"/> units of a prize in boss points. The player's first exchange
    /// costs half.
    /// </summary>
    public static double GetPrice(StarRewardModel prize, int quantity) =>
        (IsFirstExchange ? 0.5 : 1) * prize.bossPoint * quantity;

    /// <summary>
    /// Returns the reward for exchanging boss points for <paramref name="quantity"/> units of a prize. Doesn't charge
    /// the points or give the reward to the player.
    /// </summary>
    public static Reward GetReward(StarRewardModel prize, int quantity = 1) =>
        Reward.From(prize.listbonusItem[0]).WorthAtLeast(MinRewardWins).MultiplyBy(quantity);

    /// <summary>
    /// Buys <paramref name="quantity"/> units of a prize with boss points. Returns false if the player doesn't have
    /// enough points.
    /// </summary>
    public static bool Buy(StarRewardModel prize, int quantity)
    {
        var remainingPoints = BossPointDBAssetData.GetBossPoint() - GetPrice(prize, quantity);
        if (remainingPoints < 0)
            return false;
        BossPointDBAssetData.SetBossPoint(remainingPoints);
        BossEventServerAssetData.SetBossPointExchangeNumb(BossEventServerAssetData.GetBossPointNumbEx() + 1);
        Reward.GiveAndShow([GetReward(prize, quantity)], CurrencySource.Other);
        return true;
    }
}
