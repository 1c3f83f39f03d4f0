namespace Tolvane.QV.Platform;

/// <summary>The main colours of the game.</summary>
public static class Palette
{
    /// <summary>The dark violet of all outlines.</summary>
    public static readonly Color Ink = "#2B1B33";
    public static readonly Color Cream = "#FFF1D4";
    public static readonly Color Gold = "#FFC93C";
    public static readonly Color Red = "#F0564A";
    public static readonly Color Blue = "#3F86F0";
    public static readonly Color Indigo = "#5F74D6";
    public static readonly Color Night = "#34285A";
    public static readonly Color Green = "#6BDB4A";
    public static readonly Color Violet = "#9A5BE8";
    public static readonly Color Ice = "#8FEBFF";
    public static readonly Color Fire = "#FF8A2A";
    public static readonly Color Brown = "#6A4530";
    public static readonly Color SoftBrown = "#7A5638";
    public static readonly Color Sand = "#F6E0B4";
    public static readonly Color TitleGold = "#FFD84A";

    /// <summary>The text colour for gains and improvements.</summary>
    public static readonly Color Good = "#1B7020";

    /// <summary>The text colour for losses and shortages.</summary>
    public static readonly Color Bad = "#BC2C1F";
}
