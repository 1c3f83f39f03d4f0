namespace Tolvane.QV.Platform;

/// <summary>
/// The time in seconds since the game started. Game time follows <see cref="Scale"/>, real time doesn't.
/// </summary>
public static class Time
{
    /// <summary>The length of a physics step in game seconds.</summary>
    public const float PhysicsStep = 0.02f;

    /// <summary>
    /// The maximum time in seconds by which one frame advances the game. Without this limit, enemies would jump through
    /// walls after a delay.
    /// </summary>
    const float MaxFrameSeconds = 0.1f;

    /// <summary>
    /// The speed of game time, where 1 is normal. To change it, call <see cref="Component.ScaleTime"/> or
    /// <see cref="Pause"/>.
    /// </summary>
    public static float Scale { get; internal set; } = 1;

    /// <summary>The game time since the last frame in seconds, which is 0 while the game is paused.</summary>
    public static float DeltaSeconds { get; private set; }

    /// <summary>The real time since the last frame in seconds, even while the game is paused.</summary>
    public static float RealDeltaSeconds { get; private set; }

    /// <summary>The game time in seconds since the game started. It stops while the game is paused.</summary>
    public static double GameSeconds { get; private set; }

    /// <summary>The real time in seconds since the game started. It continues while the game is paused.</summary>
    public static double RealSeconds { get; private set; }

    /// <summary>The number of frames since the game started.</summary>
    public static int FrameCount { get; private set; }

    /// <summary>The number of frames per second that the window tries to reach. The default is 60.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>
    /// Pauses game time until <see cref="TimeScaleRequest.End"/> of the returned request is called. In a component,
    /// prefer <see cref="Component.ScaleTime"/>, which ends automatically.
    /// </summary>
    public static TimeScaleRequest Pause() => new(0);

    internal static void Advance(float seconds)
    {
        RealDeltaSeconds = seconds;
        DeltaSeconds = Math.Min(seconds, MaxFrameSeconds) * Scale;
        RealSeconds += RealDeltaSeconds;
        GameSeconds += DeltaSeconds;
        FrameCount++;
    }

    internal static void Reset()
    {
        TimeScaleRequest.Reset();
        DeltaSeconds = 0;
        RealDeltaSeconds = 0;
        GameSeconds = 0;
        RealSeconds = 0;
        FrameCount = 0;
        TargetFrameRate = 60;
    }
}
