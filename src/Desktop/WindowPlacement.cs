using System.Globalization;
using Microsoft.Xna.Framework;

namespace Tolvane.QV.Desktop;

/// <summary>Where the player left the window, and how large, for the next start.</summary>
sealed class WindowPlacement
{
    const string Key = "Window";
    const int MinWidth = 360;
    const int MinHeight = 640;

    /// <summary>A title bar takes no more of a screen.</summary>
    const float TitleBar = 0.05f;
    Rectangle last;

    /// <summary>None at the first start, and when the screen on which it was is gone. Known once the library has looked for screens.</summary>
    public Rectangle? SavedBounds => remembered.Value;
    readonly Lazy<Rectangle?> remembered = new(Read);

    static Rectangle? Read()
    {
        int[] numbers =
        [
            .. (Settings.Find(Key) ?? "")
                .Split(' ')
                .Select(static text => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0),
        ];
        return
            numbers is [var x, var y, >= MinWidth and var width, >= MinHeight and var height]
            && Sdl.ScreenAt(x + width / 2, y) is { } screen
            ? Fit(new(x, y, width, height), screen)
            : null;
    }

    /// <summary>On a smaller screen than last time it moves up, and shrinks where that isn't enough. To the sides it may stand half outside, as he left it.</summary>
    static Rectangle Fit(Rectangle place, Sdl.Area screen)
    {
        if (place.Bottom <= screen.Bottom && place.Width <= screen.Width)
            return place;
        var scale = Math.Min(
            1,
            Math.Min(screen.Height * (1 - TitleBar) / place.Height, (float)screen.Width / place.Width)
        );
        var width = Math.Max(MinWidth, (int)(place.Width * scale));
        var height = (int)(place.Height * scale);
        return new(place.Center.X - width / 2, Math.Min(place.Y, screen.Bottom - height), width, height);
    }

    public void Restore(GameWindow window)
    {
        Sdl.SetMinSize(window.Handle, MinWidth, MinHeight);
        if (SavedBounds is { } place)
            window.Position = place.Location;
    }

    /// <summary>Once a frame; the whole screen and the taskbar are no places.</summary>
    public void Update(GameWindow window)
    {
        if (!Sdl.IsNormalSize(window.Handle))
            return;
        // Only a window that is shown has a frame, which else would push it down at each start.
        if (last.Width == 0)
            Restore(window);
        last = window.ClientBounds;
    }

    public void Save()
    {
        if (last.Width > 0)
            Settings.Set(
                Key,
                string.Create(CultureInfo.InvariantCulture, $"{last.X} {last.Y} {last.Width} {last.Height}")
            );
    }
}
