using System.Numerics;

namespace Tolvane.QV.Platform;

/// <summary>
/// A part of a canvas. The parent gives it a place; <see cref="Node.Position"/>, scale and rotation move it from
/// there and count around <see cref="Pivot"/>, so movements never disturb the layout.
/// </summary>
public class Widget(string name = "") : Node(name)
{
    Rect slot;
    Vector2 pivot = new(0.5f, 0.5f);

    /// <summary>Fixed sizes; without them a widget is as large as its contents.</summary>
    public float? Width { get; set => Set(ref field, value); }
    public float? Height { get; set => Set(ref field, value); }
    public Insets Margin { get; set => Set(ref field, value); }
    /// <summary>Share of the room that is left over in a row or column.</summary>
    public float Grow { get; set => Set(ref field, value); }
    /// <summary>Where it lies in a box: 0, 0 upper left, 1, 1 lower right, none to fill it.</summary>
    public Vector2? Anchor { get; set => Set(ref field, value); }
    public Vector2 Pivot { get => pivot; set { pivot = value; Moved(); } }

    public Vector2 Size => slot.Size;
    /// <summary>Its own area, in its own coordinates.</summary>
    public Rect Area => new(0, 0, slot.Width, slot.Height);

    /// <summary>How large it would like to be, margin included.</summary>
    internal Vector2 Wanted(Vector2 room)
    {
        var inner = new Vector2(Width ?? room.X - Margin.Across, Height ?? room.Y - Margin.Down);
        var content = Width is { } w && Height is { } h ? new(w, h) : Measure(inner);
        return new((Width ?? content.X) + Margin.Across, (Height ?? content.Y) + Margin.Down);
    }
    /// <summary>The size of the contents in the given room.</summary>
    protected virtual Vector2 Measure(Vector2 room)
    {
        var size = Vector2.Zero;
        foreach (var child in All) if (child is Widget { Active: true } w) size = Vector2.Max(size, w.Wanted(room));
        return size;
    }

    internal void Arrange(Rect place)
    {
        place = new(place.X + Margin.Left, place.Y + Margin.Top, place.Width - Margin.Across, place.Height - Margin.Down);
        if (place != slot) { slot = place; Moved(); }
        ArrangeChildren();
    }
    /// <summary>Gives each child its place: here by anchor.</summary>
    protected virtual void ArrangeChildren()
    {
        foreach (var child in All) if (child is Widget { Active: true } w) Place(w, Area);
    }
    internal static void ArrangeRoot(Widget child, Vector2 room) => Place(child, new(0, 0, room.X, room.Y));
    protected static void Place(Widget child, Rect room)
    {
        if (child.Anchor is not { } anchor) { child.Arrange(room); return; }
        var size = child.Wanted(room.Size);
        child.Arrange(new(room.X + (room.Width - size.X) * anchor.X, room.Y + (room.Height - size.Y) * anchor.Y, size.X, size.Y));
    }

    protected override Matrix3x2 Local
    {
        get
        {
            var centre = slot.Size * pivot;
            return Matrix3x2.CreateTranslation(-centre) * base.Local * Matrix3x2.CreateTranslation(slot.Corner + centre);
        }
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Relayout();
    }
    /// <summary>Something that decides places has changed; they are worked out again before the next picture.</summary>
    public void Relayout() => (InSpace as Canvas)?.Soil();
    protected override void OnActivated(bool active) => Relayout();
}
