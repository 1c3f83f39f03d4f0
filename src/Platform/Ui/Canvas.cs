namespace Tolvane.QV.Platform;

/// <summary>Where widgets are given their places.</summary>
interface ILayoutRoot
{
    void Soil();
}

/// <summary>Root of an interface, 1080 units wide in a design-sized window. Y counts downwards.</summary>
public sealed class Canvas(string name = "Canvas") : Space(name), ILayoutRoot
{
    Vector2 laidOutFor;
    bool soiled = true;
    string language = "";

    /// <summary>Keeps the contents in a column as wide as the design, in the middle of wider windows.</summary>
    public bool Column { get; set; } = true;

    public bool Touchable { get; set; } = true;

    public override Matrix3x2 ToScreen =>
        Matrix3x2.CreateTranslation(Column ? (Screen.Size.X - Screen.DesignWidth) / 2 : 0, 0)
        * Matrix3x2.CreateScale(Screen.Scale);

    void ILayoutRoot.Soil() => soiled = true;

    protected override void OnChildren() => soiled = true;

    /// <summary>Works out all places now, for code that needs them before the next picture.</summary>
    public void Layout()
    {
        var size = Column ? new(Screen.DesignWidth, Screen.Size.Y) : Screen.Size;
        if (!soiled && size == laidOutFor && language == Texts.Language)
            return;
        soiled = false;
        laidOutFor = size;
        language = Texts.Language;
        Widget.Pass++;
        foreach (var child in All)
            if (child is Widget { Active: true } widget)
                Arrange(widget, size);
    }

    public override void Show(Painter painter)
    {
        Layout();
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
