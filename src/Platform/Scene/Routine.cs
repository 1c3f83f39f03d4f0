namespace Tolvane.QV.Platform;

/// <summary>A condition for which a routine waits: <c>yield return Wait.Seconds(2);</c></summary>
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

    Wait(Kind condition, double seconds = 0, object? awaited = null)
    {
        Condition = condition;
        Duration = seconds;
        Awaited = awaited;
    }

    /// <summary>A wait until the next frame.</summary>
    public static Wait Frame => default;

    /// <summary>A wait until the end of the frame, when all components have been updated.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>A wait until the end of the next physics step.</summary>
    public static Wait Physics => new(Kind.Physics);

    /// <summary>
    /// Makes a routine wait for the given number of game seconds, which don't pass while the game is paused.
    /// </summary>
    public static Wait Seconds(double seconds) => new(Kind.Seconds, seconds);

    /// <summary>
    /// Makes a routine wait for the given number of real seconds, which also pass while the game is paused.
    /// </summary>
    public static Wait RealSeconds(double seconds) => new(Kind.Real, seconds);

    /// <summary>Makes a routine wait until a condition is true. The condition is checked once per frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Until, 0, condition);

    /// <summary>Makes a routine wait until a condition is true or the given time has passed.</summary>
    /// <param name="condition">The condition, which is checked once per frame.</param>
    /// <param name="seconds">The maximum waiting time in real seconds.</param>
    public static Wait Until(Func<bool> condition, double seconds)
    {
        var end = Time.RealSeconds + seconds;
        return Until(() => condition() || Time.RealSeconds >= end);
    }

    /// <summary>Makes a routine wait until another one has finished or has been stopped.</summary>
    public static Wait After(Routine? routine) => new(Kind.Routine, 0, routine);

    /// <summary>Runs the steps of another routine as part of this one, and waits until they have finished.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(Kind.Routine, 0, steps);

    public static implicit operator Wait(Routine routine) => After(routine);
}

/// <summary>A sequence of steps that runs over several frames. Start it with <see cref="Component.Run"/>.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator<Wait>> steps = [];
    Wait wait;
    double wakeTime;

    internal Routine(Component owner, IEnumerator<Wait> firstSteps)
    {
        Owner = owner;
        steps.Push(firstSteps);
    }

    internal Component Owner { get; }

    /// <summary>Whether the routine has finished or has been stopped.</summary>
    public bool IsDone { get; private set; }

    public void Stop() => IsDone = true;

    /// <summary>Continues the routine if the condition for which it waits is met.</summary>
    /// <param name="moment">The current step of the frame.</param>
    /// <param name="first">Whether to start the routine without waiting.</param>
    internal void Advance(Wait.Kind moment, bool first = false)
    {
        if (IsDone)
            return;
        try
        {
            if (!first && !IsReady(moment))
                return;
            while (!IsDone)
            {
                if (!steps.Peek().MoveNext())
                {
                    steps.Pop();
                    if (steps.Count == 0)
                    {
                        IsDone = true;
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
                wakeTime = wait.Duration + (wait.Condition == Wait.Kind.Real ? Time.RealSeconds : Time.GameSeconds);
                return;
            }
        }
        catch (Exception e)
        {
            IsDone = true;
            Log.Error($"A routine of {Owner.GetType().Name} on '{Owner.Node?.Name}' failed: {e}");
        }
    }

    bool IsReady(Wait.Kind moment) =>
        wait.Condition switch
        {
            Wait.Kind.EndOfFrame or Wait.Kind.Physics => moment == wait.Condition,
            _ when moment != Wait.Kind.Frame => false,
            Wait.Kind.Seconds => Time.GameSeconds >= wakeTime,
            Wait.Kind.Real => Time.RealSeconds >= wakeTime,
            Wait.Kind.Until => ((Func<bool>)wait.Awaited!)(),
            Wait.Kind.Routine => wait.Awaited is not Routine { IsDone: false },
            _ => true,
        };
}
