using System.Text.RegularExpressions;

namespace Tolvane.QV.Platform;

/// <summary>
/// The dark and light shades that belong to each colour. Pictures combine a colour only with these two shades, so they
/// can be recoloured by replacing all three.
/// </summary>
public static partial class Shades
{
    /// <summary>Returns the darker shade of a colour, which is slightly more violet.</summary>
    public static Color Darken(Color color) => AdjustColor(color, 265, 13, 1.12, 0.74);

    /// <summary>Returns the lighter shade of a colour, which is slightly more yellow.</summary>
    public static Color Lighten(Color color) => AdjustColor(color, 55, 8, 0.7, 1.12);

    /// <summary>
    /// Returns the source of an SVG in which <paramref name="oldColor"/> and its two shades are replaced by
    /// <paramref name="newColor"/> and its shades.
    /// </summary>
    internal static string Recolor(string svg, Color oldColor, Color newColor)
    {
        var changes = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase)
        {
            [ToHex(Lighten(oldColor))] = ToHex(Lighten(newColor)),
            [ToHex(Darken(oldColor))] = ToHex(Darken(newColor)),
            [ToHex(oldColor)] = ToHex(newColor),
        };
        return ColorPattern().Replace(svg, m => changes.GetValueOrDefault(m.Value, m.Value));
    }

    [GeneratedRegex("#[0-9A-Fa-f]{6}")]
    private static partial Regex ColorPattern();

    /// <summary>Returns a colour in the form #RRGGBB, without its alpha.</summary>
    internal static string ToHex(Color color) => $"#{color.R:X2}{color.G:X2}{color.B:X2}";

    /// <summary>
    /// Returns a colour with a changed brightness and saturation. Its hue is moved towards <paramref name="targetHue"/>
    /// by at most <paramref name="maxHueShift"/>, both in degrees.
    /// </summary>
    static Color AdjustColor(
        Color color,
        double targetHue,
        double maxHueShift,
        double saturationFactor,
        double brightnessFactor
    )
    {
        var (hue, s, v) = ToHsv(color);
        var hueDistance = (targetHue - hue + 540) % 360 - 180;
        // The shortest path from yellowish green to violet leads over brown. Keep the hue almost unchanged instead.
        if (targetHue == 265 && hue is > 65 and < 90)
            hueDistance = 1;
        hue += Math.Sign(hueDistance) * Math.Min(Math.Abs(hueDistance), maxHueShift);
        if (brightnessFactor < 1 && s < 0.12)
        {
            hue = 250;
            s = 0.16;
        }
        return FromHsv(
            hue,
            Math.Min(1, s * saturationFactor),
            Math.Min(1, v * brightnessFactor + (brightnessFactor > 1 ? 0.06 : 0))
        );
    }

    static (double Hue, double Saturation, double Value) ToHsv(Color c)
    {
        double r = c.R;
        double g = c.G;
        double b = c.B;
        double max = Math.Max(r, Math.Max(g, b));
        double d = max - Math.Min(r, Math.Min(g, b));
        var hue =
            d == 0 ? 250
            : max == r ? (g - b) / d * 60
            : max == g ? (b - r) / d * 60 + 120
            : (r - g) / d * 60 + 240;
        return ((hue + 360) % 360, max == 0 ? 0 : d / max, max / 255);
    }

    static Color FromHsv(double hue, double s, double v)
    {
        byte Part(int n)
        {
            var k = (n + hue / 60 + 12) % 6;
            return (byte)Math.Round((v - v * s * Math.Max(0, Math.Min(Math.Min(k, 4 - k), 1))) * 255);
        }
        return new(Part(5), Part(3), Part(1));
    }
}
