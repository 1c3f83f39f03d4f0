namespace Tolvane.QV.Service;

/// <summary>A simulated player.</summary>
/// <param name="Avatar">The ID of the hero whose portrait is shown.</param>
/// <param name="Skill">The skill of the player, from 0 to 1. It is different for each simulated player.</param>
sealed record Rival(int Id, string Name, string Country, string Avatar, double Skill)
{
    /// <summary>
    /// Returns the points of this simulated player on a leaderboard, which depend on the player's skill.
    /// <paramref name="medianPoints"/> is the median of the real players, and <paramref name="maxBonus"/> is added for
    /// the best simulated player.
    /// </summary>
    public double GetPoints(double medianPoints, double maxBonus) =>
        medianPoints * (0.3 + 0.58 * Skill) + maxBonus * Skill * Skill;

    /// <summary>
    /// Returns this simulated player as an entry of a leaderboard, with the given points and the time at which they
    /// were reached.
    /// </summary>
    public BoardEntry ToBoardEntry(double points, DateTime reachedAt) =>
        new()
        {
            Name = Name,
            Country = Country,
            Avatar = Avatar,
            Point = Math.Floor(points),
            Reached = reachedAt,
        };
}

/// <summary>
/// The simulated players, who fill the leaderboards and the arena while there are only a few real players. Their
/// results are based on the median of the real players. So they improve over time, and a skilled player can overtake
/// them.
/// </summary>
sealed class Rivals(ServiceSettings settings)
{
    /// <summary>The number of real players from which no simulated ones are needed.</summary>
    const int MinRealPlayers = 50;

    /// <summary>
    /// Spreads players who are next to each other in the file over the leaderboard. Must not share a divisor with the
    /// number of players in the file.
    /// </summary>
    const int SkillStep = 29;

    const string FileName = "rivals.json";

    readonly Lazy<Rival[]> rivals = new(() => CreateRivals(settings.GetOperatorFile<Person[]>(FileName)));

    /// <summary>Reads the file with the simulated players, unless it has already been read.</summary>
    /// <exception cref="InvalidDataException">The file is invalid or contains too few players.</exception>
    public void LoadFile()
    {
        if (rivals.Value.Length < OpponentFinder.CandidateCount)
            throw new InvalidDataException(
                $"{settings.GetOperatorFile(FileName)} must contain at least {OpponentFinder.CandidateCount} players, because the arena needs them as opponents"
            );
    }

    /// <summary>Returns all simulated players, or an empty array if there are enough real ones.</summary>
    public Rival[] GetNeeded(int realPlayerCount) => realPlayerCount < MinRealPlayers ? rivals.Value : [];

    static Rival[] CreateRivals(Person[] people) =>
        [
            .. people.Select(
                (person, i) =>
                    new Rival(
                        i + 1,
                        person.Name,
                        person.Country,
                        $"{person.Hero}",
                        (i * SkillStep % people.Length + 0.5) / people.Length
                    )
            ),
        ];

    /// <summary>A simulated player in the file.</summary>
    sealed record Person(string Name, string Country, int Hero);
}
