namespace Tolvane.QV.Platform;

/// <summary>
/// Somebody's wish for the speed of game time: 0 holds it, 0.5 halves it, 1 lets nobody hasten it, 2 doubles it. Of all wishes a hold wins, then
/// the slowest, then the fastest; when the last one has ended, time runs as usual.
/// </summary>
public sealed class TimeScaleRequest
{
    static readonly List<TimeScaleRequest> all = [];

    internal TimeScaleRequest(float factor)
    {
        all.Add(this);
        Factor = factor;
    }

    public float Factor
    {
        get;
        set
        {
            field = value;
            UpdateTimeScale();
        }
    }
    public bool Ended => !all.Contains(this);

    public void End()
    {
        all.Remove(this);
        UpdateTimeScale();
    }

    static void UpdateTimeScale()
    {
        var factors = all.Select(static pace => pace.Factor).DefaultIfEmpty(1).ToList();
        Time.Scale = factors.Min() is <= 1 and var slowest ? slowest : factors.Max();
    }

    internal static void Reset()
    {
        all.Clear();
        UpdateTimeScale();
    }
}
