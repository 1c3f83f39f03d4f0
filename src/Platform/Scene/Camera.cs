namespace Tolvane.QV.Platform;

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
