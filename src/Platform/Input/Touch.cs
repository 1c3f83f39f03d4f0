namespace Tolvane.QV.Platform;

/// <summary>
/// A finger on the screen, or the mouse while its button is held down. Positions are in window pixels.
/// </summary>
public sealed class Touch(int fingerId, Vector2 position)
{
    /// <summary>The ID of the finger, or 0 for the mouse.</summary>
    public int FingerId => fingerId;

    /// <summary>The position at which the touch began, in window pixels.</summary>
    public Vector2 Start { get; } = position;
    public Vector2 Position { get; internal set; } = position;

    /// <summary>The movement of the touch since the last frame, in window pixels.</summary>
    public Vector2 Delta { get; internal set; }
    public TouchPhase Phase { get; internal set; }

    /// <summary>
    /// Whether the touch began on a widget, such as a button. If so, objects in the game world must ignore it.
    /// </summary>
    public bool StartedOnWidget { get; internal set; }
    public bool HasEnded => Phase is TouchPhase.Ended or TouchPhase.Cancelled;

    /// <summary>
    /// Whether the finger or the mouse button has been released. This is already true in the frame in which a quick tap
    /// begins and ends, while <see cref="HasEnded"/> becomes true in the next one.
    /// </summary>
    public bool IsReleased => HasEnded || NextPhase is not null;

    /// <summary>
    /// The phase that the touch will have in the next frame, if it began and ended in the same frame. Otherwise null.
    /// </summary>
    internal TouchPhase? NextPhase { get; set; }

    /// <summary>
    /// The time in seconds between the end of the previous touch and the start of this one. Infinite for the first
    /// touch.
    /// </summary>
    internal double PauseBefore { get; init; }
}

/// <summary>The state of a touch in the current frame.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}
