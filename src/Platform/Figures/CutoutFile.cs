using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Tolvane.QV.Platform;

/// <summary>Reads drawings and their slots from SVG files.</summary>
static class CutoutFile
{
    /// <summary>The distance in page units by which slots may extend beyond the page.</summary>
    const float PageMargin = 200;

    /// <summary>
    /// Opens an SVG drawing, passes its root element to <paramref name="parse"/> and returns the result. If the file is
    /// missing or damaged, logs an error and returns null.
    /// </summary>
    /// <param name="drawingKey">The path of the drawing below content/art, without its extension.</param>
    public static T? Read<T>(string drawingKey, Func<XElement, T> parse)
        where T : class
    {
        try
        {
            // XElement treats a path as a URI, and would not find a folder such as "Jürgen/Ringwall%201.0".
            using var file = File.OpenRead(ArtFile.GetPath(drawingKey));
            var root = XElement.Load(file);
            CopyDefinitions(root);
            return parse(root);
        }
        catch (Exception e) when (e is IOException or XmlException or FormatException or InvalidOperationException)
        {
            Log.ErrorOnce($"Cannot read art/{drawingKey}.svg: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Copies the definitions of a drawing, such as gradients and CSS classes, to each slot, because slots are rendered
    /// separately. Drawing programs write them at the start of the file.
    /// </summary>
    static void CopyDefinitions(XElement root)
    {
        foreach (var definitions in root.Elements().Where(static e => e.Name.LocalName is "defs" or "style").ToArray())
        foreach (var slot in root.Descendants().Where(static e => e.Attribute("data-pivot") is not null).ToArray())
            slot.AddFirst(definitions);
    }

    public static Vector2 ReadDrawingSize(XElement root)
    {
        var box = ReadNumbers(root, "viewBox", 4);
        return new(box[2], box[3]);
    }

    /// <summary>
    /// Returns the point in an attribute of an SVG element. The attribute must contain two numbers, separated by a
    /// space.
    /// </summary>
    public static Vector2 ReadPoint(XElement element, string attributeName)
    {
        var numbers = ReadNumbers(element, attributeName, 2);
        return new(numbers[0], numbers[1]);
    }

    static float[] ReadNumbers(XElement element, string attributeName, int count)
    {
        var numbers = ((string?)element.Attribute(attributeName) ?? "").Split(' ');
        if (numbers.Length != count)
            throw new FormatException(
                $"The attribute {attributeName} of '{(string?)element.Attribute("id")}' must contain {count} numbers"
            );
        return [.. numbers.Select(static number => float.Parse(number, CultureInfo.InvariantCulture))];
    }

    public static Slot ReadSlot(string drawingKey, Vector2 pageSize, XElement element)
    {
        var name = (string?)element.Attribute("id") ?? "";
        return CreateSlot(
            $"{drawingKey}#{name}",
            pageSize,
            element,
            name,
            (string?)element.Attribute("data-parent") ?? "",
            ReadPoint(element, "data-pivot")
        );
    }

    public static Slot CreateSlot(
        string pictureKey,
        Vector2 pageSize,
        XElement element,
        string name,
        string parent,
        Vector2 pivot
    )
    {
        var text = element.ToString(SaveOptions.DisableFormatting);
        return new(
            name,
            parent,
            pivot,
            pictureKey,
            () => text,
            new(-PageMargin, -PageMargin, pageSize.X + 2 * PageMargin, pageSize.Y + 2 * PageMargin)
        );
    }
}
