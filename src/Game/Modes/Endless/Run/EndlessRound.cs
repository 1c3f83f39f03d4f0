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

    /// <summary>The number of the current round.</summary>
    public static int CurrentRound => EndlessCalendar.GetRound(Now);

    /// <summary>The seconds until the end of the round in which the run takes part, or 0 after its end.</summary>
    public static double SecondsLeft => Math.Max(0, TimeToEnd.TotalSeconds);

    /// <summary>The minutes since the end of the round in which the run takes part, or 0 before its end.</summary>
    internal static double MinutesSinceEnd => Math.Max(0, -TimeToEnd.TotalMinutes);
    static TimeSpan TimeToEnd =>
        EndlessCalendar.FirstRoundStart.AddDays(
            EndlessCalendar.DaysPerRound * (Math.Max(0, SavedRun.endlessCounter) + 1.0)
        ) - Now.ToUniversalTime();

    /// <summary>
    /// Whether the round of the run has ended. The next one starts when the player claims the prizes.
    /// </summary>
    public static bool IsOver => SecondsLeft <= 0;

    /// <summary>Whether the player has prizes to claim.</summary>
    public static bool HasPrizes => IsOver && ReachedTiers.Any();

    /// <summary>
    /// Ends the round if its time is over. If the player has not reached a prize, the next round starts immediately, at
    /// kilometre 0. Also corrects a round number that was saved while the clock was ahead.
    /// </summary>
    public static void CheckForEnd()
    {
        if (SavedRun.endlessCounter > CurrentRound)
        {
            SavedRun.endlessCounter = CurrentRound;
            EndlessManager.GetInstance().SaveEndlessData(SavedRun);
        }
        if (!IsOver)
            return;
        EndlessOfflineProgress.FindPending()?.EndRound();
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

    /// <summary>All prizes that the player has reached, and the research points of a prestige.</summary>
    static IEnumerable<Reward> Prizes =>
        Reward
            .Merge(
                ReachedTiers
                    .SelectMany(EndlessPrizes.GetRewards)
                    .Append(new(Kind.ResearchPoint, EndlessRun.PrestigePoints))
            )
            .Where(static prize => prize.Amount > 0);

    /// <summary>
    /// Gives the player the prizes and starts the next round with a new run, without tokens and hero levels. Returns
    /// the rewards, or an empty list if the round is still running.
    /// </summary>
    public static IReadOnlyList<RewardView> Claim()
    {
        if (!IsOver)
            return [];
        var prizes = Prizes.ToList();
        SavedRun.endlessCounter = CurrentRound;
        SavedRun.lastKmGo = 0;
        SavedRun.timePlay = 0;
        EndlessRun.ResetRun();
        return Reward.Give([.. prizes, EndlessOfflineProgress.CollectOwedTokens()], CurrencySource.EndLess);
    }
}
