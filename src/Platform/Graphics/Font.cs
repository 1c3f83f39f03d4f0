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

    static Lazy<SKTypeface> OpenFont(string file) =>
        new(() =>
        {
            var path = Path.Combine(Device.ContentFolder, "fonts", file);
            if (SKTypeface.FromFile(path) is { } face)
                return face;
            Log.ErrorOnce($"Cannot read the font '{path}'");
            return SKTypeface.Default;
        });

    /// <summary>Returns the width of a single line of text, without its outline.</summary>
    /// <param name="size">The font size. The result has the same unit.</param>
    public static float MeasureWidth(ReadOnlySpan<char> text, float size)
    {
        var sum = 0f;
        foreach (var letter in Grapheme.Split(text))
            sum += GetGlyph(letter).RelativeWidth;
        return sum * size;
    }

    /// <summary>Returns the glyph of each letter in a text.</summary>
    internal static List<Glyph> GetGlyphs(string text)
    {
        List<Glyph> found = [];
        foreach (var letter in Grapheme.Split(text))
            found.Add(GetGlyph(letter));
        return found;
    }

    /// <summary>Returns the glyph of a letter. If no font contains the letter, returns a question mark.</summary>
    internal static Glyph GetGlyph(Grapheme letter) =>
        glyphs.TryGetValue(letter, out var known) ? known : glyphs[letter] = CreateGlyph(letter);

    /// <summary>
    /// Selects the font for a letter. Names that players have chosen can contain any letter, so the fonts of the
    /// operating system are searched last.
    /// </summary>
    static Glyph CreateGlyph(Grapheme letter)
    {
        var first = letter.CodePoint;
        // In the Chinese font, these characters have the width of an ideograph, and the dots are at half height.
        if (Texts.Language is not ("zh" or "ja"))
        {
            if (first == '…')
                return new(chinese.Value, "...");
            if (first is '‘' or '’' or '“' or '”')
                return new(korean.Value, letter.ToString());
        }
        var own = Texts.Language == "ja" ? japaneseFallbackFonts : fallbackFonts;
        if (
            (
                Array.Find(own, face => HasGlyph(face.Value, first))?.Value
                ?? SKFontManager.Default.MatchCharacter(first)
            ) is
            { } face
        )
            return new(face, letter.ToString());
        if (char.IsControl((char)first))
            return new(own[0].Value, "");
        Log.ErrorOnce($"No font contains the letter U+{first:X4}");
        return new(own[0].Value, "?");
    }

    static bool HasGlyph(SKTypeface face, int letter)
    {
        using var font = face.ToFont();
        return font.ContainsGlyph(letter);
    }
}
