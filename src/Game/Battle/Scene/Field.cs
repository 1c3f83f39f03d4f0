namespace Tolvane.QV.Battle;

/// <summary>
/// The dimensions and positions of the battlefield, in world units. Enemies appear at <see cref="SpawnBottom"/> or
/// above and walk down. They must stop less than 2 units above the castle's centre. From farther away they couldn't hit
/// the castle, and would walk on.
/// </summary>
public static class Field
{
    /// <summary>The size of the battlefield. It fills a screen that has the aspect ratio of the design.</summary>
    public const float Width = 18 * Screen.DesignWidth / Screen.DesignHeight,
        Height = 18;

    /// <summary>The y-coordinate of the upper edge of the castle wall.</summary>
    public const float WallTop = -3;

    /// <summary>The y-coordinate of the heroes' feet.</summary>
    public const float HeroFloor = -4.91f;

    /// <summary>The y-coordinate of the lowest row in which a wave appears.</summary>
    public const float SpawnBottom = 10;

    /// <summary>
    /// The y-coordinate below which explosions are smaller and fainter, so that they don't hide the heroes.
    /// </summary>
    public const float FaintExplosionsBelow = -0.8f;

    /// <summary>
    /// The y-coordinate below which an enemy's feet are visible. Above it, the band at the top of the screen covers
    /// them.
    /// </summary>
    public const float FeetVisibleBelow = Height / 2 - WaveHud.BandHeight * InterfaceUnit;

    /// <summary>The y-coordinate below which an enemy is visible from head to foot and can be hit.</summary>
    public const float FullyVisibleBelow = 5;

    /// <summary>
    /// The maximum distance from the middle of the road, in world units, at which the player can place objects and aim
    /// skills.
    /// </summary>
    public const float MaxTargetX = 4.2f;

    /// <summary>The scale at which heroes and enemies are drawn.</summary>
    public const float FighterScale = 1.1f;

    /// <summary>The size of one interface unit in world units.</summary>
    public const float InterfaceUnit = Height / Screen.DesignHeight;
    const int SpawnColumns = 21;

    /// <summary>The position of the castle's centre.</summary>
    public static readonly Vector2 CastleCentre = new(0, -4.5f);

    /// <summary>The positions of the heroes in their order of arrival. The first two are in the middle.</summary>
    public static readonly Vector2[] HeroPositions =
    [
        new(-1.22f, HeroFloor),
        new(1.22f, HeroFloor),
        new(-3.66f, HeroFloor),
        new(3.66f, HeroFloor),
    ];

    /// <summary>
    /// The positions of the allies by slot, alternately left and right. The first two are on the corners of the wall,
    /// the others next to the road.
    /// </summary>
    public static readonly Vector2[] AllyPositions =
    [
        new(-4.33f, -3.09f),
        new(4.33f, -3.09f),
        new(-4.39f, -0.85f),
        new(4.39f, -0.85f),
    ];

    /// <summary>
    /// Returns the world position of a cell in the grid in which waves of enemies appear. Cell (0, 0) is at the bottom
    /// left, and each row has 21 cells.
    /// </summary>
    public static Vector2 GetCellPosition(int column, int row) => new(-4 + 0.4f * column, SpawnBottom + 0.5f * row);

    /// <summary>
    /// Returns the world position of a cell in the grid in which waves of enemies appear. The index counts the cells
    /// row by row from the bottom left, starting at 0. Each row has 21 cells.
    /// </summary>
    public static Vector2 GetCellPosition(int cellIndex) =>
        GetCellPosition(cellIndex % SpawnColumns, cellIndex / SpawnColumns);

    /// <summary>
    /// Returns the nearest position at which a skill can hit enemies. Next to the road and farther up, the skill would
    /// be wasted.
    /// </summary>
    public static Vector2 ClampTarget(Vector2 position) =>
        new(Math.Clamp(position.X, -MaxTargetX, MaxTargetX), Math.Min(position.Y, FullyVisibleBelow));

    /// <summary>Returns the position in the game world that is behind the centre of a widget.</summary>
    public static Vector2 GetWorldPositionBehind(Widget widget) =>
        Camera.Main is { } camera ? camera.PointFromScreen(widget.PointToScreen(widget.Size / 2)) : default;
}
