namespace Tolvane.QV.Platform;

/// <summary>
/// What the game's rules draw; seeded the same, a battle goes the same way again. What is only seen or heard draws from
/// <see cref="Cosmetic"/>, since it may be switched off, or be painted more often on another screen.
/// </summary>
public static class GameRandom
{
    static RandomSource gameplay = new(new());

    public static RandomSource Cosmetic { get; private set; } = new(new());

    public static void Seed(int seed)
    {
        gameplay = new(new(seed));
        Cosmetic = new(new(seed));
    }

    /// <inheritdoc cref="RandomSource.Range(int, int)"/>
    public static int Range(int from, int to) => gameplay.Range(from, to);

    /// <inheritdoc cref="RandomSource.Range(float, float)"/>
    public static float Range(float from, float to) => gameplay.Range(from, to);

    /// <inheritdoc cref="RandomSource.NextDouble"/>
    public static double NextDouble() => gameplay.NextDouble();

    public static T Pick<T>(IReadOnlyList<T> list) => gameplay.Pick(list);
}

/// <summary>Numbers that are drawn one after the other.</summary>
public sealed class RandomSource(Random random)
{
    /// <summary>A whole number from <paramref name="from"/> up to, but without, <paramref name="to"/>.</summary>
    public int Range(int from, int to) => to <= from ? from : random.Next(from, to);

    /// <summary>A number between the two ends, both included.</summary>
    public float Range(float from, float to) =>
        from + (to - from) * (float)(random.Next() / (double)(int.MaxValue - 1));

    /// <summary>From 0 up to, but without, 1.</summary>
    public double NextDouble() => random.NextDouble();

    public T Pick<T>(IReadOnlyList<T> list) => list[Range(0, list.Count)];
}
