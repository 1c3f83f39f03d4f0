namespace Tolvane.QV.Platform;

/// <summary>
/// A request for a speed of game time: 0 pauses the game, 0.5 halves its speed and 2 doubles it. If there are several
/// requests, the slowest one wins. A speed above 1 applies only if all requests are above 1, and then the fastest one
/// wins.
/// </summary>
public sealed class TimeScaleRequest
{
    static readonly List<TimeScaleRequest> requests = [];

    internal TimeScaleRequest(float factor)
    {
        requests.Add(this);
        Factor = factor;
    }

    /// <summary>
    /// The requested speed of game time, where 1 is normal and 0 pauses the game. The actual speed is
    /// <see cref="Time.Scale"/>, because another request may be slower.
    /// </summary>
    public float Factor
    {
        get;
        set
        {
            field = value;
            UpdateTimeScale();
        }
    }
    public bool HasEnded => !requests.Contains(this);

    public void End()
    {
        requests.Remove(this);
        UpdateTimeScale();
    }

    static void UpdateTimeScale()
    {
        var factors = requests.Select(static request => request.Factor).DefaultIfEmpty(1).ToList();
        var slowest = factors.Min();
        Time.Scale = slowest <= 1 ? slowest : factors.Max();
    }

    internal static void Reset()
    {
        requests.Clear();
        UpdateTimeScale();
    }
}
