namespace Tolvane.QV.Frame;

/// <summary>
/// Darkens the screen except for one control, and shows a hand that points at it, unless the control is a whole page. The
/// player can use only this control.
/// </summary>
sealed class Highlight : Widget
{
    const float LightPadding = 14;
    const float LightPaddingWithRim = 4;
    const float CornerRadius = 40;
    const float MoveTolerance = 2;
    const float LowerEdgeHeight = 160;

    /// <summary>The maximum height of a control that the hand points at. In a larger one, the player has a choice.</summary>
    const float MaxPointedHeight = 700;

    readonly PointingHand hand = new() { Anchor = Vector2.Zero, Active = false };
    readonly DimOverlay backdrop = new();
    readonly bool hasRim;
    readonly Action? onOutsideTap;
    Spotlight? spotlight;

    /// <param name="hasRim">Whether the control has a golden rim.</param>
    /// <param name="onOutsideTap">Called when the player taps the dark area.</param>
    public Highlight(bool hasRim = false, Action? onOutsideTap = null)
    {
        this.hasRim = hasRim;
        this.onOutsideTap = onOutsideTap;
        Add(backdrop);
        Add(hand);
    }

    /// <summary>
    /// The bright area around the highlighted control, in the coordinates of this widget. Empty if no control is
    /// highlighted.
    /// </summary>
    public Rect LitArea { get; private set; }

    /// <summary>
    /// Highlights a control, or darkens the whole screen if the control is null. Returns whether the bright area has
    /// moved to a new place.
    /// </summary>
    public bool Show(Widget? control)
    {
        var area = control is null ? default : GetArea(control);
        (Space as Canvas)?.UpdateLayout();
        if (
            Vector2.Distance(area.MinCorner, LitArea.MinCorner) < MoveTolerance
            && Vector2.Distance(area.Size, LitArea.Size) < MoveTolerance
        )
            return false;
        LitArea = area;
        spotlight.IfAlive()?.DestroyNow();
        backdrop.Active = control is null;
        hand.Active = control is not null && area.Height <= MaxPointedHeight;
        if (control is null)
            return false;
        spotlight = Add(new Spotlight(area, CornerRadius, onOutsideTap) { HasRim = hasRim });
        spotlight.SiblingIndex = 0;
        // Near the lower edge, the hand points from above, so that it stays in the window. From below, it touches only
        // the rim if there is one, so that the text stays readable.
        (hand.Position, hand.Rotation) =
            area.Bottom <= Size.Y - LowerEdgeHeight
                ? (new(area.Centre.X - (hasRim ? 75 : 30), area.Bottom - (hasRim ? 8 : LightPadding)), 0)
            : area.Centre.X > Size.X / 2 ? (area.Centre - new Vector2(160, 210), 180)
            : (area.Centre - new Vector2(30, 210), 270);
        return true;
    }

    /// <summary>
    /// Returns the area that would be bright if the control were highlighted, in the coordinates of this widget.
    /// </summary>
    public Rect GetArea(Widget control)
    {
        (control.Space as Canvas)?.UpdateLayout();
        if (!Matrix3x2.Invert(WorldTransform * Space!.ScreenTransform, out var inverse))
            return default;
        var corner = Vector2.Transform(control.PointToScreen(default), inverse);
        return new Rect(corner, Vector2.Transform(control.PointToScreen(control.Size), inverse) - corner).Expanded(
            hasRim ? LightPaddingWithRim : LightPadding
        );
    }
}
