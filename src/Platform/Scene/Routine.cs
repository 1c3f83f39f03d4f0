namespace Tolvane.QV.Platform;

/// <summary>What a routine waits for: <c>yield return Wait.Seconds(2);</c></summary>
public readonly struct Wait
{
    internal enum Kind
    {
        Frame,
        EndOfFrame,
        Physics,
        Seconds,
        Real,
        Until,
        Routine,
    }

    internal readonly Kind Condition;
    internal readonly double Duration;
    internal readonly object? Awaited;

    Wait(Kind what, double seconds = 0, object? on = null)
    {
        Condition = what;
        Duration = seconds;
        Awaited = on;
    }

    public static Wait Frame => default;
    public static Wait EndOfFrame => new(Kind.EndOfFrame);
    public static Wait Physics => new(Kind.Physics);

    /// <summary>Game seconds; they stand still while the time scale is 0.</summary>
    public static Wait Seconds(double seconds) => new(Kind.Seconds, seconds);

    public static Wait RealSeconds(double seconds) => new(Kind.Real, seconds);

    public static Wait Until(Func<bool> condition) => new(Kind.Until, 0, condition);

    /// <param name="seconds">Real ones, after which it goes on in any case.</param>
    public static Wait Until(Func<bool> condition, double seconds)
    {
        var end = Time.RealNow + seconds;
        return Until(() => condition() || Time.RealNow >= end);
    }

    /// <summary>The end of another routine, however it ends.</summary>
    public static Wait After(Routine? routine) => new(Kind.Routine, 0, routine);

    /// <summary>Runs another routine inside this one.</summary>
    public static Wait All(IEnumerator<Wait> inner) => new(Kind.Routine, 0, inner);

    public static implicit operator Wait(Routine routine) => After(routine);
}

/// <summary>A running routine; keep it to stop it.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator<Wait>> steps = [];
    Wait wait;
    double wakeAt;

    internal Routine(Component owner, IEnumerator<Wait> body)
    {
        Owner = owner;
        steps.Push(body);
    }

    internal Component Owner { get; }
    public bool Done { get; private set; }

    public void Stop() => Done = true;

    /// <summary>Goes on when what it waits for has happened. The first part runs at once.</summary>
    internal void Advance(Wait.Kind moment, bool first = false)
    {
        if (Done)
            return;
        try
        {
            if (!first && !Ready(moment))
                return;
            while (!Done)
            {
                if (!steps.Peek().MoveNext())
                {
                    steps.Pop();
                    if (steps.Count == 0)
                    {
                        Done = true;
                        return;
                    }
                    continue;
                }
                wait = steps.Peek().Current;
                if (wait is { Condition: Wait.Kind.Routine, Awaited: IEnumerator<Wait> inner })
                {
                    steps.Push(inner);
                    continue;
                }
                wakeAt = wait.Duration + (wait.Condition == Wait.Kind.Real ? Time.RealNow : Time.Now);
                return;
            }
        }
        catch (Exception e)
        {
            Done = true;
            Log.Error($"routine of {Owner.GetType().Name} on {Owner.Node?.Name}: {e}");
        }
    }

    bool Ready(Wait.Kind moment) =>
        wait.Condition switch
        {
            Wait.Kind.EndOfFrame or Wait.Kind.Physics => moment == wait.Condition,
            _ when moment != Wait.Kind.Frame => false,
            Wait.Kind.Seconds => Time.Now >= wakeAt,
            Wait.Kind.Real => Time.RealNow >= wakeAt,
            Wait.Kind.Until => ((Func<bool>)wait.Awaited!)(),
            Wait.Kind.Routine => wait.Awaited is not Routine { Done: false },
            _ => true,
        };
}
