using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;

namespace Tolvane.QV.Platform;

/// <summary>The SVG files in the folder content/art.</summary>
static partial class ArtFile
{
    /// <summary>
    /// The pictures that can be used as stretchable frames, by the start of their keys. The first match counts. The
    /// insets are the border that doesn't stretch.
    /// </summary>
    static readonly (string Name, Insets Slices)[] frames =
    [
        ("ui/panel", new(48, 48, 48, 56)),
        ("ui/popup", new(76, 80, 76, 84)),
        ("ui/ribbon", new(120, 66, 120, 40)),
        ("ui/button-", new(56, 58, 56, 54)),
        ("ui/chip", new(40, 30)),
        ("ui/bar-", new(28, 22)),
        ("ui/tab-bar", new(60, 40)),
        ("ui/tab", new(60)),
        ("ui/cell-", new(46, 50)),
    ];

    /// <summary>Settings that allow a document type, because some drawing programs declare one.</summary>
    static readonly XmlReaderSettings readerSettings = new() { DtdProcessing = DtdProcessing.Parse };

    public static string Folder => Path.Combine(Device.ContentFolder, "art");

    public static string GetPath(string pictureKey) => Path.Combine(Folder, pictureKey + ".svg");

    /// <summary>
    /// Returns the picture from the SVG file with the given key, or null if there is no such file. The file is rendered
    /// later, when the picture is first drawn.
    /// </summary>
    public static Picture? Open(string pictureKey)
    {
        var path = GetPath(pictureKey);
        if (!File.Exists(path))
            return null;
        var size = ReadSize(path);
        var pivots = pictureKey.StartsWith("effects/")
            ? [.. FramePattern().Matches(File.ReadAllText(path)).Select(m => m.Groups[1].Value)]
            : Array.Empty<string>();
        return new(pictureKey, size)
        {
            Drawing = new SvgDrawing(() => File.ReadAllText(path), new(0, 0, size.X, size.Y)),
            FrameBorder = Array.Find(frames, f => pictureKey.StartsWith(f.Name)) is { Name: not null } frame
                ? frame.Slices
                : null,
            FrameCount = Math.Max(1, pivots.Length),
            HasStackedFrames = pivots.Length > 1 && pivots[0] == pivots[1],
        };
    }

    /// <summary>
    /// Returns the width and height of an SVG file. If it is damaged or its size isn't in pixels, logs an error and
    /// returns the size of the placeholder.
    /// </summary>
    static Vector2 ReadSize(string path)
    {
        try
        {
            using var file = File.OpenRead(path);
            using var reader = XmlReader.Create(file, readerSettings);
            return ReadSize(reader);
        }
        catch (XmlException e)
        {
            Log.ErrorOnce($"Cannot read {path}: {e.Message}");
            return new(100, 100);
        }
    }

    /// <summary>
    /// Returns the width and height of the SVG document that is opened in <paramref name="reader"/>. Drawing programs
    /// write a header before the root element, and each attribute on a line of its own.
    /// </summary>
    static Vector2 ReadSize(XmlReader reader)
    {
        reader.MoveToContent();
        return new(ReadPixels("width"), ReadPixels("height"));
        float ReadPixels(string attributeName)
        {
            var text = reader.GetAttribute(attributeName) ?? "";
            return float.TryParse(text.Replace("px", ""), CultureInfo.InvariantCulture, out var pixels) && pixels > 0
                ? pixels
                : throw new XmlException($"The {attributeName} '{text}' of the picture must be a number of pixels");
        }
    }

    /// <summary>Returns an error message for each invalid SVG file in the folder content/art.</summary>
    public static IEnumerable<string> FindErrors()
    {
        foreach (var path in Directory.EnumerateFiles(Folder, "*.svg", SearchOption.AllDirectories))
            if (FindError(path) is { } error)
                yield return $"{Path.GetRelativePath(Folder, path)}: {error}";
    }

    /// <summary>Returns an error message if an SVG file is invalid or needs other files, or null if not.</summary>
    static string? FindError(string path)
    {
        try
        {
            using var file = File.OpenRead(path);
            using var reader = XmlReader.Create(file, readerSettings);
            ReadSize(reader);
            while (reader.Read())
                if (reader.LocalName is "text" or "flowRoot")
                    return "Convert texts to paths, because players may not have their fonts";
                else if (
                    reader.LocalName == "image"
                    && (reader.GetAttribute("xlink:href") ?? reader.GetAttribute("href"))?.StartsWith("data:") == false
                )
                    return "Embed pictures instead of linking them";
            return null;
        }
        catch (XmlException e)
        {
            return e.Message;
        }
    }

    /// <summary>
    /// Returns the pattern that matches each frame of an animated picture and captures the x coordinate of its pivot.
    /// </summary>
    [GeneratedRegex("""id="Frame_\d+"\s+data-pivot="(\S+) """)]
    private static partial Regex FramePattern();
}
