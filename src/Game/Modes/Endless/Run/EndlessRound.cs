using Tolvane.QV.Service;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>The rounds of three days that all players share. How far a run comes in one decides which prizes it brings.</summary>
public static class EndlessRound
{
    static EndlessDBModel Row => EndlessRun.Row;

    /// <summary>The number of the present round.</summary>
    public static int Current => EndlessCalendar.Round(Now);

    /// <summary>Seconds left of the round in which the run takes part.</summary>
    public static double Left => Math.Max(0, ToEnd.TotalSeconds);
    internal static double MinutesOver => Math.Max(0, -ToEnd.TotalMinutes);
    static TimeSpan ToEnd =>
        EndlessCalendar.Begin.AddDays(EndlessCalendar.Days * (Math.Max(0, Row.endlessCounter) + 1.0))
        - Now.ToUniversalTime();

    /// <summary>It has ended, and there are prizes to take before the next one begins for this player.</summary>
    public static bool IsOver => Left <= 0;

    /// <summary>There are prizes to take.</summary>
    public static bool HasPrizes => IsOver && Reached.Any();

    /// <summary>The squad has walked until the end. Who came too short of the first prize simply goes over into the present round, and so does whoever began one while the clock was ahead.</summary>
    public static void Check()
    {
        if (Row.endlessCounter > Current)
        {
            Row.endlessCounter = Current;
            EndlessManager.GetInstance().SaveEndlessData(Row);
        }
        if (!IsOver)
            return;
        EndlessAway.Look()?.EndRound();
        if (Reached.Any())
            return;
        Row.endlessCounter = Current;
        Row.numbKm = 0;
        Row.lastKmGo = 0;
        Row.levelWave = 0;
        EndlessManager.GetInstance().SaveEndlessData(Row);
        Reward.Give([EndlessAway.TakeOwed()], CurrencySource.EndLess);
    }

    static IEnumerable<StarRewardModel> Reached =>
        EndlessPrizes.Instance.Tiers.TakeWhile(static tier => tier.star <= Row.lastKmGo);

    /// <summary>All that were reached, and the points of a prestige.</summary>
    static IEnumerable<Reward> Prizes =>
        Reward
            .Joined(Reached.SelectMany(EndlessPrizes.Of).Append(new(Kind.ResearchPoint, EndlessRun.PrestigePoints)))
            .Where(static prize => prize.Amount > 0);

    /// <summary>Takes the prizes; the next run begins at the gate.</summary>
    public static IReadOnlyList<RewardView> Claim()
    {
        if (!IsOver)
            return [];
        var prizes = Prizes.ToList();
        Row.endlessCounter = Current;
        Row.lastKmGo = 0;
        Row.timePlay = 0;
        EndlessRun.StartOver();
        return Reward.Give([.. prizes, EndlessAway.TakeOwed()], CurrencySource.EndLess);
    }
}
