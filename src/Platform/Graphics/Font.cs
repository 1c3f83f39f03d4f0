using SkiaSharp;

namespace Tolvane.QV.Platform;

/// <summary>How wide letters are; works without a window.</summary>
public static class Font
{
    /// <summary>From the base line up to the top of a capital letter, as part of the size.</summary>
    public const float CapHeight = 0.73f;

    static readonly Lazy<SKTypeface> chinese = Open("NotoSansHans-Bold.otf");
    static readonly Lazy<SKTypeface> japanese = Open("NotoSansJP-Bold.otf");
    static readonly Lazy<SKTypeface> korean = Open("NotoSansKR-Bold.otf");
    static readonly Lazy<SKTypeface> thai = Open("NotoSansThai_700Bold.ttf");

    /// <summary>Chinese and Japanese write many letters differently that have the same number, so the player's own come first.</summary>
    static readonly Lazy<SKTypeface>[] faces = [chinese, japanese, korean, thai],
        japaneseFirst = [japanese, chinese, korean, thai];

    static Dictionary<Grapheme, Glyph> glyphs = [];

    static Font() => Texts.Changed += static () => glyphs = [];

    static Lazy<SKTypeface> Open(string file) =>
        new(() =>
        {
            var path = Path.Combine(Device.ContentFolder, "fonts", file);
            if (SKTypeface.FromFile(path) is { } face)
                return face;
            Log.ErrorOnce($"cannot read the font {path}");
            return SKTypeface.Default;
        });

    public static float MeasureWidth(ReadOnlySpan<char> text, float size)
    {
        var sum = 0f;
        foreach (var letter in Grapheme.Split(text))
            sum += GetGlyph(letter).Width;
        return sum * size;
    }

    internal static List<Glyph> GetGlyphs(string text)
    {
        List<Glyph> found = [];
        foreach (var letter in Grapheme.Split(text))
            found.Add(GetGlyph(letter));
        return found;
    }

    internal static Glyph GetGlyph(Grapheme letter) =>
        glyphs.TryGetValue(letter, out var known) ? known : glyphs[letter] = Choose(letter);

    /// <summary>Names that players chose may hold any letter: at last the computer's own fonts help out. A letter that none has is shown as a question mark, never as an empty box.</summary>
    static Glyph Choose(Grapheme letter)
    {
        var first = letter.First;
        // The Chinese letters are as wide as an ideograph and hang their dots at half height.
        if (Texts.Language is not ("zh" or "ja"))
        {
            if (first == '…')
                return new(chinese.Value, "...");
            if (first is '‘' or '’' or '“' or '”')
                return new(korean.Value, letter.ToString());
        }
        var own = Texts.Language == "ja" ? japaneseFirst : faces;
        if (
            (Array.Find(own, face => Has(face.Value, first))?.Value ?? SKFontManager.Default.MatchCharacter(first)) is
            { } face
        )
            return new(face, letter.ToString());
        if (char.IsControl((char)first))
            return new(own[0].Value, "");
        Log.ErrorOnce($"no font has the letter U+{first:X4}");
        return new(own[0].Value, "?");
    }

    static bool Has(SKTypeface face, int letter)
    {
        using var font = face.ToFont();
        return font.ContainsGlyph(letter);
    }
}
