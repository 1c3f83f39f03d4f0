namespace Tolvane.QV.Platform;

/// <summary>
/// Holds widgets inside the world, centred on its position: life bars, damage numbers, names. They are shown, not touched.
/// </summary>
public sealed class Board : Node, ILayoutRoot
{
    /// <summary>Canvas units for one world unit, when the camera shows the usual part of the field.</summary>
    const float UnitsPerWorld = 100;

    bool soiled = true;

    public Board(Widget content) => Add(content);

    void ILayoutRoot.Soil() => soiled = true;

    // The world counts upwards, widgets downwards.
    protected override Matrix3x2 Local => Matrix3x2.CreateScale(1 / UnitsPerWorld, -1 / UnitsPerWorld) * base.Local;

    protected override void Paint(Painter painter)
    {
        if (!soiled)
            return;
        soiled = false;
        Widget.Pass++;
        foreach (var child in All)
            if (child is Widget { Active: true } widget)
                widget.Arrange(Rect.Around(default, widget.Wanted(new(1080, 1080))));
    }
}
