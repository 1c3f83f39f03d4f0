namespace Tolvane.QV.Platform;

/// <summary>A skill on the plate of its element.</summary>
public sealed class SkillCell : Pressable
{
    readonly float side;
    readonly CellName caption = new(1.5f);

    public SkillCell(Sign sign, float side = 132)
    {
        Sign = sign;
        this.side = side;
        Add(caption);
    }

    public Sign Sign { get; set; }
    public string Caption
    {
        get => caption.Word;
        set => caption.Word = value;
    }
    public int Level { get; set; }
    public bool Locked { get; set; }
    public bool Chosen { get; set; }

    /// <summary>How much of the cool-down is left, 1 to 0.</summary>
    public float CoolDown { get; set; }

    protected override bool CanPress => Clicked is not null;

    protected override Vector2 Measure(Vector2 room) => new(side, side * 1.04f + caption.Below(side, room.X));

    protected override void ArrangeChildren() => caption.Place(side);

    protected override void Paint(Painter painter)
    {
        var plate = new Rect((Size.X - side) / 2, 0, side, side);
        if (Chosen)
        {
            painter.Disc(plate.Centre, side * 0.57f, Palette.Ink);
            painter.Disc(plate.Centre, side * 0.54f, Palette.Gold);
        }
        painter.Sign(Locked ? Sign with { Plate = "#8A84A0" } : Sign, plate, Color.White);
        if (CoolDown > 0)
            painter.Pie(
                null,
                plate.Grown(-side * 0.05f) with
                {
                    Y = plate.Y + side * 0.03f,
                },
                Palette.Ink.Fade(0.55f),
                CoolDown,
                round: true
            );
        if (Locked)
            painter.Sign(Signs.Lock, plate.Centre + new Vector2(0.36f, 0.3f) * side, side * 0.34f);
        if (Level > 0)
            painter.Bubble(Numbers.Of(Level), plate.Centre + new Vector2(0.36f, 0.34f) * side, Style.Disc, 27);
    }
}
