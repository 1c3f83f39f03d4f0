namespace Tolvane.QV.Platform;

/// <summary>
/// A part of the behaviour of a <see cref="Node"/>. Override the callbacks that you need. When a component is
/// destroyed, its routines and delayed calls end and the actions passed to <see cref="AddCleanup"/> run.
/// </summary>
public abstract partial class Component : EngineObject
{
    bool enabled = true;
    bool created;
    bool started;
    bool running;

    protected Component() => OverriddenCallbacks = CallbackTable.Get(GetType());

    /// <summary>
    /// The callbacks of the game loop, such as <see cref="OnFrame"/>, that this type of component overrides. The game
    /// loop calls only these.
    /// </summary>
    internal LoopCallbacks OverriddenCallbacks { get; }

    /// <summary>The node to which the component is attached.</summary>
    public Node Node { get; internal set; } = null!;

    /// <summary>Whether the component is switched on. It only runs if its node is also active.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (Node is not null)
                UpdateState(Node.ActiveInHierarchy);
        }
    }

    /// <summary>
    /// Called once, when the node becomes active for the first time, even if the component is disabled.
    /// </summary>
    protected virtual void OnCreate() { }

    /// <summary>
    /// Called each time the component starts to run, because it was enabled or its node became active.
    /// </summary>
    protected virtual void OnEnable() { }

    /// <summary>
    /// Called once, after the first <see cref="OnEnable"/> and before the first <see cref="OnPhysics"/> and
    /// <see cref="OnFrame"/>.
    /// </summary>
    protected virtual void OnStart() { }

    /// <summary>
    /// Called once per physics step while the component runs. A step lasts <see cref="Time.PhysicsStep"/> game seconds.
    /// </summary>
    protected virtual void OnPhysics() { }

    /// <summary>Called once per frame while the component runs.</summary>
    protected virtual void OnFrame() { }

    /// <summary>
    /// Called once per frame while the component runs, after all components have received <see cref="OnFrame"/>.
    /// </summary>
    protected virtual void OnLateFrame() { }

    /// <summary>
    /// Called each time the component stops running, because it was disabled or its node was deactivated or destroyed.
    /// </summary>
    protected virtual void OnDisable() { }

    /// <summary>Called when the component is destroyed, unless its node has never been active.</summary>
    protected virtual void OnDestroy() { }

    /// <summary>
    /// Called when the game window loses focus (<paramref name="paused"/> is true) or regains it (false).
    /// </summary>
    protected virtual void OnPause(bool paused) { }

    /// <summary>Called when the player closes the game. Changes that are made here are still saved.</summary>
    protected virtual void OnQuit() { }

    /// <summary>
    /// Called when the node enters the view of the camera (<paramref name="visible"/> is true) or leaves it (false).
    /// Also called with false when the component stops running while the node is visible.
    /// </summary>
    protected virtual void OnVisibilityChanged(bool visible) { }

    /// <summary>Called when another collider starts to touch a collider of this node.</summary>
    protected virtual void OnTriggerEnter(Collider other) { }

    /// <summary>Called when another collider no longer touches a collider of this node.</summary>
    protected virtual void OnTriggerExit(Collider other) { }

    /// <summary>Returns the first component of the given type on the same node, or null if there is none.</summary>
    public T? Get<T>()
        where T : class => Node.Get<T>();

    /// <summary>
    /// Adds an action that runs when the component is destroyed, for example to unsubscribe from an event.
    /// </summary>
    protected void AddCleanup(Action action) => (cleanups ??= []).Add(action);

    List<Action>? cleanups;

    /// <summary>Destroys the component and removes it from its node at the end of the frame.</summary>
    public void Remove() => Engine.DestroyLater(this);

    /// <summary>
    /// Starts or stops the component, depending on whether it is enabled and its node is active. Calls
    /// <see cref="OnCreate"/>, <see cref="OnEnable"/> or <see cref="OnDisable"/> if necessary.
    /// </summary>
    internal void UpdateState(bool isNodeActive)
    {
        if (IsDestroyed)
            return;
        if (isNodeActive && !created)
        {
            created = true;
            RunSafely(static c => c.OnCreate());
            if (IsDestroyed)
                return;
        }
        var shouldRun = isNodeActive && enabled;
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

    /// <summary>
    /// Disables and destroys the component, stops its routines and delayed calls, and runs its cleanup actions.
    /// </summary>
    internal void DestroyNow()
    {
        if (IsDestroyed)
            return;
        UpdateState(false);
        IsDestroyed = true;
        StopAllRoutines();
        CancelDelayedCalls();
        if (created)
            RunSafely(OnDestroy);
        cleanups?.ForEach(RunSafely);
    }

    /// <summary>Whether the component is enabled and its node is active.</summary>
    internal bool IsRunning => running && !IsDestroyed;

    internal void StartOnce()
    {
        if (started)
            return;
        started = true;
        RunSafely(OnStart);
    }

    /// <summary>Runs an action and logs any exception, so that one faulty component doesn't stop the others.</summary>
    internal void RunSafely(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error($"{GetType().Name} on '{Node?.Name}' failed: {e}");
        }
    }

    /// <summary>
    /// Calls an action with this component as its argument and logs any exception. Unlike
    /// <see cref="RunSafely(Action)"/>, this allocates no memory if the lambda is static.
    /// </summary>
    internal void RunSafely(Action<Component> action)
    {
        try
        {
            action(this);
        }
        catch (Exception e)
        {
            Log.Error($"{GetType().Name} on '{Node?.Name}' failed: {e}");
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
