namespace Tolvane.QV.Campaign;

/// <summary>One fight of the arena, and how it went.</summary>
sealed class Duel
{
    /// <summary>So much more of its life, from 0 to 1, must a team have left to lead.</summary>
    const double Lead = 0.03;

    public Duel(PvpTeam mine, PvpTeam rival, int seed)
    {
        var fight = new PvpFight(mine, rival, seed);
        for (var (leader, second) = (0, 0); fight.gameStatus == GameStatus.Play; fight.Advance())
        {
            if (fight.ElapsedSeconds < second)
                continue;
            second++;
            var ahead = Left(fight.PlayerTeam) - Left(fight.RivalTeam);
            if (Math.Abs(ahead) < Lead || Math.Sign(ahead) == leader)
                continue;
            if (leader != 0)
                Turns++;
            leader = Math.Sign(ahead);
        }
        Won = fight.gameStatus == GameStatus.Win;
        Seconds = fight.ElapsedSeconds;
    }

    public bool Won { get; }
    public int Seconds { get; }

    /// <summary>How often the other side took the lead.</summary>
    public int Turns { get; }

    public static string Tell(IReadOnlyCollection<Duel> fights)
    {
        int[] seconds = [.. fights.Select(static one => one.Seconds).Order()];
        return $"{100.0 * fights.Count(static one => one.Won) / fights.Count:0} % won, {seconds[seconds.Length / 10]} to {seconds[seconds.Length * 9 / 10]} s long, the lead changes {fights.Average(static one => one.Turns):0.0} times";
    }

    static double Left(IReadOnlyList<HeroPvpInGameControl> team) =>
        team.Sum(static one => one.curBlood) / team.Sum(static one => one.startBlood);
}
