using System.Text;
using SkiaSharp;

namespace Tolvane.QV.Platform;

/// <summary>How wide letters are; works without a window.</summary>
public static class Font
{
    /// <summary>From the base line up to the top of a capital letter, as part of the size.</summary>
    public const float CapHeight = 0.73f;
    const int Measured = 1000;

    static readonly Lazy<SKTypeface> bold = new(() => Open("NotoSansHans-Bold.otf")), regular = new(() => Open("NotoSansHans-Regular.otf"));
    static readonly Lazy<SKTypeface>[] helpers = [new(() => Open("NotoSansKR-Bold.otf")), new(() => Open("NotoSansThai_700Bold.ttf"))];
    static readonly Dictionary<(int Letter, bool Bold), float> widths = [];

    static SKTypeface Open(string file)
    {
        var path = Path.Combine(Device.ContentFolder, "fonts", file);
        if (SKTypeface.FromFile(path) is { } face) return face;
        Log.ErrorOnce($"cannot read the font {path}");
        return SKTypeface.Default;
    }

    public static float Width(ReadOnlySpan<char> text, float size, bool bold = true)
    {
        var sum = 0f;
        foreach (var letter in text.EnumerateRunes()) sum += Width(letter, bold);
        return sum * size;
    }
    /// <summary>For size 1.</summary>
    internal static float Width(Rune letter, bool bold)
    {
        if (widths.TryGetValue((letter.Value, bold), out var width)) return width;
        using var font = Sized(Face(letter, bold), Measured);
        return widths[(letter.Value, bold)] = font.MeasureText(Shown(letter, font.Typeface).ToString()) / Measured;
    }

    static bool Has(SKTypeface face, Rune letter)
    {
        using var font = face.ToFont();
        return font.ContainsGlyph(letter.Value);
    }

    internal static SKFont Sized(SKTypeface face, float size) => new(face, size) { Edging = SKFontEdging.Antialias, Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None };
    /// <summary>Names that players chose may hold any letter: other fonts help out, at last the computer's own.</summary>
    internal static SKTypeface Face(Rune letter, bool isBold)
    {
        var own = (isBold ? bold : regular).Value;
        return Has(own, letter) ? own : Helper(letter) ?? own;
    }
    static SKTypeface? Helper(Rune letter) => Array.Find(helpers, face => Has(face.Value, letter))?.Value ?? SKFontManager.Default.MatchCharacter(letter.Value);
    /// <summary>A letter that no font has is shown as a question mark, never as an empty box.</summary>
    internal static Rune Shown(Rune letter, SKTypeface face)
    {
        if (Has(face, letter) || Rune.IsControl(letter)) return letter;
        Log.ErrorOnce($"no font has the letter U+{letter.Value:X4}");
        return new('?');
    }
}
