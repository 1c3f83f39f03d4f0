namespace Tolvane.QV.Modes;

/// <summary>A round icon with a ring that shows the remaining time. It is hidden when the time is over.</summary>
sealed class ExpiringIcon : Widget
{
    const float Side = 84;
    const float Ring = 4;
    const int Ending = 10;

    readonly Icon icon;

    /// <summary>The remaining time and the total time in seconds.</summary>
    int left,
        whole;

    /// <summary>Creates a hidden icon.</summary>
    /// <param name="about">Returns the title and the text of the tooltip.</param>
    public ExpiringIcon(Icon sign, Func<(string, string)> about)
    {
        this.icon = sign;
        Width = Side;
        Height = Side;
        Active = false;
        Components = [new Tooltip(about)];
    }

    /// <summary>The remaining time in seconds.</summary>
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
