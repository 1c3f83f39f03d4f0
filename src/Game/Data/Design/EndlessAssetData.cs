namespace Tolvane.QV.Data;

/// <summary>The design data of the endless mode, with the formulas for enemies and rewards on each kilometre.</summary>
public sealed class EndlessAssetData
{
    const double TokenGrowth = 1.06;
    const double PrestigeGrowth = 1.6;
    const int KilometresPerStep = 10;

    public EndlessDataModel endlessDataModel = new();

    /// <summary>The default prizes of a round, sorted by kilometres. The game server can replace them.</summary>
    public List<StarRewardModel> listEndlessPrizeModel = [];

    /// <summary>
    /// Returns the number of tokens that a kilometre pays if the endless battle uses campaign stages.
    /// </summary>
    public double GetLevelToken(int numbkm) =>
        endlessDataModel.levelMoneyValue1
        + endlessDataModel.levelMoneyValue2 * Math.Pow(endlessDataModel.powerLevel, numbkm);

    /// <summary>Returns the number of tokens that a kilometre pays on the normal endless road.</summary>
    public double GetLevelToken2(int numbkm) =>
        Math.Floor(GameConstant.levelTokenBase * Math.Pow(TokenGrowth, numbkm - 1))
        * Math.Pow(2, numbkm / KilometresPerStep);

    /// <summary>Returns the number of tokens for all kilometres from the first to the given one.</summary>
    public double GetTotalTokenOnKM(int numKm)
    {
        var total = 0.0;
        for (var km = 1; km <= numKm; km++)
            total += GetLevelToken2(km);
        return total;
    }

    /// <summary>Returns the total health of the enemies on a kilometre.</summary>
    public double GetLevelBlood(int numbkm) =>
        GameConstant.levelStartHP
        + GameConstant.levelHPBase
            * numbkm
            * Math.Pow(GameConstant.levelHPFactor1, MathF.Floor(numbkm / GameConstant.levelHPFactor2));

    /// <summary>
    /// Returns the research points for giving up a run. 0 before the kilometre that the remote settings require.
    /// </summary>
    public double GetNewRPPrestige(int km, int totalHeroLevel)
    {
        if (km < RemoteSettingSaveGame.GetInstance().endlessLevelPrestige)
            return 0;
        return Math.Floor(
            Math.Pow(km / 20, PrestigeGrowth)
                * (
                    10 * (totalHeroLevel / 10) * GameConstant.rpPrestigeLevelFactor
                    + GameConstant.rpPrestigeBase
                    + 10 * (km / 5)
                )
        );
    }

    /// <summary>Returns the index of the background for a kilometre. It can exceed the number of backgrounds.</summary>
    public int GetBgEndless(int numbKM) =>
        endlessDataModel.numbLevelChangeBG == 0 ? 0 : numbKM / endlessDataModel.numbLevelChangeBG;
}
