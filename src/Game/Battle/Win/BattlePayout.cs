namespace Tolvane.QV.Battle;

/// <summary>What the battles of the campaign pay.</summary>
public static class BattlePayout
{
    const double MinScrap = 50;
    const double VipShare = 0.5;

    /// <summary>By which percent perks and subscriptions raise the coins from battles.</summary>
    public static double CoinBonusPercent =>
        ReSearchSkillManager.GetInstance().GetPrecenBonusCoins()
        + DevuriSubscriptionManager.GetInstance().GetPercentBonusCoins();

    public static double AddCoinBonus(double coins) => Math.Floor(coins * (100 + CoinBonusPercent) / 100);

    /// <summary>The part that every win pays.</summary>
    public static double GetRegularScrap(double scrap) => Math.Max(MinScrap, Math.Floor(scrap / 10));

    /// <summary>A lost battle still pays the coins that it brought.</summary>
    public static double GetDefeatCoins(double coins)
    {
        if (Player.IsVip)
            coins += Math.Truncate(coins * VipShare);
        return Math.Floor(ReSearchSkillManager.GetInstance().GetBonusCoins(coins));
    }
}

/// <summary>What one win pays. Gems and the whole scrap are for new stars only.</summary>
/// <param name="CoinBonusPercent">By which perks and subscriptions have raised the coins.</param>
/// <param name="StarScrap">The part of the scrap that the third star brought.</param>
public sealed record WinPayout(double Coins, double CoinBonusPercent, int Gems, double Scrap, double StarScrap)
{
    /// <param name="better">More stars than ever before on this stage.</param>
    /// <param name="earned">Coins that the battle brought.</param>
    public static WinPayout Calculate(LevelModel level, int stars, bool better, double earned)
    {
        var held = DevuriSubscriptionManager.GetInstance();
        var scrap = Math.Floor(StagePayout.Scrap(level.Number) * (100 + held.GetPercentBonusScrap()) / 100);
        var whole = better && stars == 3 ? scrap : 0;
        return new(
            BattlePayout.AddCoinBonus(earned + level.GetBonusCoins(stars)),
            BattlePayout.CoinBonusPercent,
            better ? level.GetBonusGem(stars) : 0,
            BattlePayout.GetRegularScrap(scrap) + whole,
            whole
        );
    }
}
