using System.Globalization;
using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>What stands as one on a line: a letter with the marks above, below and behind it. Four characters are enough for every script here.</summary>
readonly record struct Grapheme(ulong Characters)
{
    const int MaxCharacters = 4,
        Bits = 16;

    /// <summary>Tells where a line may end and is never drawn.</summary>
    public const char BreakOpportunity = '\u200B';

    public int First
    {
        get
        {
            var first = (char)Characters;
            var next = (char)(Characters >> Bits);
            return char.IsSurrogatePair(first, next) ? char.ConvertToUtf32(first, next) : first;
        }
    }

    public override string ToString()
    {
        var text = new StringBuilder(MaxCharacters);
        for (var rest = Characters; rest > 0; rest >>= Bits)
            text.Append((char)rest);
        return text.ToString();
    }

    public static Walk Split(ReadOnlySpan<char> text) => new(text);

    /// <summary>Whether a character sits on the one before it. Thai's "am" is drawn partly above it, too.</summary>
    public static bool IsMark(char c) =>
        c >= '\u0300' && (c == 'ำ' || CharUnicodeInfo.GetUnicodeCategory(c) == UnicodeCategory.NonSpacingMark);

    public ref struct Walk(ReadOnlySpan<char> text)
    {
        readonly ReadOnlySpan<char> text = text;
        int at;

        public Grapheme Current { get; private set; }

        public readonly Walk GetEnumerator() => this;

        public bool MoveNext()
        {
            while (at < text.Length && text[at] == BreakOpportunity)
                at++;
            if (at >= text.Length)
                return false;
            ulong characters = text[at++];
            for (
                var i = 1;
                i < MaxCharacters
                    && at < text.Length
                    && (IsMark(text[at]) || char.IsSurrogatePair(text[at - 1], text[at]));
                i++
            )
                characters |= (ulong)text[at++] << (i * Bits);
            Current = new(characters);
            return true;
        }
    }
}
