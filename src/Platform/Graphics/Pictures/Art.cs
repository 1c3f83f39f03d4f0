using System.Security.Cryptography;

namespace Tolvane.QV.Platform;

/// <summary>
/// All pictures by key: "ui/panel" is a file under content/art, "noto:coin" and "game:fireball" are icons of the two
/// icon sets, with an ink line around them. An unknown key gives a visible placeholder and one log line.
/// </summary>
public static class Art
{
    /// <summary>What the icons of one colour are drawn in; to be replaced by <see cref="GetRecolored"/>.</summary>
    public static readonly Color IconColor = "#FFF8E6";
    const float IconSize = 128;

    static readonly Dictionary<string, Picture> pictures = [];
    static readonly Dictionary<(string, Color, Color), Picture> repainted = [];
    static readonly Dictionary<string, IconSet> sets = [];
    internal static readonly Drawing Placeholder = new SvgDrawing(
        static () =>
            """<path d="M5 5H95V95H5Z" fill="#FF5AC8" stroke="#2B1B33" stroke-width="8"/><path d="M25 25L75 75M75 25L25 75" stroke="#2B1B33" stroke-width="10"/>""",
        new(0, 0, 100, 100)
    );

    /// <summary>Where the pixels are kept; none without a window.</summary>
    internal static Atlas? Atlas { get; set; }
    internal static GlyphCache? GlyphCache { get; set; }

    public static Picture Get(string key) =>
        pictures.TryGetValue(key, out var known) ? known : pictures[key] = Open(key) ?? Missing(key);

    public static bool Exists(string key) =>
        (pictures.TryGetValue(key, out var known) ? known : Open(key)) is { } picture && picture.Drawing != Placeholder;

    /// <summary>The files lie elsewhere now.</summary>
    internal static void ClearCache()
    {
        pictures.Clear();
        repainted.Clear();
        lock (sets)
            sets.Clear();
    }

    /// <summary>The picture in another colour: its base colour and the shades made from it are replaced.</summary>
    public static Picture GetRecolored(string key, Color from, Color to) =>
        repainted.TryGetValue((key, from, to), out var known)
            ? known
            : repainted[(key, from, to)] = Repaint(key, from, to);

    static Picture Repaint(string key, Color from, Color to)
    {
        var name = $"{key} {Shades.ToHex(from)} {Shades.ToHex(to)}";
        if (pictures.TryGetValue(name, out var known))
            return known;
        var plain = Get(key);
        Func<string> svg = () => Shades.Repaint(Read(key), from, to);
        return pictures[name] = new(name, plain.Size)
        {
            Drawing = plain.Drawing switch
            {
                IconDrawing => new IconDrawing(svg, IconSize),
                _ when plain.Drawing == Placeholder => Placeholder,
                _ => new SvgDrawing(svg, new(0, 0, plain.Size.X, plain.Size.Y)),
            },
            Slices = plain.Slices,
            Frames = plain.Frames,
            Stacked = plain.Stacked,
        };
    }

    /// <summary>
    /// A picture made from SVG text, such as one slot of a fighter. The text is asked for on another thread, when the
    /// picture is first needed. Draw it to a rectangle that stands for the whole <paramref name="page"/>: empty borders
    /// are left out by the painter, so nobody needs to know where the slot lies on its page.
    /// </summary>
    public static Picture FromSvg(string key, Func<string> svg, Rect page) =>
        pictures.TryGetValue(key, out var known)
            ? known
            : pictures[key] = new(key, page.Size) { Drawing = new SvgDrawing(svg, page) };

    /// <summary>A PNG or JPEG picture that came from outside, or none when it can't be read or is too large.</summary>
    public static Picture? FromPhoto(byte[] file)
    {
        var key = "photo:" + Convert.ToHexString(SHA256.HashData(file));
        if (pictures.TryGetValue(key, out var known))
            return known;
        return PhotoDrawing.SizeOf(file) is { } size
            ? pictures[key] = new(key, size) { Drawing = new PhotoDrawing(file, size) }
            : null;
    }

    /// <summary>A name in large golden letters, as on the title picture.</summary>
    public static Picture GetTitlePicture(string text)
    {
        var key = "title " + text;
        return pictures.TryGetValue(key, out var known)
            ? known
            : pictures[key] = new(key, TitleDrawing.Page) { Drawing = new TitleDrawing(Font.GetGlyphs(text)) };
    }

    /// <summary>Makes pictures ready before they are shown, behind a cover.</summary>
    /// <param name="scale">How large they will be drawn: canvas units for one unit of the picture.</param>
    public static Preparation Prepare(IEnumerable<Picture> pictures, float scale = 1) =>
        new([
            .. pictures
                .Select(p => Atlas?.Request(p, Atlas.ChooseDensity(scale * Screen.PixelsPerUnit)))
                .OfType<AtlasEntry>(),
        ]);

    /// <summary>Makes the letters of a text ready that will appear bit by bit.</summary>
    public static void Prepare(string text, TextStyle look) =>
        GlyphCache?.RequestGlyphs(text, new(look.Size, look.Color, look.OutlineWidth));

    /// <summary>What is wrong with the drawn files, each with its place.</summary>
    public static IEnumerable<string> FindErrors() => ArtFile.FindErrors();

    static Picture? Open(string key)
    {
        if (key.IndexOf(':') < 0)
            return ArtFile.Open(key);
        var (set, icon) = ParseIconKey(key);
        return !set.Has(icon) ? null : new(key, new(IconSize)) { Drawing = new IconDrawing(() => Read(key), IconSize) };
    }

    static (IconSet Set, string Name) ParseIconKey(string key)
    {
        var set = key[..key.IndexOf(':')];
        var icon = key[(key.IndexOf(':') + 1)..];
        lock (sets)
            return (sets.TryGetValue(set, out var known) ? known : sets[set] = new(set), icon);
    }

    static string Read(string key)
    {
        if (key.IndexOf(':') < 0)
            return File.ReadAllText(ArtFile.PathOf(key));
        var (set, icon) = ParseIconKey(key);
        return set.Read(icon).Replace("currentColor", Shades.ToHex(IconColor));
    }

    static Picture Missing(string key)
    {
        Log.ErrorOnce($"no picture called '{key}'");
        return new(key, new(100, 100));
    }
}

/// <summary>Pictures on their way to the screen.</summary>
public sealed class Preparation
{
    readonly AtlasEntry[] spots;

    internal Preparation(AtlasEntry[] spots) => this.spots = spots;

    /// <summary>From 0 to 1.</summary>
    public float Progress => spots.Length == 0 ? 1 : (float)spots.Count(static s => !s.IsPending) / spots.Length;
    public bool Done => Array.TrueForAll(spots, static s => !s.IsPending);
}
