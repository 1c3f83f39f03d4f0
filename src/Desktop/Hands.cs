using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;
using Microsoft.Xna.Framework.Input.Touch;

namespace Tolvane.QV.Desktop;

/// <summary>Reports mouse, fingers and keys to <see cref="Input"/>.</summary>
sealed class Hands
{
    const int WheelNotch = 120;
    int wheel;
    readonly HashSet<Keys> held = [];

    public Hands(GameWindow window)
    {
        window.TextInput += static (_, e) => Input.Type(e.Character);
        // Events, not the state at each frame: short strokes and taps would be lost in a slow one.
        window.KeyDown += (_, e) =>
        {
            if (held.Add(e.Key))
                Strike(e.Key);
            // Once more for each repeat of a key that stays down.
            if (Editing(e.Key) is { } key)
                Input.Type(key);
        };
        window.KeyUp += (_, e) => held.Remove(e.Key);
        Sdl.Struck += static (place, letter, again) =>
        {
            if (!again && InBattle(place) is { } key)
                Input.Strike(key);
            // Pasting waits for the next frame: the program that holds the clipboard may answer late, and a wait in here lets the library write a letter, too.
            if (letter == 'v' && Sdl.IsCommand)
                MainThreadDispatcher.Instance.Enqueue(static () => Input.Type(TextKey.Paste));
        };
        Sdl.Clicked += static (down, at) =>
        {
            if (down)
                Input.Press(at);
            else
                Input.Release(at);
        };
        Sdl.Moved += static at => Input.Point(at);
        Sdl.Edited += static letters => Input.Unfinished = letters;
        Sdl.Watch();
    }

    public void Report()
    {
        Sdl.Write(Input.WritesAt);
        foreach (var touch in TouchPanel.GetState())
            Report(touch);
        var now = Mouse.GetState();
        if (now.ScrollWheelValue != wheel)
            Input.Wheel(now.Position.ToVector2().ToNumerics(), (float)(now.ScrollWheelValue - wheel) / WheelNotch);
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
            case TouchLocationState.Pressed:
                Input.Press(at, touch.Id);
                break;
            case TouchLocationState.Moved:
                Input.Move(at, touch.Id);
                break;
            case TouchLocationState.Released:
                Input.Release(at, touch.Id);
                break;
        }
    }

    /// <summary>These are found by their place, whatever a keyboard writes there.</summary>
    static Key? InBattle(char place) =>
        place switch
        {
            'q' => Key.Q,
            'w' => Key.W,
            'e' => Key.E,
            'r' => Key.R,
            >= '1' and <= '9' => Key.One + (place - '1'),
            _ => null,
        };

    /// <summary>The library itself reports Delete among the written characters.</summary>
    static char? Editing(Keys key) =>
        key switch
        {
            Keys.Left => TextKey.Left,
            Keys.Right => TextKey.Right,
            Keys.Home => TextKey.Home,
            Keys.End => TextKey.End,
            _ => null,
        };

    void Strike(Keys key)
    {
        switch (key)
        {
            case Keys.Escape:
                Input.Strike(Key.Back);
                break;
            case Keys.Space:
                Input.Strike(Key.Space);
                break;
            case Keys.F11:
            case Keys.Enter when held.Contains(Keys.LeftAlt) || held.Contains(Keys.RightAlt):
                Screen.Full = !Screen.Full;
                break;
            case Keys.Enter:
                Input.Strike(Key.Enter);
                break;
        }
    }
}
