using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>How far the player has come on the endless road, and what moves him on it other than walking.</summary>
public static class EndlessRun
{
    /// <summary>A shortcut was taken, and its tokens are still to raise the heroes: as they are, they wouldn't stand long at its end.</summary>
    public static readonly Stored<bool> JustArrived = Stored.Run("endless.arrived", false);

    static EndlessManager Store => EndlessManager.GetInstance();
    static EndlessAssetData Growth => DesignAsset.Get<EndlessAssetData>();
    public static EndlessDBModel SavedRun => Store.endlessDBModel;

    /// <summary>The player is here: what is earned while he is away counts from now.</summary>
    public static void Save()
    {
        SavedRun.lastTimePlayEndless = SavedDate.Format(Now);
        Store.SaveEndlessData(SavedRun);
    }

    /// <returns>Whether the run was never that far since its prizes were last taken.</returns>
    public static bool SetKilometre(int km)
    {
        SavedRun.numbKm = km;
        if (km <= SavedRun.lastKmGo)
            return false;
        SavedRun.lastKmGo = km;
        Publisher.Instance.Report("SetUserEndlessProperty", km);
        return true;
    }

    /// <summary>Jumps ahead and pays the tokens of the whole way there. Who is farther already stays where he is, and is paid all the same.</summary>
    public static void SkipTo(int km)
    {
        if (km > SavedRun.numbKm)
        {
            SavedRun.levelWave = 0;
            SetKilometre(km);
            JustArrived.Value = true;
        }
        Reward.Give([new(Kind.EndlessToken, Growth.GetTotalTokenOnKM(km))], CurrencySource.EndLess);
        // The way may be delivered while the player is at home, where he is still to take what the squad has earned without him.
        Store.SaveEndlessData(SavedRun);
    }

    public static int PrestigeKilometres => RemoteSettingSaveGame.GetInstance().endlessLevelPrestige;
    public static bool CanPrestige => SavedRun.numbKm >= PrestigeKilometres;

    /// <summary>What a prestige is worth where it begins, in wins, and how steeply that grows with the way, as its points do.</summary>
    const double PrestigeWins = 10,
        PrestigeGrowth = 1.6;

    /// <summary>Research points for giving the run up now.</summary>
    public static double PrestigePoints
    {
        get
        {
            if (!CanPrestige)
                return 0;
            var points = new Reward(
                Kind.ResearchPoint,
                Growth.GetNewRPPrestige(SavedRun.numbKm, Owned.GetTotalEndlessLevel())
            ).AtLeastWins(PrestigeWins * Math.Pow((double)SavedRun.numbKm / PrestigeKilometres, PrestigeGrowth));
            var more =
                ReSearchSkillManager.GetInstance().GetRPPrestige()
                + DevuriSubscriptionManager.GetInstance().GetPercentRPPrestige();
            return Math.Floor(points.Amount * (1 + more / 100));
        }
    }

    /// <summary>Gives the run up for research points. The round remembers how far it came.</summary>
    public static IReadOnlyList<RewardView> Prestige()
    {
        if (!CanPrestige)
            return [];
        var points = PrestigePoints;
        ResetRun();
        return Reward.Give([new(Kind.ResearchPoint, points)], CurrencySource.EndLess);
    }

    /// <summary>Back to the castle's gate: tokens and all that they bought are gone.</summary>
    internal static void ResetRun()
    {
        SavedRun.numbKm = 0;
        SavedRun.levelWave = 0;
        SavedRun.levelToken = 0;
        SavedRun.totalToken = 0;
        SavedRun.endlessPoint = 0;
        Store.SaveEndlessData(SavedRun);
        foreach (var hero in Owned.listMainHeroesDB.Values)
        {
            hero.enlessLevel = 1;
            PlayerManager.GetInstance().SaveMainHeroes(hero);
        }
        Player.token = 0;
        Owned.SavePlayerData();
    }
}
