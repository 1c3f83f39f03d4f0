namespace Tolvane.QV.Levels;

/// <summary>What a designer writes about a zone; the README beside the recipes explains each line.</summary>
sealed class Recipe
{
    public int zone = 1;
    public string mood = "";
    public float pause = 12;
    public float crowd = 1;
    public int gift = 2;
    public int uses = 1;
    public int hero = 0;
    public string[] waves = [];
    public string surprise = "";
    public string miniBoss = "";
    public string boss = "";
    public Dictionary<int, string[]> stages = [];
    public double[] tough = [];

    /// <summary>The waves of a stage in order. Each second stage adds a kind of wave, and the newest one comes last.</summary>
    public string[] Plan(int stage)
    {
        if (stages.TryGetValue(stage, out var written))
            return written;
        var known = waves[..Math.Min(waves.Length, 2 + (stage + 1) / 2)];
        var finale = stage switch
        {
            5 => miniBoss,
            10 => boss,
            _ => known[^(1 + (stage + 1) % 2)],
        };
        string[] plan = [.. Enumerable.Range(stage, Length(stage) - 1).Select(i => known[i % known.Length]), finale];
        if (stage == 7)
            plan[plan.Length / 2] = surprise;
        return plan;
    }

    /// <summary>
    /// Stages last 60 to 100 seconds. Whoever clears the road early meets the next wave at once, which happens most in the first
    /// zones, so these have more waves. The boss of a later zone comes with the sixth.
    /// </summary>
    int Length(int stage)
    {
        var seconds = Math.Max(84, 110 - 3 * zone) + stage;
        return stage == 10 && zone > 3 ? 6 : Math.Clamp((int)(seconds / pause), 4, 10);
    }

    /// <summary>How much the numbers in the waves are raised or lowered; stages written out are taken as they stand.</summary>
    public float Size(int stage) =>
        stages.ContainsKey(stage) ? 1 : crowd * (1.1f + 0.05f * stage + Math.Min(zone, 10) * 0.02f);
}
