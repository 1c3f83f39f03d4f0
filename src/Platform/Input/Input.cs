namespace Tolvane.QV.Platform;

/// <summary>
/// Keys that edit text without adding a letter, as control characters for <see cref="Input.TypeCharacter"/>.
/// </summary>
public static class EditingKey
{
    public const char Home = '\x01';
    public const char Left = '\x02';
    public const char End = '\x05';
    public const char Right = '\x06';
    public const char Paste = '\x16';
    public const char Delete = '\x7F';
}

/// <summary>
/// The touches, mouse movements and keys of the player. The window reports them before each <see cref="Engine.Step"/>
/// with methods such as <see cref="Press"/>. Tests call the same methods. All positions are in window pixels.
/// </summary>
public static class Input
{
    static readonly List<Touch> touches = [];
    static readonly HashSet<Key> pressedKeys = [];
    static double lastUseTime;

    /// <summary>The real time at which the last touch ended.</summary>
    static double lastEndTime = double.NegativeInfinity;

    /// <summary>All current touches, including those that have ended since the last frame.</summary>
    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>
    /// The touch that is being handled, or null. If a button was clicked or dragged, its handler can read here which
    /// finger did it.
    /// </summary>
    public static Touch? CurrentTouch { get; private set; }

    /// <summary>
    /// The position of the mouse in window pixels. Null if there is no mouse, or if it hasn't moved since a finger
    /// touched the screen.
    /// </summary>
    public static Vector2? PointerPosition { get; private set; }

    /// <summary>
    /// Whether a click at the current position of the mouse would press a button, or another object with
    /// <see cref="IPress.ShowsHand"/>.
    /// </summary>
    public static bool IsPointerOverButton =>
        PointerPosition is { } position && TouchRouter.FindPressTarget(position) is { ShowsHand: true };

    /// <summary>
    /// The real time in seconds since the last <see cref="Touch"/>, mouse movement or press of a <see cref="Key"/>.
    /// </summary>
    public static double IdleSeconds => Time.RealSeconds - lastUseTime;

    /// <summary>
    /// Returns whether a key was pressed since the last frame. Returns false if <see cref="ConsumeKeyPress"/> has
    /// already handled the key press.
    /// </summary>
    public static bool WasPressed(Key key) => pressedKeys.Contains(key);

    /// <summary>
    /// Returns whether a key was pressed since the last frame. Later calls in the same frame return false, so that only
    /// one object reacts.
    /// </summary>
    public static bool ConsumeKeyPress(Key key) => pressedKeys.Remove(key);

    /// <summary>
    /// Reports to the game that a touch has begun at a position in window pixels. Finger 0 is the mouse.
    /// </summary>
    public static void Press(Vector2 position, int fingerId = 0)
    {
        if (Find(fingerId) is not null)
            Cancel(fingerId);
        lastUseTime = Time.RealSeconds;
        if (fingerId != 0)
            PointerPosition = null;
        var touch = new Touch(fingerId, position) { PauseBefore = Time.RealSeconds - lastEndTime };
        touches.Add(touch);
        Handle(touch, TouchRouter.HandleDown);
    }

    /// <summary>
    /// Moves a touch to a position in window pixels. Finger 0 is the mouse. Does nothing if there is no such touch.
    /// </summary>
    public static void Move(Vector2 position, int fingerId = 0)
    {
        if (Find(fingerId) is not { } touch || touch.Position == position)
            return;
        touch.Delta += position - touch.Position;
        touch.Position = position;
        if (touch.Phase != TouchPhase.Began)
            touch.Phase = TouchPhase.Moved;
        Handle(touch, TouchRouter.HandleMove);
    }

    /// <summary>
    /// Reports to the game that a touch has ended at a position in window pixels. This clicks the pressed object,
    /// unless the touch has moved away from it. Finger 0 is the mouse.
    /// </summary>
    public static void Release(Vector2 position, int fingerId = 0)
    {
        Move(position, fingerId);
        if (Find(fingerId) is { } touch)
            End(touch, TouchPhase.Ended);
    }

    /// <summary>
    /// Reports to the game that the mouse has moved to a position in window pixels. This doesn't move the real mouse
    /// pointer. If the mouse button is held down, the touch moves, too.
    /// </summary>
    public static void MovePointer(Vector2 position)
    {
        // The system also reports a mouse that hasn't moved, for example when a notification above it disappears.
        if (position != PointerPosition)
            lastUseTime = Time.RealSeconds;
        PointerPosition = position;
        Move(position);
    }

    /// <summary>
    /// Ends a touch without a click, for example because the window has lost focus. Finger 0 is the mouse.
    /// </summary>
    public static void Cancel(int fingerId = 0)
    {
        if (Find(fingerId) is { } touch)
            End(touch, TouchPhase.Cancelled);
    }

    /// <summary>
    /// Releases all widgets that the player is pressing, without a click. Call it when something covers the screen.
    /// </summary>
    public static void ReleaseWidgets() => TouchRouter.ReleaseWidgets();

    /// <summary>
    /// Taps the centre of a widget or of an object in the game world, as a player would. If something else covers it,
    /// that is tapped instead.
    /// </summary>
    public static void Tap(Node target)
    {
        var centre = GetCentre(target);
        Press(centre);
        Release(centre);
    }

    /// <summary>
    /// Returns whether <see cref="Tap"/> would press the given widget. It wouldn't if the widget is hidden, disabled or
    /// covered.
    /// </summary>
    public static bool CanTap(Widget target) => TouchRouter.FindPressTarget(GetCentre(target)) == target;

    static Vector2 GetCentre(Node target)
    {
        (target.Space as Canvas)?.UpdateLayout();
        return target.PointToScreen(target is Widget widget ? widget.Size / 2 : default);
    }

    /// <summary>
    /// Reports to the game that the mouse wheel was turned at a position in window pixels. The number of notches is
    /// positive if the wheel turns away from the player.
    /// </summary>
    public static void TurnWheel(Vector2 position, float notches) => TouchRouter.TurnWheel(position, notches);

    public static void PressKey(Key key)
    {
        lastUseTime = Time.RealSeconds;
        pressedKeys.Add(key);
    }

    /// <summary>
    /// Returns what is printed on a key of the player's keyboard, or an empty string if that is unknown. The key must be
    /// one from <see cref="Key.Q"/> to <see cref="Key.Equals"/>.
    /// </summary>
    public static string GetName(Key key) => KeyTranslator($"{"QWER1234567890-="[key - Key.Q]}");

    /// <summary>
    /// The function that converts the name of a key on an American keyboard to the one on the player's keyboard. Until
    /// the game window sets it, the American names are used.
    /// </summary>
    public static Func<string, string> KeyTranslator { get; set; } = static name => name;

    /// <summary>
    /// Types a character into the active text field. It can also be an <see cref="EditingKey"/>, '\b' to delete the
    /// previous character or '\r' to finish.
    /// </summary>
    public static void TypeCharacter(char character) => CharacterTyped.NotifyAll(handler => handler(character));

    internal static event Action<char>? CharacterTyped;

    /// <summary>
    /// The text that the player is still composing with an input method, for example for Chinese. When it is finished,
    /// its letters are passed to <see cref="TypeCharacter"/>. Empty if nothing is being composed.
    /// </summary>
    public static string CompositionText { get; set; } = "";

    /// <summary>The area of the active text field in window pixels, or null if no text field is active.</summary>
    public static Rect? TextInputArea { get; internal set; }

    static Touch? Find(int fingerId) => touches.Find(t => t.FingerId == fingerId && !t.HasEnded && t.NextPhase is null);

    static void End(Touch touch, TouchPhase phase)
    {
        // If the touch began in this frame, report its end in the next one, so that both phases can be seen.
        if (touch.Phase == TouchPhase.Began)
            touch.NextPhase = phase;
        else
            touch.Phase = phase;
        lastEndTime = Time.RealSeconds;
        Handle(touch, touch => TouchRouter.HandleUp(touch, phase == TouchPhase.Ended));
    }

    static void Handle(Touch touch, Action<Touch> handler)
    {
        CurrentTouch = touch;
        handler(touch);
        CurrentTouch = null;
    }

    internal static void EndFrame()
    {
        TouchRouter.Advance();
        if (touches.Count > 0)
            lastUseTime = Time.RealSeconds;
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
        lastUseTime = 0;
        lastEndTime = double.NegativeInfinity;
        CompositionText = "";
        TextInputArea = null;
        TouchRouter.Reset();
    }
}
