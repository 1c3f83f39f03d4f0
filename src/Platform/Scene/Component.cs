namespace Tolvane.QV.Platform;

/// <summary>
/// Behaviour of a <see cref="Node"/>. Override the calls you need; whatever a component starts (routines, delayed
/// calls, tweens, subscriptions made with <see cref="AddCleanup"/>) ends with it.
/// </summary>
public abstract partial class Component : EngineObject
{
    bool enabled = true;
    bool created;
    bool started;
    bool running;

    protected Component() => Callbacks = CallbackTable.Get(GetType());

    internal LoopCallbacks Callbacks { get; }
    public Node Node { get; internal set; } = null!;

    /// <summary>The component's own switch; it works only while its object is active too.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (Node is not null)
                UpdateRunning(Node.ActiveInHierarchy);
        }
    }

    /// <summary>Once, when the object is first active.</summary>
    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    /// <summary>Once, before the first frame.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnPhysics() { }

    protected virtual void OnFrame() { }

    /// <summary>After the frame calls of all components.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    /// <summary>The window went to the background or came back.</summary>
    protected virtual void OnPause(bool paused) { }

    /// <summary>The player closes the game. What is given now is still saved.</summary>
    protected virtual void OnQuit() { }

    /// <summary>The object entered or left the camera's view.</summary>
    protected virtual void OnVisibilityChanged(bool visible) { }

    protected virtual void OnTriggerEnter(Collider other) { }

    protected virtual void OnTriggerExit(Collider other) { }

    public T? Get<T>()
        where T : class => Node.Get<T>();

    /// <summary>Runs an undoing action when the component is destroyed: <c>Until(() => enemy.Died -= Count)</c>.</summary>
    protected void AddCleanup(Action undo) => (cleanups ??= []).Add(undo);

    List<Action>? cleanups;

    /// <summary>Removes the component from its object at the end of the frame.</summary>
    public void Remove() => Engine.DestroyLater(this);

    internal void UpdateRunning(bool active)
    {
        if (Destroyed)
            return;
        if (active && !created)
        {
            created = true;
            RunSafely(static c => c.OnCreate());
            if (Destroyed)
                return;
        }
        var shouldRun = active && enabled;
        if (shouldRun == running)
            return;
        running = shouldRun;
        if (running)
        {
            Engine.Register(this);
            RunSafely(static c => c.OnEnable());
        }
        else
        {
            Engine.Unregister(this);
            RunSafely(static c => c.OnDisable());
            timeScales?.ForEach(static p => p.End());
        }
    }

    internal void End()
    {
        if (Destroyed)
            return;
        UpdateRunning(false);
        Destroyed = true;
        StopAllRoutines();
        CancelDelayedCalls();
        if (created)
            RunSafely(OnDestroy);
        cleanups?.ForEach(RunSafely);
    }

    internal bool Running => running && !Destroyed;

    internal void StartOnce()
    {
        if (started)
            return;
        started = true;
        RunSafely(OnStart);
    }

    /// <summary>One failing call must not stop the others.</summary>
    internal void RunSafely(Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Error($"{GetType().Name} on {Node?.Name}: {e}");
        }
    }

    /// <summary>The same without a new object each time, for what pools do all the time.</summary>
    internal void RunSafely(Action<Component> call)
    {
        try
        {
            call(this);
        }
        catch (Exception e)
        {
            Log.Error($"{GetType().Name} on {Node?.Name}: {e}");
        }
    }

    internal void CallPhysics() => OnPhysics();

    internal void CallFrame() => OnFrame();

    internal void CallLateFrame() => OnLateFrame();

    internal void CallPause(bool paused) => OnPause(paused);

    internal void CallQuit() => OnQuit();

    internal void CallVisibility(bool visible) => OnVisibilityChanged(visible);

    internal void CallTrigger(Collider other, bool entered)
    {
        if (entered)
            OnTriggerEnter(other);
        else
            OnTriggerExit(other);
    }
}
