namespace Tolvane.QV.Service;

/// <summary>A made-up player.</summary>
/// <param name="Skill">From 0 to 1; no two have the same.</param>
sealed record Rival(int Id, string Name, string Country, string Avatar, double Skill)
{
    /// <param name="middle">What a middle real player has reached.</param>
    /// <param name="head">How far the strongest rival is ahead of somebody who just begins.</param>
    public double GetPoints(double middle, double head) => middle * (0.3 + 0.58 * Skill) + head * Skill * Skill;

    public BoardEntry ToBoardEntry(double point, DateTime reached) =>
        new()
        {
            Name = Name,
            Country = Country,
            Avatar = Avatar,
            Point = Math.Floor(point),
            Reached = reached,
        };
}

/// <summary>
/// Made-up players keep company as long as few real ones have come. What they reach follows from a middle real one, so they grow
/// with the players, nobody can drag all of them up, and who plays well passes one after the other.
/// </summary>
sealed class Rivals(ServiceSettings settings)
{
    const int EnoughPlayers = 50;

    /// <summary>Neighbours in the file stand far apart on the boards. It shares no divisor with their number.</summary>
    const int Step = 29;

    readonly Lazy<Rival[]> all = new(() => CreateRivals(settings.GetOperatorFile<Person[]>("rivals.json")));

    public void Read() => _ = all.Value;

    /// <summary>Those who are still needed beside so many real players.</summary>
    public Rival[] GetNeeded(int players) => players < EnoughPlayers ? all.Value : [];

    static Rival[] CreateRivals(Person[] people) =>
        [
            .. people.Select(
                (one, i) =>
                    new Rival(
                        i + 1,
                        one.Name,
                        one.Country,
                        $"{one.Hero}",
                        (i * Step % people.Length + 0.5) / people.Length
                    )
            ),
        ];

    sealed record Person(string Name, string Country, int Hero);
}
