namespace Tolvane.QV.Levels;

/// <summary>
/// The typical strength of players when they first reach a stage, from the measured values in content/levels/team.json.
/// </summary>
sealed class ExpectedTeam(List<Strength> points)
{
    /// <summary>
    /// Returns the strength at a stage. Between two measured points, it grows by the same percentage per stage.
    /// </summary>
    /// <param name="level">The number of the stage, counted over all zones.</param>
    /// <exception cref="InvalidDataException">
    /// The players become weaker from one measured point to the next. A single wrong digit would make dozens of stages
    /// too hard.
    /// </exception>
    public Strength GetStrength(int level)
    {
        foreach (var (point, later) in points.Zip(points.Skip(1)))
            if (later.level <= point.level || later.dps < point.dps || later.castle < point.castle)
                throw new InvalidDataException(
                    $"levels/team.json: the line after stage {point.level} needs a higher 'level', and 'dps' and 'castle' must not decrease."
                );
        if (level > points[^1].level)
            throw new FormatException(
                $"levels/team.json ends at stage {points[^1].level}. Add the last stage of the campaign."
            );
        var next = Math.Max(1, points.FindIndex(point => point.level >= level));
        var from = points[next - 1];
        var to = points[next];
        var share = (level - from.level) / (double)(to.level - from.level);
        return new()
        {
            level = level,
            dps = Between(from.dps, to.dps),
            castle = Between(from.castle, to.castle),
        };
        double Between(double a, double b) => a * Math.Pow(b / a, share);
    }
}

/// <summary>The strength of a player's team and castle at a stage.</summary>
sealed class Strength
{
    /// <summary>The number of the stage, counted over all zones.</summary>
    public int level;

    /// <summary>The damage per second that enemies take, not counting missed shots and reloading.</summary>
    public double dps;

    /// <summary>The damage that the castle can take, including the effect of its armour.</summary>
    public double castle;
}
