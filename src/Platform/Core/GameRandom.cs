namespace Tolvane.QV.Platform;

/// <summary>
/// The random numbers for the game's rules. With the same seed, a battle runs in the same way again. Effects and sounds
/// must use <see cref="Cosmetic"/> instead. The amount of random numbers that they use depends on the player's settings
/// and screen, and would otherwise change the battle.
/// </summary>
public static class GameRandom
{
    static RandomSource gameplay = new(new());

    /// <summary>
    /// The random number generator for effects and sounds. It is separate, so that effects and sounds don't change the
    /// outcome of battles.
    /// </summary>
    public static RandomSource Cosmetic { get; private set; } = new(new());

    /// <summary>
    /// Restarts all random number generators with the given seed. The same seed always produces the same random
    /// numbers.
    /// </summary>
    public static void Seed(int seed)
    {
        gameplay = new(new(seed));
        Cosmetic = new(new(seed));
    }

    /// <inheritdoc cref="RandomSource.Range(int, int)"/>
    public static int Range(int min, int maxExclusive) => gameplay.Range(min, maxExclusive);

    /// <inheritdoc cref="RandomSource.Range(float, float)"/>
    public static float Range(float min, float max) => gameplay.Range(min, max);

    /// <inheritdoc cref="RandomSource.NextDouble"/>
    public static double NextDouble() => gameplay.NextDouble();

    /// <inheritdoc cref="RandomSource.Pick"/>
    public static T Pick<T>(IReadOnlyList<T> list) => gameplay.Pick(list);
}

/// <summary>A sequence of random numbers.</summary>
public sealed class RandomSource(Random random)
{
    /// <summary>
    /// Returns a random integer from <paramref name="min"/> up to, but not including, <paramref name="maxExclusive"/>.
    /// If there is no such number, returns <paramref name="min"/>.
    /// </summary>
    public int Range(int min, int maxExclusive) => maxExclusive <= min ? min : random.Next(min, maxExclusive);

    /// <summary>
    /// Returns a random number between <paramref name="min"/> and <paramref name="max"/>, both included.
    /// </summary>
    public float Range(float min, float max) => min + (max - min) * (float)(random.Next() / (double)(int.MaxValue - 1));

    /// <summary>Returns a random number from 0 up to, but not including, 1.</summary>
    public double NextDouble() => random.NextDouble();

    /// <summary>Returns a random item of a list, which must not be empty.</summary>
    public T Pick<T>(IReadOnlyList<T> list) => list[Range(0, list.Count)];
}
