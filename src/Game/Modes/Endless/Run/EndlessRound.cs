using Tolvane.QV.Service;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>The rounds of three days that all players share. How far a run comes in one decides which prizes it brings.</summary>
public static class EndlessRound
{
    static EndlessDBModel SavedRun => EndlessRun.SavedRun;

    /// <summary>The number of the present round.</summary>
    public static int Current => EndlessCalendar.GetRound(Now);

    /// <summary>Seconds left of the round in which the run takes part.</summary>
    public static double Left => Math.Max(0, TimeToEnd.TotalSeconds);
    internal static double MinutesSinceEnd => Math.Max(0, -TimeToEnd.TotalMinutes);
    static TimeSpan TimeToEnd =>
        EndlessCalendar.FirstRoundStart.AddDays(
            EndlessCalendar.DaysPerRound * (Math.Max(0, SavedRun.endlessCounter) + 1.0)
        ) - Now.ToUniversalTime();

    /// <summary>It has ended, and there are prizes to take before the next one begins for this player.</summary>
    public static bool IsOver => Left <= 0;

    /// <summary>There are prizes to take.</summary>
    public static bool HasPrizes => IsOver && ReachedTiers.Any();

    /// <summary>The squad has walked until the end. Who came too short of the first prize simply goes over into the present round, and so does whoever began one while the clock was ahead.</summary>
    public static void CheckForEnd()
    {
        if (SavedRun.endlessCounter > Current)
        {
            SavedRun.endlessCounter = Current;
            EndlessManager.GetInstance().SaveEndlessData(SavedRun);
        }
        if (!IsOver)
            return;
        EndlessOfflineProgress.FindPending()?.EndRound();
        if (ReachedTiers.Any())
            return;
        SavedRun.endlessCounter = Current;
        SavedRun.numbKm = 0;
        SavedRun.lastKmGo = 0;
        SavedRun.levelWave = 0;
        EndlessManager.GetInstance().SaveEndlessData(SavedRun);
        Reward.Give([EndlessOfflineProgress.CollectOwedTokens()], CurrencySource.EndLess);
    }

    static IEnumerable<StarRewardModel> ReachedTiers =>
        EndlessPrizes.Instance.Tiers.TakeWhile(static tier => tier.star <= SavedRun.lastKmGo);

    /// <summary>All that were reached, and the points of a prestige.</summary>
    static IEnumerable<Reward> Prizes =>
        Reward
            .Merge(
                ReachedTiers
                    .SelectMany(EndlessPrizes.GetRewards)
                    .Append(new(Kind.ResearchPoint, EndlessRun.PrestigePoints))
            )
            .Where(static prize => prize.Amount > 0);

    /// <summary>Takes the prizes; the next run begins at the gate.</summary>
    public static IReadOnlyList<RewardView> Claim()
    {
        if (!IsOver)
            return [];
        var prizes = Prizes.ToList();
        SavedRun.endlessCounter = Current;
        SavedRun.lastKmGo = 0;
        SavedRun.timePlay = 0;
        EndlessRun.ResetRun();
        return Reward.Give([.. prizes, EndlessOfflineProgress.CollectOwedTokens()], CurrencySource.EndLess);
    }
}
