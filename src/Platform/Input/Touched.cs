namespace Tolvane.QV.Platform;

/// <summary>What can be pressed: a widget, or a component of a widget or of an object with a collider. Down, up and click come in this order.</summary>
public interface IPress
{
    /// <summary>Lets the touch through to what lies around it when false.</summary>
    bool CanPress => true;
    void OnDown(Touch touch) { }

    /// <summary>Also when the finger went elsewhere, then without a click.</summary>
    void OnUp(Touch touch) { }
    void OnClick(Touch touch) { }

    /// <summary>Each frame while the finger rests on it.</summary>
    void OnHold(Touch touch, float seconds) { }
}

/// <summary>What follows a moving finger; the innermost one that takes the way gets it.</summary>
public interface IDrag
{
    bool AcceptsDrag(Vector2 way) => true;
    void OnDragStart(Touch touch) { }

    /// <summary>Moved by so many pixels.</summary>
    void OnDrag(Touch touch, Vector2 by) { }
    void OnDragEnd(Touch touch) { }
}

/// <summary>What has something to tell while the mouse, or a finger that hasn't moved, rests on it. Such a touch is no click.</summary>
public interface IHover
{
    void OnHover(bool resting);
}

public interface IWheel
{
    /// <summary>False passes the notches on.</summary>
    bool OnWheel(float notches);
}

/// <summary>Makes any widget, or any object with a collider, something to press.</summary>
public sealed class Tap(Action? clicked = null) : Component, IPress
{
    public Action? Clicked { get; set; } = clicked;
    public Action<Touch>? Down { get; set; }
    public Action<Touch>? Up { get; set; }
    public Action<Touch, float>? Hold { get; set; }

    void IPress.OnDown(Touch touch) => Down?.Invoke(touch);

    void IPress.OnUp(Touch touch) => Up?.Invoke(touch);

    void IPress.OnClick(Touch touch) => Clicked?.Invoke();

    void IPress.OnHold(Touch touch, float seconds) => Hold?.Invoke(touch, seconds);
}

/// <summary>Reports a finger that moves over a widget or an object with a collider.</summary>
public sealed class Drag : Component, IDrag
{
    public Action<Touch>? Started { get; set; }
    public Action<Touch, Vector2>? Moved { get; set; }
    public Action<Touch>? Ended { get; set; }

    void IDrag.OnDragStart(Touch touch) => Started?.Invoke(touch);

    void IDrag.OnDrag(Touch touch, Vector2 by) => Moved?.Invoke(touch, by);

    void IDrag.OnDragEnd(Touch touch) => Ended?.Invoke(touch);
}

public enum Direction
{
    Up,
    Down,
    Right,
    Left,
}

/// <summary>Names the direction of a finished drag.</summary>
public sealed class Swipe(Action<Direction> swiped) : Component, IDrag
{
    void IDrag.OnDragEnd(Touch touch) => swiped(GetDirection(touch.Position - touch.Start));

    /// <summary>The longer of the two distances decides; pixels count downwards.</summary>
    public static Direction GetDirection(Vector2 moved) =>
        Math.Abs(moved.X) > Math.Abs(moved.Y)
            ? moved.X > 0
                ? Direction.Right
                : Direction.Left
            : moved.Y > 0
                ? Direction.Down
                : Direction.Up;
}
