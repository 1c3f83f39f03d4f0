namespace Tolvane.QV.Platform;

/// <summary>A node whose children lie in coordinates of their own: the battlefield or a canvas.</summary>
public abstract class Space(string name = "") : Node(name)
{
    /// <summary>From the coordinates of the children to pixels of the window.</summary>
    public abstract Matrix3x2 ToScreen { get; }

    /// <summary>Spaces with a higher number are drawn later and touched first.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Paints everything in it.</summary>
    public virtual void Show(Painter painter) => Draw(painter, ToScreen, 1);

    public Vector2 FromScreen(Vector2 pixel) =>
        Matrix3x2.Invert(ToScreen, out var back) ? Vector2.Transform(pixel, back) : default;
}

/// <summary>The window in pixels and in canvas units.</summary>
public static class Screen
{
    public const float DesignWidth = 1080;
    public const float DesignHeight = 1920;

    public static Vector2 Pixels { get; set; } = new(DesignWidth, DesignHeight);

    /// <summary>The window fills the whole screen as soon as this is set.</summary>
    public static bool Full { get; set; }

    /// <summary>Pixels for one canvas unit. Wider windows show more at the sides, taller ones above and below.</summary>
    public static float Scale => Math.Min(Pixels.X / DesignWidth, Pixels.Y / DesignHeight);

    /// <summary>The whole window in canvas units.</summary>
    public static Vector2 Size => Pixels / Scale;
}

/// <summary>
/// What lies on the battlefield, in units of which <see cref="Size"/> fit between the middle and the upper edge of
/// a design-sized window. Y counts upwards.
/// </summary>
public sealed class Camera : Space
{
    Vector2 shaken;

    public Camera(string name = "Camera")
        : base(name)
    {
        // Below every canvas, wherever it stands in the tree.
        SortingOrder = -100;
        Main = this;
    }

    public static Camera? Main
    {
        get => field.Alive();
        internal set;
    }

    public Vector2 LooksAt { get; set; }
    public float Size { get; set; } = 9;
    float PixelsPerUnit => Screen.Scale * Screen.DesignHeight / (2 * Size);

    public override Matrix3x2 ToScreen
    {
        get
        {
            var scale = PixelsPerUnit;
            var middle = Screen.Pixels / 2;
            return new(
                scale,
                0,
                0,
                -scale,
                middle.X - (LooksAt.X + shaken.X) * scale,
                middle.Y + (LooksAt.Y + shaken.Y) * scale
            );
        }
    }

    /// <summary>What can be seen, in world units.</summary>
    public Rect View => Rect.Around(LooksAt, Screen.Pixels / PixelsPerUnit);

    /// <summary>Shakes the picture for a moment, dying away.</summary>
    public void Shake(float strength = 0.12f, float seconds = 0.3f) =>
        Tween
            .Custom(
                this,
                seconds,
                u =>
                    shaken = u >= 1 ? default : new Vector2(MathF.Sin(u * 47), MathF.Cos(u * 61)) * (strength * (1 - u))
            )
            .RealTime();
}
