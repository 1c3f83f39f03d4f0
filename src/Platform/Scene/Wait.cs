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
        Interval,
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

    /// <summary>A wait until the next frame, as in <c>yield return Wait.Frame</c>.</summary>
    public static Wait Frame => default;

    /// <summary>
    /// A wait until all components have been updated in the current frame, as in <c>yield return Wait.EndOfFrame</c>.
    /// </summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>A wait until the end of the next physics step, as in <c>yield return Wait.Physics</c>.</summary>
    public static Wait Physics => new(Kind.Physics);

    /// <summary>
    /// Waits for the given number of game seconds, as in <c>yield return Wait.Seconds(2)</c>. Game time stops while the
    /// game is paused.
    /// </summary>
    public static Wait Seconds(double seconds) => new(Kind.Seconds, seconds);

    /// <summary>
    /// Waits for the given number of game seconds since the planned end of the previous wait. Use it between repeated
    /// actions, so that their average rate doesn't depend on the frame rate.
    /// </summary>
    /// <param name="seconds">
    /// The interval. If a frame is longer, the routine continues several times in that frame.
    /// </param>
    public static Wait Interval(double seconds) => new(Kind.Interval, seconds);

    /// <summary>Waits for the given number of real seconds, even while the game is paused.</summary>
    public static Wait RealSeconds(double seconds) => new(Kind.Real, seconds);

    /// <summary>
    /// Waits until <paramref name="condition"/> returns true. The condition is checked once per frame.
    /// </summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Until, 0, condition);

    /// <summary>
    /// Waits until <paramref name="condition"/> returns true, or until the given number of real seconds has passed.
    /// </summary>
    public static Wait Until(Func<bool> condition, double maxSeconds)
    {
        var end = Time.RealSeconds + maxSeconds;
        return Until(() => condition() || Time.RealSeconds >= end);
    }

    /// <summary>
    /// Waits until <paramref name="routine"/> has finished or has been stopped. If it is null, waits until the next
    /// frame.
    /// </summary>
    public static Wait After(Routine? routine) => new(Kind.Routine, 0, routine);

    /// <summary>
    /// Runs <paramref name="steps"/> as part of the current routine and waits until they have finished.
    /// </summary>
    public static Wait For(IEnumerator<Wait> steps) => new(Kind.Routine, 0, steps);

    public static implicit operator Wait(Routine routine) => After(routine);
}
