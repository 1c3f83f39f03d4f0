namespace Tolvane.QV.Platform;

/// <summary>
/// A picture that can be drawn with a <see cref="Painter"/>. It is rendered when it is first drawn. Get one from
/// <see cref="Art"/>.
/// </summary>
public sealed class Picture(string key, Vector2 size)
{
    /// <summary>The unique name of the picture, see <see cref="Art"/>.</summary>
    public string Key => key;

    /// <summary>
    /// The width and height of the picture. For parts of the user interface, they are in canvas units.
    /// </summary>
    public Vector2 Size => size;

    /// <summary>
    /// The width of the border on each side that keeps its thickness if the picture is used as a frame. Null if the
    /// picture isn't a frame.
    /// </summary>
    public Insets? FrameBorder { get; init; }

    /// <summary>
    /// The number of animation frames in the picture. They are next to each other, or below each other if
    /// <see cref="HasStackedFrames"/> is true.
    /// </summary>
    public int FrameCount { get; init; } = 1;

    /// <summary>Whether the animation frames are below each other instead of next to each other.</summary>
    public bool HasStackedFrames { get; init; }

    /// <summary>
    /// Returns the part of the picture that contains the animation frame with the given index, which starts at 0. The
    /// result is in fractions of the picture's size, for <see cref="Sprite.SourceArea"/>.
    /// </summary>
    /// <param name="frameIndex">The index of the frame, starting at 0.</param>
    public Rect GetFrameArea(int frameIndex) =>
        HasStackedFrames
            ? new(0, (float)frameIndex / FrameCount, 1, 1f / FrameCount)
            : new((float)frameIndex / FrameCount, 0, 1f / FrameCount, 1);

    /// <summary>The drawing from which the picture is rendered.</summary>
    internal Drawing Drawing { get; init; } = Art.Placeholder;

    /// <summary>The rendered versions of the picture in different sizes.</summary>
    internal List<AtlasEntry> AtlasEntries { get; } = [];

    /// <summary>
    /// The part of the picture that isn't transparent, in the same units as <see cref="Size"/>. Until the picture has
    /// been rendered, this is the whole picture.
    /// </summary>
    internal Rect DrawnArea =>
        AtlasEntries.Find(static entry => entry.Texture is not null)?.DrawnArea ?? new(0, 0, size.X, size.Y);

    public override string ToString() => key;
}
