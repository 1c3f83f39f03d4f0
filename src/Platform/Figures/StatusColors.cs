using System.Text.RegularExpressions;

namespace Tolvane.QV.Platform;

/// <summary>A condition that changes the colours of a figure.</summary>
public enum StatusEffect
{
    None,
    Frozen,
    Poisoned,
    Burning,
    Grey,
    Hit,
}

/// <summary>
/// Recolours drawings for status effects. A tint isn't enough, because it can only make colours darker.
/// </summary>
static partial class StatusColors
{
    /// <summary>
    /// Returns the colours that a status effect gives to the dark, medium and light parts of a drawing. The strength,
    /// from 0 to 1, is the degree to which they replace the original colours.
    /// </summary>
    static (Color Dark, Color Middle, Color Light, float Strength) GetColors(StatusEffect statusEffect) =>
        statusEffect switch
        {
            StatusEffect.Frozen => ("#1F3F78", "#5AA8E8", "#F0FCFF", 0.85f),
            StatusEffect.Poisoned => ("#2A5A1E", "#7FCB3A", "#EEFFB0", 0.6f),
            StatusEffect.Burning => ("#5A1420", "#F0642A", "#FFEFA0", 0.6f),
            StatusEffect.Grey => ("#35303C", "#8C8794", "#E6E3EA", 0.9f),
            _ => ("#8FB070", "#F4FFE0", "#FFFFFF", 0.82f),
        };

    /// <summary>Returns a copy of an SVG drawing in the colours of a status effect.</summary>
    public static string Apply(string svg, StatusEffect statusEffect)
    {
        var (dark, middle, light, strength) = GetColors(statusEffect);
        return ColorPattern()
            .Replace(
                svg,
                match =>
                {
                    var oldColor = Color.Parse(match.Value);
                    // Keep the outlines during a flash. Otherwise a crowd would become a single white spot.
                    if (statusEffect == StatusEffect.Hit && oldColor == Palette.Ink)
                        return match.Value;
                    var brightness = (oldColor.R * 0.3f + oldColor.G * 0.59f + oldColor.B * 0.11f) / 255;
                    var newColor =
                        brightness < 0.5f
                            ? Color.Mix(dark, middle, brightness * 2)
                            : Color.Mix(middle, light, brightness * 2 - 1);
                    return Shades.ToHex(Color.Mix(oldColor, newColor, strength));
                }
            );
    }

    /// <summary>Returns the pattern that matches a colour in an attribute or in CSS.</summary>
    [GeneratedRegex("""(?<=="|:\s?)#[0-9A-Fa-f]{6}\b""")]
    private static partial Regex ColorPattern();
}
