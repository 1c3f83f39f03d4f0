namespace Tolvane.QV.Platform;

public abstract partial class Component
{
    sealed record DelayedCall(Action Action)
    {
        public double DueTime;

        /// <summary>The game seconds between two calls, or 0 to call the action only once.</summary>
        public double Interval;
    }

    List<Routine>? routines;
    List<DelayedCall>? delayedCalls;
    List<TimeScaleRequest>? timeScales;

    /// <summary>
    /// Starts a routine, which runs <paramref name="steps"/> over several frames, and returns it. It stops when the
    /// node is deactivated or destroyed, but continues if only the component is disabled.
    /// </summary>
    /// <returns>The routine. If the node is inactive, it has already been stopped.</returns>
    public Routine Run(IEnumerator<Wait> steps)
    {
        var routine = new Routine(this, steps);
        if (IsDestroyed || Node is null || !Node.ActiveInHierarchy)
        {
            routine.Stop();
            return routine;
        }
        routines ??= [];
        routines.RemoveAll(static other => other.IsDone);
        routines.Add(routine);
        Engine.Register(routine);
        routine.Advance(Wait.Kind.Frame, isStart: true);
        return routine;
    }

    public void Stop(Routine? routine) => routine?.Stop();

    public void StopAllRoutines()
    {
        routines?.ForEach(static r => r.Stop());
        routines?.Clear();
    }

    /// <summary>
    /// Changes the speed of game time to <paramref name="factor"/>, where 1 is normal and 0 pauses the game. The change
    /// lasts until you end the returned request or the component is disabled. If there are several requests, the
    /// slowest one applies, or the fastest one if all are above 1.
    /// </summary>
    /// <returns>The request. If the component is disabled, it has already ended.</returns>
    public TimeScaleRequest ScaleTime(float factor)
    {
        var request = new TimeScaleRequest(factor);
        if (!IsRunning)
        {
            request.End();
            return request;
        }
        timeScales ??= [];
        timeScales.RemoveAll(static other => other.HasEnded);
        timeScales.Add(request);
        return request;
    }

    /// <summary>
    /// Calls an action after the given number of game seconds, even if the node is inactive by then. The action isn't
    /// called if the component has been destroyed.
    /// </summary>
    public void Delay(double seconds, Action action) => Schedule(new(action) { DueTime = Time.GameSeconds + seconds });

    /// <summary>
    /// Calls an action after <paramref name="firstDelay"/> game seconds and then every <paramref name="interval"/> game
    /// seconds, even while the node is inactive. Stops when the component is destroyed.
    /// </summary>
    public void Repeat(double firstDelay, double interval, Action action) =>
        Schedule(new(action) { DueTime = Time.GameSeconds + firstDelay, Interval = interval });

    /// <summary>
    /// Calls an action immediately and then once per real second, even while the game is paused. Stops when the node is
    /// deactivated, and doesn't start again when the node is reactivated.
    /// </summary>
    public void RunEverySecond(Action action) => Run(RepeatEverySecond(action));

    static IEnumerator<Wait> RepeatEverySecond(Action action)
    {
        while (true)
        {
            action();
            yield return Wait.RealSeconds(1);
        }
    }

    void Schedule(DelayedCall call)
    {
        if (IsDestroyed)
            return;
        if (delayedCalls is null)
        {
            delayedCalls = [];
            Engine.RegisterDelayedCalls(this);
        }
        delayedCalls.Add(call);
    }

    /// <summary>
    /// Cancels all calls that this component has scheduled with <see cref="Delay"/> or <see cref="Repeat"/>.
    /// </summary>
    public void CancelDelayedCalls() => delayedCalls?.Clear();

    /// <summary>
    /// Calls the actions passed to <see cref="Delay"/> and <see cref="Repeat"/> whose time has come. Called once per
    /// frame.
    /// </summary>
    internal void RunDueCalls()
    {
        for (var i = 0; i < delayedCalls!.Count; i++)
        {
            var call = delayedCalls[i];
            if (Time.GameSeconds < call.DueTime)
                continue;
            if (call.Interval > 0)
                call.DueTime = Math.Max(call.DueTime + call.Interval, Time.GameSeconds);
            else
                delayedCalls.RemoveAt(i--);
            RunSafely(call.Action);
        }
    }
}
