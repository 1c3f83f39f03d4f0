namespace Tolvane.QV.Platform;

/// <summary>A stand-in for the publisher's other services, such as statistics. It only logs the calls.</summary>
public sealed class Publisher
{
    const int MaxCalls = 200;

    public static Publisher Instance => Singletons.Get<Publisher>();

    /// <summary>
    /// The last 200 events passed to <see cref="Report"/>, from old to new, as text such as "startLevel(1-3)".
    /// </summary>
    public Queue<string> RecentEvents { get; } = [];

    /// <summary>
    /// Logs an analytics event with its name, such as "rate", and additional values. Nothing is sent to a server.
    /// </summary>
    public void Report(string eventName, params object?[] values)
    {
        var line = $"{eventName}({string.Join(", ", values.Select(v => FormattableString.Invariant($"{v}")))})";
        RecentEvents.Enqueue(line);
        if (RecentEvents.Count > MaxCalls)
            RecentEvents.Dequeue();
        Log.Info("publisher: " + line);
    }
}
