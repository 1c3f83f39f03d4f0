namespace Tolvane.QV.Platform;

public sealed partial class ScreenPainter
{
    readonly Stack<(Rect Area, int Seams)> clips = [];

    public override void Clip(Rect area, Insets fading = default)
    {
        Vector2 a = Vector2.Transform(area.Corner, Place);
        Vector2 b = Vector2.Transform(area.Corner + area.Size, Place);
        Vector2 from = Whole(Vector2.Min(a, b));
        Vector2 to = Whole(Vector2.Max(a, b));
        var seams = batch.Seams.Count;
        Fade(false, from.X, fading.Left);
        Fade(false, to.X, -fading.Right);
        Fade(true, from.Y, fading.Top);
        Fade(true, to.Y, -fading.Bottom);
        if (clips.TryPeek(out var outer))
        {
            from = Vector2.Max(from, outer.Area.Corner);
            to = Vector2.Min(to, outer.Area.Corner + outer.Area.Size);
        }
        to = Vector2.Max(from, to);
        clips.Push((new(from.X, from.Y, to.X - from.X, to.Y - from.Y), seams));
        batch.Cut = clips.Peek().Area;
    }

    void Fade(bool down, float edge, float depth)
    {
        depth *= Stretch(Place);
        if (depth != 0)
            batch.Seams.Add(new(down, edge, depth));
    }

    public override void Unclip()
    {
        if (clips.TryPop(out var ended))
            batch.Seams.RemoveRange(ended.Seams, batch.Seams.Count - ended.Seams);
        batch.Cut = clips.TryPeek(out var outer) ? outer.Area : null;
    }

    static Vector2 Whole(Vector2 at) => new(MathF.Round(at.X), MathF.Round(at.Y));
}
