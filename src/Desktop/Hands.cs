using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;
using Microsoft.Xna.Framework.Input.Touch;

namespace Tolvane.QV.Desktop;

/// <summary>Reports mouse, fingers and keys to <see cref="Input"/>.</summary>
sealed class Hands
{
    const int WheelNotch = 120;
    MouseState mouse;
    readonly HashSet<Keys> held = [];

    public Hands(GameWindow window)
    {
        window.TextInput += static (_, e) => Input.Type(e.Character);
        // Events, not the state at each frame: a short stroke would be lost in a slow one.
        window.KeyDown += (_, e) => { if (held.Add(e.Key)) Strike(e.Key); };
        window.KeyUp += (_, e) => held.Remove(e.Key);
    }

    public event Action? FullScreenWanted;

    public void Report()
    {
        var touches = TouchPanel.GetState();
        foreach (var touch in touches) Report(touch);
        // The system also moves the mouse to where a finger is.
        if (touches.Count == 0) ReportMouse();
    }
    public void LetGo()
    {
        if (mouse.LeftButton == ButtonState.Pressed) Input.Cancel();
        mouse = Mouse.GetState();
        held.Clear();
    }

    void ReportMouse()
    {
        var (before, now) = (mouse, Mouse.GetState());
        mouse = now;
        var at = now.Position.ToVector2().ToNumerics();
        if (now.ScrollWheelValue != before.ScrollWheelValue) Input.Wheel(at, (float)(now.ScrollWheelValue - before.ScrollWheelValue) / WheelNotch);
        switch (before.LeftButton, now.LeftButton)
        {
            case (ButtonState.Released, ButtonState.Pressed): Input.Press(at); break;
            case (ButtonState.Pressed, ButtonState.Released): Input.Release(at); break;
            case (ButtonState.Pressed, _): Input.Move(at); break;
        }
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
    void Strike(Keys key)
    {
        switch (key)
        {
            case Keys.Escape: Input.Strike(Key.Back); break;
            case Keys.V: Input.Strike(Key.V); break;
            case Keys.F11:
            case Keys.Enter when held.Contains(Keys.LeftAlt) || held.Contains(Keys.RightAlt): FullScreenWanted?.Invoke(); break;
        }
    }
}
