using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

/// <summary>The gift of the bird that visits the battle. It contains coins, and usually gems and scrap.</summary>
static class BirdSupply
{
    const int LastFullIndex = 5;
    const int MinCoins = 200;
    const int MaxRandomCoins = 800;
    const double MinScrapWins = 0.1;

    static readonly Stored<int> caughtCount = Stored.ForPlayer("NumbBirdSupply");

    /// <summary>
    /// Gives the player the reward for catching a bird: coins, and usually also gems and scrap. A short message shows
    /// the amounts.
    /// </summary>
    public static void GiveReward()
    {
        var previousCount = caughtCount.Value++;
        var scrap = ShouldSkipReward(previousCount)
            ? new Reward(Kind.Scrap, 0)
            : new Reward(Kind.Scrap, GameRandom.Range(50, 200)).WorthAtLeast(MinScrapWins);
        var rewards = Reward.Give(
            [
                new(BattleMode.Current.SupplyCurrency, CalculateCoins()),
                new(Kind.Gem, ShouldSkipReward(previousCount) ? 0 : GameRandom.Range(5, 10)),
                scrap,
            ],
            CurrencySource.BirdSupply
        );
        MainController
            .GetInstance()
            .ShowAlertAutoHide(
                "",
                Price.Format(rewards.Select(static reward => new Price(reward.Icon, "+" + reward.Amount)))
            );
    }

    static double CalculateCoins()
    {
        var amount = BattleMode.Current.SupplyAmount / 8;
        return amount < MinCoins ? GameRandom.Range(MinCoins, MaxRandomCoins) : amount * (1 + GameRandom.NextDouble());
    }

    /// <summary>
    /// Returns whether to leave out one of the rewards for catching a bird, with a probability of one in three. Always
    /// false if the player has caught fewer than six birds before.
    /// </summary>
    static bool ShouldSkipReward(int previouslyCaughtBirds) =>
        previouslyCaughtBirds > LastFullIndex && GameRandom.Range(0, 3) == 0;
}
