namespace Tolvane.QV.Battle;

/// <summary>What the battles of the campaign pay.</summary>
public static class BattlePay
{
    const double LeastScrap = 50;
    const double VipShare = 0.5;

    /// <summary>By which percent perks and subscriptions raise the coins from battles.</summary>
    public static double CoinPercent =>
        ReSearchSkillManager.GetInstance().GetPrecenBonusCoins()
        + DevuriSubscriptionManager.GetInstance().GetPercentBonusCoins();

    public static double Raised(double coins) => Math.Floor(coins * (100 + CoinPercent) / 100);

    /// <summary>The part that every win pays.</summary>
    public static double RegularScrap(double scrap) => Math.Max(LeastScrap, Math.Floor(scrap / 10));

    /// <summary>A lost battle still pays the coins that it brought.</summary>
    public static double ForLoss(double coins)
    {
        if (Player.IsVip)
            coins += Math.Truncate(coins * VipShare);
        return Math.Floor(ReSearchSkillManager.GetInstance().GetBonusCoins(coins));
    }
}

/// <summary>What one win pays. Gems and the whole scrap are for new stars only.</summary>
/// <param name="Percent">By which perks and subscriptions have raised the coins.</param>
/// <param name="StarScrap">The part of the scrap that the third star brought.</param>
public sealed record WinPay(double Coins, double Percent, int Gems, double Scrap, double StarScrap)
{
    /// <param name="better">More stars than ever before on this stage.</param>
    /// <param name="earned">Coins that the battle brought.</param>
    public static WinPay Of(LevelModel level, int stars, bool better, double earned)
    {
        var held = DevuriSubscriptionManager.GetInstance();
        var scrap = Math.Floor(StagePay.Scrap(level.Number) * (100 + held.GetPercentBonusScrap()) / 100);
        var whole = better && stars == 3 ? scrap : 0;
        return new(
            BattlePay.Raised(earned + level.GetBonusCoins(stars)),
            BattlePay.CoinPercent,
            better ? level.GetBonusGem(stars) : 0,
            BattlePay.RegularScrap(scrap) + whole,
            whole
        );
    }
}
