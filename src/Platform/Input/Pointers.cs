namespace Tolvane.QV.Platform;

/// <summary>Brings touches to what lies under them: the topmost widget, else the nearest object of the field.</summary>
static class Pointers
{
    sealed class Contact(Touch touch, Node? at)
    {
        public readonly Touch Touch = touch;

        /// <summary>The touched object; handlers are sought from here upwards.</summary>
        public readonly Node? At = at;
        public IPress? Pressed;
        public IDrag? Dragged;
        public double Since = Time.Real;
        public Vector2 Last = touch.At;
        public bool Strayed;
        public bool Told;
    }

    /// <summary>Canvas units that a finger may tremble before it drags.</summary>
    const float Tremble = 14;

    /// <summary>Seconds after which resting on something means a question.</summary>
    const double Question = 0.4;
    static readonly List<Contact> contacts = [];
    static (Vector2 At, IRest? On, double Since) hover;
    static IRest? telling;

    public static void Down(Touch touch)
    {
        var contact = new Contact(touch, Hit(touch.At, out var onWidget));
        touch.OnWidget = onWidget;
        Tell(null);
        // Who clicks knows the thing: the mouse must leave it before it is explained.
        hover = (touch.At, Explainer(contact.At), double.PositiveInfinity);
        contacts.Add(contact);
        contact.Pressed = Handler<IPress>(contact.At, static p => p.CanPress);
        Safely(() => contact.Pressed?.OnDown(touch));
    }

    public static void Move(Touch touch)
    {
        if (Of(touch) is not { } contact)
            return;
        var way = touch.At - touch.Start;
        if (!contact.Strayed)
        {
            if (way.Length() < Tremble * Screen.Scale)
                return;
            contact.Strayed = true;
            Tell(null);
            contact.Dragged = Handler<IDrag>(contact.At, d => d.TakesWay(way));
            if (contact.Dragged is { } found)
            {
                if (!ReferenceEquals(found, contact.Pressed))
                    LetGo(contact);
                Safely(() => found.OnDragStart(touch));
            }
        }
        var by = touch.At - contact.Last;
        contact.Last = touch.At;
        if (contact.Dragged is { } dragged)
            Safely(() => dragged.OnDrag(touch, by));
    }

    static void LetGo(Contact contact)
    {
        var pressed = contact.Pressed;
        contact.Pressed = null;
        Safely(() => pressed?.OnUp(contact.Touch));
    }

    public static void Up(Touch touch, bool click)
    {
        if (Of(touch) is not { } contact)
            return;
        contacts.Remove(contact);
        if (contact.Told)
            Tell(null);
        if (contact.Dragged is { } dragged)
            Safely(() => dragged.OnDragEnd(touch));
        if (contact.Pressed is not { } pressed)
            return;
        // A button gives way under the finger, so a tap on its very edge would end beside it.
        var still =
            click
            && !contact.Told
            && !Gone(pressed)
            && (
                !contact.Strayed
                || ReferenceEquals(Handler<IPress>(Hit(touch.At, out _), static p => p.CanPress), pressed)
            );
        LetGo(contact);
        if (still)
            Safely(() => pressed.OnClick(touch));
    }

    public static void Wheel(Vector2 at, float notches)
    {
        for (var node = Hit(at, out _); node is not null; node = node.Parent)
            if (node is IWheel wheel && Agrees(wheel, wheel => wheel.OnWheel(notches)))
                return;
    }

    public static void NextFrame()
    {
        for (var i = contacts.Count - 1; i >= 0; i--)
        {
            var contact = contacts[i];
            if (contact.Pressed is not { } pressed)
                continue;
            if (Gone(pressed))
                contact.Pressed = null;
            else
                Safely(() => pressed.OnHold(contact.Touch, (float)(Time.Real - contact.Since)));
        }
        if (telling is not null && Gone(telling))
            telling = null;
        if (contacts.Count > 0)
            AskFor(contacts[0]);
        else
            Hover();
    }

    static void AskFor(Contact contact)
    {
        if (
            contact.Strayed
            || contact.Told
            || Time.Real - contact.Since < Question
            || Explainer(contact.At) is not { } asked
        )
            return;
        contact.Told = true;
        Tell(asked);
    }

    static void Hover()
    {
        if (Input.Pointer is not { } at)
            return;
        if (at != hover.At)
        {
            var on = Explainer(Hit(at, out _));
            if (!ReferenceEquals(on, hover.On))
            {
                Tell(null);
                hover.Since = Time.Real;
            }
            hover.At = at;
            hover.On = on;
        }
        if (hover.On is { } asked && !Gone(asked) && Time.Real - hover.Since >= Question)
            Tell(asked);
    }

    static void Tell(IRest? asked)
    {
        if (ReferenceEquals(asked, telling))
            return;
        var before = telling;
        telling = asked;
        if (before is not null && !Gone(before))
            Safely(() => before.OnRest(false));
        if (asked is null)
            hover.Since = double.PositiveInfinity;
        else
            Safely(() => asked.OnRest(true));
    }

    public static void Reset()
    {
        contacts.Clear();
        hover = default;
        telling = null;
    }

    static Contact? Of(Touch touch) => contacts.Find(c => c.Touch == touch);

    static bool Gone(object handler) =>
        handler is EngineObject { Destroyed: true }
        || (handler as Node ?? (handler as Component)?.Node) is { ActiveInHierarchy: false };

    /// <summary>What a touch at this place would press.</summary>
    public static IPress? Pressed(Vector2 pixel) => Handler<IPress>(Hit(pixel, out _), static press => press.CanPress);

    static T? Handler<T>(Node? from, Func<T, bool> takes)
        where T : class
    {
        for (; from is not null; from = from.Parent)
            if (Own(from, takes) is { } found)
                return found;
        return null;
    }

    static T? Own<T>(Node node, Func<T, bool> takes)
        where T : class
    {
        if (node is T own && Agrees(own, takes))
            return own;
        foreach (var part in node.Behaviours)
            if (part is T beside && part is { Enabled: true, Destroyed: false } && Agrees(beside, takes))
                return beside;
        return null;
    }

    /// <summary>Asked again and again while the mouse lies there, so a failure is told once.</summary>
    static bool Agrees<T>(T asked, Func<T, bool> question)
    {
        try
        {
            return question(asked);
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"touch: {e}");
            return false;
        }
    }

    /// <summary>A button without an explanation has none from what it lies in: who rests on it wants to press it.</summary>
    static IRest? Explainer(Node? from)
    {
        for (; from is not null; from = from.Parent)
        {
            if (Own<IRest>(from, static _ => true) is { } found)
                return found;
            if (Own<IPress>(from, static press => press.CanPress) is not null)
                return null;
        }
        return null;
    }

    static Node? Hit(Vector2 pixel, out bool onWidget)
    {
        onWidget = false;
        var spaces = Stage.Spaces.ToArray();
        for (var i = spaces.Length - 1; i >= 0; i--)
        {
            var at = spaces[i].FromScreen(pixel);
            if (spaces[i] is Canvas canvas)
            {
                if (!canvas.Touchable)
                    continue;
                canvas.Layout();
                if (Topmost(canvas, at) is not { } widget)
                    continue;
                onWidget = true;
                return widget;
            }
            if (InWorld(at) is { } node)
                return node;
        }
        return null;
    }

    /// <summary>Of the touchable objects at a point of the field, the one drawn last.</summary>
    static Node? InWorld(Vector2 at)
    {
        Node? best = null;
        foreach (var collider in Triggers.Circle(at, 0.001f))
            if (Takes(collider.Node) && (best is null || collider.Node.Order >= best.Order))
                best = collider.Node;
        return best;
    }

    static Widget? Topmost(Node parent, Vector2 at)
    {
        for (var i = parent.All.Count - 1; i >= 0; i--)
        {
            var child = parent.All[i];
            if (!child.ActiveInHierarchy || child is Space)
                continue;
            if (child is not Widget widget)
            {
                if (Topmost(child, at) is { } deeper)
                    return deeper;
                continue;
            }
            if (!widget.Touchable || !Matrix3x2.Invert(widget.World, out var back))
                continue;
            var inside = widget.Area.Contains(Vector2.Transform(at, back));
            if (widget.Clips && !inside)
                continue;
            if (Topmost(widget, at) is { } found)
                return found;
            if (inside && (widget.Solid || Takes(widget)))
                return widget;
        }
        return null;
    }

    static bool Takes(Node node)
    {
        if (node is IDrag || node is IPress press && Agrees(press, static press => press.CanPress))
            return true;
        foreach (var part in node.Behaviours)
            if (part is IPress or IDrag or IRest && part.Enabled)
                return true;
        return false;
    }

    static void Safely(Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Error($"touch: {e}");
        }
    }
}
