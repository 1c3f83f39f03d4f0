namespace Tolvane.QV.Platform;

/// <summary>A node that arranges its child widgets.</summary>
interface ILayoutRoot
{
    /// <summary>
    /// Marks the layout as outdated, so that all widgets are arranged again before the next frame is drawn.
    /// </summary>
    void InvalidateLayout();
}

/// <summary>
/// The root of a user interface. Its units are scaled so that at least 1080 × 1920 of them fit into the window. Y
/// points down.
/// </summary>
public sealed class Canvas(string name = "Canvas") : CoordinateSpace(name), ILayoutRoot
{
    Vector2 arrangedSize;
    bool isDirty = true;
    string arrangedLanguage = "";

    /// <summary>
    /// Whether the contents stay 1080 units wide and centred if the window is wider. If not, they fill the window.
    /// </summary>
    public bool KeepsDesignWidth { get; set; } = true;

    /// <summary>Whether the widgets on the canvas react to touches.</summary>
    public bool IsTouchable { get; set; } = true;

    public override Matrix3x2 ScreenTransform =>
        Matrix3x2.CreateTranslation(KeepsDesignWidth ? (Screen.SizeInUnits.X - Screen.DesignWidth) / 2 : 0, 0)
        * Matrix3x2.CreateScale(Screen.PixelsPerUnit);

    void ILayoutRoot.InvalidateLayout() => isDirty = true;

    protected override void OnChildrenChanged() => isDirty = true;

    /// <summary>
    /// Arranges all widgets immediately if anything has changed. Call it if you need their positions before the next
    /// frame is drawn.
    /// </summary>
    public void UpdateLayout()
    {
        var size = KeepsDesignWidth ? new(Screen.DesignWidth, Screen.SizeInUnits.Y) : Screen.SizeInUnits;
        if (!isDirty && size == arrangedSize && arrangedLanguage == Texts.Language)
            return;
        isDirty = false;
        arrangedSize = size;
        arrangedLanguage = Texts.Language;
        Widget.LayoutPassId++;
        foreach (var child in ChildNodes)
            if (child is Widget { Active: true } widget)
                Arrange(widget, size);
    }

    public override void DrawAll(Painter painter)
    {
        UpdateLayout();
        base.DrawAll(painter);
    }

    static void Arrange(Widget widget, Vector2 size)
    {
        try
        {
            Widget.ArrangeRoot(widget, size);
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"Cannot arrange the widget '{widget.Name}': {e}");
        }
    }
}
