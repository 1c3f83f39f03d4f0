using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>A part of a text in a single style, or an icon.</summary>
/// <param name="Color">The colour, or null for the colour of the label.</param>
/// <param name="Size">The font size in canvas units, or null for the size of the label.</param>
/// <param name="Scale">A factor for the font size.</param>
/// <param name="Icon">The index in <see cref="Icons.Inline"/>, or -1 for text.</param>
readonly record struct Run(
    string Text,
    Color? Color = null,
    float? Size = null,
    float Scale = 1,
    bool IsSuperscript = false,
    bool IsStrikethrough = false,
    int Icon = -1
);

/// <summary>
/// The parser for the tags in texts. They are <c>color</c>, <c>size</c> (in canvas units or percent), <c>sup</c>,
/// <c>s</c>, <c>sprite=n</c> and <c>b</c>, which has no effect because all text is bold. Unknown tags are shown as
/// text.
/// </summary>
static class Markup
{
    static readonly Dictionary<string, Color> colors = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White,
        ["black"] = Color.Black,
        ["red"] = Palette.Bad,
        ["green"] = Palette.Good,
        ["blue"] = "#3F86F0",
        ["yellow"] = "#FFD84A",
        ["orange"] = "#FF8A2A",
        ["purple"] = "#7C3CCB",
        ["grey"] = "#8A84A0",
    };

    /// <summary>Splits text at its tags. Each part has a single style or is an icon.</summary>
    public static List<Run> Parse(string text)
    {
        List<Run> runs = [];
        var openTags = new Stack<(string Tag, Run Before)>();
        var style = new Run("");
        var start = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '<')
                continue;
            var end = text.IndexOf('>', i);
            if (end < 0)
                continue;
            var tag = text[(i + 1)..end];
            var newStyle = ParseTag(tag, style, openTags);
            if (newStyle is not { } changed)
                continue;
            if (i > start)
                runs.Add(style with { Text = text[start..i] });
            if (changed.Icon >= 0)
                runs.Add(changed);
            else
                style = changed;
            i = end;
            start = end + 1;
        }
        if (start < text.Length)
            runs.Add(style with { Text = text[start..] });
        return runs;
    }

    /// <summary>
    /// Returns the style of the text after a tag, or null if the tag is unknown. Also updates
    /// <paramref name="openTags"/>, which contains each unclosed tag and the style before it.
    /// </summary>
    /// <param name="currentStyle">The style before the tag.</param>
    static Run? ParseTag(string tag, Run currentStyle, Stack<(string Tag, Run Before)> openTags)
    {
        if (tag.StartsWith('/'))
        {
            if (!openTags.Any(o => o.Tag == tag[1..]))
                return null;
            while (true)
            {
                var (name, previousStyle) = openTags.Pop();
                if (name == tag[1..])
                    return previousStyle;
            }
        }
        var separator = tag.IndexOf('=');
        var (tagName, value) = separator < 0 ? (tag, "") : (tag[..separator], tag[(separator + 1)..].Trim('"', ' '));
        Run? newStyle = tagName switch
        {
            "b" => currentStyle,
            "s" => currentStyle with { IsStrikethrough = true },
            "sup" => currentStyle with { IsSuperscript = true, Scale = currentStyle.Scale * 0.6f },
            "color" => ParseColor(value) is { } color ? currentStyle with { Color = color } : null,
            "size" => ParseSize(value, currentStyle),
            "sprite" when int.TryParse(value, CultureInfo.InvariantCulture, out var icon) && icon >= 0 =>
                currentStyle with
                {
                    Icon = icon,
                },
            _ => null,
        };
        if (newStyle is { Icon: < 0 })
            openTags.Push((tagName, currentStyle));
        return newStyle;
    }

    static Run? ParseSize(string value, Run style)
    {
        if (!float.TryParse(value.TrimEnd('%'), CultureInfo.InvariantCulture, out var size) || size <= 0)
            return null;
        return value.EndsWith('%') ? style with { Scale = size / 100 } : style with { Size = size };
    }

    static Color? ParseColor(string value)
    {
        if (colors.TryGetValue(value, out var namedColor))
            return namedColor;
        return value.Length is 7 or 9 && value[0] == '#' && value.Skip(1).All(char.IsAsciiHexDigit)
            ? Color.Parse(value)
            : default(Color?);
    }
}
