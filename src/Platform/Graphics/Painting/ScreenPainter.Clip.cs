namespace Tolvane.QV.Platform;

public sealed partial class ScreenPainter
{
    readonly Stack<Rect> clips = [];

    public override void Clip(Rect area)
    {
        Vector2 a = Vector2.Transform(area.Corner, Place), b = Vector2.Transform(area.Corner + area.Size, Place);
        Vector2 from = Whole(Vector2.Min(a, b)), to = Whole(Vector2.Max(a, b));
        if (clips.TryPeek(out var outer)) (from, to) = (Vector2.Max(from, outer.Corner), Vector2.Min(to, outer.Corner + outer.Size));
        to = Vector2.Max(from, to);
        clips.Push(new(from.X, from.Y, to.X - from.X, to.Y - from.Y));
        batch.Cut = clips.Peek();
    }
    public override void Unclip()
    {
        clips.TryPop(out _);
        batch.Cut = clips.TryPeek(out var outer) ? outer : null;
    }
    static Vector2 Whole(Vector2 at) => new(MathF.Round(at.X), MathF.Round(at.Y));
}
