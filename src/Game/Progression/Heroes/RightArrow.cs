namespace Tolvane.QV.Progression;

/// <summary>An arrow from an old value to a new one.</summary>
sealed class RightArrow : Widget
{
    protected override Vector2 Measure(Vector2 availableSize) => new(84, 70);

    protected override void Paint(Painter painter)
    {
        Draw(painter, 30, Palette.Ink);
        Draw(painter, 16, Palette.Gold);
    }

    void Draw(Painter painter, float width, Color color)
    {
        var left = Area.Centre - new Vector2(28, 0);
        var tip = Area.Centre + new Vector2(28, 0);
        var wing = Area.Centre + new Vector2(6, 22);
        painter.DrawStroke(width, color, left, tip);
        painter.DrawStroke(width, color, wing, tip, wing - new Vector2(0, 44));
    }
}
