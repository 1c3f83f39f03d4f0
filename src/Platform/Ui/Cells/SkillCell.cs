namespace Tolvane.QV.Platform;

/// <summary>A skill on the plate of its element.</summary>
public sealed class SkillCell : Pressable
{
    readonly float side;
    readonly CellName caption = new(1.5f);

    public SkillCell(Icon sign, float side = 132)
    {
        Icon = sign;
        this.side = side;
        Add(caption);
    }

    public Icon Icon { get; set; }
    public string Caption
    {
        get => caption.Caption;
        set => caption.Caption = value;
    }
    public int Level { get; set; }
    public bool Locked { get; set; }
    public bool IsSelected { get; set; }

    /// <summary>How much of the cool-down is left, 1 to 0.</summary>
    public float CooldownLeft { get; set; }

    protected override bool CanPress => Clicked is not null;

    protected override Vector2 Measure(Vector2 room) => new(side, side * 1.04f + caption.GetHeight(side, room.X));

    protected override void ArrangeChildren() => caption.ArrangeBelowCell(side);

    protected override void Paint(Painter painter)
    {
        var plate = new Rect((Size.X - side) / 2, 0, side, side);
        if (IsSelected)
        {
            painter.FillCircle(plate.Centre, side * 0.57f, Palette.Ink);
            painter.FillCircle(plate.Centre, side * 0.54f, Palette.Gold);
        }
        painter.DrawIcon(Locked ? Icon with { Plate = "#8A84A0" } : Icon, plate, Color.White);
        if (CooldownLeft > 0)
            painter.DrawPie(
                null,
                plate.Expanded(-side * 0.05f) with
                {
                    Y = plate.Y + side * 0.03f,
                },
                Palette.Ink.MultiplyAlpha(0.55f),
                CooldownLeft,
                round: true
            );
        if (Locked)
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
