namespace Tolvane.QV.Platform;

/// <summary>Seconds of the game, which follow <see cref="Scale"/>, and real ones, which do not.</summary>
public static class Time
{
    public const float PhysicsStep = 0.02f;

    /// <summary>A frame never counts for more than this, or a hiccup would throw enemies through walls.</summary>
    const float MaxFrameSeconds = 0.1f;

    /// <summary>Nobody sets it: whoever wants another speed asks for a <see cref="TimeScaleRequest"/>.</summary>
    public static float Scale { get; internal set; } = 1;
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }
    public static double Now { get; private set; }
    public static double RealNow { get; private set; }
    public static int Frame { get; private set; }
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Stops game time until the handle is ended. A component asks for its own <see cref="Component.ScaleTime"/>, which ends with it.</summary>
    public static TimeScaleRequest Pause() => new(0);

    internal static void Advance(float seconds)
    {
        RealDelta = seconds;
        Delta = Math.Min(seconds, MaxFrameSeconds) * Scale;
        RealNow += RealDelta;
        Now += Delta;
        Frame++;
    }

    internal static void Reset()
    {
        TimeScaleRequest.Reset();
        Delta = 0;
        RealDelta = 0;
        Now = 0;
        RealNow = 0;
        Frame = 0;
        TargetFrameRate = 60;
    }
}
