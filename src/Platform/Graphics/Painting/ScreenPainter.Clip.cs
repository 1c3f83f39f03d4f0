namespace Tolvane.QV.Platform;

public sealed partial class ScreenPainter
{
    readonly Stack<(Rect Area, int FadeEdgeCount)> clips = [];

    public override void PushClip(Rect area, Insets fadeWidths = default)
    {
        Vector2 a = Vector2.Transform(area.MinCorner, Transform);
        Vector2 b = Vector2.Transform(area.MinCorner + area.Size, Transform);
        Vector2 from = RoundToPixels(Vector2.Min(a, b));
        Vector2 to = RoundToPixels(Vector2.Max(a, b));
        var fadeEdgeCount = batch.FadeEdges.Count;
        AddFadeEdge(false, from.X, fadeWidths.Left);
        AddFadeEdge(false, to.X, -fadeWidths.Right);
        AddFadeEdge(true, from.Y, fadeWidths.Top);
        AddFadeEdge(true, to.Y, -fadeWidths.Bottom);
        if (clips.TryPeek(out var outer))
        {
            from = Vector2.Max(from, outer.Area.MinCorner);
            to = Vector2.Min(to, outer.Area.MinCorner + outer.Area.Size);
        }
        to = Vector2.Max(from, to);
        clips.Push((new(from.X, from.Y, to.X - from.X, to.Y - from.Y), fadeEdgeCount));
        batch.ClipArea = clips.Peek().Area;
    }

    /// <summary>
    /// Adds an edge of a clip area at which shapes fade out. <paramref name="position"/> is the y coordinate of a
    /// horizontal edge or the x coordinate of a vertical one, in window pixels.
    /// </summary>
    /// <param name="fadeWidth">
    /// The width of the fading strip in the current coordinates. Negative for right and lower edges.
    /// </param>
    void AddFadeEdge(bool isHorizontal, float position, float fadeWidth)
    {
        fadeWidth *= GetScale(Transform);
        if (fadeWidth != 0)
            batch.FadeEdges.Add(new(isHorizontal, position, fadeWidth));
    }

    public override void PopClip()
    {
        if (clips.TryPop(out var clip))
            batch.FadeEdges.RemoveRange(clip.FadeEdgeCount, batch.FadeEdges.Count - clip.FadeEdgeCount);
        batch.ClipArea = clips.TryPeek(out var outer) ? outer.Area : null;
    }

    static Vector2 RoundToPixels(Vector2 position) => new(MathF.Round(position.X), MathF.Round(position.Y));
}
