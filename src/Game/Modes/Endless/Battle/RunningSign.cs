namespace Tolvane.QV.Modes;

/// <summary>Something that runs out, as a round sign in a ring that empties. It is there only as long as it runs.</summary>
sealed class RunningSign : Widget
{
    const float Side = 84;
    const float Ring = 4;
    const int Ending = 10;

    readonly Sign sign;

    /// <summary>Seconds left now, and when it began.</summary>
    int left,
        whole;

    /// <param name="about">What it is, and what it does.</param>
    public RunningSign(Sign sign, Func<(string, string)> about)
    {
        this.sign = sign;
        Width = Side;
        Height = Side;
        Active = false;
        Components = [new Tip(about)];
    }

    public int Left
    {
        set
        {
            whole = value > left ? value : whole;
            left = value;
            Active = value > 0;
        }
    }

    protected override void Paint(Painter painter)
    {
        painter.Disc(Area.Centre, Side / 2, Palette.Ink);
        painter.Pie(null, Area.Grown(-3), Palette.Green, (float)left / whole, round: true);
        painter.Sign(
            sign,
            Area.Grown(-3 - Ring),
            left > Ending || left % 2 == 0 ? Color.White : Color.White.Fade(0.4f)
        );
    }
}
