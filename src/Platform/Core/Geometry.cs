using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>A rectangle with horizontal and vertical sides.</summary>
/// <param name="X">The smallest X coordinate.</param>
/// <param name="Y">
/// The smallest Y coordinate, which is the upper edge on a canvas and the lower edge in the world.
/// </param>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 corner, Vector2 size)
        : this(corner.X, corner.Y, size.X, size.Y) { }

    public float Right => X + Width;

    /// <summary>
    /// The largest Y coordinate, which is the lower edge on a canvas and the upper edge in the game world.
    /// </summary>
    public float Bottom => Y + Height;

    /// <summary>The corner with the smallest X and Y coordinates.</summary>
    public Vector2 MinCorner => new(X, Y);
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new(X + Width / 2, Y + Height / 2);

    public static Rect FromCentre(Vector2 centre, Vector2 size) =>
        new(centre.X - size.X / 2, centre.Y - size.Y / 2, size.X, size.Y);

    /// <summary>
    /// Returns whether a point is in the rectangle. Points on the <see cref="Right"/> and <see cref="Bottom"/> edges
    /// count as outside.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Bottom;

    /// <summary>Returns the rectangle enlarged by the given margin on each side.</summary>
    public Rect Expanded(float margin) => new(X - margin, Y - margin, Width + 2 * margin, Height + 2 * margin);
}

/// <summary>The widths of the margins at the four sides of a rectangle.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public Insets(float all)
        : this(all, all, all, all) { }

    /// <summary>Creates margins with one width for the left and right, and one for the top and bottom.</summary>
    public Insets(float horizontal, float vertical)
        : this(horizontal, vertical, horizontal, vertical) { }

    /// <summary>The sum of the left and right margins.</summary>
    public float Horizontal => Left + Right;

    /// <summary>The sum of the top and bottom margins.</summary>
    public float Vertical => Top + Bottom;
}

/// <summary>
/// A colour with red, green, blue and opacity (alpha) from 0 to 255. The colour isn't premultiplied by the opacity.
/// </summary>
public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color White = new(255, 255, 255),
        Black = new(0, 0, 0),
        Transparent = new(0, 0, 0, 0);

    /// <summary>Converts a colour code in the form "#RRGGBB" or "#RRGGBBAA" to a colour.</summary>
    public static Color Parse(string code)
    {
        var value = uint.Parse(code.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        if (code.Length == 7)
            value = value << 8 | 255;
        return new((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
    }

    public static implicit operator Color(string text) => Parse(text);

    /// <summary>Returns the same colour with its opacity multiplied by a factor from 0 to 1.</summary>
    public Color MultiplyAlpha(float factor) => this with { A = (byte)(A * Math.Clamp(factor, 0, 1)) };

    /// <summary>
    /// Returns a mixture of two colours. <paramref name="fraction"/> is the proportion of <paramref name="b"/>, from 0
    /// to 1.
    /// </summary>
    public static Color Mix(Color a, Color b, float fraction)
    {
        byte At(byte x, byte y) => (byte)Math.Clamp(x + (y - x) * fraction, 0, 255);
        return new(At(a.R, b.R), At(a.G, b.G), At(a.B, b.B), At(a.A, b.A));
    }

    /// <summary>Tints one colour with another by multiplying their channels.</summary>
    public static Color operator *(Color a, Color b) =>
        new((byte)(a.R * b.R / 255), (byte)(a.G * b.G / 255), (byte)(a.B * b.B / 255), (byte)(a.A * b.A / 255));
}
