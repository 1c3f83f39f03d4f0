using System.Globalization;
using Microsoft.Xna.Framework;

namespace Tolvane.QV.Desktop;

/// <summary>The position and size of the window, which are stored for the next start.</summary>
sealed class WindowPlacement
{
    const string SettingKey = "Window";
    const string MaximisedKey = "WindowMaximised";
    const int MinWidth = 270;
    const int MinHeight = 480;

    /// <summary>The maximum height of a title bar, as a fraction of the screen's height.</summary>
    const float TitleBarRatio = 0.05f;

    /// <summary>
    /// The position and size of the window when it was last neither minimised, maximised nor full-screen. Empty before
    /// it is first shown like that.
    /// </summary>
    public Rectangle CurrentBounds { get; private set; }

    /// <summary>Whether the window is maximised, or was before it became minimised or full-screen.</summary>
    public bool IsMaximised { get; private set; }
    Point maximisedSize;

    /// <summary>
    /// The stored position and size, adjusted to the screen. Null at the first start, or if the screen is no longer
    /// connected. Read it only after SDL has been initialised, because the screens are unknown before.
    /// </summary>
    public Rectangle? SavedBounds => savedBounds.Value;
    readonly Lazy<Rectangle?> savedBounds = new(ReadSavedBounds);

    static Rectangle? ReadSavedBounds()
    {
        int[] numbers =
        [
            .. (Settings.Find(SettingKey) ?? "")
                .Split(' ')
                .Select(static text => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0),
        ];
        return
            numbers is [var x, var y, >= MinWidth and var width, >= MinHeight and var height]
            && Sdl.FindScreen(x + width / 2, y) is { } screen
            ? FitToScreen(new(x, y, width, height), screen)
            : null;
    }

    /// <summary>
    /// Returns a position and size that fit on the screen. The window is moved up and, if necessary, made smaller. It
    /// may extend beyond the left or right edge if the player left it there.
    /// </summary>
    static Rectangle FitToScreen(Rectangle bounds, Sdl.Area screen)
    {
        if (bounds.Bottom <= screen.Bottom && bounds.Width <= screen.Width)
            return bounds;
        var scale = Math.Min(
            1,
            Math.Min(screen.Height * (1 - TitleBarRatio) / bounds.Height, (float)screen.Width / bounds.Width)
        );
        var width = Math.Max(MinWidth, (int)(bounds.Width * scale));
        var height = (int)(bounds.Height * scale);
        return new(bounds.Center.X - width / 2, Math.Min(bounds.Y, screen.Bottom - height), width, height);
    }

    /// <summary>
    /// The position and size that the window gets when it leaves full screen, or null if they are unknown. If the game
    /// has started in full screen, these are the stored ones.
    /// </summary>
    public Rectangle? BoundsAfterFullScreen =>
        (CurrentBounds.Width > 0 ? CurrentBounds : SavedBounds) is { } bounds ? MoveToConnectedScreen(bounds) : null;

    /// <summary>
    /// Returns the given position and size if their screen is still connected. If not, for example because a television
    /// was switched off, returns a position and size in the middle of the main screen.
    /// </summary>
    static Rectangle MoveToConnectedScreen(Rectangle bounds)
    {
        if (Sdl.FindScreen(bounds.Center.X, bounds.Y) is not null || Sdl.MainScreen is not { } screen)
            return bounds;
        var left = screen.X + (screen.Width - bounds.Width) / 2;
        var top = screen.Y + (int)(screen.Height * TitleBarRatio);
        return FitToScreen(new(left, top, bounds.Width, bounds.Height), screen);
    }

    /// <summary>Moves the window to its stored position and sets its minimum size.</summary>
    public void Restore(GameWindow window)
    {
        Sdl.SetMinSize(window.Handle, MinWidth, MinHeight);
        if (SavedBounds is { } bounds)
            window.Position = MoveToConnectedScreen(bounds).Location;
    }

    /// <summary>
    /// Remembers the current position and size, and whether the window is maximised. Called once per frame.
    /// </summary>
    public void Update(GameWindow window)
    {
        var isFirst = CurrentBounds.Width == 0;
        var wasMaximised = IsMaximised;
        Remember(window.ClientBounds, Sdl.IsNormalSize(window.Handle), Sdl.IsMaximised(window.Handle));
        if (!isFirst || CurrentBounds.Width == 0)
            return;
        // Set the position again when the window is visible. Before that, its frame isn't included, and the window
        // would move down at each start.
        Restore(window);
        CurrentBounds = window.ClientBounds;
        // If the desktop had opened the window maximised, the player has just restored it.
        if (!wasMaximised && Settings.Find(MaximisedKey) is not null)
            Sdl.Maximise(window.Handle);
    }

    /// <summary>
    /// Updates <see cref="CurrentBounds"/> and <see cref="IsMaximised"/> with the state that SDL reports. A window that
    /// is neither maximised nor of normal size is minimised or full-screen.
    /// </summary>
    internal void Remember(Rectangle bounds, bool isNormalSize, bool isMaximised)
    {
        if (isMaximised)
        {
            IsMaximised = true;
            maximisedSize = bounds.Size;
        }
        // SDL may report a normal size when a maximised window was minimised and is shown again.
        else if (isNormalSize && !(IsMaximised && bounds.Size == maximisedSize))
        {
            IsMaximised = false;
            CurrentBounds = bounds;
        }
    }

    /// <summary>Stores the current position and size, and whether the window is maximised.</summary>
    public void Save()
    {
        if (CurrentBounds.Width == 0)
            return;
        Settings.Set(
            SettingKey,
            string.Create(
                CultureInfo.InvariantCulture,
                $"{CurrentBounds.X} {CurrentBounds.Y} {CurrentBounds.Width} {CurrentBounds.Height}"
            )
        );
        Settings.Set(MaximisedKey, IsMaximised ? "1" : null);
    }
}
