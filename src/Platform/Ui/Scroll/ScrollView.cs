namespace Tolvane.QV.Platform;

/// <summary>Shows a part of contents that are longer than itself; fingers, wheel and code move them.</summary>
public class ScrollView : Mask, IDrag, IWheel
{
    /// <summary>Rolls on after the finger has left, and comes back from beyond the ends.</summary>
    sealed class Roll : Component
    {
        protected override void OnFrame() => ((ScrollView)Node).Advance(Time.RealDelta);
    }

    const float Friction = 4;
    const float Return = 12;
    const float WheelStep = 160;
    const float Seam = 24;
    readonly bool across;
    bool held;
    float speed;
    Tween? glide;

    public ScrollView(bool across = false)
    {
        this.across = across;
        BlocksTouches = true;
        Add(new Roll());
    }

    public Widget? Content
    {
        get;
        set
        {
            field.IfAlive()?.Destroy();
            field = value;
            if (value is not null)
                Add(value);
        }
    }

    /// <summary>How far the contents have moved out of view, in units.</summary>
    public float Offset
    {
        get;
        set
        {
            field = value;
            OnOffsetChanged(value);
        }
    }
    public float ContentLength { get; private protected set; }
    public float MaxOffset => Math.Max(0, ContentLength - ViewLength);
    public Action<float>? Scrolled { get; set; }

    /// <summary>Off for what fills the window, since another page may lie behind it.</summary>
    public bool FadesEdges { get; init; } = true;

    private protected float ViewLength => across ? ContentArea.Width : ContentArea.Height;
    private protected bool IsDragged => held;
    private protected float Speed
    {
        get => speed;
        set => speed = value;
    }

    private protected float Main(Vector2 v) => across ? v.X : v.Y;

    public void AnimateTo(float offset, float seconds = Style.FillSeconds)
    {
        StopMoving();
        var from = Offset;
        var to = Math.Clamp(offset, 0, MaxOffset);
        glide = Tween.Custom(this, seconds, u => Offset = from + (to - from) * u).RealTime().Eased(Ease.OutCubic);
    }

    /// <summary>Moves so far that a widget of the contents is in view, in the middle when possible.</summary>
    public void ScrollIntoView(Widget inside, bool glides = false)
    {
        (Space as Canvas)?.UpdateLayout();
        if (Content is not { } content || !Matrix3x2.Invert(content.WorldTransform, out var back))
            return;
        var at =
            Main(Vector2.Transform(Vector2.Transform(inside.Area.Centre, inside.WorldTransform), back))
            - ViewLength / 2;
        if (glides)
            AnimateTo(at);
        else
            Offset = Math.Clamp(at, 0, MaxOffset);
    }

    private protected void StopMoving()
    {
        glide?.Stop();
        speed = 0;
    }

    /// <summary>An edge with more behind it is no end.</summary>
    private protected override Insets FadeInsets
    {
        get
        {
            if (!FadesEdges)
                return default;
            var before = Math.Clamp(Offset - (across ? Padding.Left : Padding.Top), 0, Seam);
            var behind = Math.Clamp(MaxOffset - Offset - (across ? Padding.Right : Padding.Bottom), 0, Seam);
            return across ? new(before, 0, behind, 0) : new(0, before, 0, behind);
        }
    }

    protected virtual void OnOffsetChanged(float offset)
    {
        if (Content is { } content)
            content.Position = across ? new(-offset, 0) : new(0, -offset);
        Scrolled?.Invoke(offset);
    }

    protected override void ArrangeChildren()
    {
        if (Content is { Active: true } content)
        {
            var room = ContentArea.Size;
            var size = content.GetDesiredSize(across ? new(1e6f, room.Y) : new(room.X, 1e6f));
            ContentLength = Main(size);
            content.Arrange(
                across
                    ? new(ContentArea.X, ContentArea.Y, size.X, room.Y)
                    : new(ContentArea.X, ContentArea.Y, room.X, size.Y)
            );
        }
        if (!held && (Offset > MaxOffset || Offset < 0))
            Offset = Math.Clamp(Offset, 0, MaxOffset);
    }

    protected override Vector2 Measure(Vector2 room)
    {
        var size = Content?.GetDesiredSize(across ? new(1e6f, room.Y) : new(room.X, 1e6f)) ?? default;
        return Vector2.Min(size, room);
    }

    bool IDrag.AcceptsDrag(Vector2 way) => Math.Abs(Main(way)) >= Math.Abs(across ? way.Y : way.X) && CanScroll;

    private protected virtual bool CanScroll => MaxOffset > 0;

    void IDrag.OnDragStart(Touch touch)
    {
        StopMoving();
        held = true;
        OnDragStarted();
    }

    void IDrag.OnDrag(Touch touch, Vector2 by)
    {
        var way = -Main(by) / Screen.PixelsPerUnit;
        var beyond = Offset < 0 || Offset > MaxOffset;
        Offset += beyond ? way * 0.4f : way;
        speed = speed * 0.6f + way / Math.Max(Time.RealDelta, 1 / 120f) * 0.4f;
    }

    void IDrag.OnDragEnd(Touch touch)
    {
        held = false;
        OnDragEnded();
    }

    bool IWheel.OnWheel(float notches)
    {
        if (MaxOffset <= 0)
            return false;
        OnWheelTurned(notches);
        return true;
    }

    private protected virtual void OnDragStarted() { }

    private protected virtual void OnDragEnded() { }

    private protected virtual void OnWheelTurned(float notches) => AnimateTo(Offset - notches * WheelStep, 0.15f);

    private protected virtual void Advance(float seconds)
    {
        if (held)
        {
            speed *= MathF.Exp(-seconds * 10);
            return;
        }
        if (glide is { Done: false })
            return;
        if (Math.Abs(speed) > 5)
        {
            Offset += speed * seconds;
            speed *= MathF.Exp(-seconds * Friction);
        }
        var inside = Math.Clamp(Offset, 0, MaxOffset);
        if (inside == Offset)
            return;
        speed *= MathF.Exp(-seconds * Return);
        var next = inside + (Offset - inside) * MathF.Exp(-seconds * Return);
        Offset = Math.Abs(next - inside) < 0.5f ? inside : next;
    }
}
