namespace Tolvane.QV.Campaign;

/// <summary>The result of one arena battle, which runs in the constructor.</summary>
sealed class Duel
{
    /// <summary>The minimum lead of a team: the difference between the remaining shares of life, from 0 to 1.</summary>
    const double MinLead = 0.03;

    public Duel(PvpTeam mine, PvpTeam rival, int seed)
    {
        var fight = new PvpFight(mine, rival, seed);
        for (var (leader, second) = (0, 0); fight.gameStatus == GameStatus.Play; fight.Advance())
        {
            if (fight.ElapsedSeconds < second)
                continue;
            second++;
            var ahead = GetHealthFraction(fight.PlayerTeam) - GetHealthFraction(fight.RivalTeam);
            if (Math.Abs(ahead) < MinLead || Math.Sign(ahead) == leader)
                continue;
            if (leader != 0)
                LeadChanges++;
            leader = Math.Sign(ahead);
        }
        Won = fight.gameStatus == GameStatus.Win;
        Seconds = fight.ElapsedSeconds;
    }

    public bool Won { get; }
    public int Seconds { get; }

    /// <summary>The number of times that the other team took the lead.</summary>
    public int LeadChanges { get; }

    /// <summary>Returns a summary of several battles.</summary>
    public static string Summarize(IReadOnlyCollection<Duel> fights)
    {
        int[] seconds = [.. fights.Select(static one => one.Seconds).Order()];
        return $"{100.0 * fights.Count(static one => one.Won) / fights.Count:0} % won, {seconds[seconds.Length / 10]} to {seconds[seconds.Length * 9 / 10]} s long, the lead changes {fights.Average(static one => one.LeadChanges):0.0} times";
    }

    static double GetHealthFraction(IReadOnlyList<HeroPvpInGameControl> team) =>
        team.Sum(static one => one.curBlood) / team.Sum(static one => one.startBlood);
}
