namespace Tolvane.QV.Platform;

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

    /// <summary>The exception that has ended the routine, or null.</summary>
    public Exception? Error { get; private set; }

    public void Stop() => IsDone = true;

    /// <summary>
    /// Runs the routine up to its next wait if the current wait ends in this <paramref name="phase"/> of the frame. If
    /// <paramref name="isStart"/> is true, always runs it.
    /// </summary>
    internal void Advance(Wait.Kind phase, bool isStart = false)
    {
        if (IsDone)
            return;
        try
        {
            if (!isStart && !IsReady(phase))
                return;
            // A wait ends with the next frame, so it may take longer than planned. Intervals make up for that.
            var plannedTime =
                !isStart && wait.Condition is Wait.Kind.Seconds or Wait.Kind.Interval ? wakeTime : Time.GameSeconds;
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
                wakeTime =
                    wait.Duration
                    + wait.Condition switch
                    {
                        Wait.Kind.Real => Time.RealSeconds,
                        Wait.Kind.Interval => plannedTime,
                        _ => Time.GameSeconds,
                    };
                if (wait is not { Condition: Wait.Kind.Interval, Duration: > 0 } || wakeTime > Time.GameSeconds)
                    return;
                plannedTime = wakeTime;
            }
        }
        catch (Exception e)
        {
            IsDone = true;
            Error = e;
            Log.Error($"A routine of {Owner.GetType().Name} on '{Owner.Node?.Name}' failed: {e}");
        }
    }

    bool IsReady(Wait.Kind phase) =>
        wait.Condition switch
        {
            Wait.Kind.EndOfFrame or Wait.Kind.Physics => phase == wait.Condition,
            _ when phase != Wait.Kind.Frame => false,
            Wait.Kind.Seconds or Wait.Kind.Interval => Time.GameSeconds >= wakeTime,
            Wait.Kind.Real => Time.RealSeconds >= wakeTime,
            Wait.Kind.Until => ((Func<bool>)wait.Awaited!)(),
            Wait.Kind.Routine => wait.Awaited is not Routine { IsDone: false },
            _ => true,
        };
}
