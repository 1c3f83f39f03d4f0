using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>An upright rectangle; X and Y are its smallest corner.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 corner, Vector2 size)
        : this(corner.X, corner.Y, size.X, size.Y) { }

    public float Right => X + Width;
    public float Bottom => Y + Height;
    public Vector2 Corner => new(X, Y);
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new(X + Width / 2, Y + Height / 2);

    public static Rect FromCentre(Vector2 centre, Vector2 size) =>
        new(centre.X - size.X / 2, centre.Y - size.Y / 2, size.X, size.Y);

    public bool Contains(Vector2 p) => p.X >= X && p.X < Right && p.Y >= Y && p.Y < Bottom;

    public Rect Expanded(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);
}

/// <summary>Distances from the four sides, in the order left, top, right, bottom.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public Insets(float all)
        : this(all, all, all, all) { }

    public Insets(float across, float down)
        : this(across, down, across, down) { }

    public float Across => Left + Right;
    public float Down => Top + Bottom;
}

/// <summary>A colour that is not multiplied with its own alpha.</summary>
public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color White = new(255, 255, 255),
        Black = new(0, 0, 0),
        Transparent = new(0, 0, 0, 0);

    /// <summary>Reads "#RRGGBB" and "#RRGGBBAA", the forms that designers write.</summary>
    public static Color Parse(string text)
    {
        var value = uint.Parse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        if (text.Length == 7)
            value = value << 8 | 255;
        return new((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
    }

    public static implicit operator Color(string text) => Parse(text);

    public Color MultiplyAlpha(float alpha) => this with { A = (byte)(A * Math.Clamp(alpha, 0, 1)) };

    public static Color Mix(Color a, Color b, float u)
    {
        byte At(byte x, byte y) => (byte)Math.Clamp(x + (y - x) * u, 0, 255);
        return new(At(a.R, b.R), At(a.G, b.G), At(a.B, b.B), At(a.A, b.A));
    }

    public static Color operator *(Color a, Color b) =>
        new((byte)(a.R * b.R / 255), (byte)(a.G * b.G / 255), (byte)(a.B * b.B / 255), (byte)(a.A * b.A / 255));
}
