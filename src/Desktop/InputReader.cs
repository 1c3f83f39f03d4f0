using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;

namespace Tolvane.QV.Desktop;

/// <summary>The component that passes mouse, touch and keyboard input to <see cref="Input"/>.</summary>
sealed class InputReader
{
    /// <summary>The change of the wheel value per notch.</summary>
    const int WheelNotch = 120;

    /// <summary>The wheel value in the last frame.</summary>
    int lastWheelValue;
    readonly HashSet<Keys> heldKeys = [];

    public InputReader(GameWindow window)
    {
        window.TextInput += static (_, e) => Input.TypeCharacter(e.Character);
        // Use events instead of the current state in each frame. If a frame takes long, short key presses and taps
        // would be missed.
        window.KeyDown += (_, e) =>
        {
            if (heldKeys.Add(e.Key))
                PressKey(e.Key);
            // A key that is held down repeats this event, which is useful for editing keys.
            if (GetEditingKey(e.Key) is { } key)
                Input.TypeCharacter(key);
        };
        window.KeyUp += (_, e) => heldKeys.Remove(e.Key);
        Sdl.CompositionChanged += static letters => Input.CompositionText = letters;
        ListenToSdl();
    }

    /// <summary>
    /// Passes mouse input, touches, battle keys and the shortcut for pasting to the game from now on.
    /// </summary>
    public static void ListenToSdl()
    {
        Sdl.KeyPressed += static (positionKey, letter, isRepeat) =>
        {
            // Shortcuts such as Alt+1 are meant for other programs, for example to mute a call or to record the game.
            if (!isRepeat && !Sdl.IsShortcutKeyDown && GetBattleKey(positionKey) is { } key)
                Input.PressKey(key);
            // Paste in the next frame. Reading the clipboard may take a while, and SDL would insert the letter "v" if
            // this handler waited.
            if (letter == 'v' && Sdl.IsCommandKeyDown)
                MainThreadDispatcher.Instance.Enqueue(static () => Input.TypeCharacter(EditingKey.Paste));
        };
        Sdl.LeftButtonChanged += static (isDown, position) =>
        {
            if (isDown)
                Input.Press(position);
            else
                Input.Release(position);
        };
        Sdl.MouseMoved += static position => Input.MovePointer(position);
        // MonoGame doesn't report touches on desktop computers.
        Sdl.FingerChanged += static (phase, finger, fraction) =>
        {
            var position = fraction * Screen.SizeInPixels;
            switch (phase)
            {
                case TouchPhase.Began:
                    Input.Press(position, finger);
                    break;
                case TouchPhase.Moved:
                    Input.Move(position, finger);
                    break;
                case TouchPhase.Ended:
                    Input.Release(position, finger);
                    break;
            }
        };
        Sdl.StartEvents();
    }

    /// <summary>
    /// Reports the mouse wheel. Called once per frame. Mouse buttons, touches and keys are reported by events.
    /// </summary>
    public void ReportInput()
    {
        Sdl.SetTextInputArea(Input.TextInputArea);
        var mouse = Mouse.GetState();
        if (mouse.ScrollWheelValue != lastWheelValue)
            Input.TurnWheel(
                mouse.Position.ToVector2().ToNumerics(),
                (float)(mouse.ScrollWheelValue - lastWheelValue) / WheelNotch
            );
        lastWheelValue = mouse.ScrollWheelValue;
    }

    /// <summary>
    /// Cancels all touches and releases all keys. Call it when the window loses focus, because the release events may be
    /// missing.
    /// </summary>
    public void ReleaseAll()
    {
        foreach (var touch in Input.Touches)
            Input.Cancel(touch.FingerId);
        heldKeys.Clear();
    }

    /// <summary>
    /// Returns the key for actions in battles, or null. It depends on the position on the keyboard, so that the keys
    /// are next to each other on every layout.
    /// </summary>
    static Key? GetBattleKey(char positionKey) =>
        positionKey switch
        {
            'q' => Key.Q,
            'w' => Key.W,
            'e' => Key.E,
            'r' => Key.R,
            >= '1' and <= '9' => Key.One + (positionKey - '1'),
            '0' => Key.Zero,
            '-' => Key.Minus,
            '=' => Key.Equals,
            ' ' => Key.Space,
            _ => null,
        };

    /// <summary>
    /// Returns the control character for a key that moves the caret, or null. Delete is missing, because MonoGame
    /// already reports it as a typed character.
    /// </summary>
    static char? GetEditingKey(Keys key) =>
        key switch
        {
            Keys.Left => EditingKey.Left,
            Keys.Right => EditingKey.Right,
            Keys.Home => EditingKey.Home,
            Keys.End => EditingKey.End,
            _ => null,
        };

    /// <summary>Reports a key that isn't used for typing.</summary>
    void PressKey(Keys key)
    {
        switch (key)
        {
            case Keys.Escape:
                Input.PressKey(Key.Back);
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
