namespace Tolvane.QV.Levels;

/// <summary>How strong players usually are when they first reach a stage: content/levels/team.json, the one place for measured values.</summary>
sealed class ExpectedTeam(List<Strength> points)
{
    /// <summary>Strength between two points grows by the same percentage from stage to stage.</summary>
    public Strength At(int level)
    {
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

sealed class Strength
{
    /// <summary>The stage's number over all zones.</summary>
    public int level;

    /// <summary>Damage a second that arrives: misses and reloads are taken off.</summary>
    public double dps;

    /// <summary>The hits that the castle stands, armour counted in.</summary>
    public double castle;
}
