namespace Tolvane.QV.Pvp;

/// <summary>
/// The dimensions of the arena, in its own units. The player's half has negative X values, the opponent's half has
/// positive ones, and Y points up.
/// </summary>
public static class PvpArena
{
    /// <summary>The largest X value of the field. The smallest is its negative.</summary>
    public const float HalfWidth = 13.1f;
    public const float Bottom = -0.5f;
    public const float Top = 13.1f;

    /// <summary>
    /// The limits within which fighters make room for each other. <see cref="MaxY"/> is below the upper edge, so that
    /// the health bars stay clear of the player names.
    /// </summary>
    public const float MaxY = 10,
        MaxX = 12;

    /// <summary>
    /// The number of columns and cells on each half. Cells are numbered from 0, row by row. The last cell of a row is
    /// the nearest to the opponent.
    /// </summary>
    public const int Columns = 4,
        Cells = Columns * 4;
    public const float ColumnWidth = 2.9f;
    public const float RowHeight = 2.9f;
    const float FirstColumn = -11.5f;
    const float FirstRow = 9.4f;

    /// <summary>
    /// The vertical position of each row of cells, counted from the top. The first rows are in the middle, so that a
    /// small team is in the centre of the field.
    /// </summary>
    static readonly int[] rowPositions = [1, 2, 3, 0];

    /// <summary>
    /// Returns the arena coordinates of the cell with the given index on one side. The cells of the two sides mirror
    /// each other.
    /// </summary>
    public static Vector2 GetCellPosition(PvpHeroType side, int cellIndex)
    {
        Vector2 position = new(
            FirstColumn + cellIndex % Columns * ColumnWidth,
            FirstRow - rowPositions[cellIndex / Columns] * RowHeight
        );
        return side == PvpHeroType.Player ? position : position with { X = -position.X };
    }

    /// <summary>
    /// Returns whether a position is inside the arena or in the margin around it, which is one unit wide.
    /// </summary>
    public static bool ContainsWithMargin(Vector2 position) =>
        position.X is >= -HalfWidth - 1 and <= HalfWidth + 1 && position.Y is >= Bottom - 1 and <= Top + 1;

    /// <summary>
    /// Returns the distance from a point to the line segment between <paramref name="lineStart"/> and
    /// <paramref name="lineEnd"/>.
    /// </summary>
    internal static float GetDistanceToSegment(Vector2 point, Vector2 lineStart, Vector2 lineEnd)
    {
        var line = lineEnd - lineStart;
        var along =
            line == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(point - lineStart, line) / line.LengthSquared(), 0, 1);
        return Vector2.Distance(point, lineStart + line * along);
    }
}
