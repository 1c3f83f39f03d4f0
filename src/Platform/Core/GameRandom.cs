namespace Tolvane.QV.Platform;

/// <summary>
/// The random numbers for the game's rules. With the same seed, a battle runs in the same way again. Effects and sounds
/// must use <see cref="Cosmetic"/> instead. The amount of random numbers that they use depends on the player's settings
/// and screen, and would otherwise change the battle.
/// </summary>
public static class GameRandom
{
    static RandomSource gameplay = new(new());

    /// <summary>The random numbers for effects and sounds, which don't influence the rules.</summary>
    public static RandomSource Cosmetic { get; private set; } = new(new());

    /// <summary>Restarts all random numbers from a seed.</summary>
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

    /// <inheritdoc cref="RandomSource.Pick"/>
    public static T Pick<T>(IReadOnlyList<T> list) => gameplay.Pick(list);
}

/// <summary>A sequence of random numbers.</summary>
public sealed class RandomSource(Random random)
{
    /// <summary>
    /// Returns a random integer from <paramref name="from"/> up to, but not including, <paramref name="to"/>. If there
    /// is no such number, returns <paramref name="from"/>.
    /// </summary>
    public int Range(int from, int to) => to <= from ? from : random.Next(from, to);

    /// <summary>Returns a random number from <paramref name="from"/> to <paramref name="to"/>, both included.</summary>
    public float Range(float from, float to) =>
        from + (to - from) * (float)(random.Next() / (double)(int.MaxValue - 1));

    /// <summary>Returns a random number from 0 up to, but not including, 1.</summary>
    public double NextDouble() => random.NextDouble();

    /// <summary>Returns a random item of a list, which must not be empty.</summary>
    public T Pick<T>(IReadOnlyList<T> list) => list[Range(0, list.Count)];
}
