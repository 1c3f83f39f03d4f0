namespace Tolvane.QV.Platform;

/// <summary>
/// A widget or component that can be pressed. A component must be attached to a widget or to an object with a collider.
/// </summary>
public interface IPress
{
    /// <summary>Whether the object currently reacts to touches. If not, they are passed to its parents.</summary>
    bool CanPress => true;

    /// <summary>Whether the mouse pointer becomes a hand over the object.</summary>
    bool ShowsHand => false;

    /// <summary>Called when a touch begins on the object.</summary>
    void OnDown(Touch touch) { }

    /// <summary>
    /// Called when the touch ends or starts to drag another object. The touch may no longer be on this object.
    /// </summary>
    void OnUp(Touch touch) { }

    /// <summary>Called after <see cref="OnUp"/> if the touch was a click.</summary>
    void OnClick(Touch touch) { }

    /// <summary>
    /// Called every frame while the object is pressed, with the time in seconds since the touch began.
    /// </summary>
    void OnHold(Touch touch, float seconds) { }
}

/// <summary>
/// A widget or component that can be dragged. If several of them are below a touch, the innermost one that accepts the
/// direction is dragged.
/// </summary>
public interface IDrag
{
    /// <summary>
    /// Returns whether the object can be dragged in the direction of the given movement, which is in window pixels. If
    /// not, one of its parents may be dragged instead.
    /// </summary>
    bool AcceptsDrag(Vector2 movement) => true;
    void OnDragStart(Touch touch) { }

    /// <summary>
    /// Called when the touch that drags the object moves, with the movement since the last call in window pixels.
    /// </summary>
    void OnDrag(Touch touch, Vector2 movement) { }
    void OnDragEnd(Touch touch) { }
}

/// <summary>
/// A widget or component that shows a tooltip while the mouse or a finger rests on it. A touch that has shown a tooltip
/// doesn't count as a click.
/// </summary>
public interface IHover
{
    /// <summary>
    /// Called with true when the mouse or a finger has rested on the object for a moment, and with false when that
    /// ends.
    /// </summary>
    void OnHover(bool isHovered);
}

/// <summary>A widget that reacts to the mouse wheel.</summary>
public interface IWheel
{
    /// <summary>
    /// Called when the mouse wheel turns by the given number of notches, which is positive if it turns away from the
    /// player. Return true if the widget has reacted, or false to pass the movement to its parent.
    /// </summary>
    bool OnWheel(float notches);
}

/// <summary>A component that makes a widget, or an object with a collider, react to clicks.</summary>
public sealed class Tap(Action? clicked = null) : Component, IPress
{
    public Action? Clicked { get; set; } = clicked;

    /// <summary>
    /// Whether the mouse pointer becomes a hand over the object, as over a button. Don't set it for areas that only skip
    /// or close something.
    /// </summary>
    public bool ShowsHand { get; init; }

    /// <summary>Called when a touch begins on the object.</summary>
    public Action<Touch>? Pressed { get; set; }

    /// <summary>Called when the touch that pressed the object ends, whether or not it was a click.</summary>
    public Action<Touch>? Released { get; set; }

    /// <summary>
    /// Called every frame while the object is pressed, with the time in seconds since the touch began.
    /// </summary>
    public Action<Touch, float>? Held { get; set; }

    void IPress.OnDown(Touch touch) => Pressed?.Invoke(touch);

    void IPress.OnUp(Touch touch) => Released?.Invoke(touch);

    void IPress.OnClick(Touch touch) => Clicked?.Invoke();

    void IPress.OnHold(Touch touch, float seconds) => Held?.Invoke(touch, seconds);
}

/// <summary>A component that makes a widget, or an object with a collider, react to drags.</summary>
public sealed class Drag : Component, IDrag
{
    public Action<Touch>? Started { get; set; }

    /// <summary>
    /// Called when the touch that drags the object moves, with the movement since the last call in window pixels.
    /// </summary>
    public Action<Touch, Vector2>? Moved { get; set; }
    public Action<Touch>? Ended { get; set; }

    void IDrag.OnDragStart(Touch touch) => Started?.Invoke(touch);

    void IDrag.OnDrag(Touch touch, Vector2 movement) => Moved?.Invoke(touch, movement);

    void IDrag.OnDragEnd(Touch touch) => Ended?.Invoke(touch);
}

public enum Direction
{
    Up,
    Down,
    Right,
    Left,
}

/// <summary>A component that reports the direction in which a widget or an object with a collider was swiped.</summary>
public sealed class Swipe(Action<Direction> swiped) : Component, IDrag
{
    void IDrag.OnDragEnd(Touch touch) => swiped(GetDirection(touch.Position - touch.Start));

    /// <summary>Returns the direction that is closest to the given movement in window pixels.</summary>
    public static Direction GetDirection(Vector2 movement) =>
        Math.Abs(movement.X) > Math.Abs(movement.Y)
            ? movement.X > 0
                ? Direction.Right
                : Direction.Left
            : movement.Y > 0
                ? Direction.Down
                : Direction.Up;
}
