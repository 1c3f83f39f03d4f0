namespace Tolvane.QV.Platform;

/// <summary>
/// What the game's rules draw; seeded the same, a battle goes the same way again. What is only seen or heard draws from
/// <see cref="ForShow"/>, since it may be switched off, or be painted more often on another screen.
/// </summary>
public static class Chance
{
    static Draws rules = new(new());

    public static Draws ForShow { get; private set; } = new(new());

    public static void Seed(int seed)
    {
        rules = new(new(seed));
        ForShow = new(new(seed));
    }

    /// <inheritdoc cref="Draws.Range(int, int)"/>
    public static int Range(int from, int to) => rules.Range(from, to);

    /// <inheritdoc cref="Draws.Range(float, float)"/>
    public static float Range(float from, float to) => rules.Range(from, to);

    /// <inheritdoc cref="Draws.Unit"/>
    public static double Unit() => rules.Unit();

    public static T Pick<T>(IReadOnlyList<T> list) => rules.Pick(list);
}

/// <summary>Numbers that are drawn one after the other.</summary>
public sealed class Draws(Random random)
{
    /// <summary>A whole number from <paramref name="from"/> up to, but without, <paramref name="to"/>.</summary>
    public int Range(int from, int to) => to <= from ? from : random.Next(from, to);

    /// <summary>A number between the two ends, both included.</summary>
    public float Range(float from, float to) =>
        from + (to - from) * (float)(random.Next() / (double)(int.MaxValue - 1));

    /// <summary>From 0 up to, but without, 1.</summary>
    public double Unit() => random.NextDouble();

    public T Pick<T>(IReadOnlyList<T> list) => list[Range(0, list.Count)];
}
