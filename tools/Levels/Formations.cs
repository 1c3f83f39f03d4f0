namespace Tolvane.QV.Levels;

readonly record struct Cell(int X, int Y);

/// <summary>How a group stands on the spawn grid: 21 columns from left to right, row 0 reaches the wall first.</summary>
static class Formations
{
    const int Middle = 10;

    /// <summary>Places enemy i of n; the lane is the group's column, the dice scatter it.</summary>
    public delegate Cell Shape(int i, int n, int lane, Random dice);

    public static readonly Dictionary<string, Shape> All = new()
    {
        ["line"] = (i, n, _, _) => new((2 * (i % 7) + 1) * 21 / (2 * Rank(i, n, 7)), 2 * (i / 7)),
        ["wall"] = (i, n, _, _) => new(Middle + 1 + 2 * (i % 9) - Rank(i, n, 9), 2 * (i / 9)),
        ["wedge"] = (i, _, _, _) => new(Middle + Fan(i), (i + 1) / 2),
        ["column"] = (i, _, lane, _) => new(lane + 3 * (i % 2) - 1, i * 3 / 2),
        ["rush"] = (i, _, lane, _) => new(lane + 3 * (i % 3) - 3, 2 * (i / 3)),
        ["stream"] = (i, n, _, dice) => new(dice.Next(21), i * 21 / n),
        ["scatter"] = (_, _, _, dice) => new(dice.Next(21), dice.Next(13)),
        ["left"] = (i, _, _, _) => new(1 + 3 * (i % 3), 2 * (i / 3)),
        ["right"] = (i, _, _, _) => new(19 - 3 * (i % 3), 2 * (i / 3)),
        ["ring"] = (i, n, _, _) => Round(Middle, i, n, 7, 4),
        ["nest"] = (i, n, lane, _) => Round(lane, i, n, 3, 2),
        ["centre"] = (i, _, _, _) => new(Middle + Fan(i), 4),
        ["boss"] = (_, _, _, _) => new(Middle, 4),
    };

    static int Rank(int i, int n, int width) => Math.Min(width, n - i / width * width);
    static int Fan(int i) => (i % 2 == 0 ? 1 : -1) * 2 * ((i + 1) / 2);

    static Cell Round(int middle, int i, int n, int width, int height)
    {
        var (sin, cos) = Math.SinCos(2 * Math.PI * i / n);
        return new(middle + (int)Math.Round(width * cos), height + (int)Math.Round(height * sin));
    }
}
