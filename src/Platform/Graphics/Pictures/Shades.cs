using System.Text.RegularExpressions;

namespace Tolvane.QV.Platform;

/// <summary>
/// The dark and light shades that belong to each colour. Pictures combine a colour only with these two shades, so they
/// can be recoloured by replacing all three.
/// </summary>
public static partial class Shades
{
    /// <summary>Returns the dark shade of a colour, which is also shifted towards violet.</summary>
    public static Color Darken(Color c) => AdjustColor(c, 265, 13, 1.12, 0.74);

    /// <summary>Returns the light shade of a colour, which is also shifted towards yellow.</summary>
    public static Color Lighten(Color c) => AdjustColor(c, 55, 8, 0.7, 1.12);

    /// <summary>Replaces a colour and its two shades in an SVG.</summary>
    internal static string Recolor(string svg, Color from, Color to)
    {
        var changes = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase)
        {
            [ToHex(Lighten(from))] = ToHex(Lighten(to)),
            [ToHex(Darken(from))] = ToHex(Darken(to)),
            [ToHex(from)] = ToHex(to),
        };
        return ColorPattern().Replace(svg, m => changes.GetValueOrDefault(m.Value, m.Value));
    }

    [GeneratedRegex("#[0-9A-Fa-f]{6}")]
    private static partial Regex ColorPattern();

    /// <summary>Returns a colour in the form #RRGGBB, without its alpha.</summary>
    internal static string ToHex(Color c) => $"#{c.R:X2}{c.G:X2}{c.B:X2}";

    /// <summary>Changes the hue, saturation and brightness of a colour.</summary>
    /// <param name="targetHue">The hue to which the colour is shifted, in degrees.</param>
    /// <param name="maxShift">The maximum shift of the hue, in degrees.</param>
    /// <param name="saturation">The factor for the saturation.</param>
    /// <param name="value">The factor for the brightness.</param>
    static Color AdjustColor(Color c, double targetHue, double maxShift, double saturation, double value)
    {
        var (hue, s, v) = ToHsv(c);
        var hueDistance = (targetHue - hue + 540) % 360 - 180;
        // The shortest path from yellowish green to violet leads over brown. Keep the hue almost unchanged instead.
        if (targetHue == 265 && hue is > 65 and < 90)
            hueDistance = 1;
        hue += Math.Sign(hueDistance) * Math.Min(Math.Abs(hueDistance), maxShift);
        if (value < 1 && s < 0.12)
        {
            hue = 250;
            s = 0.16;
        }
        return FromHsv(hue, Math.Min(1, s * saturation), Math.Min(1, v * value + (value > 1 ? 0.06 : 0)));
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
