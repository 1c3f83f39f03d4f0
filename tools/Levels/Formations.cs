namespace Tolvane.QV.Levels;

/// <summary>
/// A cell of the spawn grid, which has 21 columns from left to right. Row 0 is the closest to the castle.
/// </summary>
readonly record struct Cell(int X, int Y);

/// <summary>The formations in which a group of enemies appears on the spawn grid.</summary>
static class Formations
{
    const int MiddleColumn = 10;

    /// <summary>
    /// The distance in columns or rows between neighbouring enemies, at which they don't hide each other.
    /// </summary>
    const int Spacing = 3;

    /// <summary>Returns the cell of an enemy in its group.</summary>
    /// <param name="i">The index of the enemy.</param>
    /// <param name="n">The number of enemies.</param>
    /// <param name="lane">The column of the group's centre.</param>
    /// <param name="dice">Random numbers for loose formations.</param>
    public delegate Cell Shape(int i, int n, int lane, Random dice);

    /// <summary>All formations by the name that recipes use.</summary>
    public static readonly Dictionary<string, Shape> All = new()
    {
        ["line"] = (i, n, _, _) => GetRowCell(i, n, 5, static (place, count) => (2 * place + 1) * 21 / (2 * count)),
        ["wall"] = (i, n, _, _) =>
            GetRowCell(i, n, 7, static (place, count) => MiddleColumn + GetRowOffset(place, count)),
        ["wedge"] = (i, _, _, _) => new(MiddleColumn + GetFanOffset(i % 7), 2 * ((i % 7 + 1) / 2) + 5 * (i / 7)),
        ["column"] = (i, _, lane, _) => new(lane + 4 * (i % 2) - 2, i * Spacing / 2),
        ["rush"] = (i, n, lane, _) => GetRowCell(i, n, 3, (place, count) => lane + GetRowOffset(place, count)),
        ["stream"] = (i, n, _, dice) => new(dice.Next(21), i * 21 / n),
        ["scatter"] = (_, _, _, dice) => new(dice.Next(21), dice.Next(16)),
        ["left"] = (i, _, _, _) => new(1 + Spacing * (i % 3), Spacing * (i / 3) + i % 3),
        ["right"] = (i, _, _, _) => new(19 - Spacing * (i % 3), Spacing * (i / 3) + i % 3),
        ["ring"] = (i, n, _, _) => GetRingCell(MiddleColumn, i, n, 8, 5),
        ["nest"] = (i, n, lane, _) => GetRingCell(lane, i, n, 4, 3),
        ["centre"] = (i, _, _, _) => new(MiddleColumn + GetFanOffset(i), 5),
        ["boss"] = (_, _, _, _) => new(MiddleColumn, 5),
    };

    /// <summary>
    /// Arranges enemies in rows that alternately have <paramref name="width"/> and one fewer, so that each row is
    /// visible through the gaps of the one in front.
    /// </summary>
    /// <param name="column">Returns the column for an index and the number of enemies in the row.</param>
    static Cell GetRowCell(int i, int n, int width, Func<int, int, int> column)
    {
        var row = 0;
        for (var count = width; i >= count; count = width - ++row % 2)
        {
            i -= count;
            n -= count;
        }
        return new(column(i, Math.Min(n, width - row % 2)), Spacing * row);
    }

    /// <summary>Returns the distance in columns from the centre of a closed row.</summary>
    static int GetRowOffset(int place, int count) => (2 * place + 1 - count) * Spacing / 2;

    /// <summary>
    /// Returns a distance from the centre that alternates between both sides and grows: 0, -3, 3, -6 and so on.
    /// </summary>
    static int GetFanOffset(int i) => (i % 2 == 0 ? 1 : -1) * Spacing * ((i + 1) / 2);

    /// <summary>Returns a cell on an ellipse.</summary>
    static Cell GetRingCell(int middle, int i, int n, int width, int height)
    {
        var (sin, cos) = Math.SinCos(2 * Math.PI * i / n);
        return new(middle + (int)Math.Round(width * cos), height + (int)Math.Round(height * sin));
    }

    /// <summary>
    /// Returns how much two enemies hide each other, from 0 (fully visible) to 1 (same cell). Enemies behind each other
    /// need a little more distance than enemies next to each other.
    /// </summary>
    public static double GetOverlap(Cell one, Cell other)
    {
        double across = Math.Abs(one.X - other.X) / (double)Spacing;
        double down = Math.Abs(one.Y - other.Y) / (Spacing + 1.0);
        return Math.Max(0, 1 - Math.Sqrt(across * across + down * down));
    }
}
