namespace Tolvane.QV.Platform;

/// <summary>The running game, with the tree of scene objects and the loop that updates it.</summary>
public static partial class Engine
{
    sealed class RootNode() : Node("root")
    {
        private protected override bool IsRoot => true;
    }

    /// <summary>
    /// The running components. A component that stops leaves a null entry until the end of the frame.
    /// </summary>
    static readonly List<Component> running = [];
    static readonly List<Routine> routines = [];
    static readonly List<Component> delayedCallers = [];
    static readonly List<(EngineObject Target, double DueTime)> pendingDestruction = [];
    static double physicsTime;

    /// <summary>The root of the tree that contains all nodes of the game, above all scenes.</summary>
    public static Node Root { get; private set; } = NewRoot();

    /// <summary>The game time in seconds since the last physics step.</summary>
    internal static float SecondsSincePhysics => (float)physicsTime;

    /// <summary>Whether the player uses another window. See <see cref="NotifyPause"/>.</summary>
    public static bool IsInBackground { get; private set; }

    /// <summary>
    /// Raised at the end of every frame, before the nodes and components destroyed in this frame are removed.
    /// </summary>
    public static event Action? FrameEnded;

    static RootNode NewRoot()
    {
        var root = new RootNode();
        root.UpdateActiveInHierarchy();
        return root;
    }

    /// <summary>The steps of a frame, in the order in which they run.</summary>
    static readonly Action[] frameSteps =
    [
        Scenes.ContinueLoading,
        MainThreadDispatcher.Instance.RunQueuedActions,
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
        static () => FrameEnded.NotifyAll(static handler => handler()),
        SaveFolder.Advance,
        Input.EndFrame,
        DestroyPending,
        Audio.Advance,
    ];

    /// <summary>
    /// Advances the game by one frame, which lasts the given number of real seconds. If a part of the frame throws an
    /// exception, the other parts still run.
    /// </summary>
    public static void Step(float seconds)
    {
        Time.Advance(seconds);
        foreach (var step in frameSteps)
            try
            {
                step();
            }
            catch (Exception e)
            {
                Log.ErrorOnce($"A step of the frame failed: {e}");
            }
    }

    /// <summary>Runs the game for the given time, in frames of 1/60 second. For tests and tools.</summary>
    public static void Play(double seconds)
    {
        for (var end = Time.RealSeconds + seconds - 1e-9; Time.RealSeconds < end; )
            Step(1 / 60f);
    }

    static void AdvancePhysics()
    {
        for (physicsTime += Time.DeltaSeconds; physicsTime >= Time.PhysicsStep; physicsTime -= Time.PhysicsStep)
        {
            CallEach(LoopCallbacks.Physics, static c => c.CallPhysics());
            Triggers.Step();
            RunRoutines(Wait.Kind.Physics);
            StartNewComponents();
        }
    }

    /// <summary>
    /// Notifies all running components that the window has lost focus (<paramref name="paused"/> is true) or regained
    /// it (false).
    /// </summary>
    public static void NotifyPause(bool paused)
    {
        IsInBackground = paused;
        NotifyAll(component => component.CallPause(paused));
    }

    /// <summary>
    /// Notifies all running components that the game is closing. Call <see cref="Reset"/> afterwards to save their
    /// changes.
    /// </summary>
    public static void NotifyQuit() => NotifyAll(static component => component.CallQuit());

    static void NotifyAll(Action<Component> call)
    {
        foreach (var component in running.ToArray())
            component?.RunSafely(call);
    }

    /// <summary>Destroys all objects and clears all state, for the next start or test.</summary>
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
        IsInBackground = false;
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
        if ((component.OverriddenCallbacks & LoopCallbacks.Visibility) != 0)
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
            if (notStarted[i].IsRunning)
                notStarted[i].StartOnce();
        notStarted.Clear();
    }

    static void CallEach(LoopCallbacks callback, Action<Component> call)
    {
        var count = running.Count;
        for (var i = 0; i < count && i < running.Count; i++)
        {
            var component = running[i];
            if (component is null || (component.OverriddenCallbacks & callback) == 0 || !component.IsRunning)
                continue;
            try
            {
                call(component);
            }
            catch (Exception e)
            {
                Log.Error($"{component.GetType().Name} on '{component.Node?.Name}' failed: {e}");
            }
        }
    }

    static void RunRoutines(Wait.Kind phase)
    {
        var count = routines.Count;
        for (var i = 0; i < count && i < routines.Count; i++)
            routines[i].Advance(phase);
        if (phase == Wait.Kind.Frame)
            routines.RemoveAll(static r => r.IsDone);
    }

    static void RunDelayedCalls()
    {
        for (var i = delayedCallers.Count - 1; i >= 0; i--)
            if (delayedCallers[i].IsDestroyed)
                delayedCallers.RemoveAt(i);
            else
                delayedCallers[i].RunDueCalls();
    }

    /// <summary>
    /// Destroys a node or a component at the end of the current frame, or after a delay in game seconds.
    /// </summary>
    internal static void DestroyLater(EngineObject target, double delaySeconds = 0) =>
        pendingDestruction.Add((target, Time.GameSeconds + delaySeconds));

    static void DestroyPending()
    {
        for (var i = 0; i < pendingDestruction.Count; i++)
        {
            if (pendingDestruction[i].DueTime > Time.GameSeconds)
                continue;
            var target = pendingDestruction[i].Target;
            pendingDestruction.RemoveAt(i--);
            if (target is Node node)
                node.DestroyNow();
            else if (target is Component { IsDestroyed: false } component)
                component.Node.RemoveComponent(component);
        }
        running.RemoveAll(static c => c is null);
    }
}
