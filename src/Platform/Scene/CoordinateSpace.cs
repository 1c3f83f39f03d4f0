namespace Tolvane.QV.Platform;

/// <summary>A node whose children lie in coordinates of their own: the battlefield or a canvas.</summary>
public abstract class CoordinateSpace(string name = "") : Node(name)
{
    /// <summary>From the coordinates of the children to pixels of the window.</summary>
    public abstract Matrix3x2 ScreenTransform { get; }

    /// <summary>Spaces with a higher number are drawn later and touched first.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Paints everything in it.</summary>
    public virtual void Show(Painter painter) => Draw(painter, ScreenTransform, 1);

    public Vector2 PointFromScreen(Vector2 pixel) =>
        Matrix3x2.Invert(ScreenTransform, out var back) ? Vector2.Transform(pixel, back) : default;
}

/// <summary>The window in pixels and in canvas units.</summary>
public static class Screen
{
    public const float DesignWidth = 1080;
    public const float DesignHeight = 1920;

    public static Vector2 SizeInPixels { get; set; } = new(DesignWidth, DesignHeight);

    /// <summary>The window fills the whole screen as soon as this is set.</summary>
    public static bool IsFullScreen { get; set; }

    /// <summary>Pixels for one canvas unit. Wider windows show more at the sides, taller ones above and below.</summary>
    public static float PixelsPerUnit => Math.Min(SizeInPixels.X / DesignWidth, SizeInPixels.Y / DesignHeight);

    /// <summary>The whole window in canvas units.</summary>
    public static Vector2 SizeInUnits => SizeInPixels / PixelsPerUnit;
}

/// <summary>
/// What lies on the battlefield, in units of which <see cref="HalfHeight"/> fit between the middle and the upper edge of
/// a design-sized window. Y counts upwards.
/// </summary>
public sealed class Camera : CoordinateSpace
{
    Vector2 shakeOffset;

    public Camera(string name = "Camera")
        : base(name)
    {
        // Below every canvas, wherever it stands in the tree.
        SortingOrder = -100;
        Main = this;
    }

    public static Camera? Main
    {
        get => field.IfAlive();
        internal set;
    }

    public Vector2 LooksAt { get; set; }
    public float HalfHeight { get; set; } = 9;
    float PixelsPerUnit => Screen.PixelsPerUnit * Screen.DesignHeight / (2 * HalfHeight);

    public override Matrix3x2 ScreenTransform
    {
        get
        {
            var scale = PixelsPerUnit;
            var middle = Screen.SizeInPixels / 2;
            return new(
                scale,
                0,
                0,
                -scale,
                middle.X - (LooksAt.X + shakeOffset.X) * scale,
                middle.Y + (LooksAt.Y + shakeOffset.Y) * scale
            );
        }
    }

    /// <summary>What can be seen, in world units.</summary>
    public Rect VisibleArea => Rect.FromCentre(LooksAt, Screen.SizeInPixels / PixelsPerUnit);

    /// <summary>Shakes the picture for a moment, dying away.</summary>
    public void Shake(float strength = 0.12f, float seconds = 0.3f) =>
        Tween
            .Custom(
                this,
                seconds,
                u =>
                    shakeOffset =
                        u >= 1 ? default : new Vector2(MathF.Sin(u * 47), MathF.Cos(u * 61)) * (strength * (1 - u))
            )
            .RealTime();
}
