namespace Tolvane.QV.Platform;

/// <summary>A node whose children have their own coordinate system, such as the game world or a canvas.</summary>
public abstract class CoordinateSpace(string name = "") : Node(name)
{
    /// <summary>The transform from the coordinates of the child nodes to window pixels.</summary>
    public abstract Matrix3x2 ScreenTransform { get; }

    /// <summary>
    /// The drawing order of this camera or canvas. Higher numbers are drawn on top and receive touches first.
    /// </summary>
    public int SortingOrder { get; set; }

    /// <summary>Draws all active child nodes and their descendants. Called once per frame.</summary>
    public virtual void DrawAll(Painter painter) => Draw(painter, ScreenTransform, 1);

    /// <summary>
    /// Converts a position in window pixels to the coordinates of the child nodes. These are world units for a camera
    /// and canvas units for a canvas.
    /// </summary>
    public Vector2 PointFromScreen(Vector2 windowPosition) =>
        Matrix3x2.Invert(ScreenTransform, out var inverse) ? Vector2.Transform(windowPosition, inverse) : default;
}

/// <summary>
/// The size of the game window. Widgets are laid out in canvas units, which are scaled so that an area of 1080 by 1920
/// units always fits into the window.
/// </summary>
public static class Screen
{
    /// <summary>The width in canvas units for which the user interface is designed.</summary>
    public const float DesignWidth = 1080;

    /// <summary>The height in canvas units for which the user interface is designed.</summary>
    public const float DesignHeight = 1920;

    public static Vector2 SizeInPixels { get; set; } = new(DesignWidth, DesignHeight);

    /// <summary>
    /// Whether the game fills the whole screen. Set this to switch between full-screen and window mode.
    /// </summary>
    public static bool IsFullScreen { get; set; }

    /// <summary>
    /// The number of window pixels per canvas unit. All sizes in the user interface are in canvas units.
    /// </summary>
    public static float PixelsPerUnit => Math.Min(SizeInPixels.X / DesignWidth, SizeInPixels.Y / DesignHeight);

    /// <summary>
    /// The size of the window in canvas units. It is at least 1080 by 1920, and one side is longer if the window has
    /// other proportions.
    /// </summary>
    public static Vector2 SizeInUnits => SizeInPixels / PixelsPerUnit;
}

/// <summary>The view of the game world, such as the battlefield. In world coordinates, Y increases upwards.</summary>
public sealed class Camera : CoordinateSpace
{
    Vector2 shakeOffset;

    public Camera(string name = "Camera")
        : base(name)
    {
        // Draw the world below every canvas, whatever their order in the tree.
        SortingOrder = -100;
        Main = this;
    }

    /// <summary>The camera of the current scene, or null if the scene has none.</summary>
    public static Camera? Main
    {
        get => field.IfAlive();
        internal set;
    }

    /// <summary>
    /// The position in the game world that is shown in the centre of the window. Set this to move the view.
    /// </summary>
    public Vector2 ViewCentre { get; set; }

    /// <summary>
    /// Half the height of the visible area in world units, for a window with an aspect ratio of 9:16. Taller windows
    /// show more.
    /// </summary>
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
                middle.X - (ViewCentre.X + shakeOffset.X) * scale,
                middle.Y + (ViewCentre.Y + shakeOffset.Y) * scale
            );
        }
    }

    /// <summary>The part of the game world that the window shows, in world units.</summary>
    public Rect VisibleArea => Rect.FromCentre(ViewCentre, Screen.SizeInPixels / PixelsPerUnit);

    /// <summary>
    /// Shakes the view for the given number of real seconds, with decreasing strength. <paramref name="strength"/> is
    /// the maximum movement along each axis in world units.
    /// </summary>
    public void Shake(float strength = 0.12f, float seconds = 0.3f) =>
        Tween
            .Custom(
                this,
                seconds,
                u =>
                    shakeOffset =
                        u >= 1 ? default : new Vector2(MathF.Sin(u * 47), MathF.Cos(u * 61)) * (strength * (1 - u))
            )
            .InRealTime();
}
