namespace Tolvane.QV.Platform;

/// <summary>
/// Holds widgets inside the world, centred on its position: life bars, damage numbers, names. They are shown, not touched.
/// </summary>
public sealed class WorldCanvas : Node, ILayoutRoot
{
    /// <summary>Canvas units for one world unit, when the camera shows the usual part of the field.</summary>
    const float CanvasUnitsPerWorldUnit = 100;

    bool isDirty = true;

    public WorldCanvas(Widget content) => Add(content);

    void ILayoutRoot.InvalidateLayout() => isDirty = true;

    // The world counts upwards, widgets downwards.
    protected override Matrix3x2 LocalTransform =>
        Matrix3x2.CreateScale(1 / CanvasUnitsPerWorldUnit, -1 / CanvasUnitsPerWorldUnit) * base.LocalTransform;

    protected override void Paint(Painter painter)
    {
        if (!isDirty)
            return;
        isDirty = false;
        Widget.LayoutPass++;
        foreach (var child in All)
            if (child is Widget { Active: true } widget)
                widget.Arrange(Rect.FromCentre(default, widget.GetDesiredSize(new(1080, 1080))));
    }
}
