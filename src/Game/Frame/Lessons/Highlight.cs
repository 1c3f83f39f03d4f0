namespace Tolvane.QV.Frame;

/// <summary>Keeps one control of the real screens bright and within reach, and points at it. All else is dark.</summary>
sealed class Highlight : Widget
{
    const float Rim = 14;
    const float RingedRim = 4;
    const float Radius = 40;
    const float Steady = 2;
    const float Edge = 160;

    readonly Hand hand = new() { Anchor = Vector2.Zero, Active = false };
    readonly Dim veil = new();
    readonly bool ringed;
    readonly Action? beside;
    Spotlight? light;

    /// <param name="ringed">With a golden rim.</param>
    /// <param name="beside">A tap anywhere else.</param>
    public Highlight(bool ringed = false, Action? beside = null)
    {
        this.ringed = ringed;
        this.beside = beside;
        Add(veil);
        Add(hand);
    }

    public Rect Lit { get; private set; }

    /// <summary>True when the light had to move.</summary>
    public bool Show(Widget? control)
    {
        var area = control is null ? default : AreaOf(control);
        (InSpace as Canvas)?.Layout();
        if (Vector2.Distance(area.Corner, Lit.Corner) < Steady && Vector2.Distance(area.Size, Lit.Size) < Steady)
            return false;
        Lit = area;
        light.Alive()?.DestroyNow();
        veil.Active = control is null;
        hand.Active = control is not null;
        if (control is null)
            return false;
        light = Add(new Spotlight(area, Radius, beside) { Ringed = ringed });
        light.SiblingIndex = 0;
        // At the lower edge it points from above, and never from outside the window. From below it touches only the rim, so that all words can be read.
        (hand.Position, hand.Rotation) =
            area.Bottom <= Size.Y - Edge
                ? (new(area.Centre.X - (ringed ? 75 : 30), area.Bottom - (ringed ? 8 : Rim)), 0)
            : area.Centre.X > Size.X / 2 ? (area.Centre - new Vector2(160, 210), 180)
            : (area.Centre - new Vector2(30, 210), 270);
        return true;
    }

    Rect AreaOf(Widget control)
    {
        (control.InSpace as Canvas)?.Layout();
        if (!Matrix3x2.Invert(World * InSpace!.ToScreen, out var back))
            return default;
        var corner = Vector2.Transform(control.OnScreen(default), back);
        return new Rect(corner, Vector2.Transform(control.OnScreen(control.Size), back) - corner).Grown(
            ringed ? RingedRim : Rim
        );
    }
}
