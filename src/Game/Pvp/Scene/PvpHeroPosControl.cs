namespace Tolvane.QV.Pvp;

/// <summary>The cells of one side. Free ones of the player's are green, the one under a hero that is being moved shines yellow.</summary>
sealed class PvpHeroPosControl(PvpHeroType side) : Node("Cells")
{
    const float Corner = 18;
    static readonly Color free = new(25, 235, 39, 60);
    static readonly Color rival = new(255, 255, 255, 50);
    static readonly Color chosen = Palette.TitleGold;

    /// <summary>Cells on which somebody stands are not drawn.</summary>
    public Func<int, bool> IsTaken { get; init; } = static _ => false;

    /// <summary>The cell under the hero that is being moved.</summary>
    public int? TargetCell { get; set; }

    /// <summary>Below it lies no cell.</summary>
    public static float BottomEdge =>
        Enumerable.Range(0, PvpArena.Cells).Min(static cell => PvpField.Cell(PvpHeroType.Player, cell).Y);

    public static int? FindCell(Vector2 world)
    {
        for (var cell = 0; cell < PvpArena.Cells; cell++)
            if (PvpField.Cell(PvpHeroType.Player, cell).Contains(world))
                return cell;
        return null;
    }

    protected override void Paint(Painter painter)
    {
        for (var cell = 0; cell < PvpArena.Cells; cell++)
        {
            var area = PvpField.Cell(side, cell);
            if (cell == TargetCell)
                painter.Fill(
                    area,
                    chosen.MultiplyAlpha(0.45f + 0.3f * MathF.Sin((float)(Time.RealNow * Math.Tau % Math.Tau))),
                    Corner * Battle.Field.InterfaceUnit
                );
            else if (!IsTaken(cell))
                painter.Fill(area, side == PvpHeroType.Player ? free : rival, Corner * Battle.Field.InterfaceUnit);
        }
    }
}
