namespace Tolvane.QV.Platform;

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
