namespace Tolvane.QV.Frame;

/// <summary>Keeps one control of the real screens bright and within reach, and points at it. All else is dark.</summary>
sealed class Highlight : Widget
{
    const float Rim = 14;
    const float RingedRim = 4;
    const float Radius = 40;
    const float Steady = 2;
    const float Edge = 160;

    readonly PointingHand hand = new() { Anchor = Vector2.Zero, Active = false };
    readonly DimOverlay backdrop = new();
    readonly bool hasRim;
    readonly Action? onOutsideTap;
    Spotlight? light;

    /// <param name="ringed">With a golden rim.</param>
    /// <param name="beside">A tap anywhere else.</param>
    public Highlight(bool ringed = false, Action? beside = null)
    {
        this.hasRim = ringed;
        this.onOutsideTap = beside;
        Add(backdrop);
        Add(hand);
    }

    public Rect LitArea { get; private set; }

    /// <summary>True when the light had to move.</summary>
    public bool Show(Widget? control)
    {
        var area = control is null ? default : AreaOf(control);
        (Space as Canvas)?.UpdateLayout();
        if (
            Vector2.Distance(area.Corner, LitArea.Corner) < Steady
            && Vector2.Distance(area.Size, LitArea.Size) < Steady
        )
            return false;
        LitArea = area;
        light.IfAlive()?.DestroyNow();
        backdrop.Active = control is null;
        hand.Active = control is not null;
        if (control is null)
            return false;
        light = Add(new Spotlight(area, Radius, onOutsideTap) { HasRim = hasRim });
        light.SiblingIndex = 0;
        // At the lower edge it points from above, and never from outside the window. From below it touches only the rim, so that all words can be read.
        (hand.Position, hand.Rotation) =
            area.Bottom <= Size.Y - Edge
                ? (new(area.Centre.X - (hasRim ? 75 : 30), area.Bottom - (hasRim ? 8 : Rim)), 0)
            : area.Centre.X > Size.X / 2 ? (area.Centre - new Vector2(160, 210), 180)
            : (area.Centre - new Vector2(30, 210), 270);
        return true;
    }

    Rect AreaOf(Widget control)
    {
        (control.Space as Canvas)?.UpdateLayout();
        if (!Matrix3x2.Invert(WorldTransform * Space!.ScreenTransform, out var back))
            return default;
        var corner = Vector2.Transform(control.PointToScreen(default), back);
        return new Rect(corner, Vector2.Transform(control.PointToScreen(control.Size), back) - corner).Expanded(
            hasRim ? RingedRim : Rim
        );
    }
}
