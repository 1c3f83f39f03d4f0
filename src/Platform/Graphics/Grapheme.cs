using System.Globalization;
using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>
/// A letter with its combining marks, which is displayed as one character. It consists of up to four UTF-16 characters,
/// which is enough for all supported languages.
/// </summary>
/// <param name="Characters">The characters, with 16 bits each. The lowest bits contain the first one.</param>
readonly record struct Grapheme(ulong Characters)
{
    const int MaxCharacters = 4,
        BitsPerCharacter = 16;

    /// <summary>An invisible character at which a line may end. Used in languages without spaces.</summary>
    public const char BreakOpportunity = '\u200B';

    /// <summary>The Unicode code point of the letter, without its combining marks.</summary>
    public int CodePoint
    {
        get
        {
            var first = (char)Characters;
            var next = (char)(Characters >> BitsPerCharacter);
            return char.IsSurrogatePair(first, next) ? char.ConvertToUtf32(first, next) : first;
        }
    }

    public override string ToString()
    {
        var text = new StringBuilder(MaxCharacters);
        for (var remaining = Characters; remaining > 0; remaining >>= BitsPerCharacter)
            text.Append((char)remaining);
        return text.ToString();
    }

    /// <summary>
    /// Returns the letters of a string, each with its combining marks, for use in <c>foreach</c>.
    /// <see cref="BreakOpportunity"/> is left out.
    /// </summary>
    public static Enumerator Split(ReadOnlySpan<char> text) => new(text);

    /// <summary>
    /// Returns whether a character is a combining mark, which belongs to the previous character. This includes the Thai
    /// vowel "am", which is partly written above the previous letter.
    /// </summary>
    public static bool IsMark(char character) =>
        character >= '\u0300'
        && (character == 'ำ' || CharUnicodeInfo.GetUnicodeCategory(character) == UnicodeCategory.NonSpacingMark);

    /// <summary>An enumerator for the letters of a text.</summary>
    public ref struct Enumerator(ReadOnlySpan<char> text)
    {
        readonly ReadOnlySpan<char> text = text;
        int position;

        public Grapheme Current { get; private set; }

        public readonly Enumerator GetEnumerator() => this;

        public bool MoveNext()
        {
            while (position < text.Length && text[position] == BreakOpportunity)
                position++;
            if (position >= text.Length)
                return false;
            ulong characters = text[position++];
            for (
                var i = 1;
                i < MaxCharacters
                    && position < text.Length
                    && (IsMark(text[position]) || char.IsSurrogatePair(text[position - 1], text[position]));
                i++
            )
                characters |= (ulong)text[position++] << (i * BitsPerCharacter);
            Current = new(characters);
            return true;
        }
    }
}
