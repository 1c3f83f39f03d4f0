namespace Tolvane.QV.Pvp;

/// <summary>
/// Draws the cells of one side. The player's free cells are green, and the cell under a dragged hero is yellow.
/// </summary>
sealed class PvpHeroPosControl(PvpHeroType side) : Node("Cells")
{
    const float Corner = 18;

    /// <summary>
    /// Half the height of the gap between two rows of cells in canvas units. The gaps between the columns are smaller.
    /// </summary>
    const float HalfGap = 9;
    static readonly Color freeColor = new(170, 255, 130, 150);
    static readonly Color opponentColor = new(255, 255, 255, 50);
    static readonly Color targetColor = Palette.TitleGold;

    /// <summary>
    /// A callback that returns whether the cell with the given index is occupied. Occupied cells aren't painted.
    /// </summary>
    public Func<int, bool> IsTaken { get; init; } = static _ => false;

    /// <summary>The index of the cell under the hero that the player is dragging, or null if there is none.</summary>
    public int? TargetCell { get; set; }

    /// <summary>The Y coordinate of the lower edge of all cells, in world units.</summary>
    public static float BottomEdge =>
        Enumerable.Range(0, PvpArena.Cells).Min(static cell => PvpField.GetCellArea(PvpHeroType.Player, cell).Y);

    /// <summary>
    /// Returns the index of the player's cell at a position in world coordinates, or null if there is none. The gaps
    /// between the cells count as well, so that a hero is never dropped between two of them.
    /// </summary>
    public static int? FindCell(Vector2 worldPosition)
    {
        foreach (var margin in (float[])[0, HalfGap * Battle.Field.InterfaceUnit])
            for (var cell = 0; cell < PvpArena.Cells; cell++)
                if (PvpField.GetCellArea(PvpHeroType.Player, cell).Expanded(margin).Contains(worldPosition))
                    return cell;
        return null;
    }

    protected override void Paint(Painter painter)
    {
        for (var cell = 0; cell < PvpArena.Cells; cell++)
        {
            var area = PvpField.GetCellArea(side, cell);
            if (cell == TargetCell)
                painter.Fill(
                    area,
                    targetColor.MultiplyAlpha(
                        0.45f + 0.3f * MathF.Sin((float)(Time.RealSeconds * Math.Tau % Math.Tau))
                    ),
                    Corner * Battle.Field.InterfaceUnit
                );
            else if (!IsTaken(cell))
                painter.Fill(
                    area,
                    side == PvpHeroType.Player ? freeColor : opponentColor,
                    Corner * Battle.Field.InterfaceUnit
                );
        }
    }
}
