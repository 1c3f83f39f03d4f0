namespace Tolvane.QV.Platform;

/// <summary>
/// A purely visual object, such as an explosion. Effects are only calculated while they are drawn, so they cost nothing
/// without a window. They restart each time they become active, so pools can reuse them.
/// </summary>
public abstract class Effect(string name = "") : Node(name)
{
    double startTime;

    /// <summary>The duration in seconds. By default, the effect continues until it is removed.</summary>
    public float DurationSeconds { get; init; } = float.PositiveInfinity;

    /// <summary>Whether the effect runs in real time, so that it continues while a popup pauses the game.</summary>
    public bool UsesRealTime { get; init; }

    /// <summary>The delay in seconds before the effect starts.</summary>
    public float DelaySeconds { get; init; }

    /// <summary>
    /// The current time in seconds. This is real time if <see cref="UsesRealTime"/> is true, and game time if not.
    /// </summary>
    protected double CurrentTime => UsesRealTime ? Time.RealSeconds : Time.GameSeconds;

    /// <summary>The time in seconds since the effect started. Negative during the delay.</summary>
    protected float AgeSeconds => (float)(CurrentTime - startTime) - DelaySeconds;

    /// <summary>Restarts the effect from the beginning, including its delay.</summary>
    public virtual void Restart() => startTime = CurrentTime;

    protected override void OnActiveChanged(bool active)
    {
        if (active)
            Restart();
    }

    protected sealed override void Paint(Painter painter)
    {
        if (AgeSeconds >= 0 && AgeSeconds <= DurationSeconds)
            PaintAt(painter, AgeSeconds);
    }

    /// <summary>Draws the effect as it looks at the given age. Called every frame while the effect runs.</summary>
    protected abstract void PaintAt(Painter painter, float ageSeconds);

    private protected static float Lerp((float Start, float End) range, float progress) =>
        range.Start + (range.End - range.Start) * progress;

    private protected static float RandomIn((float Min, float Max) range) =>
        Lerp(range, (float)GameRandom.Cosmetic.NextDouble());
}
