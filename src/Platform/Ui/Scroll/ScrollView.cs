namespace Tolvane.QV.Platform;

/// <summary>
/// A view through which the player can scroll contents that are larger than the view, by dragging or with the mouse
/// wheel.
/// </summary>
public class ScrollView : Mask, IDrag, IWheel
{
    /// <summary>The component that updates the movement of the view in every frame.</summary>
    sealed class Roll : Component
    {
        protected override void OnFrame() => ((ScrollView)Node).Advance(Time.RealDeltaSeconds);
    }

    const float FrictionRate = 4;
    const float ReturnRate = 12;
    const float UnitsPerNotch = 160;

    /// <summary>
    /// The scrolling speed after a swipe as a fraction of the finger's speed, and the rates per second at which it follows
    /// the finger's speed and decreases while the finger doesn't move.
    /// </summary>
    const float SwipeSpeedFraction = 0.8f,
        SwipeSpeedRate = 30,
        HoldRate = 10;

    /// <summary>The width of the strip in which the contents fade out at an edge, in canvas units.</summary>
    const float FadeLength = 24;
    readonly bool isHorizontal;
    bool isBeingDragged;

    /// <summary>Whether the player has released the contents since the last frame.</summary>
    bool isReleased;
    float speed;

    /// <summary>The distance in canvas units that the contents were dragged since the last frame.</summary>
    float dragDistance;
    Tween? scrollTween;

    /// <param name="isHorizontal">Whether the view scrolls horizontally instead of vertically.</param>
    public ScrollView(bool isHorizontal = false)
    {
        this.isHorizontal = isHorizontal;
        BlocksTouches = true;
        Add(new Roll());
    }

    /// <summary>The widget to scroll. Setting another one destroys the previous one.</summary>
    public Widget? Content
    {
        get;
        set
        {
            field.IfAlive()?.Destroy();
            field = value;
            if (value is not null)
                Add(value);
        }
    }

    /// <summary>
    /// The distance by which the contents are scrolled, in canvas units, from 0 to <see cref="MaxOffset"/>. Setting it
    /// scrolls without an animation. It can briefly exceed the limits when the player drags the contents beyond an end.
    /// </summary>
    public float Offset
    {
        get;
        set
        {
            field = value;
            OnOffsetChanged(value);
        }
    }

    /// <summary>The length of the contents in the scrolling direction, in canvas units.</summary>
    public float ContentLength { get; private protected set; }

    /// <summary>
    /// The <see cref="Offset"/> at which the end of the contents is reached, or 0 if they fit into the view.
    /// </summary>
    public float MaxOffset => Math.Max(0, ContentLength - ViewLength);

    /// <summary>Called with the new <see cref="Offset"/> whenever it is set.</summary>
    public Action<float>? Scrolled { get; set; }

    /// <summary>
    /// Whether the contents fade out at an edge if they continue there. Turn it off for a view that fills the window,
    /// because another page could be visible through the faded part.
    /// </summary>
    public bool FadesEdges { get; init; } = true;

    /// <summary>The length of the visible part in the scrolling direction, in canvas units.</summary>
    private protected float ViewLength => isHorizontal ? ContentArea.Width : ContentArea.Height;

    /// <summary>Whether the player is currently dragging the contents.</summary>
    private protected bool IsDragged => isBeingDragged;

    /// <summary>The scrolling speed in canvas units per second.</summary>
    private protected float Speed
    {
        get => speed;
        set => speed = value;
    }

    /// <summary>
    /// Returns the component of a vector in the scrolling direction: X if the view scrolls horizontally, Y if not.
    /// </summary>
    private protected float GetMainComponent(Vector2 vector) => isHorizontal ? vector.X : vector.Y;

    /// <summary>
    /// Scrolls smoothly to an <see cref="Offset"/> within the given time. The offset is limited to the range from 0 to
    /// <see cref="MaxOffset"/>.
    /// </summary>
    public void AnimateTo(float offset, float seconds = Style.FillSeconds)
    {
        StopMoving();
        var from = Offset;
        var to = Math.Clamp(offset, 0, MaxOffset);
        scrollTween = Tween
            .Custom(this, seconds, u => Offset = from + (to - from) * u)
            .InRealTime()
            .Eased(Ease.OutCubic);
    }

    /// <summary>Scrolls to a widget inside the contents, and centres it if possible.</summary>
    /// <param name="isAnimated">Whether to scroll smoothly.</param>
    public void ScrollIntoView(Widget widget, bool isAnimated = false)
    {
        (Space as Canvas)?.UpdateLayout();
        if (Content is not { } content || !Matrix3x2.Invert(content.WorldTransform, out var inverse))
            return;
        var offset =
            GetMainComponent(Vector2.Transform(Vector2.Transform(widget.Area.Centre, widget.WorldTransform), inverse))
            - ViewLength / 2;
        if (isAnimated)
            AnimateTo(offset);
        else
            Offset = Math.Clamp(offset, 0, MaxOffset);
    }

    /// <summary>Stops the contents if they are moving, for example after a swipe.</summary>
    private protected void StopMoving()
    {
        scrollTween?.Stop();
        speed = dragDistance = 0;
        // Otherwise, the next frame would continue a swipe that has just ended.
        if (isReleased)
            isReleased = isBeingDragged = false;
    }

    private protected override Insets FadeWidths
    {
        get
        {
            if (!FadesEdges)
                return default;
            var startFade = Math.Clamp(Offset - (isHorizontal ? Padding.Left : Padding.Top), 0, FadeLength);
            var endFade = Math.Clamp(
                MaxOffset - Offset - (isHorizontal ? Padding.Right : Padding.Bottom),
                0,
                FadeLength
            );
            return isHorizontal ? new(startFade, 0, endFade, 0) : new(0, startFade, 0, endFade);
        }
    }

    /// <summary>
    /// Moves the contents to a new <see cref="Offset"/> and calls <see cref="Scrolled"/>. Called whenever
    /// <see cref="Offset"/> is set.
    /// </summary>
    protected virtual void OnOffsetChanged(float offset)
    {
        if (Content is { } content)
            content.Position = isHorizontal ? new(-offset, 0) : new(0, -offset);
        Scrolled?.Invoke(offset);
    }

    protected override void ArrangeChildren()
    {
        if (Content is { Active: true } content)
        {
            var viewSize = ContentArea.Size;
            var size = content.GetDesiredSize(isHorizontal ? new(1e6f, viewSize.Y) : new(viewSize.X, 1e6f));
            ContentLength = GetMainComponent(size);
            content.Arrange(
                isHorizontal
                    ? new(ContentArea.X, ContentArea.Y, size.X, viewSize.Y)
                    : new(ContentArea.X, ContentArea.Y, viewSize.X, size.Y)
            );
        }
        if (!isBeingDragged && (Offset > MaxOffset || Offset < 0))
            Offset = Math.Clamp(Offset, 0, MaxOffset);
    }

    protected override Vector2 Measure(Vector2 availableSize)
    {
        var size =
            Content?.GetDesiredSize(isHorizontal ? new(1e6f, availableSize.Y) : new(availableSize.X, 1e6f)) ?? default;
        return Vector2.Min(size, availableSize);
    }

    bool IDrag.AcceptsDrag(Vector2 direction) =>
        Math.Abs(GetMainComponent(direction)) >= Math.Abs(isHorizontal ? direction.Y : direction.X) && CanScroll;

    /// <summary>Whether the player can scroll the contents by dragging.</summary>
    private protected virtual bool CanScroll => MaxOffset > 0;

    void IDrag.OnDragStart(Touch touch)
    {
        StopMoving();
        isBeingDragged = true;
        OnDragStarted();
    }

    void IDrag.OnDrag(Touch touch, Vector2 movement)
    {
        var distance = -GetMainComponent(movement) / Screen.PixelsPerUnit;
        var isBeyondEnd = Offset < 0 || Offset > MaxOffset;
        Offset += isBeyondEnd ? distance * 0.4f : distance;
        dragDistance += distance;
    }

    // The next frame ends the drag, because only then is it known how long the last part of the movement took.
    void IDrag.OnDragEnd(Touch touch) => isReleased = true;

    void Advance(float seconds)
    {
        if (isBeingDragged)
            MeasureDragSpeed(seconds);
        if (isReleased)
        {
            isReleased = isBeingDragged = false;
            OnDragEnded();
        }
        if (!isBeingDragged)
            UpdateMovement(seconds);
    }

    /// <summary>
    /// Updates the scrolling speed from the distance that the contents were dragged in the given time. The number of
    /// movements doesn't matter, because a mouse can report many of them per frame.
    /// </summary>
    void MeasureDragSpeed(float seconds)
    {
        var newSpeed = SwipeSpeedFraction * dragDistance / Math.Max(seconds, 1 / 120f);
        dragDistance = 0;
        // The player has released the contents before the end of this frame, so the movement was faster than measured.
        if (isReleased && newSpeed * speed >= 0 && Math.Abs(newSpeed) <= Math.Abs(speed))
            return;
        speed += (newSpeed - speed) * (1 - MathF.Exp(-seconds * (newSpeed == 0 ? HoldRate : SwipeSpeedRate)));
    }

    bool IWheel.OnWheel(float notches)
    {
        if (MaxOffset <= 0)
            return false;
        OnWheelTurned(notches);
        return true;
    }

    private protected virtual void OnDragStarted() { }

    private protected virtual void OnDragEnded() { }

    /// <summary>
    /// Called when the player turns the mouse wheel. Scrolls by the given number of notches, towards the start of the
    /// contents if it is positive.
    /// </summary>
    private protected virtual void OnWheelTurned(float notches) => AnimateTo(Offset - notches * UnitsPerNotch, 0.15f);

    /// <summary>
    /// Continues the movement after a swipe, and moves the contents back if they were dragged beyond an end. Called
    /// with the time since the previous frame, in every frame in which the player doesn't drag the contents.
    /// </summary>
    private protected virtual void UpdateMovement(float seconds)
    {
        if (scrollTween is { IsDone: false })
            return;
        if (Math.Abs(speed) > 5)
        {
            Offset += speed * seconds;
            speed *= MathF.Exp(-seconds * FrictionRate);
        }
        var limited = Math.Clamp(Offset, 0, MaxOffset);
        if (limited == Offset)
            return;
        speed *= MathF.Exp(-seconds * ReturnRate);
        var next = limited + (Offset - limited) * MathF.Exp(-seconds * ReturnRate);
        Offset = Math.Abs(next - limited) < 0.5f ? limited : next;
    }
}
