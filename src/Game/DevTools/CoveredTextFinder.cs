namespace Tolvane.QV.DevTools;

/// <summary>Watches how a canvas is painted, and finds the words that something opaque was painted over.</summary>
sealed class CoveredTextFinder : Painter
{
    /// <summary>Pictures are rounder than their pages.</summary>
    const float Body = 0.8f;
    const float Opaque = 0.95f;
    const float Veil = 0.3f;

    /// <summary>Part of a word that may be hidden. One that is gone altogether is meant to be: it lies below a card that will turn.</summary>
    const float MaxHiddenShare = 0.06f,
        Gone = 0.98f;

    /// <summary>Part of the letters' height: what is thinner strikes them out.</summary>
    const float Thin = 0.3f;

    readonly Stack<Rect> clips = new([new(default, Screen.SizeInPixels)]);
    readonly List<(string Text, Rect Place)> words = [];
    readonly List<string> found = [];

    public static IEnumerable<string> Find() =>
        Engine
            .Spaces.OfType<Canvas>()
            .ToArray()
            .SelectMany(static canvas =>
            {
                var painter = new CoveredTextFinder();
                canvas.Show(painter);
                return painter.found;
            });

    bool IsUpright => Transform is { M12: 0, M21: 0 };

    public override void DrawText(string text, Vector2 at, in LetterStyle look)
    {
        var place = GetVisibleArea(
            new(at.X, at.Y - look.Size * Font.CapHeight, Font.MeasureWidth(text, look.Size), look.Size * Font.CapHeight)
        );
        if (
            IsUpright
            && Alpha * look.Color.A / 255 > Veil
            && place.Width > 0
            && place.Height > 0
            && !words.Contains((text, place))
        )
            words.Add((text, place));
    }

    void Cover(Rect area, Color color, string what)
    {
        var place = GetVisibleArea(area);
        var alpha = Alpha * color.A / 255;
        // Behind a page or the dark around a popup nothing is read.
        if (alpha > Veil && place.Width >= Screen.SizeInPixels.X && place.Height >= Screen.SizeInPixels.Y)
            words.Clear();
        if (alpha < Opaque || !IsUpright)
            return;
        for (var i = words.Count - 1; i >= 0; i--)
        {
            var word = words[i].Place;
            var hidden = Intersect(words[i].Place, place);
            var part = hidden.Width * hidden.Height / (word.Width * word.Height);
            if (part < MaxHiddenShare || place.Height < word.Height * Thin)
                continue;
            if (part < Gone)
                found.Add($"'{words[i].Text}' lies {part:P0} under {what}");
            words.RemoveAt(i);
        }
    }

    public override void Draw(Picture picture, Rect to, Color tint, Rect? part = null) =>
        Cover(Rect.FromCentre(to.Centre, to.Size * Body), tint, picture.Key);

    public override void DrawFrame(Picture picture, Rect to, Color tint, float size = 1) =>
        Cover(to, tint, picture.Key);

    public override void Fill(Rect area, Color color, float radius = 0) => Cover(area, color, "a field");

    public override void PushClip(Rect area, Insets fading = default) => clips.Push(GetVisibleArea(area));

    public override void PopClip() => clips.Pop();

    /// <summary>On the screen, as far as it isn't cut off.</summary>
    Rect GetVisibleArea(Rect own)
    {
        Vector2 a = Vector2.Transform(own.Corner, Transform);
        Vector2 b = Vector2.Transform(own.Corner + own.Size, Transform);
        var from = Vector2.Min(a, b);
        return Intersect(new(from, Vector2.Max(a, b) - from), clips.Peek());
    }

    static Rect Intersect(Rect one, Rect other)
    {
        var from = Vector2.Max(one.Corner, other.Corner);
        return new(from, Vector2.Max(default, Vector2.Min(one.Corner + one.Size, other.Corner + other.Size) - from));
    }

    public override void Draw(Picture picture, in Matrix3x2 place, Rect to, Color tint) { }

    public override void DrawGlow(Picture picture, in Matrix3x2 place, Rect to, Color light) { }

    public override void DrawMesh(Picture? picture, ReadOnlySpan<MeshVertex> corners) { }
}
