using Tolvane.QV.Service;

namespace Tolvane.QV.Pvp;

/// <summary>One of the arena's leagues: 100 points lead to the next.</summary>
public sealed record PvpLeague(int id)
{
    const int Steps = 5;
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

    /// <summary>From bronze, 1, to the last.</summary>
    public int type => (id - 1) / Steps + 1;
    public string name => Texts.Localize($"league_{type}", (id - 1) % Steps + 1);
    public string image => $"badges/league-{id:00}";
    public Color rankColor => colors[type - 1];

    /// <summary>The points with which it begins, and with which the next one does.</summary>
    public int MinPoints => (id - 1) * Leagues.PointsPerLeague;
    public int NextLeaguePoints => id * Leagues.PointsPerLeague;

    /// <summary>How much of it is behind somebody with so many points.</summary>
    public float Share(int points) => Math.Clamp((points - MinPoints) / (float)Leagues.PointsPerLeague, 0, 1);
}

public static class PvpLeagueManager
{
    /// <summary>A number that no league has shows the nearest.</summary>
    public static PvpLeague getLeagueById(int leagueId) => new(Math.Clamp(leagueId, 1, Leagues.Count));
}
