namespace Tolvane.QV.Modes;

/// <summary>Boss points for prizes. A player's first exchange costs half, however much he takes.</summary>
public static class BossExchange
{
    public const int MaxCount = 20;
    const int Wins = 2;

    public static IReadOnlyList<StarRewardModel> Prizes => DesignAsset.Get<BossEventAssetData>().listEndlessPrizeModel;
    public static bool IsFirst => BossEventServerAssetData.GetBossPointNumbEx() == 0;

    /// <summary>Whoever can't pay the full price of one has to go on fighting, also for his first.</summary>
    public static bool IsInReach(StarRewardModel prize) => BossPointDBAssetData.GetBossPoint() >= prize.bossPoint;

    public static double GetPrice(StarRewardModel prize, int count) => (IsFirst ? 0.5 : 1) * prize.bossPoint * count;

    public static Reward GetReward(StarRewardModel prize, int count = 1) =>
        Reward.From(prize.listbonusItem[0]).AtLeastWins(Wins).MultiplyBy(count);

    /// <returns>Whether the points were enough.</returns>
    public static bool Exchange(StarRewardModel prize, int count)
    {
        var left = BossPointDBAssetData.GetBossPoint() - GetPrice(prize, count);
        if (left < 0)
            return false;
        BossPointDBAssetData.SetBossPoint(left);
        BossEventServerAssetData.SetBossPointExchangeNumb(BossEventServerAssetData.GetBossPointNumbEx() + 1);
        Reward.GiveAndShow([GetReward(prize, count)], CurrencySource.Other);
        return true;
    }
}
