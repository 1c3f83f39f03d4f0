using Tolvane.QV.Service;

namespace Tolvane.QV.Pvp;

/// <summary>One of the leagues in the arena.</summary>
/// <param name="id">The number of the league, from 1 for the lowest.</param>
public sealed record PvpLeague(int id)
{
    const int LeaguesPerRank = 5;
    static readonly Color[] colors =
    [
        "#A8583A",
        "#5D6F9C",
        "#B8791A",
        "#2E8A5A",
        "#2F62D8",
        "#C2283A",
        "#7A3FD8",
        "#2E2470",
    ];

    /// <summary>The rank of the league, which five successive leagues share. 1 is bronze.</summary>
    public int type => (id - 1) / LeaguesPerRank + 1;

    /// <summary>The translated name of the league.</summary>
    public string name => Texts.Localize($"league_{type}", (id - 1) % LeaguesPerRank + 1);

    /// <summary>The name of the badge picture.</summary>
    public string image => $"badges/league-{id:00}";
    public Color rankColor => colors[type - 1];

    /// <summary>The number of points at which this league starts.</summary>
    public int MinPoints => (id - 1) * Leagues.PointsPerLeague;

    /// <summary>
    /// The number of points at which the next higher league starts. For the highest league, the number at which another
    /// one would start.
    /// </summary>
    public int NextLeaguePoints => id * Leagues.PointsPerLeague;

    /// <summary>
    /// Returns the progress from the start of this league to the next one, from 0 to 1, for a player with the given
    /// number of points. In the highest league, it stays at 1 from <see cref="NextLeaguePoints"/> on.
    /// </summary>
    public float GetProgress(int points) => Math.Clamp((points - MinPoints) / (float)Leagues.PointsPerLeague, 0, 1);

    /// <summary>
    /// Returns the player's points and those that the next league needs, separated by a slash. In the highest league,
    /// returns only the player's points.
    /// </summary>
    public string FormatPoints(int points) =>
        id < Leagues.Count
            ? $"{MPHelper.FormatWhole(points)} / {MPHelper.FormatWhole(NextLeaguePoints)}"
            : MPHelper.FormatWhole(points);
}

/// <summary>Finds leagues by their number.</summary>
public static class PvpLeagueManager
{
    /// <summary>
    /// Returns the league with the given number. Numbers out of range return the lowest or highest league.
    /// </summary>
    public static PvpLeague getLeagueById(int leagueId) => new(Math.Clamp(leagueId, 1, Leagues.Count));
}
