namespace Tolvane.QV.Pvp;

/// <summary>
/// Converts positions in the arena to positions in the world. The field is drawn in perspective: it is narrower at the
/// top, and fighters are smaller there.
/// </summary>
static class PvpField
{
    /// <summary>
    /// The upper and lower edge of the field in the background picture, and the distance of its corners from the sides
    /// of the picture. All values are in pixels of the design size.
    /// </summary>
    const float UpperEdge = 440,
        LowerEdge = 1410,
        UpperCorner = 127,
        LowerCorner = 32;

    /// <summary>The scale of a fighter at the upper and at the lower edge.</summary>
    const float FarScale = 0.78f,
        NearScale = 0.96f;
    const float CellHeight = 190;
    const float CellFoot = 18;
    const float CellGap = 8;

    /// <summary>Converts a position in arena coordinates to the world coordinates at which it is displayed.</summary>
    public static Vector2 ToWorld(Vector2 arenaPosition)
    {
        var pictureY = GetPictureY(arenaPosition.Y);
        return new(
            arenaPosition.X / PvpArena.HalfWidth * GetHalfWidth(pictureY) * Battle.Field.InterfaceUnit,
            (Screen.DesignHeight / 2 - pictureY) * Battle.Field.InterfaceUnit
        );
    }

    /// <summary>
    /// Returns the scale at which to display a fighter at the given Y coordinate in the arena. Fighters at the top are
    /// smaller, because they are farther away.
    /// </summary>
    public static float GetFighterScale(float arenaY) =>
        FarScale + (NearScale - FarScale) * GetNearness(GetPictureY(arenaY));

    /// <summary>Returns the area in which a cell on one side of the arena is displayed, in world coordinates.</summary>
    public static Rect GetCellArea(PvpHeroType side, int cellIndex)
    {
        var cellPosition = PvpArena.GetCellPosition(side, cellIndex);
        var worldPosition = ToWorld(cellPosition);
        var width =
            ToWorld(cellPosition + new Vector2(PvpArena.ColumnWidth, 0)).X
            - worldPosition.X
            - CellGap * Battle.Field.InterfaceUnit;
        return new(
            worldPosition.X - width / 2,
            worldPosition.Y - CellFoot * Battle.Field.InterfaceUnit,
            width,
            CellHeight * Battle.Field.InterfaceUnit
        );
    }

    static float GetPictureY(float arenaY) =>
        LowerEdge - (arenaY - PvpArena.Bottom) / (PvpArena.Top - PvpArena.Bottom) * (LowerEdge - UpperEdge);

    static float GetNearness(float pictureY) => (pictureY - UpperEdge) / (LowerEdge - UpperEdge);

    static float GetHalfWidth(float pictureY) =>
        Screen.DesignWidth / 2 - (UpperCorner + (LowerCorner - UpperCorner) * GetNearness(pictureY));
}
