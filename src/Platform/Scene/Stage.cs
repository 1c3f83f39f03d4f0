namespace Tolvane.QV.Platform;

/// <summary>The running game: the tree of objects and the loop that drives them.</summary>
public static partial class Stage
{
    sealed class RootNode() : Node("root")
    {
        private protected override bool IsRoot => true;
    }

    static readonly List<Component> running = [];
    static readonly List<Routine> routines = [];
    static readonly List<Component> callers = [];
    static readonly List<(EngineObject What, double At)> doomed = [];
    static double physicsTime;

    public static Node Root { get; private set; } = NewRoot();

    /// <summary>Game seconds between the last physics step and now.</summary>
    internal static float SincePhysics => (float)physicsTime;

    /// <summary>Raised after every frame, before the destroyed objects go.</summary>
    public static event Action? FrameEnded;

    static RootNode NewRoot()
    {
        var root = new RootNode();
        root.Refresh();
        return root;
    }

    /// <summary>What happens in a frame, in this order.</summary>
    static readonly Action[] parts =
    [
        Scenes.Advance,
        MainThreadDispatcher.Instance.Advance,
        StartNewcomers,
        AdvancePhysics,
        static () => Each(Calls.Frame, static c => c.CallFrame()),
        static () => RunRoutines(Wait.Kind.Frame),
        RunDelayedCalls,
        Tween.Advance,
        StartNewcomers,
        static () => Each(Calls.LateFrame, static c => c.CallLateFrame()),
        WatchSight,
        static () => RunRoutines(Wait.Kind.EndOfFrame),
        static () => FrameEnded.Tell(static heard => heard()),
        SaveFolder.Advance,
        Input.NextFrame,
        Bury,
        Audio.Advance,
    ];

    /// <summary>Moves everything on by one frame. A part that fails keeps no other from its turn.</summary>
    public static void Step(float seconds)
    {
        Time.Advance(seconds);
        foreach (var part in parts)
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
        for (var end = Time.Real + seconds - 1e-9; Time.Real < end; )
            Step(1 / 60f);
    }

    static void AdvancePhysics()
    {
        for (physicsTime += Time.Delta; physicsTime >= Time.PhysicsStep; physicsTime -= Time.PhysicsStep)
        {
            Each(Calls.Physics, static c => c.CallPhysics());
            Triggers.Step();
            RunRoutines(Wait.Kind.Physics);
        }
    }

    /// <summary>The window went to the background, or came back.</summary>
    public static void Pause(bool paused) => TellAll(component => component.CallPause(paused));

    /// <summary>The window closes; <see cref="Reset"/> follows.</summary>
    public static void Quit() => TellAll(static component => component.CallQuit());

    static void TellAll(Action<Component> call)
    {
        foreach (var component in running.ToArray())
            component?.Safely(call);
    }

    /// <summary>Ends everything, so that the next start or test begins clean.</summary>
    public static void Reset()
    {
        Root.DestroyNow();
        Singletons.Clear();
        running.Clear();
        routines.Clear();
        callers.Clear();
        doomed.Clear();
        watchers.Clear();
        inSight.Clear();
        newcomers.Clear();
        physicsTime = 0;
        FrameEnded = null;
        Tween.Reset();
        Triggers.Reset();
        Pools.Reset();
        Scenes.Reset();
        Input.Reset();
        Audio.Reset();
        MainThreadDispatcher.Instance.Reset();
        Cards.Reset();
        Time.Reset();
        Root = NewRoot();
    }

    internal static void Register(Component component)
    {
        running.Add(component);
        newcomers.Add(component);
        if ((component.Calls & Calls.Sight) != 0)
            watchers.Add(component);
    }

    internal static void Unregister(Component component)
    {
        var i = running.IndexOf(component);
        if (i >= 0)
            running[i] = null!;
        if (watchers.Remove(component) && inSight.Remove(component))
            TellSight(component, false);
    }

    internal static void Register(Routine routine) => routines.Add(routine);

    internal static void RegisterCalls(Component component) => callers.Add(component);

    static readonly List<Component> newcomers = [];

    static void StartNewcomers()
    {
        for (var i = 0; i < newcomers.Count; i++)
            if (newcomers[i].Running)
                newcomers[i].StartOnce();
        newcomers.Clear();
    }

    static void Each(Calls which, Action<Component> call)
    {
        var count = running.Count;
        for (var i = 0; i < count && i < running.Count; i++)
        {
            var component = running[i];
            if (component is null || (component.Calls & which) == 0 || !component.Running)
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
        for (var i = callers.Count - 1; i >= 0; i--)
            if (callers[i].Destroyed)
                callers.RemoveAt(i);
            else
                callers[i].RunCalls();
    }

    internal static void Doom(EngineObject what, double after = 0) => doomed.Add((what, Time.Now + after));

    static void Bury()
    {
        for (var i = 0; i < doomed.Count; i++)
        {
            if (doomed[i].At > Time.Now)
                continue;
            var what = doomed[i].What;
            doomed.RemoveAt(i--);
            if (what is Node node)
                node.DestroyNow();
            else if (what is Component { Destroyed: false } part)
                part.Node.Drop(part);
        }
        running.RemoveAll(static c => c is null);
    }
}
