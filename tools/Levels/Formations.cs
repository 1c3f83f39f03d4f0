namespace Tolvane.QV.Levels;

readonly record struct Cell(int X, int Y);

/// <summary>How a group stands on the spawn grid: 21 columns from left to right, row 0 reaches the wall first.</summary>
static class Formations
{
    const int Middle = 10;

    /// <summary>Columns and rows from one figure to the next, so that nobody hides another.</summary>
    const int Air = 3;

    /// <summary>Places enemy i of n; the lane is the group's column, the dice scatter it.</summary>
    public delegate Cell Shape(int i, int n, int lane, Random dice);

    public static readonly Dictionary<string, Shape> All = new()
    {
        ["line"] = (i, n, _, _) => Rows(i, n, 5, static (place, count) => (2 * place + 1) * 21 / (2 * count)),
        ["wall"] = (i, n, _, _) => Rows(i, n, 7, static (place, count) => Middle + Aside(place, count)),
        ["wedge"] = (i, _, _, _) => new(Middle + Fan(i % 7), 2 * ((i % 7 + 1) / 2) + 5 * (i / 7)),
        ["column"] = (i, _, lane, _) => new(lane + 4 * (i % 2) - 2, i * Air / 2),
        ["rush"] = (i, n, lane, _) => Rows(i, n, 3, (place, count) => lane + Aside(place, count)),
        ["stream"] = (i, n, _, dice) => new(dice.Next(21), i * 21 / n),
        ["scatter"] = (_, _, _, dice) => new(dice.Next(21), dice.Next(16)),
        ["left"] = (i, _, _, _) => new(1 + Air * (i % 3), Air * (i / 3) + i % 3),
        ["right"] = (i, _, _, _) => new(19 - Air * (i % 3), Air * (i / 3) + i % 3),
        ["ring"] = (i, n, _, _) => Round(Middle, i, n, 8, 5),
        ["nest"] = (i, n, lane, _) => Round(lane, i, n, 4, 3),
        ["centre"] = (i, _, _, _) => new(Middle + Fan(i), 5),
        ["boss"] = (_, _, _, _) => new(Middle, 5),
    };

    /// <summary>Rows take one more and one less in turn, so that those behind look through the gaps; the last one spreads over the same width.</summary>
    static Cell Rows(int i, int n, int width, Func<int, int, int> column)
    {
        var row = 0;
        for (var count = width; i >= count; count = width - ++row % 2)
        {
            i = i - count;
            n = n - count;
        }
        return new(column(i, Math.Min(n, width - row % 2)), Air * row);
    }

    /// <summary>From the middle of a row whose figures stand shoulder to shoulder.</summary>
    static int Aside(int place, int count) => (2 * place + 1 - count) * Air / 2;

    static int Fan(int i) => (i % 2 == 0 ? 1 : -1) * Air * ((i + 1) / 2);

    static Cell Round(int middle, int i, int n, int width, int height)
    {
        var (sin, cos) = Math.SinCos(2 * Math.PI * i / n);
        return new(middle + (int)Math.Round(width * cos), height + (int)Math.Round(height * sin));
    }

    /// <summary>How much two figures hide each other: 1 on the same cell, 0 from a figure's size on. Right behind each other counts from farther.</summary>
    public static double Hides(Cell one, Cell other)
    {
        double across = Math.Abs(one.X - other.X) / (double)Air;
        double down = Math.Abs(one.Y - other.Y) / (Air + 1.0);
        return Math.Max(0, 1 - Math.Sqrt(across * across + down * down));
    }
}
