namespace Tolvane.QV.Pvp;

/// <summary>
/// Draws the cells of one side. The player's free cells are green, and the cell under a dragged hero is yellow.
/// </summary>
sealed class PvpHeroPosControl(PvpHeroType side) : Node("Cells")
{
    const float Corner = 18;
    static readonly Color freeColor = new(25, 235, 39, 60);
    static readonly Color opponentColor = new(255, 255, 255, 50);
    static readonly Color targetColor = Palette.TitleGold;

    /// <summary>Returns whether a cell is occupied. Occupied cells are not drawn.</summary>
    public Func<int, bool> IsTaken { get; init; } = static _ => false;

    /// <summary>The cell under the dragged hero, or null.</summary>
    public int? TargetCell { get; set; }

    /// <summary>The lower edge of the lowest row of cells, in world coordinates.</summary>
    public static float BottomEdge =>
        Enumerable.Range(0, PvpArena.Cells).Min(static cell => PvpField.GetCellArea(PvpHeroType.Player, cell).Y);

    /// <summary>Returns the player's cell at a position in world coordinates, or null if there is none.</summary>
    public static int? FindCell(Vector2 world)
    {
        for (var cell = 0; cell < PvpArena.Cells; cell++)
            if (PvpField.GetCellArea(PvpHeroType.Player, cell).Contains(world))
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
