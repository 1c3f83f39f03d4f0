namespace Tolvane.QV.Battle;

/// <summary>Calculates the payout of battles in the campaign.</summary>
public static class BattlePayout
{
    const double MinScrap = 50;
    const double VipFraction = 0.5;

    /// <summary>The percentage by which the player's perks and subscriptions increase the coins from battles.</summary>
    public static double CoinBonusPercent =>
        ReSearchSkillManager.GetInstance().GetPrecenBonusCoins()
        + DevuriSubscriptionManager.GetInstance().GetPercentBonusCoins();

    /// <summary>
    /// Returns the given number of coins, increased by the bonus from the player's perks and subscriptions. The
    /// player's balance doesn't change.
    /// </summary>
    public static double AddCoinBonus(double coins) => Math.Floor(coins * (100 + CoinBonusPercent) / 100);

    /// <summary>
    /// Returns the coins that the player gets for winning a stage. They include the bonus from perks and subscriptions,
    /// and the factor in the remote settings.
    /// </summary>
    public static double GetStageCoins(StageId stage) =>
        AddCoinBonus(stage.Coins * RemoteSettingSaveGame.GetInstance().levelCoinsMultiplication);

    /// <summary>
    /// Returns the scrap that the player gets for every victory in a stage: a tenth of <paramref name="fullScrap"/>,
    /// but at least 50. The full amount is only paid for the third star.
    /// </summary>
    public static double GetRegularScrap(double fullScrap) => Math.Max(MinScrap, Math.Floor(fullScrap / 10));

    /// <summary>
    /// Returns the coins that the player gets after a defeat: <paramref name="earnedCoins"/> with the bonuses from
    /// perks and the VIP subscription.
    /// </summary>
    public static double GetDefeatCoins(double earnedCoins)
    {
        if (Player.IsVip)
            earnedCoins += Math.Truncate(earnedCoins * VipFraction);
        return Math.Floor(ReSearchSkillManager.GetInstance().GetBonusCoins(earnedCoins));
    }
}

/// <summary>
/// The payout of a victory. Gems are paid only for new stars, and the full amount of scrap only for the third one.
/// </summary>
/// <param name="CoinBonusPercent">The percentage that perks and subscriptions have added to the coins.</param>
/// <param name="StarScrap">The part of the scrap that is paid for the third star.</param>
public sealed record WinPayout(double Coins, double CoinBonusPercent, int Gems, double Scrap, double StarScrap)
{
    /// <summary>
    /// Returns the coins, gems and scrap for a victory. The coins consist of <paramref name="earnedCoins"/> and all
    /// bonuses. Gems and extra scrap are only paid if <paramref name="isNewBest"/> is true, which means that the player
    /// has won more stars in this stage than ever before.
    /// </summary>
    public static WinPayout Calculate(LevelModel level, int stars, bool isNewBest, double earnedCoins)
    {
        var subscriptions = DevuriSubscriptionManager.GetInstance();
        var scrap = Math.Floor(StagePayout.Scrap(level.Number) * (100 + subscriptions.GetPercentBonusScrap()) / 100);
        var starScrap = isNewBest && stars == 3 ? scrap : 0;
        return new(
            BattlePayout.AddCoinBonus(earnedCoins + level.GetBonusCoins(stars)),
            BattlePayout.CoinBonusPercent,
            isNewBest ? level.GetBonusGem(stars) : 0,
            BattlePayout.GetRegularScrap(scrap) + starScrap,
            starScrap
        );
    }
}
