namespace Tolvane.QV.Platform;

/// <summary>
/// A node that shows widgets inside the world, such as health bars and damage numbers. The widgets are centred on the
/// node's position and don't react to touches.
/// </summary>
public sealed class WorldCanvas : Node, ILayoutRoot
{
    /// <summary>The number of units of this canvas per world unit.</summary>
    const float CanvasUnitsPerWorldUnit = 100;

    bool isDirty = true;

    public WorldCanvas(Widget content) => Add(content);

    void ILayoutRoot.InvalidateLayout() => isDirty = true;

    // In the world, y points up. On canvases, it points down.
    protected override Matrix3x2 LocalTransform =>
        Matrix3x2.CreateScale(1 / CanvasUnitsPerWorldUnit, -1 / CanvasUnitsPerWorldUnit) * base.LocalTransform;

    protected override void Paint(Painter painter)
    {
        if (!isDirty)
            return;
        isDirty = false;
        Widget.LayoutPassId++;
        foreach (var child in ChildNodes)
            if (child is Widget { Active: true } widget)
                widget.Arrange(Rect.FromCentre(default, widget.GetDesiredSize(new(1080, 1080))));
    }
}
