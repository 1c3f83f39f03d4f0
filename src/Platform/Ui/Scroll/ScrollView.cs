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
        Solid = true;
        Add(new Roll());
    }

    public Widget? Content
    {
        get;
        set
        {
            field.Alive()?.Destroy();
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
            Moved(value);
        }
    }
    public float Length { get; private protected set; }
    public float End => Math.Max(0, Length - View);
    public Action<float>? Scrolled { get; set; }

    /// <summary>Off for what fills the window, since another page may lie behind it.</summary>
    public bool Fades { get; init; } = true;

    private protected float View => across ? Inside.Width : Inside.Height;
    private protected bool Held => held;
    private protected float Speed
    {
        get => speed;
        set => speed = value;
    }

    private protected float Main(Vector2 v) => across ? v.X : v.Y;

    public void GlideTo(float offset, float seconds = Style.Fill)
    {
        Halt();
        var from = Offset;
        var to = Math.Clamp(offset, 0, End);
        glide = Tween.Custom(this, seconds, u => Offset = from + (to - from) * u).RealTime().Eased(Ease.OutCubic);
    }

    /// <summary>Moves so far that a widget of the contents is in view, in the middle when possible.</summary>
    public void Reveal(Widget inside, bool glides = false)
    {
        (InSpace as Canvas)?.Layout();
        if (Content is not { } content || !Matrix3x2.Invert(content.World, out var back))
            return;
        var at = Main(Vector2.Transform(Vector2.Transform(inside.Area.Centre, inside.World), back)) - View / 2;
        if (glides)
            GlideTo(at);
        else
            Offset = Math.Clamp(at, 0, End);
    }

    private protected void Halt()
    {
        glide?.Stop();
        speed = 0;
    }

    /// <summary>An edge with more behind it is no end.</summary>
    private protected override Insets Fading
    {
        get
        {
            if (!Fades)
                return default;
            var before = Math.Clamp(Offset - (across ? Padding.Left : Padding.Top), 0, Seam);
            var behind = Math.Clamp(End - Offset - (across ? Padding.Right : Padding.Bottom), 0, Seam);
            return across ? new(before, 0, behind, 0) : new(0, before, 0, behind);
        }
    }

    protected virtual void Moved(float offset)
    {
        if (Content is { } content)
            content.Position = across ? new(-offset, 0) : new(0, -offset);
        Scrolled?.Invoke(offset);
    }

    protected override void ArrangeChildren()
    {
        if (Content is { Active: true } content)
        {
            var room = Inside.Size;
            var size = content.Wanted(across ? new(1e6f, room.Y) : new(room.X, 1e6f));
            Length = Main(size);
            content.Arrange(across ? new(Inside.X, Inside.Y, size.X, room.Y) : new(Inside.X, Inside.Y, room.X, size.Y));
        }
        if (!held && (Offset > End || Offset < 0))
            Offset = Math.Clamp(Offset, 0, End);
    }

    protected override Vector2 Measure(Vector2 room)
    {
        var size = Content?.Wanted(across ? new(1e6f, room.Y) : new(room.X, 1e6f)) ?? default;
        return Vector2.Min(size, room);
    }

    bool IDrag.TakesWay(Vector2 way) => Math.Abs(Main(way)) >= Math.Abs(across ? way.Y : way.X) && TakesDrag;

    private protected virtual bool TakesDrag => End > 0;

    void IDrag.OnDragStart(Touch touch)
    {
        Halt();
        held = true;
        Grabbed();
    }

    void IDrag.OnDrag(Touch touch, Vector2 by)
    {
        var way = -Main(by) / Screen.Scale;
        var beyond = Offset < 0 || Offset > End;
        Offset += beyond ? way * 0.4f : way;
        speed = speed * 0.6f + way / Math.Max(Time.RealDelta, 1 / 120f) * 0.4f;
    }

    void IDrag.OnDragEnd(Touch touch)
    {
        held = false;
        Released();
    }

    bool IWheel.OnWheel(float notches)
    {
        if (End <= 0)
            return false;
        Wheeled(notches);
        return true;
    }

    private protected virtual void Grabbed() { }

    private protected virtual void Released() { }

    private protected virtual void Wheeled(float notches) => GlideTo(Offset - notches * WheelStep, 0.15f);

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
        var inside = Math.Clamp(Offset, 0, End);
        if (inside == Offset)
            return;
        speed *= MathF.Exp(-seconds * Return);
        var next = inside + (Offset - inside) * MathF.Exp(-seconds * Return);
        Offset = Math.Abs(next - inside) < 0.5f ? inside : next;
    }
}
