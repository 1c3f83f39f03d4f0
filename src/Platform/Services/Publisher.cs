namespace Tolvane.QV.Platform;

/// <summary>Stand-in for the publisher's other services: statistics, reports, ad mediation. They only leave a line.</summary>
public sealed class Publisher
{
    const int Kept = 200;

    public static Publisher Instance => Singletons.Get<Publisher>();

    /// <summary>The newest calls, such as "startLevel(1-3)".</summary>
    public Queue<string> Calls { get; } = [];

    public void Report(string call, params object?[] values)
    {
        var line = $"{call}({string.Join(", ", values.Select(v => FormattableString.Invariant($"{v}")))})";
        Calls.Enqueue(line);
        if (Calls.Count > Kept)
            Calls.Dequeue();
        Log.Info("publisher: " + line);
    }
}
