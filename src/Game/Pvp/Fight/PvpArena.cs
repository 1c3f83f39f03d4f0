namespace Tolvane.QV.Pvp;

/// <summary>The place of the fight in its own units: the player's half left of 0, his rival's right of it, y upwards.</summary>
public static class PvpArena
{
    public const float HalfWidth = 13.1f;
    public const float Bottom = -0.5f;
    public const float Top = 13.1f;

    /// <summary>Who steps aside goes no farther up: above it, his head and his life would lie behind the names of the players.</summary>
    public const float MaxY = 10,
        MaxX = 12;

    /// <summary>Cells of one half, counted in rows from the middle; the last of a row stands nearest to the rival.</summary>
    public const int Columns = 4,
        Cells = Columns * 4;
    public const float ColumnWidth = 2.9f;
    public const float RowHeight = 2.9f;
    const float FirstColumn = -11.5f;
    const float FirstRow = 9.4f;

    /// <summary>How far from above each row lies, so that a small team has the field around it.</summary>
    static readonly int[] rows = [1, 2, 3, 0];

    /// <summary>Where a fighter of this cell stands. The rival's half is the player's in a mirror.</summary>
    public static Vector2 GetCellPosition(PvpHeroType side, int cell)
    {
        Vector2 place = new(FirstColumn + cell % Columns * ColumnWidth, FirstRow - rows[cell / Columns] * RowHeight);
        return side == PvpHeroType.Player ? place : place with { X = -place.X };
    }

    /// <summary>Whether a shot still flies over it.</summary>
    public static bool Contains(Vector2 at) =>
        at.X is >= -HalfWidth - 1 and <= HalfWidth + 1 && at.Y is >= Bottom - 1 and <= Top + 1;

    /// <summary>From a point to a line between two others.</summary>
    internal static float DistanceToLine(Vector2 point, Vector2 from, Vector2 to)
    {
        var way = to - from;
        var along = way == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(point - from, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(point, from + way * along);
    }
}
