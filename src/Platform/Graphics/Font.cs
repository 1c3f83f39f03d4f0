namespace Tolvane.QV.Platform;

/// <summary>How wide letters are; works without a window.</summary>
public static class Font
{
    public static float Width(ReadOnlySpan<char> text, float size, bool bold = true) => text.Length * size * 0.6f;
    /// <summary>From the base line up to the top of a capital letter, as part of the size.</summary>
    public const float CapHeight = 0.73f;
}
