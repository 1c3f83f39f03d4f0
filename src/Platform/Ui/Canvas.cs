namespace Tolvane.QV.Platform;

/// <summary>Where widgets are given their places.</summary>
interface ILayoutRoot
{
    void InvalidateLayout();
}

/// <summary>Root of an interface, 1080 units wide in a design-sized window. Y counts downwards.</summary>
public sealed class Canvas(string name = "Canvas") : CoordinateSpace(name), ILayoutRoot
{
    Vector2 laidOutFor;
    bool isDirty = true;
    string language = "";

    /// <summary>Keeps the contents in a column as wide as the design, in the middle of wider windows.</summary>
    public bool KeepsDesignWidth { get; set; } = true;

    public bool Touchable { get; set; } = true;

    public override Matrix3x2 ScreenTransform =>
        Matrix3x2.CreateTranslation(KeepsDesignWidth ? (Screen.SizeInUnits.X - Screen.DesignWidth) / 2 : 0, 0)
        * Matrix3x2.CreateScale(Screen.PixelsPerUnit);

    void ILayoutRoot.InvalidateLayout() => isDirty = true;

    protected override void OnChildrenChanged() => isDirty = true;

    /// <summary>Works out all places now, for code that needs them before the next picture.</summary>
    public void UpdateLayout()
    {
        var size = KeepsDesignWidth ? new(Screen.DesignWidth, Screen.SizeInUnits.Y) : Screen.SizeInUnits;
        if (!isDirty && size == laidOutFor && language == Texts.Language)
            return;
        isDirty = false;
        laidOutFor = size;
        language = Texts.Language;
        Widget.LayoutPass++;
        foreach (var child in All)
            if (child is Widget { Active: true } widget)
                Arrange(widget, size);
    }

    public override void Show(Painter painter)
    {
        UpdateLayout();
        base.Show(painter);
    }

    static void Arrange(Widget widget, Vector2 size)
    {
        try
        {
            Widget.ArrangeRoot(widget, size);
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"{widget.Name} can't be laid out: {e}");
        }
    }
}
