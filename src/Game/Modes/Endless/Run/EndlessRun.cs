using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>
/// The player's progress in the endless mode, which is measured in kilometres. A prestige ends the run in exchange for
/// research points.
/// </summary>
public static class EndlessRun
{
    /// <summary>
    /// Whether the player has just taken a shortcut. The next battle then opens the page for upgrades, because the
    /// heroes are too weak without them.
    /// </summary>
    public static readonly Stored<bool> HasJustTakenShortcut = Stored.ForRun("endless.arrived", false);

    static EndlessManager Store => EndlessManager.GetInstance();
    static EndlessAssetData DesignData => DesignAsset.Get<EndlessAssetData>();

    /// <summary>The saved data of the run.</summary>
    public static EndlessDBModel SavedRun => Store.endlessDBModel;

    /// <summary>Saves the run and the current time, at which the next absence starts.</summary>
    public static void Save()
    {
        SavedRun.lastTimePlayEndless = SavedDate.Format(Now);
        Store.SaveEndlessData(SavedRun);
    }

    /// <summary>Sets the current kilometre.</summary>
    /// <returns>Whether this is the furthest kilometre of the round so far.</returns>
    public static bool SetKilometre(int km)
    {
        SavedRun.numbKm = km;
        if (km <= SavedRun.lastKmGo)
            return false;
        SavedRun.lastKmGo = km;
        Publisher.Instance.Report("SetUserEndlessProperty", km);
        return true;
    }

    /// <summary>
    /// Moves the run forward to the given kilometre and pays the tokens of all kilometres up to it, from the first one.
    /// If the run is already further, it stays there, but the tokens are still paid.
    /// </summary>
    public static void SkipTo(int km)
    {
        if (km > SavedRun.numbKm)
        {
            SavedRun.levelWave = 0;
            SetKilometre(km);
            HasJustTakenShortcut.Value = true;
        }
        Reward.Give([new(Kind.EndlessToken, DesignData.GetTotalTokenOnKM(km))], CurrencySource.EndLess);
        // Don't use Save() here. A purchase may be delivered on the home screen, where the player hasn't claimed the
        // progress of the last absence yet.
        Store.SaveEndlessData(SavedRun);
    }

    /// <summary>The kilometre from which a prestige is possible.</summary>
    public static int MinPrestigeKilometre => RemoteSettingSaveGame.GetInstance().endlessLevelPrestige;
    public static bool CanPrestige => SavedRun.numbKm >= MinPrestigeKilometre;

    /// <summary>
    /// The minimum value of the first possible prestige, in campaign victories, and the exponent by which it grows with
    /// the distance.
    /// </summary>
    const double MinPrestigeWins = 10,
        PrestigeExponent = 1.6;

    /// <summary>The research points for a prestige at the current kilometre, or 0 if it is not possible yet.</summary>
    public static double PrestigePoints
    {
        get
        {
            if (!CanPrestige)
                return 0;
            var points = new Reward(
                Kind.ResearchPoint,
                DesignData.GetNewRPPrestige(SavedRun.numbKm, Owned.GetTotalEndlessLevel())
            ).AtLeastWins(MinPrestigeWins * Math.Pow((double)SavedRun.numbKm / MinPrestigeKilometre, PrestigeExponent));
            var bonusPercent =
                ReSearchSkillManager.GetInstance().GetRPPrestige()
                + DevuriSubscriptionManager.GetInstance().GetPercentRPPrestige();
            return Math.Floor(points.Amount * (1 + bonusPercent / 100));
        }
    }

    /// <summary>
    /// Ends the run in exchange for research points. The round keeps its furthest kilometre. Returns the rewards, or an
    /// empty list if a prestige is not possible yet.
    /// </summary>
    public static IReadOnlyList<RewardView> StartPrestige()
    {
        if (!CanPrestige)
            return [];
        var points = PrestigePoints;
        ResetRun();
        return Reward.Give([new(Kind.ResearchPoint, points)], CurrencySource.EndLess);
    }

    /// <summary>Resets the run to kilometre 0, and removes its tokens, points and hero levels.</summary>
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
