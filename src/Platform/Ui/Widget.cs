namespace Tolvane.QV.Platform;

/// <summary>
/// A part of a canvas. The parent gives it a place; <see cref="Node.Position"/>, scale and rotation move it from
/// there and count around <see cref="Pivot"/>, so movements never disturb the layout.
/// </summary>
public class Widget(string name = "") : Node(name)
{
    Rect slot;
    (int Pass, Vector2 Room, Vector2 Size) desired;

    /// <summary>Counts how often places were worked out, so that a size is measured only once each time.</summary>
    internal static int LayoutPass { get; set; }

    Vector2 pivot = new(0.5f, 0.5f);

    /// <summary>Fixed sizes; without them a widget is as large as its contents.</summary>
    public float? Width
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }
    public float? Height
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }
    public Insets Margin
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>Room between its edge and its children.</summary>
    public Insets Padding
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>Share of the room that is left over in a row or column.</summary>
    public float Grow
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>Where it lies in a box: 0, 0 upper left, 1, 1 lower right, none to fill it as far as no size is fixed.</summary>
    public Vector2? Anchor
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            pivot = value;
            InvalidateTransform();
        }
    }

    /// <summary>Touches on it do not reach what lies below.</summary>
    public bool BlocksTouches { get; set; }

    /// <summary>Whether it and everything in it can be touched at all.</summary>
    public bool Touchable { get; set; } = true;

    public Vector2 Size => slot.Size;

    /// <summary>Its own area, in its own coordinates.</summary>
    public Rect Area => new(0, 0, slot.Width, slot.Height);

    /// <summary>The area inside the padding.</summary>
    public Rect ContentArea => new(Padding.Left, Padding.Top, slot.Width - Padding.Across, slot.Height - Padding.Down);

    /// <summary>Hides and ignores what lies outside its area.</summary>
    public virtual bool ClipsChildren => false;

    /// <summary>How large it would like to be, margin included.</summary>
    internal Vector2 GetDesiredSize(Vector2 room)
    {
        if (desired.Pass == LayoutPass && desired.Room == room)
            return desired.Size;
        var inner = new Vector2(Width ?? room.X - Margin.Across, Height ?? room.Y - Margin.Down);
        var content = Width is { } w && Height is { } h ? new(w, h) : Measure(inner - PaddingSize) + PaddingSize;
        desired = (LayoutPass, room, new((Width ?? content.X) + Margin.Across, (Height ?? content.Y) + Margin.Down));
        return desired.Size;
    }

    Vector2 PaddingSize => new(Padding.Across, Padding.Down);

    /// <summary>The size of the contents, padding left out, in the given room.</summary>
    protected virtual Vector2 Measure(Vector2 room)
    {
        var size = Vector2.Zero;
        foreach (var child in All)
            if (child is Widget { Active: true } w)
                size = Vector2.Max(size, w.GetDesiredSize(room));
        return size;
    }

    internal void Arrange(Rect place)
    {
        place = new(
            place.X + Margin.Left,
            place.Y + Margin.Top,
            place.Width - Margin.Across,
            place.Height - Margin.Down
        );
        if (place != slot)
        {
            slot = place;
            InvalidateTransform();
        }
        ArrangeChildren();
    }

    /// <summary>Gives each child its place: here by anchor.</summary>
    protected virtual void ArrangeChildren()
    {
        foreach (var child in All)
            if (child is Widget { Active: true } w)
                PlaceChild(w, ContentArea);
    }

    internal static void ArrangeRoot(Widget child, Vector2 room) => PlaceChild(child, new(0, 0, room.X, room.Y));

    protected static void PlaceChild(Widget child, Rect room)
    {
        if (child.Anchor is { } anchor)
        {
            PlaceChild(child, room, anchor);
            return;
        }
        var size = new Vector2(
            child.Width + child.Margin.Across ?? room.Width,
            child.Height + child.Margin.Down ?? room.Height
        );
        child.Arrange(Rect.FromCentre(room.Centre, size));
    }

    protected static void PlaceChild(Widget child, Rect room, Vector2 anchor)
    {
        var size = child.GetDesiredSize(room.Size);
        child.Arrange(
            new(room.X + (room.Width - size.X) * anchor.X, room.Y + (room.Height - size.Y) * anchor.Y, size.X, size.Y)
        );
    }

    protected override Matrix3x2 LocalTransform
    {
        get
        {
            var centre = slot.Size * pivot;
            return Matrix3x2.CreateTranslation(-centre)
                * base.LocalTransform
                * Matrix3x2.CreateTranslation(slot.Corner + centre);
        }
    }

    /// <summary>Where a finger is, in the widget's own coordinates.</summary>
    private protected Vector2? GetLocalPosition(Touch touch) =>
        Space is { } space && Matrix3x2.Invert(WorldTransform, out var back)
            ? Vector2.Transform(space.PointFromScreen(touch.Position), back)
            : null;

    protected void SetLayoutProperty<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        InvalidateLayout();
    }

    /// <summary>Something that decides places has changed; they are worked out again before the next picture.</summary>
    public void InvalidateLayout()
    {
        for (Node? at = this; at is not null; at = at.Parent)
        {
            if (at is Widget widget)
                widget.desired = default;
            if (at is not ILayoutRoot root)
                continue;
            root.InvalidateLayout();
            return;
        }
    }

    protected override void OnActiveChanged(bool active) => InvalidateLayout();

    protected override void OnChildrenChanged() => InvalidateLayout();
}
