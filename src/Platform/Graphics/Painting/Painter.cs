namespace Tolvane.QV.Platform;

/// <summary>A corner of a painted triangle; U and V run from 0 to 1 over the picture.</summary>
public readonly record struct MeshVertex(Vector2 Position, float U, float V, Color Color);

/// <summary>
/// What looks draw with. Places are relative to the drawn node; <see cref="Transform"/> takes them to the window.
/// Without a window the same calls do nothing.
/// </summary>
public abstract class Painter
{
    /// <summary>From the drawn node's coordinates to pixels.</summary>
    public Matrix3x2 Transform { get; set; } = Matrix3x2.Identity;

    /// <summary>The alpha of the node and all above it.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Stretches a picture, or the given part of it (0 to 1), over a rectangle.</summary>
    public abstract void Draw(Picture picture, Rect to, Color tint, Rect? part = null);

    /// <summary>The same with any placement; slots of fighters use it.</summary>
    public abstract void Draw(Picture picture, in Matrix3x2 place, Rect to, Color tint);

    /// <summary>Adds light instead of covering: hit flashes, glows.</summary>
    public abstract void DrawGlow(Picture picture, in Matrix3x2 place, Rect to, Color light);

    /// <summary>Stretches only the middle of a frame. Its border is <paramref name="size"/> times as thick as drawn.</summary>
    public abstract void DrawFrame(Picture picture, Rect to, Color tint, float size = 1);
    public abstract void Fill(Rect area, Color color, float radius = 0);

    /// <summary>Triangles, three corners each, with a picture or plain.</summary>
    public abstract void DrawMesh(Picture? picture, ReadOnlySpan<MeshVertex> corners);

    /// <summary>One line of text; at is its left end on the base line.</summary>
    public abstract void DrawText(string text, Vector2 at, in LetterStyle look);

    /// <summary>Hides what lies outside until <see cref="PopClip"/>, and lets fade what comes as near as this to an edge.</summary>
    public abstract void PushClip(Rect area, Insets fading = default);
    public abstract void PopClip();
}

/// <summary>How letters look: size in units, face colour, width of the line drawn around them, half of which lies under the face.</summary>
public readonly record struct LetterStyle(float Size, Color Color, float OutlineWidth = 0)
{
    public Color OutlineColor { get; init; } = Palette.Ink;

    /// <summary>Letters on pictures, with the usual edge.</summary>
    public static LetterStyle Outlined(float size, Color color) => new(size, color, 4 + size * 0.12f);
}

/// <summary>The colours that everything is drawn in.</summary>
public static class Palette
{
    public static readonly Color Ink = "#2B1B33";
    public static readonly Color Cream = "#FFF1D4";
    public static readonly Color Gold = "#FFC93C";
    public static readonly Color Red = "#F0564A";
    public static readonly Color Blue = "#3F86F0";
    public static readonly Color Indigo = "#5F74D6";
    public static readonly Color Night = "#34285A";
    public static readonly Color Green = "#6BDB4A";
    public static readonly Color Violet = "#9A5BE8";
    public static readonly Color Ice = "#8FEBFF";
    public static readonly Color Fire = "#FF8A2A";
    public static readonly Color Brown = "#6A4530";
    public static readonly Color SoftBrown = "#7A5638";
    public static readonly Color Sand = "#F6E0B4";
    public static readonly Color TitleGold = "#FFD84A";
    public static readonly Color Good = "#2C8F2E";
    public static readonly Color Bad = "#D8402F";
}

/// <summary>Paints nothing: the game without a window.</summary>
public sealed class NoPainter : Painter
{
    public override void Draw(Picture picture, Rect to, Color tint, Rect? part = null) { }

    public override void Draw(Picture picture, in Matrix3x2 place, Rect to, Color tint) { }

    public override void DrawGlow(Picture picture, in Matrix3x2 place, Rect to, Color light) { }

    public override void DrawFrame(Picture picture, Rect to, Color tint, float size = 1) { }

    public override void Fill(Rect area, Color color, float radius = 0) { }

    public override void DrawMesh(Picture? picture, ReadOnlySpan<MeshVertex> corners) { }

    public override void DrawText(string text, Vector2 at, in LetterStyle look) { }

    public override void PushClip(Rect area, Insets fading = default) { }

    public override void PopClip() { }
}
