using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;
using Microsoft.Xna.Framework.Input.Touch;

namespace Tolvane.QV.Desktop;

/// <summary>Reports mouse, fingers and keys to <see cref="Input"/>.</summary>
sealed class InputReader
{
    const int WheelNotch = 120;
    int wheel;
    readonly HashSet<Keys> heldKeys = [];

    public InputReader(GameWindow window)
    {
        window.TextInput += static (_, e) => Input.Type(e.Character);
        // Events, not the state at each frame: short strokes and taps would be lost in a slow one.
        window.KeyDown += (_, e) =>
        {
            if (heldKeys.Add(e.Key))
                PressKey(e.Key);
            // Once more for each repeat of a key that stays down.
            if (GetEditingKey(e.Key) is { } key)
                Input.Type(key);
        };
        window.KeyUp += (_, e) => heldKeys.Remove(e.Key);
        Sdl.KeyPressed += static (place, letter, again) =>
        {
            if (!again && GetBattleKey(place) is { } key)
                Input.PressKey(key);
            // Pasting waits for the next frame: the program that holds the clipboard may answer late, and a wait in here lets the library write a letter, too.
            if (letter == 'v' && Sdl.IsCommandKeyDown)
                MainThreadDispatcher.Instance.Enqueue(static () => Input.Type(TextKey.Paste));
        };
        Sdl.LeftButtonChanged += static (down, at) =>
        {
            if (down)
                Input.Press(at);
            else
                Input.Release(at);
        };
        Sdl.MouseMoved += static at => Input.MovePointer(at);
        Sdl.CompositionChanged += static letters => Input.CompositionText = letters;
        Sdl.StartWatching();
    }

    public void ReportInput()
    {
        Sdl.SetTextInputArea(Input.TextInputArea);
        foreach (var touch in TouchPanel.GetState())
            ReportInput(touch);
        var now = Mouse.GetState();
        if (now.ScrollWheelValue != wheel)
            Input.TurnWheel(now.Position.ToVector2().ToNumerics(), (float)(now.ScrollWheelValue - wheel) / WheelNotch);
        wheel = now.ScrollWheelValue;
    }

    public void ReleaseAll()
    {
        Input.Cancel();
        heldKeys.Clear();
    }

    static void ReportInput(TouchLocation touch)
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
    static Key? GetBattleKey(char place) =>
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
    static char? GetEditingKey(Keys key) =>
        key switch
        {
            Keys.Left => TextKey.Left,
            Keys.Right => TextKey.Right,
            Keys.Home => TextKey.Home,
            Keys.End => TextKey.End,
            _ => null,
        };

    void PressKey(Keys key)
    {
        switch (key)
        {
            case Keys.Escape:
                Input.PressKey(Key.Back);
                break;
            case Keys.Space:
                Input.PressKey(Key.Space);
                break;
            case Keys.F11:
            case Keys.Enter when heldKeys.Contains(Keys.LeftAlt) || heldKeys.Contains(Keys.RightAlt):
                Screen.IsFullScreen = !Screen.IsFullScreen;
                break;
            case Keys.Enter:
                Input.PressKey(Key.Enter);
                break;
        }
    }
}
