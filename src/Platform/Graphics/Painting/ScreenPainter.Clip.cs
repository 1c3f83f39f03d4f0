using Microsoft.Xna.Framework.Graphics;
using Box = Microsoft.Xna.Framework.Rectangle;

namespace Tolvane.QV.Platform;

public sealed partial class ScreenPainter
{
    static readonly RasterizerState cutting = new() { CullMode = CullMode.None, ScissorTestEnable = true };
    readonly Stack<Box> clips = [];

    public override void Clip(Rect area)
    {
        Vector2 a = Vector2.Transform(area.Corner, Place), b = Vector2.Transform(area.Corner + area.Size, Place);
        var (from, to) = (Vector2.Min(a, b), Vector2.Max(a, b));
        var (x, y) = ((int)MathF.Round(from.X), (int)MathF.Round(from.Y));
        var box = new Box(x, y, (int)MathF.Round(to.X) - x, (int)MathF.Round(to.Y) - y);
        clips.Push(Box.Intersect(box, clips.TryPeek(out var outer) ? outer : device.Viewport.Bounds));
        Cut();
    }
    public override void Unclip()
    {
        clips.TryPop(out _);
        Cut();
    }
    void Cut()
    {
        batch.Flush();
        device.RasterizerState = clips.Count > 0 ? cutting : RasterizerState.CullNone;
        // Also without clips: a frame that ends with a clip would leave its rectangle to the next one.
        device.ScissorRectangle = clips.TryPeek(out var clip) ? clip : device.Viewport.Bounds;
    }
}
