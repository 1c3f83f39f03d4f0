namespace Tolvane.QV.Service;

/// <summary>A real or simulated player on a leaderboard. Real ones are read from the database.</summary>
sealed class BoardEntry
{
    /// <summary>The account ID, or 0 for a simulated player.</summary>
    public int Account { get; set; }
    public string Name { get; set; } = "";
    public string Country { get; set; } = "";
    public string Avatar { get; set; } = "";
    public double Point { get; set; }
    public DateTime Reached { get; set; }

    /// <summary>
    /// Returns the given number of players with the most points, from several groups. If points are equal, real players
    /// are before simulated ones, and then the player who reached them first.
    /// </summary>
    public static IEnumerable<BoardEntry> TakeBest(int count, params IEnumerable<BoardEntry>[] groups) =>
        groups
            .SelectMany(static group => group)
            .OrderByDescending(static entry => entry.Point)
            .ThenBy(static entry => entry.Account == 0)
            .ThenBy(static entry => entry.Reached)
            .Take(count);
}
