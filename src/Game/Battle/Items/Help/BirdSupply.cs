using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

/// <summary>What the bird carries: coins for a piece of a hero's next levels, and mostly gems and scrap too.</summary>
static class BirdSupply
{
    const int FullOnes = 5;
    const int MinCoins = 200;
    const int MostOfLeast = 800;
    const double ScrapWins = 0.1;

    static readonly Stored<int> caught = Stored.Player("NumbBirdSupply");

    public static void Collect()
    {
        var known = caught.Value++;
        var scrap = SkipsPrize(known)
            ? new Reward(Kind.Scrap, 0)
            : new Reward(Kind.Scrap, GameRandom.Range(50, 200)).AtLeastWins(ScrapWins);
        var given = Reward.Give(
            [
                new(BattleMode.Current.RewardCurrency, Coins()),
                new(Kind.Gem, SkipsPrize(known) ? 0 : GameRandom.Range(5, 10)),
                scrap,
            ],
            CurrencySource.BirdSupply
        );
        MainController
            .GetInstance()
            .ShowAlertAutoHide(
                "",
                Price.Format(given.Select(static reward => new Price(reward.Icon, "+" + reward.Amount)))
            );
    }

    static double Coins()
    {
        var share = BattleMode.Current.HelpAmount / 8;
        return share < MinCoins ? GameRandom.Range(MinCoins, MostOfLeast) : share * (1 + GameRandom.NextDouble());
    }

    /// <summary>Later birds are careless.</summary>
    static bool SkipsPrize(int known) => known > FullOnes && GameRandom.Range(0, 3) == 0;
}
