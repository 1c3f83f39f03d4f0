using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>
/// A formatter for whole numbers. The texts of small numbers are cached, because some widgets need them in every frame.
/// </summary>
public static class Numbers
{
    static readonly string[] cachedTexts =
    [
        .. Enumerable.Range(0, 200).Select(n => n.ToString(CultureInfo.InvariantCulture)),
    ];

    /// <summary>Returns a whole number as text, without thousands separators.</summary>
    public static string Format(int number) =>
        number >= 0 && number < cachedTexts.Length
            ? cachedTexts[number]
            : number.ToString(CultureInfo.InvariantCulture);
}
