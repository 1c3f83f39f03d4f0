using SkiaSharp;

namespace Tolvane.QV.Platform;

/// <summary>The fonts for all texts. They can also be used without a window, to measure texts.</summary>
public static class Font
{
    /// <summary>The height of capital letters above the baseline, as a fraction of the font size.</summary>
    public const float CapHeight = 0.73f;

    static readonly Lazy<SKTypeface> chinese = OpenFont("NotoSansHans-Bold.otf");
    static readonly Lazy<SKTypeface> japanese = OpenFont("NotoSansJP-Bold.otf");
    static readonly Lazy<SKTypeface> korean = OpenFont("NotoSansKR-Bold.otf");
    static readonly Lazy<SKTypeface> thai = OpenFont("NotoSansThai_700Bold.ttf");

    /// <summary>
    /// The fonts in the order in which they are searched for a letter. Chinese and Japanese share code points for
    /// letters that they write differently, so the font of the player's language is first.
    /// </summary>
    static readonly Lazy<SKTypeface>[] fallbackFonts = [chinese, japanese, korean, thai],
        japaneseFallbackFonts = [japanese, chinese, korean, thai];

    static Dictionary<Grapheme, Glyph> glyphs = [];

    static Font() => Texts.LanguageChanged += static () => glyphs = [];

    static Lazy<SKTypeface> OpenFont(string fileName) =>
        new(() =>
        {
            var path = Path.Combine(Device.ContentFolder, "fonts", fileName);
            if (SKTypeface.FromFile(path) is { } typeface)
                return typeface;
            Log.ErrorOnce($"Cannot read the font '{path}'");
            return SKTypeface.Default;
        });

    /// <summary>
    /// Returns the width of a single line of text, in the same unit as <paramref name="fontSize"/>. An outline isn't
    /// included.
    /// </summary>
    public static float MeasureWidth(ReadOnlySpan<char> text, float fontSize)
    {
        var sum = 0f;
        foreach (var letter in Grapheme.Split(text))
            sum += GetGlyph(letter).RelativeWidth;
        return sum * fontSize;
    }

    /// <summary>Returns the glyphs of all letters in a string, in the same order.</summary>
    internal static List<Glyph> GetGlyphs(string text)
    {
        List<Glyph> result = [];
        foreach (var letter in Grapheme.Split(text))
            result.Add(GetGlyph(letter));
        return result;
    }

    /// <summary>Returns the glyph of a letter, or that of a question mark if no font contains the letter.</summary>
    internal static Glyph GetGlyph(Grapheme letter) =>
        glyphs.TryGetValue(letter, out var cached) ? cached : glyphs[letter] = CreateGlyph(letter);

    /// <summary>
    /// Creates the glyph of a letter from the first font that contains it. The fonts of the operating system are
    /// searched last, because names that players have chosen can contain any letter.
    /// </summary>
    static Glyph CreateGlyph(Grapheme letter)
    {
        var codePoint = letter.CodePoint;
        // In the Chinese font, these characters have the width of an ideograph, and the dots are at half height.
        if (Texts.Language is not ("zh" or "ja"))
        {
            if (codePoint == '…')
                return new(chinese.Value, "...");
            if (codePoint is '‘' or '’' or '“' or '”')
                return new(korean.Value, letter.ToString());
        }
        var fonts = Texts.Language == "ja" ? japaneseFallbackFonts : fallbackFonts;
        if (
            (
                Array.Find(fonts, typeface => HasGlyph(typeface.Value, codePoint))?.Value
                ?? SKFontManager.Default.MatchCharacter(codePoint)
            ) is
            { } typeface
        )
            return new(typeface, letter.ToString());
        if (char.IsControl((char)codePoint))
            return new(fonts[0].Value, "");
        Log.ErrorOnce($"No font contains the letter U+{codePoint:X4}");
        return new(fonts[0].Value, "?");
    }

    static bool HasGlyph(SKTypeface typeface, int codePoint)
    {
        using var font = typeface.ToFont();
        return font.ContainsGlyph(codePoint);
    }
}
