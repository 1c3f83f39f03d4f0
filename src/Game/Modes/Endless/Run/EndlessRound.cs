using Tolvane.QV.Service;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>
/// The rounds of three days that all players share. The prizes depend on the furthest kilometre that a player reaches
/// in a round.
/// </summary>
public static class EndlessRound
{
    static EndlessDBModel SavedRun => EndlessRun.SavedRun;

    /// <summary>
    /// The number of the current round of the endless mode. A round lasts three days and is the same for all players.
    /// </summary>
    public static int CurrentRound => EndlessCalendar.GetRound(Now);

    /// <summary>
    /// The time in seconds until the end of the player's round in the endless mode, or 0 if it has ended.
    /// </summary>
    public static double SecondsLeft => Math.Max(0, TimeToEnd.TotalSeconds);

    /// <summary>
    /// The time in minutes since the end of the player's round in the endless mode, or 0 if it is still running.
    /// </summary>
    internal static double MinutesSinceEnd => Math.Max(0, -TimeToEnd.TotalMinutes);
    static TimeSpan TimeToEnd =>
        EndlessCalendar.FirstRoundStart.AddDays(
            EndlessCalendar.DaysPerRound * (Math.Max(0, SavedRun.endlessCounter) + 1.0)
        ) - Now.ToUniversalTime();

    /// <summary>
    /// Whether the player's round in the endless mode has ended. The next one starts when the player claims the prizes.
    /// </summary>
    public static bool IsOver => SecondsLeft <= 0;

    /// <summary>Whether the player's round in the endless mode has ended and there are prizes to claim.</summary>
    public static bool HasPrizes => IsOver && ReachedTiers.Any();

    /// <summary>
    /// Starts the next round of the endless mode at kilometre 0 if the player's current round has ended. If there are
    /// prizes to claim, the next round only starts when the player claims them.
    /// </summary>
    public static void StartNextRoundIfDue()
    {
        // A round in the distant future was saved while the clock was wrong. Keep the next one, because the clock may
        // be a few hours behind now, and the run would end as soon as it is corrected.
        if (SavedRun.endlessCounter > CurrentRound + 1)
        {
            SavedRun.endlessCounter = CurrentRound;
            EndlessManager.GetInstance().SaveEndlessData(SavedRun);
        }
        if (!IsOver)
            return;
        EndlessOfflineProgress.FindPending()?.OnRoundEnded();
        EndlessRun.UnclaimedSeconds.Value = 0;
        if (ReachedTiers.Any())
            return;
        SavedRun.endlessCounter = CurrentRound;
        SavedRun.numbKm = 0;
        SavedRun.lastKmGo = 0;
        SavedRun.levelWave = 0;
        EndlessManager.GetInstance().SaveEndlessData(SavedRun);
        Reward.Give([EndlessOfflineProgress.CollectOwedTokens()], CurrencySource.EndLess);
    }

    static IEnumerable<StarRewardModel> ReachedTiers =>
        EndlessPrizes.Instance.Tiers.TakeWhile(static tier => tier.star <= SavedRun.lastKmGo);

    /// <summary>
    /// The rewards for the kilometres that the player has reached in this round of the endless mode. They include
    /// research points for the progress that is reset.
    /// </summary>
    static IEnumerable<Reward> Rewards =>
        Reward
            .Merge(
                ReachedTiers
                    .SelectMany(EndlessPrizes.GetRewards)
                    .Append(new(Kind.ResearchPoint, EndlessRun.PrestigePoints))
            )
            .Where(static prize => prize.Amount > 0);

    /// <summary>
    /// Gives the player the prizes of the round that has ended, and starts the next one at kilometre 0. Returns the
    /// rewards, or an empty list if the round is still running.
    /// </summary>
    public static IReadOnlyList<RewardView> Claim()
    {
        if (!IsOver)
            return [];
        var prizes = Rewards.ToList();
        SavedRun.endlessCounter = CurrentRound;
        SavedRun.lastKmGo = 0;
        SavedRun.timePlay = 0;
        EndlessRun.ResetRun();
        return Reward.Give([.. prizes, EndlessOfflineProgress.CollectOwedTokens()], CurrencySource.EndLess);
    }
}
