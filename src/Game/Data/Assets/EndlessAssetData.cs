namespace Tolvane.QV.Data;

/// <summary>How the endless road grows with the kilometres, and what its rounds pay.</summary>
public sealed class EndlessAssetData
{
    const double TokenGrowth = 1.06;
    const double PrestigeGrowth = 1.6;
    const int KilometresOfStep = 10;

    public EndlessDataModel endlessDataModel = new();

    /// <summary>The prizes of a round by kilometres, nearest first. The game server may send others.</summary>
    public List<StarRewardModel> listEndlessPrizeModel = [];

    /// <summary>Tokens of a kilometre on borrowed stages.</summary>
    public double GetLevelToken(int numbkm) =>
        endlessDataModel.levelMoneyValue1
        + endlessDataModel.levelMoneyValue2 * Math.Pow(endlessDataModel.powerLevel, numbkm);

    /// <summary>Tokens of a kilometre on the road itself.</summary>
    public double GetLevelToken2(int numbkm) =>
        Math.Floor(GameConstant.levelTokenBase * Math.Pow(TokenGrowth, numbkm - 1))
        * Math.Pow(2, numbkm / KilometresOfStep);

    /// <summary>Tokens of all kilometres from the first to this one.</summary>
    public double GetTotalTokenOnKM(int numKm)
    {
        var total = 0.0;
        for (var km = 1; km <= numKm; km++)
            total += GetLevelToken2(km);
        return total;
    }

    /// <summary>Hit points of all who stand in the way on a kilometre.</summary>
    public double GetLevelBlood(int numbkm) =>
        GameConstant.levelStartHP
        + GameConstant.levelHPBase
            * numbkm
            * Math.Pow(GameConstant.levelHPFactor1, MathF.Floor(numbkm / GameConstant.levelHPFactor2));

    /// <summary>Research points for a run that is given up; none before the distance that the operators set.</summary>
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

    /// <summary>Which scenery lies at a distance.</summary>
    public int GetBgEndless(int numbKM) =>
        endlessDataModel.numbLevelChangeBG == 0 ? 0 : numbKM / endlessDataModel.numbLevelChangeBG;
}
