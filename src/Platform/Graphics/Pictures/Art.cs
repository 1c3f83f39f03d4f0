using System.Security.Cryptography;

namespace Tolvane.QV.Platform;

/// <summary>
/// All pictures of the game by key. "ui/panel" is an SVG file in the folder content/art. "noto:coin" and
/// "game:fireball" are icons from the two icon sets, which are drawn with a dark outline. For an unknown key, a
/// striking placeholder is shown and an error is logged once.
/// </summary>
public static class Art
{
    /// <summary>The colour of single-coloured icons. Replace it with <see cref="GetRecolored"/>.</summary>
    public static readonly Color IconColor = "#FFF8E6";
    const float IconSize = 128;

    static readonly Dictionary<string, Picture> pictures = [];
    static readonly Dictionary<(string, Color, Color), Picture> recoloredPictures = [];
    static readonly Dictionary<string, IconSet> iconSets = [];

    /// <summary>The drawing that replaces a missing or damaged picture, a pink square with a cross.</summary>
    internal static readonly Drawing Placeholder = new SvgDrawing(
        static () =>
            """<path d="M5 5H95V95H5Z" fill="#FF5AC8" stroke="#2B1B33" stroke-width="8"/><path d="M25 25L75 75M75 25L25 75" stroke="#2B1B33" stroke-width="10"/>""",
        new(0, 0, 100, 100)
    );

    /// <summary>The textures that contain the rendered pictures, or null if there is no window.</summary>
    internal static Atlas? Atlas { get; set; }

    /// <summary>The rendered letters, or null if there is no window.</summary>
    internal static GlyphCache? GlyphCache { get; set; }

    /// <summary>
    /// Returns the picture with the given key, such as "ui/panel" or "noto:coin". If there is none, returns a
    /// placeholder.
    /// </summary>
    public static Picture Get(string pictureKey) =>
        pictures.TryGetValue(pictureKey, out var cached)
            ? cached
            : pictures[pictureKey] = OpenPicture(pictureKey) ?? CreatePlaceholder(pictureKey);

    /// <summary>Returns whether there is a picture with the given key.</summary>
    public static bool Exists(string pictureKey) =>
        (pictures.TryGetValue(pictureKey, out var cached) ? cached : OpenPicture(pictureKey)) is { } picture
        && picture.Drawing != Placeholder;

    /// <summary>
    /// Discards all loaded pictures, so that <see cref="Get"/> reads them again. Call it when the content folder has
    /// changed.
    /// </summary>
    internal static void ClearCache()
    {
        pictures.Clear();
        recoloredPictures.Clear();
        lock (iconSets)
            iconSets.Clear();
    }

    /// <summary>
    /// Returns the picture with the given key, in which <paramref name="oldColor"/> and its shades are replaced by
    /// <paramref name="newColor"/> and its shades. If there is no such picture, returns a placeholder.
    /// </summary>
    public static Picture GetRecolored(string pictureKey, Color oldColor, Color newColor) =>
        recoloredPictures.TryGetValue((pictureKey, oldColor, newColor), out var cached)
            ? cached
            : recoloredPictures[(pictureKey, oldColor, newColor)] = CreateRecolored(pictureKey, oldColor, newColor);

    static Picture CreateRecolored(string pictureKey, Color oldColor, Color newColor)
    {
        var name = $"{pictureKey} {Shades.ToHex(oldColor)} {Shades.ToHex(newColor)}";
        if (pictures.TryGetValue(name, out var cached))
            return cached;
        var original = Get(pictureKey);
        Func<string> svg = () => Shades.Recolor(ReadSvg(pictureKey), oldColor, newColor);
        return pictures[name] = new(name, original.Size)
        {
            Drawing = original.Drawing switch
            {
                IconDrawing => new IconDrawing(svg, IconSize),
                _ when original.Drawing == Placeholder => Placeholder,
                _ => new SvgDrawing(svg, new(0, 0, original.Size.X, original.Size.Y)),
            },
            FrameBorder = original.FrameBorder,
            FrameCount = original.FrameCount,
            HasStackedFrames = original.HasStackedFrames,
        };
    }

    /// <summary>
    /// Returns the picture with the given key. If there is none, creates it. <paramref name="viewBox"/> is the area
    /// that the picture shows, in SVG coordinates.
    /// </summary>
    /// <param name="pictureKey">A unique name for the picture.</param>
    /// <param name="createSvg">
    /// Returns the SVG elements. Called on a background thread each time the picture is rendered at a new size.
    /// </param>
    /// <param name="viewBox">
    /// The area to show. It may be much larger than the drawing, because transparent borders need no memory.
    /// </param>
    public static Picture FromSvg(string pictureKey, Func<string> createSvg, Rect viewBox) =>
        pictures.TryGetValue(pictureKey, out var cached)
            ? cached
            : pictures[pictureKey] = new(pictureKey, viewBox.Size) { Drawing = new SvgDrawing(createSvg, viewBox) };

    /// <summary>
    /// Returns a picture from the contents of a PNG or JPEG file, or null if the file is invalid or the picture is too
    /// large.
    /// </summary>
    public static Picture? FromPhoto(byte[] fileContents)
    {
        var pictureKey = "photo:" + Convert.ToHexString(SHA256.HashData(fileContents));
        if (pictures.TryGetValue(pictureKey, out var cached))
            return cached;
        return PhotoDrawing.ReadSize(fileContents) is { } size
            ? pictures[pictureKey] = new(pictureKey, size) { Drawing = new PhotoDrawing(fileContents, size) }
            : null;
    }

    /// <summary>Returns a picture that shows the given text in large golden letters, as on the title screen.</summary>
    public static Picture GetTitlePicture(string text)
    {
        var pictureKey = "title " + text;
        return pictures.TryGetValue(pictureKey, out var cached)
            ? cached
            : pictures[pictureKey] = new(pictureKey, TitleDrawing.PictureSize)
            {
                Drawing = new TitleDrawing(Font.GetGlyphs(text)),
            };
    }

    /// <summary>
    /// Starts to render pictures in the background before they are needed, for example during a loading screen.
    /// <paramref name="scale"/> is the scale at which a canvas will show them.
    /// </summary>
    public static Preparation Prepare(IEnumerable<Picture> pictures, float scale = 1) =>
        new([
            .. pictures
                .Select(p => Atlas?.Request(p, Atlas.ChooseDensity(scale * Screen.PixelsPerUnit)))
                .OfType<AtlasEntry>(),
        ]);

    /// <summary>
    /// Starts to render the letters of a string before they are needed. Use it for text that appears letter by letter.
    /// </summary>
    public static void Prepare(string text, TextStyle style) =>
        GlyphCache?.RequestGlyphs(text, new(style.Size, style.Color, style.OutlineWidth));

    /// <summary>Returns an error message for each invalid SVG file in the folder content/art.</summary>
    public static IEnumerable<string> FindErrors() => ArtFile.FindErrors();

    static Picture? OpenPicture(string pictureKey)
    {
        if (pictureKey.IndexOf(':') < 0)
            return ArtFile.Open(pictureKey);
        var (set, icon) = ParseIconKey(pictureKey);
        return !set.Has(icon)
            ? null
            : new(pictureKey, new(IconSize)) { Drawing = new IconDrawing(() => ReadSvg(pictureKey), IconSize) };
    }

    /// <summary>Splits the key of an icon, such as "noto:coin", into the icon set and the name of the icon.</summary>
    static (IconSet Set, string Name) ParseIconKey(string pictureKey)
    {
        var set = pictureKey[..pictureKey.IndexOf(':')];
        var icon = pictureKey[(pictureKey.IndexOf(':') + 1)..];
        lock (iconSets)
            return (iconSets.TryGetValue(set, out var cached) ? cached : iconSets[set] = new(set), icon);
    }

    /// <summary>Returns the SVG source of the picture or icon with the given key, which must exist.</summary>
    static string ReadSvg(string pictureKey)
    {
        if (pictureKey.IndexOf(':') < 0)
            return File.ReadAllText(ArtFile.GetPath(pictureKey));
        var (set, icon) = ParseIconKey(pictureKey);
        return set.ReadSvg(icon).Replace("currentColor", Shades.ToHex(IconColor));
    }

    /// <summary>Returns a placeholder for a picture that doesn't exist, and logs an error.</summary>
    static Picture CreatePlaceholder(string pictureKey)
    {
        Log.ErrorOnce($"There is no picture '{pictureKey}'");
        return new(pictureKey, new(100, 100));
    }
}

/// <summary>The progress of rendering pictures in advance.</summary>
public sealed class Preparation
{
    readonly AtlasEntry[] entries;

    internal Preparation(AtlasEntry[] entries) => this.entries = entries;

    /// <summary>The fraction of the pictures that are ready, from 0 to 1. It is 1 if there are no pictures.</summary>
    public float Progress => entries.Length == 0 ? 1 : (float)entries.Count(static s => !s.IsPending) / entries.Length;

    /// <summary>Whether all pictures are ready.</summary>
    public bool IsDone => Array.TrueForAll(entries, static s => !s.IsPending);
}
