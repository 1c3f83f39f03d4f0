using System.Globalization;

namespace Tolvane.QV.Frame;

public static class StringExtensions
{
    /// <summary>The resource path of a path as the editor writes it.</summary>
    public static string RemoveRedundantResourceLink(this string text) => text.RemoveRedundantResourcePrefix().RemovePngTail().Replace(".prefab", "");
    public static string RemoveRedundantResourcePrefix(this string text) => text.Replace("Assets/Resources/", "");
    public static string RemovePngTail(this string text) => text.Replace(".png", "");
    public static DateTime ToDate(this string str, string format) => DateTime.ParseExact(str, format, CultureInfo.InvariantCulture);
}
