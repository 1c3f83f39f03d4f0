namespace Tolvane.QV.Platform;

/// <summary>A round cell that shows the icon of a skill or perk on its plate.</summary>
public sealed class SkillCell : Pressable
{
    readonly float side;
    readonly CellCaption caption = new(1.5f);

    /// <param name="icon">The icon of the skill.</param>
    /// <param name="side">The width and height of the plate in canvas units.</param>
    public SkillCell(Icon icon, float side = 132)
    {
        Icon = icon;
        this.side = side;
        Add(caption);
    }

    public Icon Icon { get; set; }

    /// <summary>The localisation key of the name below the cell, or an empty string to hide it.</summary>
    public string Caption
    {
        get => caption.Caption;
        set => caption.Caption = value;
    }

    /// <summary>The level, shown in the lower right corner, or 0 to hide it.</summary>
    public int Level { get; set; }

    /// <summary>
    /// Whether to show the skill as unavailable, in grey and with a lock. The cell still reacts to clicks.
    /// </summary>
    public bool IsLocked { get; set; }
    public bool IsSelected { get; set; }

    /// <summary>
    /// The remaining fraction of the skill's cooldown, from 1 at its start to 0 when the skill is ready.
    /// </summary>
    public float CooldownLeft { get; set; }

    protected override bool HandlesTouches => Clicked is not null;

    protected override Vector2 Measure(Vector2 availableSize) =>
        new(side, side * 1.04f + caption.GetHeight(side, availableSize.X));

    protected override void ArrangeChildren() => caption.ArrangeBelowCell(side);

    protected override void Paint(Painter painter)
    {
        var plate = new Rect((Size.X - side) / 2, 0, side, side);
        if (IsSelected)
        {
            painter.FillCircle(plate.Centre, side * 0.57f, Palette.Ink);
            painter.FillCircle(plate.Centre, side * 0.54f, Palette.Gold);
        }
        painter.DrawIcon(IsLocked ? Icon with { PlateColor = "#8A84A0" } : Icon, plate, Color.White);
        if (CooldownLeft > 0)
            painter.DrawSector(
                null,
                plate.Expanded(-side * 0.05f) with
                {
                    Y = plate.Y + side * 0.03f,
                },
                Palette.Ink.MultiplyAlpha(0.55f),
                CooldownLeft,
                isRound: true
            );
        if (IsLocked)
            painter.DrawIcon(Icons.Lock, plate.Centre + new Vector2(0.36f, 0.3f) * side, side * 0.34f);
        if (Level > 0)
            painter.DrawBubble(
                Numbers.Format(Level),
                plate.Centre + new Vector2(0.36f, 0.34f) * side,
                Style.DarkIndigo,
                27
            );
    }
}
