namespace Tolvane.QV.Platform;

/// <summary>A corner of a triangle for <see cref="Painter.DrawMesh"/>.</summary>
/// <param name="U">The horizontal position in the picture, from 0 for left to 1 for right.</param>
/// <param name="V">The vertical position in the picture, from 0 for the top to 1 for the bottom.</param>
public readonly record struct MeshVertex(Vector2 Position, float U, float V, Color Color);

/// <summary>
/// The base class for drawing pictures, shapes and texts. All coordinates are relative to the node that is being drawn.
/// <see cref="Transform"/> converts them to window pixels.
/// </summary>
public abstract class Painter
{
    /// <summary>The transformation from the coordinates of the drawn node to window pixels.</summary>
    public Matrix3x2 Transform { get; set; } = Matrix3x2.Identity;

    /// <summary>
    /// The opacity of everything that is drawn next, from 0 to 1. Before each node is drawn, it is set to the product
    /// of the opacities of the node and its parents.
    /// </summary>
    public float Alpha { get; set; } = 1;

    /// <summary>
    /// Draws a picture, stretched to <paramref name="targetArea"/>. <paramref name="sourceArea"/> is the part of the
    /// picture to draw, as fractions of its size, or null for the whole picture.
    /// </summary>
    public abstract void Draw(Picture picture, Rect targetArea, Color tint, Rect? sourceArea = null);

    /// <summary>
    /// Draws a picture that is rotated, skewed or mirrored, such as an arm of a figure. It is first stretched to
    /// <paramref name="targetArea"/> and then transformed by <paramref name="localTransform"/>.
    /// </summary>
    public abstract void Draw(Picture picture, in Matrix3x2 localTransform, Rect targetArea, Color tint);

    /// <summary>
    /// Draws a picture as light, which brightens the background instead of covering it, for example for a hit flash. It
    /// is first stretched to <paramref name="targetArea"/> and then transformed by <paramref name="localTransform"/>.
    /// </summary>
    public abstract void DrawGlow(Picture picture, in Matrix3x2 localTransform, Rect targetArea, Color lightColor);

    /// <summary>
    /// Draws a frame that fills <paramref name="targetArea"/>. Only the middle of the picture is stretched, so the
    /// border keeps its thickness, multiplied by <paramref name="borderScale"/>.
    /// </summary>
    public abstract void DrawFrame(Picture picture, Rect targetArea, Color tint, float borderScale = 1);

    /// <summary>
    /// Fills a rectangle with a colour. Its corners are rounded if <paramref name="cornerRadius"/> is above 0.
    /// </summary>
    public abstract void Fill(Rect area, Color color, float cornerRadius = 0);

    /// <summary>
    /// Draws triangles, each of which has three consecutive <paramref name="corners"/>. They show parts of
    /// <paramref name="picture"/>, multiplied by the colours of the corners. If it is null, they show only these
    /// colours.
    /// </summary>
    public abstract void DrawMesh(Picture? picture, ReadOnlySpan<MeshVertex> corners);

    /// <summary>
    /// Draws a single line of text. It starts at <paramref name="position"/>, which is on its baseline.
    /// </summary>
    public abstract void DrawText(string text, Vector2 position, in LetterStyle style);

    /// <summary>
    /// Hides everything that is drawn outside an area, until <see cref="PopClip"/> is called. Calls can be nested.
    /// <paramref name="fadeWidths"/> is the width of the strip along each edge in which the contents fade out.
    /// </summary>
    public abstract void PushClip(Rect area, Insets fadeWidths = default);

    /// <summary>Removes the clip area that was set by the last <see cref="PushClip"/>.</summary>
    public abstract void PopClip();
}

/// <summary>The size and colours of letters.</summary>
/// <param name="Size">The font size in canvas units.</param>
/// <param name="OutlineWidth">The width of the outline in canvas units. Half of it is covered by the letters.</param>
public readonly record struct LetterStyle(float Size, Color Color, float OutlineWidth = 0)
{
    public Color OutlineColor { get; init; } = Palette.Ink;

    /// <summary>Returns a style with an outline of standard width, for text on pictures.</summary>
    public static LetterStyle Outlined(float fontSize, Color color) => new(fontSize, color, 4 + fontSize * 0.12f);
}
