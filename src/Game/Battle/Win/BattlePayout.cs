namespace Tolvane.QV.Battle;

/// <summary>Calculates the payout of battles in the campaign.</summary>
public static class BattlePayout
{
    const double MinScrap = 50;
    const double VipShare = 0.5;

    /// <summary>The percentage that perks and subscriptions add to the coins from battles.</summary>
    public static double CoinBonusPercent =>
        ReSearchSkillManager.GetInstance().GetPrecenBonusCoins()
        + DevuriSubscriptionManager.GetInstance().GetPercentBonusCoins();

    /// <summary>Returns the coins with the bonus from perks and subscriptions.</summary>
    public static double AddCoinBonus(double coins) => Math.Floor(coins * (100 + CoinBonusPercent) / 100);

    /// <summary>Returns the scrap that every victory pays.</summary>
    /// <param name="scrap">The full amount of scrap for the stage.</param>
    public static double GetRegularScrap(double scrap) => Math.Max(MinScrap, Math.Floor(scrap / 10));

    /// <summary>Returns the coins that a lost battle pays.</summary>
    /// <param name="coins">The coins earned during the battle.</param>
    public static double GetDefeatCoins(double coins)
    {
        if (Player.IsVip)
            coins += Math.Truncate(coins * VipShare);
        return Math.Floor(ReSearchSkillManager.GetInstance().GetBonusCoins(coins));
    }
}

/// <summary>
/// The payout of a victory. Gems are paid only for new stars, and the full amount of scrap only for the third one.
/// </summary>
/// <param name="CoinBonusPercent">The percentage that perks and subscriptions have added to the coins.</param>
/// <param name="StarScrap">The part of the scrap that is paid for the third star.</param>
public sealed record WinPayout(double Coins, double CoinBonusPercent, int Gems, double Scrap, double StarScrap)
{
    /// <summary>Calculates the payout of a victory.</summary>
    /// <param name="isBetter">Whether the player has won more stars than in any earlier victory in this stage.</param>
    /// <param name="earnedCoins">The coins earned during the battle.</param>
    public static WinPayout Calculate(LevelModel level, int stars, bool isBetter, double earnedCoins)
    {
        var subscriptions = DevuriSubscriptionManager.GetInstance();
        var scrap = Math.Floor(StagePayout.Scrap(level.Number) * (100 + subscriptions.GetPercentBonusScrap()) / 100);
        var starScrap = isBetter && stars == 3 ? scrap : 0;
        return new(
            BattlePayout.AddCoinBonus(earnedCoins + level.GetBonusCoins(stars)),
            BattlePayout.CoinBonusPercent,
            isBetter ? level.GetBonusGem(stars) : 0,
            BattlePayout.GetRegularScrap(scrap) + starScrap,
            starScrap
        );
    }
}
