namespace Tolvane.QV.Platform;

/// <summary>
/// Something that is only looked at. It works itself out when it is painted and costs nothing without a window. It
/// starts anew each time its object becomes active, so that pools can reuse it.
/// </summary>
public abstract class Effect(string name = "") : Node(name)
{
    double startTime;

    /// <summary>Seconds until it is over; endless ones go on until they are taken away.</summary>
    public float Duration { get; init; } = float.PositiveInfinity;

    /// <summary>Counts real time, for popups that stop the game.</summary>
    public bool UsesRealTime { get; init; }

    /// <summary>Begins later than its neighbours.</summary>
    public float Wait { get; init; }

    protected double Now => UsesRealTime ? Time.RealNow : Time.Now;
    protected float Age => (float)(Now - startTime) - Wait;

    public virtual void Restart() => startTime = Now;

    protected override void OnActiveChanged(bool active)
    {
        if (active)
            Restart();
    }

    protected sealed override void Paint(Painter painter)
    {
        if (Age >= 0 && Age <= Duration)
            PaintAt(painter, Age);
    }

    protected abstract void PaintAt(Painter painter, float age);

    private protected static float Lerp((float From, float To) range, float u) =>
        range.From + (range.To - range.From) * u;

    private protected static float RandomIn((float From, float To) range) =>
        Lerp(range, (float)GameRandom.Cosmetic.NextDouble());
}
