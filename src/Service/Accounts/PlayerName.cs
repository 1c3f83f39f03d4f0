using System.Text;
using static System.Globalization.UnicodeCategory;

namespace Tolvane.QV.Service;

/// <summary>The rules for the names of players, in the game and on the server.</summary>
public static class PlayerName
{
    public const int MaxLength = 24;

    /// <summary>Characters that are invisible, although Unicode classifies them as letters or symbols.</summary>
    const string InvisibleCharacters = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>Invisible characters that are allowed, because some scripts and emojis need them.</summary>
    const string AllowedJoiners = "\u200C\u200D";

    /// <summary>The start of the names that servers generate. A number follows it.</summary>
    const string GeneratedPrefix = "Player_";

    /// <summary>Returns the name of a new player who hasn't chosen one. It is unique only on its server.</summary>
    internal static string Generate(int arenaId) => $"{GeneratedPrefix}{arenaId}";

    /// <summary>Returns whether a server has generated the name, because the player hasn't chosen one.</summary>
    public static bool IsGenerated(string name) =>
        name.StartsWith(GeneratedPrefix, StringComparison.Ordinal)
        && name.AsSpan(GeneratedPrefix.Length) is { Length: > 0 } number
        && !number.ContainsAnyExceptInRange('0', '9');

    /// <summary>
    /// Returns a name without line breaks and control characters, shortened to <see cref="MaxLength"/>. Returns an
    /// empty string if it contains no visible characters.
    /// </summary>
    public static string Normalize(string typedName)
    {
        var name = string.Concat(
                typedName
                    .EnumerateRunes()
                    .Where(static letter =>
                        Rune.GetUnicodeCategory(letter)
                            is not (Control or Format or LineSeparator or ParagraphSeparator)
                        || AllowedJoiners.Contains($"{letter}")
                    )
            )
            .Trim();
        if (name.Length > MaxLength)
            name = name[..(char.IsHighSurrogate(name[MaxLength - 1]) ? MaxLength - 1 : MaxLength)].TrimEnd();
        return name.EnumerateRunes().Any(IsVisible) ? name : "";
    }

    static bool IsVisible(Rune letter) =>
        !InvisibleCharacters.Contains($"{letter}")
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
