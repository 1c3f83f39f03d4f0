namespace Tolvane.QV.Platform;

/// <summary>The running game: the tree of objects and the loop that drives them.</summary>
public static partial class Engine
{
    sealed class RootNode() : Node("root")
    {
        private protected override bool IsRoot => true;
    }

    static readonly List<Component> running = [];
    static readonly List<Routine> routines = [];
    static readonly List<Component> delayedCallers = [];
    static readonly List<(EngineObject What, double At)> pendingDestruction = [];
    static double physicsTime;

    public static Node Root { get; private set; } = NewRoot();

    /// <summary>Game seconds between the last physics step and now.</summary>
    internal static float SecondsSincePhysics => (float)physicsTime;

    /// <summary>Raised after every frame, before the destroyed objects go.</summary>
    public static event Action? FrameEnded;

    static RootNode NewRoot()
    {
        var root = new RootNode();
        root.UpdateActive();
        return root;
    }

    /// <summary>What happens in a frame, in this order.</summary>
    static readonly Action[] frameSteps =
    [
        Scenes.Advance,
        MainThreadDispatcher.Instance.Advance,
        StartNewComponents,
        AdvancePhysics,
        static () => CallEach(LoopCallbacks.Frame, static c => c.CallFrame()),
        static () => RunRoutines(Wait.Kind.Frame),
        RunDelayedCalls,
        Tween.Advance,
        StartNewComponents,
        static () => CallEach(LoopCallbacks.LateFrame, static c => c.CallLateFrame()),
        UpdateVisibility,
        static () => RunRoutines(Wait.Kind.EndOfFrame),
        static () => FrameEnded.NotifyAll(static heard => heard()),
        SaveFolder.Advance,
        Input.NextFrame,
        DestroyPending,
        Audio.Advance,
    ];

    /// <summary>Moves everything on by one frame. A part that fails keeps no other from its turn.</summary>
    public static void Step(float seconds)
    {
        Time.Advance(seconds);
        foreach (var part in frameSteps)
            try
            {
                part();
            }
            catch (Exception e)
            {
                Log.ErrorOnce($"A frame is not whole: {e}");
            }
    }

    /// <summary>Steps on in frames of a sixtieth of a second; tests and tools play with it.</summary>
    public static void Play(double seconds)
    {
        for (var end = Time.RealNow + seconds - 1e-9; Time.RealNow < end; )
            Step(1 / 60f);
    }

    static void AdvancePhysics()
    {
        for (physicsTime += Time.Delta; physicsTime >= Time.PhysicsStep; physicsTime -= Time.PhysicsStep)
        {
            CallEach(LoopCallbacks.Physics, static c => c.CallPhysics());
            Triggers.Step();
            RunRoutines(Wait.Kind.Physics);
        }
    }

    /// <summary>The window went to the background, or came back.</summary>
    public static void NotifyPause(bool paused) => NotifyAll(component => component.CallPause(paused));

    /// <summary>The window closes; <see cref="Reset"/> follows.</summary>
    public static void NotifyQuit() => NotifyAll(static component => component.CallQuit());

    static void NotifyAll(Action<Component> call)
    {
        foreach (var component in running.ToArray())
            component?.RunSafely(call);
    }

    /// <summary>Ends everything, so that the next start or test begins clean.</summary>
    public static void Reset()
    {
        Root.DestroyNow();
        Singletons.Clear();
        running.Clear();
        routines.Clear();
        delayedCallers.Clear();
        pendingDestruction.Clear();
        visibilityListeners.Clear();
        visible.Clear();
        notStarted.Clear();
        physicsTime = 0;
        FrameEnded = null;
        Tween.Reset();
        Triggers.Reset();
        Pools.Reset();
        Scenes.Reset();
        Input.Reset();
        Audio.Reset();
        MainThreadDispatcher.Instance.Reset();
        ServicePrompts.Reset();
        Time.Reset();
        Root = NewRoot();
    }

    internal static void Register(Component component)
    {
        running.Add(component);
        notStarted.Add(component);
        if ((component.Callbacks & LoopCallbacks.Visibility) != 0)
            visibilityListeners.Add(component);
    }

    internal static void Unregister(Component component)
    {
        var i = running.IndexOf(component);
        if (i >= 0)
            running[i] = null!;
        if (visibilityListeners.Remove(component) && visible.Remove(component))
            NotifyVisibility(component, false);
    }

    internal static void Register(Routine routine) => routines.Add(routine);

    internal static void RegisterDelayedCalls(Component component) => delayedCallers.Add(component);

    static readonly List<Component> notStarted = [];

    static void StartNewComponents()
    {
        for (var i = 0; i < notStarted.Count; i++)
            if (notStarted[i].Running)
                notStarted[i].StartOnce();
        notStarted.Clear();
    }

    static void CallEach(LoopCallbacks which, Action<Component> call)
    {
        var count = running.Count;
        for (var i = 0; i < count && i < running.Count; i++)
        {
            var component = running[i];
            if (component is null || (component.Callbacks & which) == 0 || !component.Running)
                continue;
            try
            {
                call(component);
            }
            catch (Exception e)
            {
                Log.Error($"{component.GetType().Name} on {component.Node?.Name}: {e}");
            }
        }
    }

    static void RunRoutines(Wait.Kind moment)
    {
        var count = routines.Count;
        for (var i = 0; i < count && i < routines.Count; i++)
            routines[i].Advance(moment);
        if (moment == Wait.Kind.Frame)
            routines.RemoveAll(static r => r.Done);
    }

    static void RunDelayedCalls()
    {
        for (var i = delayedCallers.Count - 1; i >= 0; i--)
            if (delayedCallers[i].Destroyed)
                delayedCallers.RemoveAt(i);
            else
                delayedCallers[i].RunDueCalls();
    }

    internal static void DestroyLater(EngineObject what, double after = 0) =>
        pendingDestruction.Add((what, Time.Now + after));

    static void DestroyPending()
    {
        for (var i = 0; i < pendingDestruction.Count; i++)
        {
            if (pendingDestruction[i].At > Time.Now)
                continue;
            var what = pendingDestruction[i].What;
            pendingDestruction.RemoveAt(i--);
            if (what is Node node)
                node.DestroyNow();
            else if (what is Component { Destroyed: false } part)
                part.Node.RemoveComponent(part);
        }
        running.RemoveAll(static c => c is null);
    }
}
