namespace Tolvane.QV.Service;

/// <summary>Somebody who shows on a board, as queries read him.</summary>
sealed class BoardEntry
{
    /// <summary>0 for a made-up player.</summary>
    public int Account { get; set; }
    public string Name { get; set; } = "";
    public string Country { get; set; } = "";
    public string Avatar { get; set; } = "";
    public double Point { get; set; }
    public DateTime Reached { get; set; }

    /// <summary>The best of all; who came first stays before his equals, and real players before made-up ones.</summary>
    public static IEnumerable<BoardEntry> TakeBest(int count, params IEnumerable<BoardEntry>[] groups) =>
        groups
            .SelectMany(static group => group)
            .OrderByDescending(static one => one.Point)
            .ThenBy(static one => one.Account == 0)
            .ThenBy(static one => one.Reached)
            .Take(count);
}
