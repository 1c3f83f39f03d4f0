using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;
using Microsoft.Xna.Framework.Input.Touch;

namespace Tolvane.QV.Desktop;

/// <summary>Reports mouse, fingers and keys to <see cref="Input"/>.</summary>
sealed class Hands
{
    const int WheelNotch = 120;
    /// <summary>With V they paste.</summary>
    static readonly Keys[] command = OperatingSystem.IsMacOS() ? [Keys.LeftWindows, Keys.RightWindows] : [Keys.LeftControl, Keys.RightControl];
    int wheel;
    readonly HashSet<Keys> held = [];

    public Hands(GameWindow window)
    {
        window.TextInput += static (_, e) => Input.Type(e.Character);
        // Events, not the state at each frame: short strokes and taps would be lost in a slow one.
        window.KeyDown += (_, e) =>
        {
            if (held.Add(e.Key)) Strike(e.Key);
            // Once more for each repeat of a key that stays down.
            if (Editing(e.Key) is { } key) Input.Type(key);
        };
        window.KeyUp += (_, e) => held.Remove(e.Key);
        Sdl.Clicked += static (down, at) => { if (down) Input.Press(at); else Input.Release(at); };
        Sdl.Moved += static at => Input.Point(at);
        Sdl.Edited += static letters => Input.Unfinished = letters;
        Sdl.Watch();
    }

    public void Report()
    {
        Sdl.Write(Input.WritesAt);
        foreach (var touch in TouchPanel.GetState()) Report(touch);
        var now = Mouse.GetState();
        if (now.ScrollWheelValue != wheel) Input.Wheel(now.Position.ToVector2().ToNumerics(), (float)(now.ScrollWheelValue - wheel) / WheelNotch);
        wheel = now.ScrollWheelValue;
    }
    public void LetGo()
    {
        Input.Cancel();
        held.Clear();
    }

    static void Report(TouchLocation touch)
    {
        var at = touch.Position.ToNumerics();
        switch (touch.State)
        {
            case TouchLocationState.Pressed: Input.Press(at, touch.Id); break;
            case TouchLocationState.Moved: Input.Move(at, touch.Id); break;
            case TouchLocationState.Released: Input.Release(at, touch.Id); break;
        }
    }
    /// <summary>The library itself reports Delete among the written characters.</summary>
    char? Editing(Keys key) => key switch
    {
        Keys.Left => TextKey.Left,
        Keys.Right => TextKey.Right,
        Keys.Home => TextKey.Home,
        Keys.End => TextKey.End,
        Keys.V when held.Overlaps(command) => TextKey.Paste,
        _ => null,
    };
    void Strike(Keys key)
    {
        switch (key)
        {
            case Keys.Escape: Input.Strike(Key.Back); break;
            case Keys.V: Input.Strike(Key.V); break;
            case Keys.Space: Input.Strike(Key.Space); break;
            case Keys.Q: Input.Strike(Key.Q); break;
            case Keys.W: Input.Strike(Key.W); break;
            case Keys.E: Input.Strike(Key.E); break;
            case Keys.R: Input.Strike(Key.R); break;
            case >= Keys.D1 and <= Keys.D9: Input.Strike(Key.One + (key - Keys.D1)); break;
            case Keys.F11:
            case Keys.Enter when held.Contains(Keys.LeftAlt) || held.Contains(Keys.RightAlt): Screen.Full = !Screen.Full; break;
            case Keys.Enter: Input.Strike(Key.Enter); break;
        }
    }
}
