namespace Tolvane.QV.Battle;

/// <summary>
/// Where things lie on the battlefield, in world units. Enemies come down from <see cref="SpawnBottom"/> and must stop
/// less than 2 above the castle's centre, or they would walk on through the wall.
/// </summary>
public static class Field
{
    /// <summary>One picture covers a screen of the design's size.</summary>
    public const float Width = 18 * Screen.DesignWidth / Screen.DesignHeight,
        Height = 18;
    public const float WallTop = -3;
    public const float HeroFloor = -4.91f;
    public const float SpawnBottom = 10;

    /// <summary>Below this, heroes and what they lose must be seen.</summary>
    public const float NearWall = -0.8f;

    /// <summary>Whose feet are lower begins to be seen below the closed band.</summary>
    public const float VisibleBelow = Height / 2 - WaveHud.BandHeight * InterfaceUnit;

    /// <summary>Here the whole of an enemy has come out from under the band.</summary>
    public const float FullyVisibleBelow = 5;

    /// <summary>Fighters are a little larger here than they are drawn for.</summary>
    public const float FighterSize = 1.1f;

    /// <summary>World units for one unit of the interface.</summary>
    public const float InterfaceUnit = Height / Screen.DesignHeight;
    const int Columns = 21;

    public static readonly Vector2 Castle = new(0, -4.5f);

    /// <summary>The first two heroes stand in the middle.</summary>
    public static readonly Vector2[] HeroPlaces =
    [
        new(-1.22f, HeroFloor),
        new(1.22f, HeroFloor),
        new(-3.66f, HeroFloor),
        new(3.66f, HeroFloor),
    ];

    /// <summary>By slot, left and right in turn: on the corners of the wall, then beside the road.</summary>
    public static readonly Vector2[] AllyPlaces =
    [
        new(-4.33f, -3.09f),
        new(4.33f, -3.09f),
        new(-4.39f, -0.85f),
        new(4.39f, -0.85f),
    ];

    /// <summary>Where an enemy of a wave appears.</summary>
    public static Vector2 Cell(int column, int row) => new(-4 + 0.4f * column, SpawnBottom + 0.5f * row);

    /// <summary>The same by a running number, row after row.</summary>
    public static Vector2 Cell(int number) => Cell(number % Columns, number / Columns);

    /// <summary>The world point under a place of the interface.</summary>
    public static Vector2 GetWorldPoint(Widget widget) =>
        Camera.Main is { } camera ? camera.PointFromScreen(widget.PointToScreen(widget.Size / 2)) : default;
}
