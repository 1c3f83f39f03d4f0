using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>Small whole numbers as text, kept, since badges and counters ask for them in every frame.</summary>
public static class Numbers
{
    static readonly string[] known =
    [
        .. Enumerable.Range(0, 200).Select(n => n.ToString(CultureInfo.InvariantCulture)),
    ];

    public static string Format(int n) =>
        n >= 0 && n < known.Length ? known[n] : n.ToString(CultureInfo.InvariantCulture);
}
