namespace Tolvane.QV.Service;

/// <summary>No request tells where a player lives; the letters of his name do it for many.</summary>
public static class Country
{
    public const string Unknown = "us";

    static readonly (char First, char Last, string Country)[] letters =
    [
        ('\u3040', '\u30ff', "jp"), ('\uac00', '\ud7a3', "kr"), ('\u0e00', '\u0e7f', "th"), ('\u0400', '\u04ff', "ru"),
        // Last, since Japanese names hold them too.
        ('\u4e00', '\u9fff', "cn"),
    ];

    public static string Of(string name) =>
        Array.Find(letters, range => name.Any(letter => letter >= range.First && letter <= range.Last)).Country ?? Unknown;
}
