using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Tolvane.QV.Platform;

/// <summary>Reads drawings and their slots from SVG files.</summary>
static class CutoutFile
{
    /// <summary>The distance in page units by which slots may extend beyond the page.</summary>
    const float PageMargin = 200;

    /// <summary>Reads a drawing. If the file is missing or damaged, logs an error and returns null.</summary>
    public static T? Read<T>(string key, Func<XElement, T> read)
        where T : class
    {
        try
        {
            return read(XElement.Load(ArtFile.GetPath(key)));
        }
        catch (Exception e) when (e is IOException or XmlException or FormatException or InvalidOperationException)
        {
            Log.ErrorOnce($"Cannot read art/{key}.svg: {e.Message}");
            return null;
        }
    }

    public static Vector2 ReadPageSize(XElement root) =>
        ReadNumbers(root, "viewBox", 4) is var box ? new(box[2], box[3]) : default;

    /// <summary>Returns the two numbers in an attribute as a point.</summary>
    public static Vector2 ReadPoint(XElement element, string name) =>
        ReadNumbers(element, name, 2) is var numbers ? new(numbers[0], numbers[1]) : default;

    static float[] ReadNumbers(XElement element, string name, int count)
    {
        var numbers = ((string?)element.Attribute(name) ?? "").Split(' ');
        if (numbers.Length != count)
            throw new FormatException(
                $"The attribute {name} of '{(string?)element.Attribute("id")}' must contain {count} numbers"
            );
        return [.. numbers.Select(static number => float.Parse(number, CultureInfo.InvariantCulture))];
    }

    public static Slot ReadSlot(string key, Vector2 page, XElement group)
    {
        var name = (string?)group.Attribute("id") ?? "";
        return CreateSlot(
            $"{key}#{name}",
            page,
            group,
            name,
            (string?)group.Attribute("data-parent") ?? "",
            ReadPoint(group, "data-pivot")
        );
    }

    public static Slot CreateSlot(string key, Vector2 page, XElement group, string name, string parent, Vector2 pivot)
    {
        var text = group.ToString(SaveOptions.DisableFormatting);
        return new(
            name,
            parent,
            pivot,
            key,
            () => text,
            new(-PageMargin, -PageMargin, page.X + 2 * PageMargin, page.Y + 2 * PageMargin)
        );
    }
}
