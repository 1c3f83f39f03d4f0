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
    public Vector2 At { get; internal set; } = at;

    /// <summary>How far it went since the last frame.</summary>
    public Vector2 Moved { get; internal set; }
    public TouchPhase Phase { get; internal set; }

    /// <summary>It went down on a widget, so the field must not act on it.</summary>
    public bool OnWidget { get; internal set; }
    public bool Over => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
    internal TouchPhase? Next { get; set; }
}

/// <summary>
/// Fingers, mouse and keys. The window reports with <see cref="Press"/>, <see cref="Move"/>, <see cref="Release"/>,
/// <see cref="Wheel"/>, <see cref="Strike"/> and <see cref="Type"/> before it steps the stage; tests call the same.
/// </summary>
public static class Input
{
    static readonly List<Touch> touches = [];
    static readonly HashSet<Key> struck = [];

    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>Where the mouse is, its button up or down; none where there is no mouse.</summary>
    public static Vector2? Pointer { get; private set; }

    /// <summary>The key went down since the last frame.</summary>
    public static bool Pressed(Key key) => struck.Contains(key);

    /// <summary>Whoever acts on a key takes it from the others.</summary>
    public static bool Take(Key key) => struck.Remove(key);

    public static void Press(Vector2 at, int finger = 0)
    {
        if (Find(finger) is not null)
            Cancel(finger);
        var touch = new Touch(finger, at);
        touches.Add(touch);
        Pointers.Down(touch);
    }

    public static void Move(Vector2 at, int finger = 0)
    {
        if (Find(finger) is not { } touch || touch.At == at)
            return;
        touch.Moved += at - touch.At;
        touch.At = at;
        if (touch.Phase != TouchPhase.Began)
            touch.Phase = TouchPhase.Moved;
        Pointers.Move(touch);
    }

    public static void Release(Vector2 at, int finger = 0)
    {
        Move(at, finger);
        if (Find(finger) is { } touch)
            End(touch, TouchPhase.Ended);
    }

    /// <summary>The mouse went somewhere, with its button up or down.</summary>
    public static void Point(Vector2 at)
    {
        Pointer = at;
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
        var at = Middle(target);
        Press(at);
        Release(at);
    }

    /// <summary>Whether such a touch would press the widget: it is seen, hears touches by now, and nothing covers it.</summary>
    public static bool Reaches(Widget target) => ReferenceEquals(Pointers.Pressed(Middle(target)), target);

    static Vector2 Middle(Node target)
    {
        (target.InSpace as Canvas)?.Layout();
        return target.OnScreen(target is Widget widget ? widget.Size / 2 : default);
    }

    /// <summary>Notches of the mouse wheel, positive away from the hand.</summary>
    public static void Wheel(Vector2 at, float notches) => Pointers.Wheel(at, notches);

    public static void Strike(Key key) => struck.Add(key);

    /// <summary>A written character or a <see cref="TextKey"/> for the text field in use; '\b' deletes the last one, '\r' finishes.</summary>
    public static void Type(char letter) => Typed.Tell(heard => heard(letter));

    internal static event Action<char>? Typed;

    /// <summary>What an input method has written so far, as for Chinese; once the player has chosen, it comes as typed letters.</summary>
    public static string Unfinished { get; set; } = "";

    /// <summary>The text field in use, in pixels; none while keys are no letters.</summary>
    public static Rect? WritesAt { get; internal set; }

    static Touch? Find(int finger) => touches.Find(t => t.Finger == finger && !t.Over && t.Next is null);

    static void End(Touch touch, TouchPhase how)
    {
        // Down and up between two frames: whoever looks at phases still sees both.
        if (touch.Phase == TouchPhase.Began)
            touch.Next = how;
        else
            touch.Phase = how;
        Pointers.Up(touch, how == TouchPhase.Ended);
    }

    internal static void NextFrame()
    {
        Pointers.NextFrame();
        struck.Clear();
        touches.RemoveAll(static t => t.Over);
        foreach (var touch in touches)
        {
            touch.Phase = touch.Next ?? TouchPhase.Stationary;
            touch.Next = null;
            touch.Moved = default;
        }
    }

    internal static void Reset()
    {
        touches.Clear();
        struck.Clear();
        Typed = null;
        Pointer = null;
        Unfinished = "";
        WritesAt = null;
        Pointers.Reset();
    }
}
