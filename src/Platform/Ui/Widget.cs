namespace Tolvane.QV.Platform;

/// <summary>
/// An element of the user interface, such as a button or a row. Its parent arranges it, which determines
/// its position and size. <see cref="Node.Position"/>, scale and rotation are applied afterwards, so animations never
/// disturb the layout.
/// </summary>
public class Widget(string name = "") : Node(name)
{
    Rect arrangedArea;
    (int Pass, Vector2 Room, Vector2 Size) desiredSize;

    /// <summary>
    /// The ID of the current layout pass, which increases by 1 with each pass. A size that was measured in an earlier
    /// pass is outdated.
    /// </summary>
    internal static int LayoutPassId { get; set; }

    Vector2 pivot = new(0.5f, 0.5f);

    /// <summary>
    /// The fixed width in canvas units, without <see cref="Margin"/>, or null if the layout determines it.
    /// </summary>
    public float? Width
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>
    /// The fixed height in canvas units, without <see cref="Margin"/>, or null if the layout determines it.
    /// </summary>
    public float? Height
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>The space around the widget, in canvas units.</summary>
    public Insets Margin
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>The space between the edges of the widget and its children, in canvas units.</summary>
    public Insets Padding
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>
    /// The share of the remaining space that the widget gets in a <see cref="Row"/> or <see cref="Column"/>. A widget
    /// with the value 2 gets twice as much as one with 1. A widget with the value 0 keeps its desired size.
    /// </summary>
    public float Grow
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>
    /// The alignment of the widget within its parent. (0, 0) places it in the upper left corner, (0.5, 0.5) in the
    /// centre and (1, 1) in the lower right corner. Null stretches it to fill the parent, or centres it if its size is
    /// fixed. A <see cref="Row"/> or <see cref="Column"/> ignores this property.
    /// </summary>
    public Vector2? Anchor
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>
    /// The point around which the widget is scaled and rotated, from (0, 0) for its upper left to (1, 1) for its lower
    /// right corner.
    /// </summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            pivot = value;
            InvalidateTransform();
        }
    }

    /// <summary>Whether the widget prevents touches on it from reaching the widgets behind it.</summary>
    public bool BlocksTouches { get; set; }

    /// <summary>Whether the widget and its children react to touches.</summary>
    public bool IsTouchable { get; set; } = true;

    /// <summary>The width and height in canvas units after the last layout, without the margin.</summary>
    public Vector2 Size => arrangedArea.Size;

    /// <summary>The area of the widget in its own coordinates, which start at its upper left corner.</summary>
    public Rect Area => new(0, 0, arrangedArea.Width, arrangedArea.Height);

    /// <summary>The area in which the widget reacts to touches, in its own coordinates.</summary>
    internal virtual Rect TouchArea => Area;

    /// <summary>The area inside the padding, in the widget's own coordinates.</summary>
    public Rect ContentArea =>
        new(Padding.Left, Padding.Top, arrangedArea.Width - Padding.Horizontal, arrangedArea.Height - Padding.Vertical);

    /// <summary>Whether children are visible and touchable only inside the area of this widget.</summary>
    public virtual bool ClipsChildren => false;

    /// <summary>
    /// Returns the size that the widget needs, including its margin, if at most <paramref name="availableSize"/> is
    /// available.
    /// </summary>
    internal Vector2 GetDesiredSize(Vector2 availableSize)
    {
        if (desiredSize.Pass == LayoutPassId && desiredSize.Room == availableSize)
            return desiredSize.Size;
        var innerSize = new Vector2(
            Width ?? availableSize.X - Margin.Horizontal,
            Height ?? availableSize.Y - Margin.Vertical
        );
        var contentSize =
            Width is { } w && Height is { } h ? new(w, h) : Measure(innerSize - PaddingSize) + PaddingSize;
        desiredSize = (
            LayoutPassId,
            availableSize,
            new((Width ?? contentSize.X) + Margin.Horizontal, (Height ?? contentSize.Y) + Margin.Vertical)
        );
        return desiredSize.Size;
    }

    Vector2 PaddingSize => new(Padding.Horizontal, Padding.Vertical);

    /// <summary>
    /// Returns the size that the contents of the widget need if at most <paramref name="availableSize"/> is available.
    /// Both sizes are without the padding.
    /// </summary>
    protected virtual Vector2 Measure(Vector2 availableSize)
    {
        var size = Vector2.Zero;
        foreach (var child in ChildNodes)
            if (child is Widget { Active: true } w)
                size = Vector2.Max(size, w.GetDesiredSize(availableSize));
        return size;
    }

    /// <summary>
    /// Places the widget in an area and then arranges its children. The area is in the parent's coordinates and
    /// includes the margin.
    /// </summary>
    internal void Arrange(Rect area)
    {
        area = new(
            area.X + Margin.Left,
            area.Y + Margin.Top,
            area.Width - Margin.Horizontal,
            area.Height - Margin.Vertical
        );
        if (area != arrangedArea)
        {
            arrangedArea = area;
            InvalidateTransform();
        }
        ArrangeChildren();
    }

    /// <summary>
    /// Sets the position and size of each child. The base class places the children by their <see cref="Anchor"/>.
    /// </summary>
    protected virtual void ArrangeChildren()
    {
        foreach (var child in ChildNodes)
            if (child is Widget { Active: true } w)
                ArrangeChild(w, ContentArea);
    }

    /// <summary>Sets the position and size of a widget whose parent is a canvas of the given size.</summary>
    internal static void ArrangeRoot(Widget widget, Vector2 canvasSize) =>
        ArrangeChild(widget, new(0, 0, canvasSize.X, canvasSize.Y));

    /// <summary>
    /// Sets the position and size of <paramref name="child"/> within <paramref name="area"/>, according to the
    /// <see cref="Anchor"/> of the child. The area is in the coordinates of the parent.
    /// </summary>
    protected static void ArrangeChild(Widget child, Rect area)
    {
        if (child.Anchor is { } anchor)
        {
            ArrangeChild(child, area, anchor);
            return;
        }
        var size = new Vector2(
            child.Width + child.Margin.Horizontal ?? area.Width,
            child.Height + child.Margin.Vertical ?? area.Height
        );
        child.Arrange(Rect.FromCentre(area.Centre, size));
    }

    /// <summary>
    /// Gives a child its desired size and places it within an area. The anchor (0, 0) places it in the upper left
    /// corner, and (1, 1) in the lower right one.
    /// </summary>
    protected static void ArrangeChild(Widget child, Rect area, Vector2 anchor)
    {
        var size = child.GetDesiredSize(area.Size);
        child.Arrange(
            new(area.X + (area.Width - size.X) * anchor.X, area.Y + (area.Height - size.Y) * anchor.Y, size.X, size.Y)
        );
    }

    protected override Matrix3x2 LocalTransform
    {
        get
        {
            var centre = arrangedArea.Size * pivot;
            return Matrix3x2.CreateTranslation(-centre)
                * base.LocalTransform
                * Matrix3x2.CreateTranslation(arrangedArea.MinCorner + centre);
        }
    }

    /// <summary>
    /// Returns the position of a touch in the widget's own coordinates, or null if the widget isn't in a scene.
    /// </summary>
    private protected Vector2? GetLocalPosition(Touch touch) =>
        Space is { } space && Matrix3x2.Invert(WorldTransform, out var inverse)
            ? Vector2.Transform(space.PointFromScreen(touch.Position), inverse)
            : null;

    /// <summary>
    /// Sets the field behind a property that affects the layout. If the value has changed, requests a new layout.
    /// </summary>
    protected void SetLayoutProperty<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        InvalidateLayout();
    }

    /// <summary>
    /// Requests that the widgets are arranged again before the next frame is drawn. Call it when something that affects
    /// the size of this widget has changed.
    /// </summary>
    public void InvalidateLayout()
    {
        for (Node? node = this; node is not null; node = node.Parent)
        {
            if (node is Widget widget)
                widget.desiredSize = default;
            if (node is not ILayoutRoot root)
                continue;
            root.InvalidateLayout();
            return;
        }
    }

    protected override void OnActiveChanged(bool active) => InvalidateLayout();

    protected override void OnChildrenChanged() => InvalidateLayout();
}
