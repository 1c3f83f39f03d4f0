namespace Tolvane.QV.Battle;

/// <summary>A red glow along the edges of the window that comes up and goes when the castle is hit. It leaves the field clear.</summary>
public sealed class Alarm : Widget
{
    const float Fade = 0.5f;
    const float Depth = 150;

    /// <summary>From the start of one blink to the next: under a lasting attack the glow comes and goes.</summary>
    const double Pause = 1.6;

    /// <summary>How strong the glow is from the edge inwards.</summary>
    static readonly float[] falloff = [1, 0.4f, 0.1f, 0];
    static readonly GameColorSetting colors = new();

    double calmUntil;
    Color color;

    public Alarm()
    {
        Active = false;
        Touchable = false;
    }

    public void Blink()
    {
        if (Time.Now < calmUntil)
            return;
        calmUntil = Time.Now + Pause;
        Active = true;
        Blend(colors._castleTakeDmgDefaultColor, colors._castleTakeDmgHitColor, Ease.OutCubic)
            .Then(() => Blend(colors._castleTakeDmgHitColor, colors._castleTakeDmgDefaultColor, Ease.Linear).Then(End));
    }

    Tween Blend(Color from, Color to, Ease ease) =>
        Tween.Custom(this, Fade, u => color = Color.Mix(from, to, u)).Eased(ease);

    public void End()
    {
        Tween.Stop(this);
        Active = false;
    }

    protected override void Paint(Painter painter)
    {
        var window = Rect.Around(Area.Centre, Screen.Size);
        Span<Corner> ring = stackalloc Corner[24];
        for (var i = 1; i < falloff.Length; i++)
        {
            Fill(
                ring,
                window.Grown(-Depth * (i - 1) / 3),
                color.Fade(falloff[i - 1]),
                window.Grown(-Depth * i / 3),
                color.Fade(falloff[i])
            );
            painter.Mesh(null, ring);
        }
    }

    /// <summary>The frame between two rectangles, as two triangles a side.</summary>
    static void Fill(Span<Corner> ring, Rect outside, Color strong, Rect inside, Color weak)
    {
        for (var side = 0; side < 4; side++)
        {
            Corner a = At(outside, side, strong);
            Corner b = At(outside, side + 1, strong);
            Corner c = At(inside, side, weak);
            Corner d = At(inside, side + 1, weak);
            ((ReadOnlySpan<Corner>)[a, b, c, c, b, d]).CopyTo(ring[(side * 6)..]);
        }
    }

    static Corner At(Rect frame, int corner, Color color) =>
        new(
            new Vector2(corner % 4 is 1 or 2 ? frame.Right : frame.X, corner % 4 is 2 or 3 ? frame.Bottom : frame.Y),
            0,
            0,
            color
        );
}
