using System.Text;
using static System.Globalization.UnicodeCategory;

namespace Tolvane.QV.Service;

/// <summary>What players may be called, for the game and its server.</summary>
public static class PlayerName
{
    public const int MaxLength = 24;

    /// <summary>Fill a place and show nothing, though they count as letters or signs.</summary>
    const string Blanks = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>Some writings join their letters with these, and families of faces.</summary>
    const string Joiners = "\u200C\u200D";

    /// <summary>One line of it, without what turns the line round; empty when nothing could be seen.</summary>
    public static string Clean(string typed)
    {
        var name = string.Concat(
                typed
                    .EnumerateRunes()
                    .Where(static letter =>
                        Rune.GetUnicodeCategory(letter)
                            is not (Control or Format or LineSeparator or ParagraphSeparator)
                        || Joiners.Contains($"{letter}")
                    )
            )
            .Trim();
        if (name.Length > MaxLength)
            name = name[..(char.IsHighSurrogate(name[MaxLength - 1]) ? MaxLength - 1 : MaxLength)].TrimEnd();
        return name.EnumerateRunes().Any(IsVisible) ? name : "";
    }

    static bool IsVisible(Rune letter) =>
        !Blanks.Contains($"{letter}")
        && Rune.GetUnicodeCategory(letter)
            is not (
                Format
                or SpaceSeparator
                or NonSpacingMark
                or SpacingCombiningMark
                or EnclosingMark
                or PrivateUse
                or OtherNotAssigned
            );
}
