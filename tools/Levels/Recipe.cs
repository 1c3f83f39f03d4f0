namespace Tolvane.QV.Levels;

/// <summary>
/// The description of a zone that a designer writes. The README in the folder of the recipes explains each field.
/// </summary>
sealed class Recipe
{
    public int zone = 1;
    public string mood = "";

    [Within(5, 20)]
    public float pause = 12;

    [Within(0.1, 10)]
    public float crowd = 1;
    public int gift = 2;

    [Within(1, 10)]
    public int uses = 1;
    public int hero = 0;
    public string[] waves = [];
    public string surprise = "";
    public string miniBoss = "";
    public string boss = "";
    public Dictionary<int, string[]> stages = [];
    public double[] tough = [];

    /// <summary>
    /// Returns the texts of a stage's waves in order. Every second stage introduces a new kind of wave,
    /// which comes last.
    /// </summary>
    public string[] GetWaves(int stage)
    {
        if (stages.TryGetValue(stage, out var written))
            return written;
        var known = waves[..Math.Min(waves.Length, 2 + (stage + 1) / 2)];
        var finale = stage switch
        {
            5 => miniBoss,
            10 => boss,
            _ => known[^Math.Min(known.Length, 1 + (stage + 1) % 2)],
        };
        string[] plan =
        [
            .. Enumerable.Range(stage, GetWaveCount(stage) - 1).Select(i => known[i % known.Length]),
            finale,
        ];
        if (stage == 7)
            plan[plan.Length / 2] = surprise;
        return plan;
    }

    /// <summary>
    /// Returns the number of waves, so that a stage lasts 60 to 100 seconds. The first zones have more waves, because
    /// their enemies are often killed early, which starts the next wave at once.
    /// </summary>
    int GetWaveCount(int stage)
    {
        var seconds = Math.Max(84, 110 - 3 * zone) + stage;
        return stage == 10 && zone > 3 ? 6 : Math.Clamp((int)(seconds / pause), 4, 10);
    }

    /// <summary>
    /// Returns the factor for the number of enemies in each wave. It is 1 for stages whose waves are written out
    /// in the recipe.
    /// </summary>
    public float GetSizeFactor(int stage) =>
        stages.ContainsKey(stage) ? 1 : crowd * (1.1f + 0.05f * stage + Math.Min(zone, 10) * 0.02f);
}
