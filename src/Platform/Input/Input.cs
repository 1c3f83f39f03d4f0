namespace Tolvane.QV.Platform;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}

public enum Key
{
    Back,
    Enter,
    Space,
    Q,
    W,
    E,
    R,

    /// <summary>The digits stand in a row: the others are found by adding to it.</summary>
    One,
    Two,
    Three,
    Four,
    Five,
    Six,
    Seven,
    Eight,
    Nine,
}

/// <summary>Keys that change a text without writing a letter, as the signs by which terminals know them.</summary>
public static class TextKey
{
    public const char Home = '\x01';
    public const char Left = '\x02';
    public const char End = '\x05';
    public const char Right = '\x06';
    public const char Paste = '\x16';
    public const char Delete = '\x7F';
}

/// <summary>One finger on the glass; the mouse with its button down counts as one. Places are pixels of the window.</summary>
public sealed class Touch(int finger, Vector2 at)
{
    public int Finger => finger;
    public Vector2 Start { get; } = at;
    public Vector2 Position { get; internal set; } = at;

    /// <summary>How far it went since the last frame.</summary>
    public Vector2 Delta { get; internal set; }
    public TouchPhase Phase { get; internal set; }

    /// <summary>It went down on a widget, so the field must not act on it.</summary>
    public bool StartedOnWidget { get; internal set; }
    public bool HasEnded => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
    internal TouchPhase? NextPhase { get; set; }
}

/// <summary>
/// Fingers, mouse and keys. The window reports with <see cref="Press"/>, <see cref="Move"/>, <see cref="Release"/>,
/// <see cref="TurnWheel"/>, <see cref="PressKey"/> and <see cref="Type"/> before it steps the stage; tests call the same.
/// </summary>
public static class Input
{
    static readonly List<Touch> touches = [];
    static readonly HashSet<Key> pressedKeys = [];

    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>Where the mouse is, its button up or down; none where there is no mouse.</summary>
    public static Vector2? PointerPosition { get; private set; }

    /// <summary>The key went down since the last frame.</summary>
    public static bool WasPressed(Key key) => pressedKeys.Contains(key);

    /// <summary>Whoever acts on a key takes it from the others.</summary>
    public static bool Consume(Key key) => pressedKeys.Remove(key);

    public static void Press(Vector2 at, int finger = 0)
    {
        if (Find(finger) is not null)
            Cancel(finger);
        var touch = new Touch(finger, at);
        touches.Add(touch);
        TouchRouter.Down(touch);
    }

    public static void Move(Vector2 at, int finger = 0)
    {
        if (Find(finger) is not { } touch || touch.Position == at)
            return;
        touch.Delta += at - touch.Position;
        touch.Position = at;
        if (touch.Phase != TouchPhase.Began)
            touch.Phase = TouchPhase.Moved;
        TouchRouter.Move(touch);
    }

    public static void Release(Vector2 at, int finger = 0)
    {
        Move(at, finger);
        if (Find(finger) is { } touch)
            End(touch, TouchPhase.Ended);
    }

    /// <summary>The mouse went somewhere, with its button up or down.</summary>
    public static void MovePointer(Vector2 at)
    {
        PointerPosition = at;
        Move(at);
    }

    /// <summary>The system took the finger away, or the window lost it.</summary>
    public static void Cancel(int finger = 0)
    {
        if (Find(finger) is { } touch)
            End(touch, TouchPhase.Cancelled);
    }

    /// <summary>Touches the middle of a widget, or of an object in the world, as a player would: what covers it gets the touch.</summary>
    public static void Tap(Node target)
    {
        var at = GetCentre(target);
        Press(at);
        Release(at);
    }

    /// <summary>Whether such a touch would press the widget: it is seen, hears touches by now, and nothing covers it.</summary>
    public static bool CanTap(Widget target) => ReferenceEquals(TouchRouter.FindPressTarget(GetCentre(target)), target);

    static Vector2 GetCentre(Node target)
    {
        (target.Space as Canvas)?.UpdateLayout();
        return target.PointToScreen(target is Widget widget ? widget.Size / 2 : default);
    }

    /// <summary>Notches of the mouse wheel, positive away from the hand.</summary>
    public static void TurnWheel(Vector2 at, float notches) => TouchRouter.TurnWheel(at, notches);

    public static void PressKey(Key key) => pressedKeys.Add(key);

    /// <summary>A written character or a <see cref="TextKey"/> for the text field in use; '\b' deletes the last one, '\r' finishes.</summary>
    public static void Type(char letter) => CharacterTyped.NotifyAll(heard => heard(letter));

    internal static event Action<char>? CharacterTyped;

    /// <summary>What an input method has written so far, as for Chinese; once the player has chosen, it comes as typed letters.</summary>
    public static string CompositionText { get; set; } = "";

    /// <summary>The text field in use, in pixels; none while keys are no letters.</summary>
    public static Rect? TextInputArea { get; internal set; }

    static Touch? Find(int finger) => touches.Find(t => t.Finger == finger && !t.HasEnded && t.NextPhase is null);

    static void End(Touch touch, TouchPhase how)
    {
        // Down and up between two frames: whoever looks at phases still sees both.
        if (touch.Phase == TouchPhase.Began)
            touch.NextPhase = how;
        else
            touch.Phase = how;
        TouchRouter.Up(touch, how == TouchPhase.Ended);
    }

    internal static void NextFrame()
    {
        TouchRouter.NextFrame();
        pressedKeys.Clear();
        touches.RemoveAll(static t => t.HasEnded);
        foreach (var touch in touches)
        {
            touch.Phase = touch.NextPhase ?? TouchPhase.Stationary;
            touch.NextPhase = null;
            touch.Delta = default;
        }
    }

    internal static void Reset()
    {
        touches.Clear();
        pressedKeys.Clear();
        CharacterTyped = null;
        PointerPosition = null;
        CompositionText = "";
        TextInputArea = null;
        TouchRouter.Reset();
    }
}
