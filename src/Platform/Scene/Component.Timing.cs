namespace Tolvane.QV.Platform;

public abstract partial class Component
{
    sealed record DelayedCall(Action Action)
    {
        public double DueTime;
        public double Every;
    }

    List<Routine>? routines;
    List<DelayedCall>? delayedCalls;
    List<TimeScaleRequest>? timeScales;

    /// <summary>Starts a routine: it runs at once up to its first wait and ends when the object is deactivated or destroyed.</summary>
    public Routine Run(IEnumerator<Wait> body)
    {
        var routine = new Routine(this, body);
        if (Destroyed || Node is null || !Node.ActiveInHierarchy)
        {
            routine.Stop();
            return routine;
        }
        routines ??= [];
        routines.RemoveAll(static r => r.Done);
        routines.Add(routine);
        Engine.Register(routine);
        routine.Advance(Wait.Kind.Frame, first: true);
        return routine;
    }

    public void Stop(Routine? routine) => routine?.Stop();

    public void StopAllRoutines()
    {
        routines?.ForEach(static r => r.Stop());
        routines?.Clear();
    }

    /// <summary>
    /// Holds (0), slows or hastens game time until the handle is ended or changed, and no longer than the component is at
    /// work: <c>OnEnable() => PaceTime(0)</c> holds the game while a screen is open.
    /// </summary>
    public TimeScaleRequest ScaleTime(float factor)
    {
        var pace = new TimeScaleRequest(factor);
        if (!Running)
        {
            pace.End();
            return pace;
        }
        timeScales ??= [];
        timeScales.RemoveAll(static p => p.Ended);
        timeScales.Add(pace);
        return pace;
    }

    /// <summary>Calls an action after some game seconds, also while the object is inactive.</summary>
    public void Delay(double seconds, Action action) => Schedule(new(action) { DueTime = Time.Now + seconds });

    /// <summary>Calls an action again and again, first after <paramref name="first"/> game seconds.</summary>
    public void Repeat(double first, double every, Action action) =>
        Schedule(new(action) { DueTime = Time.Now + first, Every = every });

    /// <summary>Calls an action now and then each real second, until the object is deactivated: for screens that show what a clock changes.</summary>
    public void RunEverySecond(Action action) => Run(Again(action));

    static IEnumerator<Wait> Again(Action action)
    {
        while (true)
        {
            action();
            yield return Wait.RealSeconds(1);
        }
    }

    void Schedule(DelayedCall call)
    {
        if (Destroyed)
            return;
        if (delayedCalls is null)
        {
            delayedCalls = [];
            Engine.RegisterDelayedCalls(this);
        }
        delayedCalls.Add(call);
    }

    public void CancelDelayedCalls() => delayedCalls?.Clear();

    internal void RunDueCalls()
    {
        for (var i = 0; i < delayedCalls!.Count; i++)
        {
            var call = delayedCalls[i];
            if (Time.Now < call.DueTime)
                continue;
            if (call.Every > 0)
                call.DueTime = Math.Max(call.DueTime + call.Every, Time.Now);
            else
                delayedCalls.RemoveAt(i--);
            RunSafely(call.Action);
        }
    }
}
