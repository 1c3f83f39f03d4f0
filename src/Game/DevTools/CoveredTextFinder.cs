namespace Tolvane.QV.DevTools;

/// <summary>
/// A painter that draws nothing, but records where a canvas shows text. It finds labels that are covered by something
/// opaque.
/// </summary>
sealed class CoveredTextFinder : Painter
{
    /// <summary>
    /// The fraction of a picture's size that counts as opaque, because the corners of pictures are often empty.
    /// </summary>
    const float OpaqueFraction = 0.8f;
    const float MinOpaqueAlpha = 0.95f;
    const float MinVisibleAlpha = 0.3f;

    /// <summary>
    /// The range of the covered fraction that is reported as a problem. A label that is completely covered is ignored,
    /// because it is hidden on purpose, such as under a card that will be turned over.
    /// </summary>
    const float MaxHiddenFraction = 0.06f,
        FullyHiddenFraction = 0.98f;

    /// <summary>
    /// The minimum height of a covering shape, relative to the text. Anything thinner is a line through the text, which
    /// is allowed.
    /// </summary>
    const float MinThickness = 0.3f;

    readonly Stack<Rect> clips = new([new(default, Screen.SizeInPixels)]);
    readonly List<(string Text, Rect Area)> texts = [];
    readonly List<string> problems = [];

    /// <summary>
    /// Returns a description of each label on the current screen that is partly covered by something else.
    /// </summary>
    public static IEnumerable<string> Find() =>
        Engine
            .CoordinateSpaces.OfType<Canvas>()
            .ToArray()
            .SelectMany(static canvas =>
            {
                var painter = new CoveredTextFinder();
                canvas.DrawAll(painter);
                return painter.problems;
            });

    /// <summary>Whether the painter currently draws without rotation.</summary>
    bool IsUpright => Transform is { M12: 0, M21: 0 };

    public override void DrawText(string text, Vector2 position, in LetterStyle style)
    {
        var area = GetVisibleArea(
            new(
                position.X,
                position.Y - style.Size * Font.CapHeight,
                Font.MeasureWidth(text, style.Size),
                style.Size * Font.CapHeight
            )
        );
        if (
            IsUpright
            && Alpha * style.Color.A / 255 > MinVisibleAlpha
            && area.Width > 0
            && area.Height > 0
            && !texts.Contains((text, area))
        )
            texts.Add((text, area));
    }

    /// <summary>
    /// Registers a shape that was drawn at <paramref name="area"/>, and reports the labels that it covers. Ignores
    /// transparent shapes. <paramref name="description"/> is the name of the shape in the report.
    /// </summary>
    void AddShape(Rect area, Color color, string description)
    {
        var visibleArea = GetVisibleArea(area);
        var alpha = Alpha * color.A / 255;
        // A page or a dimmed background covers the whole screen. The texts behind it don't need to be readable.
        if (
            alpha > MinVisibleAlpha
            && visibleArea.Width >= Screen.SizeInPixels.X
            && visibleArea.Height >= Screen.SizeInPixels.Y
        )
            texts.Clear();
        if (alpha < MinOpaqueAlpha || !IsUpright)
            return;
        for (var i = texts.Count - 1; i >= 0; i--)
        {
            var textArea = texts[i].Area;
            var coveredArea = Intersect(textArea, visibleArea);
            var coveredFraction = coveredArea.Width * coveredArea.Height / (textArea.Width * textArea.Height);
            if (coveredFraction < MaxHiddenFraction || visibleArea.Height < textArea.Height * MinThickness)
                continue;
            if (coveredFraction < FullyHiddenFraction)
                problems.Add($"'{texts[i].Text}' is {coveredFraction:P0} covered by {description}");
            texts.RemoveAt(i);
        }
    }

    public override void Draw(Picture picture, Rect targetArea, Color tint, Rect? sourceArea = null) =>
        AddShape(Rect.FromCentre(targetArea.Centre, targetArea.Size * OpaqueFraction), tint, picture.Key);

    public override void DrawFrame(Picture picture, Rect targetArea, Color tint, float borderScale = 1) =>
        AddShape(targetArea, tint, picture.Key);

    public override void Fill(Rect area, Color color, float cornerRadius = 0) =>
        AddShape(area, color, "a coloured area");

    public override void PushClip(Rect area, Insets fadeWidths = default) => clips.Push(GetVisibleArea(area));

    public override void PopClip() => clips.Pop();

    /// <summary>Converts an area to pixels on the screen and returns the part of it that is visible.</summary>
    Rect GetVisibleArea(Rect area)
    {
        Vector2 a = Vector2.Transform(area.MinCorner, Transform);
        Vector2 b = Vector2.Transform(area.MinCorner + area.Size, Transform);
        var from = Vector2.Min(a, b);
        return Intersect(new(from, Vector2.Max(a, b) - from), clips.Peek());
    }

    static Rect Intersect(Rect first, Rect second)
    {
        var from = Vector2.Max(first.MinCorner, second.MinCorner);
        return new(
            from,
            Vector2.Max(default, Vector2.Min(first.MinCorner + first.Size, second.MinCorner + second.Size) - from)
        );
    }

    public override void Draw(Picture picture, in Matrix3x2 localTransform, Rect targetArea, Color tint) { }

    public override void DrawGlow(Picture picture, in Matrix3x2 localTransform, Rect targetArea, Color lightColor) { }

    public override void DrawMesh(Picture? picture, ReadOnlySpan<MeshVertex> corners) { }
}
