namespace Tolvane.QV.Modes;

/// <summary>Something that runs out, as a round sign in a ring that empties. It is there only as long as it runs.</summary>
sealed class ExpiringIcon : Widget
{
    const float Side = 84;
    const float Ring = 4;
    const int Ending = 10;

    readonly Icon icon;

    /// <summary>Seconds left now, and when it began.</summary>
    int left,
        whole;

    /// <param name="about">What it is, and what it does.</param>
    public ExpiringIcon(Icon sign, Func<(string, string)> about)
    {
        this.icon = sign;
        Width = Side;
        Height = Side;
        Active = false;
        Components = [new Tooltip(about)];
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
        painter.FillCircle(Area.Centre, Side / 2, Palette.Ink);
        painter.DrawPie(null, Area.Expanded(-3), Palette.Green, (float)left / whole, round: true);
        painter.DrawIcon(
            icon,
            Area.Expanded(-3 - Ring),
            left > Ending || left % 2 == 0 ? Color.White : Color.White.MultiplyAlpha(0.4f)
        );
    }
}
