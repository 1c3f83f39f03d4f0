namespace Tolvane.QV.Modes;

/// <summary>A round icon with a ring that shows the remaining time. It is hidden when the time is over.</summary>
sealed class ExpiringIcon : Widget
{
    const float DiscSize = 84;
    const float RingThickness = 4;
    const int BlinkSeconds = 10;

    readonly Icon icon;

    /// <summary>The remaining time and the total time in seconds.</summary>
    int secondsLeft,
        totalSeconds;

    /// <summary>Creates a hidden icon.</summary>
    /// <param name="getTooltip">Returns the title and the text of the tooltip.</param>
    public ExpiringIcon(Icon icon, Func<(string, string)> getTooltip)
    {
        this.icon = icon;
        Width = DiscSize;
        Height = DiscSize;
        Active = false;
        Components = [new Tooltip(getTooltip)];
    }

    /// <summary>The remaining time in seconds. The icon disappears at 0.</summary>
    public int SecondsLeft
    {
        set
        {
            totalSeconds = value > secondsLeft ? value : totalSeconds;
            secondsLeft = value;
            Active = value > 0;
        }
    }

    protected override void Paint(Painter painter)
    {
        painter.FillCircle(Area.Centre, DiscSize / 2, Palette.Ink);
        painter.DrawSector(null, Area.Expanded(-3), Palette.Green, (float)secondsLeft / totalSeconds, isRound: true);
        painter.DrawIcon(
            icon,
            Area.Expanded(-3 - RingThickness),
            secondsLeft > BlinkSeconds || secondsLeft % 2 == 0 ? Color.White : Color.White.MultiplyAlpha(0.4f)
        );
    }
}
