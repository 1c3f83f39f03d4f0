namespace Tolvane.QV.Platform;

/// <summary>The game's one source of chance; tests seed it.</summary>
public static class Chance
{
    static Random random = new();

    public static void Seed(int seed) => random = new(seed);
    /// <summary>A whole number from <paramref name="from"/> up to, but without, <paramref name="to"/>.</summary>
    public static int Range(int from, int to) => to <= from ? from : random.Next(from, to);
    /// <summary>A number between the two ends, both included.</summary>
    public static float Range(float from, float to) => from + (to - from) * (float)(random.Next() / (double)(int.MaxValue - 1));
    /// <summary>From 0 up to, but without, 1.</summary>
    public static double Unit() => random.NextDouble();
    public static T Pick<T>(IReadOnlyList<T> list) => list[Range(0, list.Count)];
}
