using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

/// <summary>What the bird carries: coins for a piece of a hero's next levels, and mostly gems and scrap too.</summary>
static class BirdSupply
{
    const int FullOnes = 5;
    const int LeastCoins = 200;
    const int MostOfLeast = 800;
    const double ScrapWins = 0.1;

    static readonly Stored<int> caught = Stored.Player("NumbBirdSupply");

    public static void Collect()
    {
        var known = caught.Value++;
        var scrap = Forgets(known)
            ? new Reward(Kind.Scrap, 0)
            : new Reward(Kind.Scrap, Chance.Range(50, 200)).AtLeast(ScrapWins);
        var given = Reward.Give(
            [new(BattleMode.Current.Money, Coins()), new(Kind.Gem, Forgets(known) ? 0 : Chance.Range(5, 10)), scrap],
            CurrencySource.BirdSupply
        );
        MainController
            .GetInstance()
            .ShowAlertAutoHide(
                "",
                Price.Written(given.Select(static reward => new Price(reward.Picture, "+" + reward.Amount)))
            );
    }

    static double Coins()
    {
        var share = BattleMode.Current.HelpMoney / 8;
        return share < LeastCoins ? Chance.Range(LeastCoins, MostOfLeast) : share * (1 + Chance.Unit());
    }

    /// <summary>Later birds are careless.</summary>
    static bool Forgets(int known) => known > FullOnes && Chance.Range(0, 3) == 0;
}
