namespace Tolvane.QV.Pvp;

/// <summary>Where the arena lies in the picture of its field, which grows towards the player.</summary>
static class PvpField
{
    /// <summary>Units of the picture: the upper and lower edge of the field, and how far its corners are from the picture's side.</summary>
    const float Upper = 440,
        Lower = 1410,
        UpperCorner = 127,
        LowerCorner = 32;

    /// <summary>A fighter is so large at the upper and the lower edge.</summary>
    const float FarSize = 0.78f,
        NearSize = 0.96f;
    const float CellHeight = 190;
    const float CellFoot = 18;
    const float CellGap = 8;

    /// <summary>The place in the world of a place in the arena.</summary>
    public static Vector2 ToWorld(Vector2 arena)
    {
        var down = Down(arena.Y);
        return new(
            arena.X / PvpArena.HalfWidth * HalfWidth(down) * Battle.Field.InterfaceUnit,
            (Screen.DesignHeight / 2 - down) * Battle.Field.InterfaceUnit
        );
    }

    public static float GetFighterSize(float arenaY) => FarSize + (NearSize - FarSize) * Depth(Down(arenaY));

    /// <summary>A cell as it is drawn and touched, in the world.</summary>
    public static Rect Cell(PvpHeroType side, int cell)
    {
        var foot = PvpArena.GetCellPosition(side, cell);
        var at = ToWorld(foot);
        var width =
            ToWorld(foot + new Vector2(PvpArena.ColumnWidth, 0)).X - at.X - CellGap * Battle.Field.InterfaceUnit;
        return new(
            at.X - width / 2,
            at.Y - CellFoot * Battle.Field.InterfaceUnit,
            width,
            CellHeight * Battle.Field.InterfaceUnit
        );
    }

    static float Down(float arenaY) =>
        Lower - (arenaY - PvpArena.Bottom) / (PvpArena.Top - PvpArena.Bottom) * (Lower - Upper);

    static float Depth(float down) => (down - Upper) / (Lower - Upper);

    static float HalfWidth(float down) =>
        Screen.DesignWidth / 2 - (UpperCorner + (LowerCorner - UpperCorner) * Depth(down));
}
