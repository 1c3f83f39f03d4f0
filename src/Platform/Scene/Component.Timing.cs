namespace Tolvane.QV.Platform;

public abstract partial class Component
{
    sealed record Call(Action Action)
    {
        public double At;
        public double Every;
    }

    List<Routine>? routines;
    List<Call>? calls;
    List<Pace>? paces;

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
        Stage.Register(routine);
        routine.Advance(Wait.Kind.Frame, first: true);
        return routine;
    }

    public void Stop(Routine? routine) => routine?.Stop();

    public void StopAll()
    {
        routines?.ForEach(static r => r.Stop());
        routines?.Clear();
    }

    /// <summary>
    /// Holds (0), slows or hastens game time until the handle is ended or changed, and no longer than the component is at
    /// work: <c>OnEnable() => PaceTime(0)</c> holds the game while a screen is open.
    /// </summary>
    public Pace PaceTime(float factor)
    {
        var pace = new Pace(factor);
        if (!Running)
        {
            pace.End();
            return pace;
        }
        paces ??= [];
        paces.RemoveAll(static p => p.Ended);
        paces.Add(pace);
        return pace;
    }

    /// <summary>Calls an action after some game seconds, also while the object is inactive.</summary>
    public void Delay(double seconds, Action action) => Schedule(new(action) { At = Time.Now + seconds });

    /// <summary>Calls an action again and again, first after <paramref name="first"/> game seconds.</summary>
    public void Repeat(double first, double every, Action action) =>
        Schedule(new(action) { At = Time.Now + first, Every = every });

    /// <summary>Calls an action now and then each real second, until the object is deactivated: for screens that show what a clock changes.</summary>
    public void EachSecond(Action action) => Run(Again(action));

    static IEnumerator<Wait> Again(Action action)
    {
        while (true)
        {
            action();
            yield return Wait.Real(1);
        }
    }

    void Schedule(Call call)
    {
        if (Destroyed)
            return;
        if (calls is null)
        {
            calls = [];
            Stage.RegisterCalls(this);
        }
        calls.Add(call);
    }

    public void CancelAll() => calls?.Clear();

    internal void RunCalls()
    {
        for (var i = 0; i < calls!.Count; i++)
        {
            var call = calls[i];
            if (Time.Now < call.At)
                continue;
            if (call.Every > 0)
                call.At = Math.Max(call.At + call.Every, Time.Now);
            else
                calls.RemoveAt(i--);
            Safely(call.Action);
        }
    }
}
