namespace Tolvane.QV.Battle;

/// <summary>A red glow along the edges of the window that appears when the castle is hit.</summary>
public sealed class CastleHitGlow : Widget
{
    const float FadeSeconds = 0.5f;
    const float GlowDepth = 150;

    /// <summary>The minimum time in seconds from the start of one blink to the next.</summary>
    const double BlinkInterval = 1.6;

    /// <summary>The strength of the glow at equal distances, from the edge of the window inwards.</summary>
    static readonly float[] falloff = [1, 0.4f, 0.1f, 0];
    static readonly GameColorSetting colors = new();

    double nextBlinkTime;
    Color color;

    public CastleHitGlow()
    {
        Active = false;
        IsTouchable = false;
    }

    /// <summary>
    /// Shows a red glow at the edges of the window for about a second. Does nothing if the previous glow started less
    /// than 1.6 seconds ago.
    /// </summary>
    public void Blink()
    {
        if (Time.GameSeconds < nextBlinkTime)
            return;
        nextBlinkTime = Time.GameSeconds + BlinkInterval;
        Active = true;
        Blend(colors._castleTakeDmgDefaultColor, colors._castleTakeDmgHitColor, Ease.OutCubic)
            .Then(() =>
                Blend(colors._castleTakeDmgHitColor, colors._castleTakeDmgDefaultColor, Ease.Linear).Then(StopBlinking)
            );
    }

    Tween Blend(Color from, Color to, Ease ease) =>
        Tween.Custom(this, FadeSeconds, u => color = Color.Mix(from, to, u)).Eased(ease);

    /// <summary>Hides the red glow at the edges of the window at once.</summary>
    public void StopBlinking()
    {
        Tween.Stop(this);
        Active = false;
    }

    protected override void Paint(Painter painter)
    {
        var window = Rect.FromCentre(Area.Centre, Screen.SizeInUnits);
        Span<MeshVertex> vertices = stackalloc MeshVertex[24];
        for (var i = 1; i < falloff.Length; i++)
        {
            WriteFrame(
                vertices,
                window.Expanded(-GlowDepth * (i - 1) / 3),
                color.MultiplyAlpha(falloff[i - 1]),
                window.Expanded(-GlowDepth * i / 3),
                color.MultiplyAlpha(falloff[i])
            );
            painter.DrawMesh(null, vertices);
        }
    }

    /// <summary>
    /// Fills <paramref name="vertices"/>, which must have 24 elements, with the triangles of a frame between two
    /// rectangles. Its colour changes from <paramref name="outerColor"/> to <paramref name="innerColor"/>.
    /// </summary>
    static void WriteFrame(
        Span<MeshVertex> vertices,
        Rect outerArea,
        Color outerColor,
        Rect innerArea,
        Color innerColor
    )
    {
        for (var side = 0; side < 4; side++)
        {
            MeshVertex a = GetCorner(outerArea, side, outerColor);
            MeshVertex b = GetCorner(outerArea, side + 1, outerColor);
            MeshVertex c = GetCorner(innerArea, side, innerColor);
            MeshVertex d = GetCorner(innerArea, side + 1, innerColor);
            ((ReadOnlySpan<MeshVertex>)[a, b, c, c, b, d]).CopyTo(vertices[(side * 6)..]);
        }
    }

    static MeshVertex GetCorner(Rect frame, int corner, Color color) =>
        new(
            new Vector2(corner % 4 is 1 or 2 ? frame.Right : frame.X, corner % 4 is 2 or 3 ? frame.Bottom : frame.Y),
            0,
            0,
            color
        );
}
