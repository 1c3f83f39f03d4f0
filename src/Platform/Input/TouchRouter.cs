namespace Tolvane.QV.Platform;

/// <summary>
/// Passes each touch to the topmost widget at its position. If there is none, the touch is passed to the topmost object
/// in the game world.
/// </summary>
static class TouchRouter
{
    /// <summary>A touch with the objects that react to it.</summary>
    sealed class Contact(Touch touch, Node? target)
    {
        public readonly Touch Touch = touch;

        /// <summary>The touched object. If it doesn't react itself, its parents may.</summary>
        public readonly Node? Target = target;
        public IPress? Pressed;
        public IDrag? Dragged;

        /// <summary>
        /// The real time at the end of the frame in which the touch began, or null during that frame. If it were the
        /// time before that frame, a short tap after a slow frame would count as a long press.
        /// </summary>
        public double? StartTime;
        public Vector2 LastPosition = touch.Position;
        public bool HasMoved;
        public bool HasHovered;
    }

    /// <summary>The distance in canvas units that a touch must move before it becomes a drag.</summary>
    const float DragThreshold = 14;

    /// <summary>
    /// The minimum distance in window pixels that a touch must move before it becomes a drag. In a small window, the
    /// mouse would otherwise drag a list during many clicks.
    /// </summary>
    const float MinDragPixels = 8;

    /// <summary>The time in seconds after which a mouse or finger that doesn't move shows a tooltip.</summary>
    const double HoverDelay = 0.4;

    /// <summary>
    /// Like <see cref="HoverDelay"/>, but for a pressed button. It is longer, because some players click slowly, and a
    /// touch that has shown a tooltip isn't a click.
    /// </summary>
    const double PressedHoverDelay = 0.55;
    static readonly List<Contact> contacts = [];
    static (Vector2 Position, IHover? Handler, double StartTime) mouseHover;
    static IHover? hovered;

    public static void HandleDown(Touch touch)
    {
        var contact = new Contact(touch, HitTest(touch.Position, out var onWidget));
        touch.StartedOnWidget = onWidget;
        SetHovered(null);
        // After a click, show no tooltip until the mouse has left the object.
        mouseHover = (touch.Position, FindHoverHandler(contact.Target), double.PositiveInfinity);
        contacts.Add(contact);
        contact.Pressed = FindHandler<IPress>(contact.Target, static p => p.CanPress);
        RunSafely(() => contact.Pressed?.OnDown(touch));
    }

    public static void HandleMove(Touch touch)
    {
        if (FindContact(touch) is not { } contact)
            return;
        var movement = touch.Position - touch.Start;
        if (!contact.HasMoved)
        {
            if (movement.Length() < Math.Max(DragThreshold * Screen.PixelsPerUnit, MinDragPixels))
                return;
            contact.HasMoved = true;
            SetHovered(null);
            contact.Dragged = FindHandler<IDrag>(contact.Target, d => d.AcceptsDrag(movement));
            if (contact.Dragged is { } accepted)
            {
                if (accepted != contact.Pressed)
                    ReleasePressed(contact);
                RunSafely(() => accepted.OnDragStart(touch));
            }
        }
        var delta = touch.Position - contact.LastPosition;
        contact.LastPosition = touch.Position;
        if (contact.Dragged is { } dragged)
            RunSafely(() => dragged.OnDrag(touch, delta));
    }

    static void ReleasePressed(Contact contact)
    {
        var pressed = contact.Pressed;
        contact.Pressed = null;
        RunSafely(() => pressed?.OnUp(contact.Touch));
    }

    public static void HandleUp(Touch touch, bool canClick)
    {
        if (FindContact(touch) is not { } contact)
            return;
        contacts.Remove(contact);
        if (contact.HasHovered)
            SetHovered(null);
        if (contact.Dragged is { } dragged)
            RunSafely(() => dragged.OnDragEnd(touch));
        if (contact.Pressed is not { } pressed)
            return;
        // A touch that has hardly moved counts as a click anywhere. A button shrinks while it is pressed, so a tap on
        // its edge would otherwise end outside it.
        var isClick =
            canClick
            && !contact.HasHovered
            && !IsGone(pressed)
            && (
                !contact.HasMoved
                || FindHandler<IPress>(HitTest(touch.Position, out _), static p => p.CanPress) == pressed
            );
        ReleasePressed(contact);
        if (isClick)
            RunSafely(() => pressed.OnClick(touch));
    }

    /// <summary>Releases all widgets that are being pressed, without a click.</summary>
    public static void ReleaseWidgets()
    {
        foreach (var contact in contacts)
            if (contact.Touch.StartedOnWidget)
                ReleasePressed(contact);
    }

    public static void TurnWheel(Vector2 position, float notches)
    {
        for (var node = HitTest(position, out _); node is not null; node = node.Parent)
            if (node is IWheel wheel && CheckSafely(wheel, wheel => wheel.OnWheel(notches)))
                return;
    }

    public static void Advance()
    {
        for (var i = contacts.Count - 1; i >= 0; i--)
        {
            var contact = contacts[i];
            var startTime = contact.StartTime ??= Time.RealSeconds;
            if (contact.Pressed is not { } pressed)
                continue;
            if (IsGone(pressed))
                contact.Pressed = null;
            else
                RunSafely(() => pressed.OnHold(contact.Touch, (float)(Time.RealSeconds - startTime)));
        }
        if (hovered is not null && IsGone(hovered))
            hovered = null;
        if (contacts.Count > 0)
            HoverByTouch(contacts[0]);
        else
            HoverByMouse();
    }

    static void HoverByTouch(Contact contact)
    {
        if (
            contact.HasMoved
            || contact.HasHovered
            || Time.RealSeconds - contact.StartTime < (contact.Pressed is null ? HoverDelay : PressedHoverDelay)
            || FindHoverHandler(contact.Target) is not { } handler
        )
            return;
        contact.HasHovered = true;
        SetHovered(handler);
    }

    static void HoverByMouse()
    {
        if (Input.PointerPosition is not { } position)
            return;
        if (position != mouseHover.Position)
        {
            var newHandler = FindHoverHandler(HitTest(position, out _));
            if (newHandler != mouseHover.Handler)
            {
                SetHovered(null);
                mouseHover.StartTime = Time.RealSeconds;
            }
            mouseHover.Position = position;
            mouseHover.Handler = newHandler;
        }
        if (
            mouseHover.Handler is { } handler
            && !IsGone(handler)
            && Time.RealSeconds - mouseHover.StartTime >= HoverDelay
        )
            SetHovered(handler);
    }

    static void SetHovered(IHover? handler)
    {
        if (handler == hovered)
            return;
        var previous = hovered;
        hovered = handler;
        if (previous is not null && !IsGone(previous))
            RunSafely(() => previous.OnHover(false));
        if (handler is null)
            mouseHover.StartTime = double.PositiveInfinity;
        else
            RunSafely(() => handler.OnHover(true));
    }

    public static void Reset()
    {
        contacts.Clear();
        mouseHover = default;
        hovered = null;
    }

    static Contact? FindContact(Touch touch) => contacts.Find(c => c.Touch == touch);

    static bool IsGone(object handler) =>
        handler is EngineObject { IsDestroyed: true }
        || (handler as Node ?? (handler as Component)?.Node) is { ActiveInHierarchy: false };

    /// <summary>
    /// Returns the object that a touch at a position in window pixels would press, or null if there is none.
    /// </summary>
    public static IPress? FindPressTarget(Vector2 windowPosition) =>
        FindHandler<IPress>(HitTest(windowPosition, out _), static press => press.CanPress);

    static T? FindHandler<T>(Node? node, Func<T, bool> accepts)
        where T : class
    {
        for (; node is not null; node = node.Parent)
            if (FindOwnHandler(node, accepts) is { } handler)
                return handler;
        return null;
    }

    static T? FindOwnHandler<T>(Node node, Func<T, bool> accepts)
        where T : class
    {
        if (node is T handler && CheckSafely(handler, accepts))
            return handler;
        foreach (var component in node.AttachedComponents)
            if (
                component is T attached
                && component is { Enabled: true, IsDestroyed: false }
                && CheckSafely(attached, accepts)
            )
                return attached;
        return null;
    }

    /// <summary>
    /// Returns the result of <paramref name="check"/> for <paramref name="handler"/>, an object that may react to a
    /// touch. If the check throws an exception, logs the error once and returns false.
    /// </summary>
    static bool CheckSafely<T>(T handler, Func<T, bool> check)
    {
        try
        {
            return check(handler);
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"Handling a touch failed: {e}");
            return false;
        }
    }

    /// <summary>
    /// Returns the object that shows a tooltip while the mouse rests on <paramref name="node"/>: the node itself or its
    /// closest parent with a tooltip. Returns null if there is none, or if a button without a tooltip is closer.
    /// </summary>
    static IHover? FindHoverHandler(Node? node)
    {
        for (; node is not null; node = node.Parent)
        {
            if (FindOwnHandler<IHover>(node, static _ => true) is { } handler)
                return handler;
            if (FindOwnHandler<IPress>(node, static press => press.CanPress) is not null)
                return null;
        }
        return null;
    }

    static Node? HitTest(Vector2 windowPosition, out bool onWidget)
    {
        onWidget = false;
        var spaces = Engine.CoordinateSpaces.ToArray();
        for (var i = spaces.Length - 1; i >= 0; i--)
        {
            var position = spaces[i].PointFromScreen(windowPosition);
            if (spaces[i] is Canvas canvas)
            {
                if (!canvas.IsTouchable)
                    continue;
                canvas.UpdateLayout();
                if (FindTopmost(canvas, position) is not { } widget)
                    continue;
                onWidget = true;
                return widget;
            }
            if (FindInWorld(position) is { } node)
                return node;
        }
        return null;
    }

    /// <summary>
    /// Returns the topmost object that reacts to touches at a position in the game world, or null if there is none.
    /// </summary>
    static Node? FindInWorld(Vector2 worldPosition)
    {
        Node? topmost = null;
        foreach (var collider in Triggers.FindInCircle(worldPosition, 0.001f))
            if (IsInteractive(collider.Node) && (topmost is null || collider.Node.DrawOrder >= topmost.DrawOrder))
                topmost = collider.Node;
        return topmost;
    }

    /// <summary>
    /// Returns the topmost widget below <paramref name="parent"/> that reacts to touches at the given position or
    /// blocks them, or null if there is none.
    /// </summary>
    static Widget? FindTopmost(Node parent, Vector2 canvasPosition)
    {
        for (var i = parent.ChildNodes.Count - 1; i >= 0; i--)
        {
            var child = parent.ChildNodes[i];
            if (!child.ActiveInHierarchy || child is CoordinateSpace)
                continue;
            if (child is not Widget widget)
            {
                if (FindTopmost(child, canvasPosition) is { } descendant)
                    return descendant;
                continue;
            }
            if (!widget.IsTouchable || !Matrix3x2.Invert(widget.WorldTransform, out var inverse))
                continue;
            var isInside = widget.TouchArea.Contains(Vector2.Transform(canvasPosition, inverse));
            if (widget.ClipsChildren && !isInside)
                continue;
            if (FindTopmost(widget, canvasPosition) is { } descendantWidget)
                return descendantWidget;
            if (isInside && (widget.BlocksTouches || IsInteractive(widget)))
                return widget;
        }
        return null;
    }

    static bool IsInteractive(Node node)
    {
        if (node is IDrag || (node is IPress press && CheckSafely(press, static press => press.CanPress)))
            return true;
        foreach (var component in node.AttachedComponents)
            if (component is IPress or IDrag or IHover && component.Enabled)
                return true;
        return false;
    }

    static void RunSafely(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error($"Handling a touch failed: {e}");
        }
    }
}
