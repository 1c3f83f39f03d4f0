using Tolvane.QV.Service;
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
    public static readonly Stored<bool> HasJustTakenShortcut = Stored.ForSession("endless.arrived", false);

    /// <summary>
    /// The time in seconds for which the player can still claim the progress of the squad, although the run has been
    /// saved since. For example, the computer may have slept during a battle.
    /// </summary>
    public static readonly Stored<double> UnclaimedSeconds = Stored.ForSession("endless.unclaimed", 0d);

    static EndlessManager Store => EndlessManager.GetInstance();
    static EndlessAssetData DesignData => DesignAsset.Get<EndlessAssetData>();

    /// <summary>The saved progress of the player in the endless mode.</summary>
    public static EndlessDBModel SavedRun => Store.endlessDBModel;

    /// <summary>
    /// Saves the player's progress in the endless mode. Also saves the current time, because the squad continues from
    /// then on while the player is away. An absence that wasn't claimed yet remains.
    /// </summary>
    public static void Save()
    {
        // If the round has ended, save its end instead of the current time. The time since then isn't paid, so it would
        // otherwise be subtracted from an unclaimed absence.
        SavedRun.lastTimePlayEndless = SavedDate.Format(
            Now.AddMinutes(-EndlessRound.MinutesSinceEnd).AddSeconds(-UnclaimedSeconds.Value)
        );
        Store.SaveEndlessData(SavedRun);
    }

    /// <summary>
    /// Reads the time at which the endless mode was last saved. Returns false if there is none, or if the clock was
    /// wrong at that time.
    /// </summary>
    internal static bool TryGetLastVisit(out DateTime lastVisit) =>
        SavedDate.TryParsePastDate(SavedRun.lastTimePlayEndless, Now, out lastVisit)
        // Before the first round, the clock must have been wrong, for example because the battery was empty.
        && (lastVisit >= EndlessCalendar.FirstRoundStart || Now < EndlessCalendar.FirstRoundStart);

    /// <summary>
    /// Lets the player claim the progress of the squad for an absence of the given number of seconds that has just ended.
    /// Does nothing if the run hasn't reached the first kilometre. Call it if the run may be saved before the player's
    /// next claim.
    /// </summary>
    public static void CountAbsence(double seconds)
    {
        if (SavedRun.numbKm > 0)
            UnclaimedSeconds.Value += Math.Max(0, seconds - EndlessRound.MinutesSinceEnd * 60);
    }

    /// <summary>
    /// Keeps an absence that the player hasn't claimed, for example because the game server could not be reached. Call it
    /// before a battle, which saves the run.
    /// </summary>
    public static void KeepUnclaimedAbsence()
    {
        if (!TryGetLastVisit(out var lastVisit) || (Now - lastVisit).TotalMinutes <= EndlessOfflineProgress.MinMinutes)
            return;
        UnclaimedSeconds.Value = 0;
        CountAbsence((Now - lastVisit).TotalSeconds);
    }

    /// <summary>Sets the kilometre that the player has reached in the endless mode, without saving it.</summary>
    public static void SetKilometre(int kilometre)
    {
        SavedRun.numbKm = kilometre;
        if (kilometre <= SavedRun.lastKmGo)
            return;
        SavedRun.lastKmGo = kilometre;
        Publisher.Instance.Report("SetUserEndlessProperty", kilometre);
    }

    /// <summary>
    /// Moves the player forward to <paramref name="kilometre"/> in the endless mode, and adds the tokens of all
    /// kilometres up to this one. Players who are already further ahead only receive the tokens.
    /// </summary>
    public static void SkipTo(int kilometre)
    {
        // A purchase may be delivered before the first battle of a run. The squad has earned nothing until now.
        if (SavedRun.numbKm == 0)
            Save();
        if (kilometre > SavedRun.numbKm)
        {
            SavedRun.levelWave = 0;
            SetKilometre(kilometre);
            HasJustTakenShortcut.Value = true;
        }
        Reward.Give([new(Kind.EndlessToken, DesignData.GetTotalTokenOnKM(kilometre))], CurrencySource.EndLess);
        // Don't use Save() here. A purchase may be delivered on the home screen, where the player hasn't claimed the
        // progress of the last absence yet.
        Store.SaveEndlessData(SavedRun);
    }

    /// <summary>
    /// The first kilometre at which a prestige is possible. A prestige resets the progress in the endless mode in
    /// exchange for research points.
    /// </summary>
    public static int MinPrestigeKilometre => RemoteSettingSaveGame.GetInstance().endlessLevelPrestige;
    public static bool CanPrestige => SavedRun.numbKm >= MinPrestigeKilometre;

    /// <summary>
    /// The minimum value of a prestige at <see cref="ReferenceKilometre"/>, in campaign victories, and the exponent by
    /// which it grows with the distance. Don't use <see cref="MinPrestigeKilometre"/> for this, because it can be 0.
    /// </summary>
    const double MinPrestigeWins = 10,
        ReferenceKilometre = 100,
        PrestigeExponent = 1.6;

    /// <summary>
    /// The research points that the player would receive for resetting the progress in the endless mode now, or 0 if
    /// this is not possible yet.
    /// </summary>
    public static double PrestigePoints
    {
        get
        {
            if (!CanPrestige)
                return 0;
            var points = new Reward(
                Kind.ResearchPoint,
                DesignData.GetNewRPPrestige(SavedRun.numbKm, Owned.GetTotalEndlessLevel())
            ).WorthAtLeast(MinPrestigeWins * Math.Pow(SavedRun.numbKm / ReferenceKilometre, PrestigeExponent));
            var bonusPercent =
                ReSearchSkillManager.GetInstance().GetRPPrestige()
                + DevuriSubscriptionManager.GetInstance().GetPercentRPPrestige();
            return Math.Floor(points.Amount * (1 + bonusPercent / 100));
        }
    }

    /// <summary>
    /// Resets the player's progress in the endless mode and adds research points in exchange. Returns the rewards, or
    /// an empty list if a prestige is not possible yet.
    /// </summary>
    public static IReadOnlyList<RewardView> StartPrestige()
    {
        if (!CanPrestige)
            return [];
        var points = PrestigePoints;
        ResetRun();
        return Reward.Give([new(Kind.ResearchPoint, points)], CurrencySource.EndLess);
    }

    /// <summary>
    /// Resets the endless mode to kilometre 0, and removes the player's tokens, boost points and hero levels for this
    /// mode.
    /// </summary>
    internal static void ResetRun()
    {
        SavedRun.numbKm = 0;
        SavedRun.levelWave = 0;
        SavedRun.levelToken = 0;
        SavedRun.totalToken = 0;
        SavedRun.endlessPoint = 0;
        UnclaimedSeconds.Value = 0;
        Store.SaveEndlessData(SavedRun);
        foreach (var hero in Owned.listMainHeroesDB.Values)
        {
            hero.enlessLevel = 1;
            PlayerManager.GetInstance().SaveMainHeroes(hero);
        }
        Player.token = 0;
    }
}
