namespace Tolvane.QV.Platform;

/// <summary>Hands actions to the main thread, for the next frame or after some real seconds. Any thread may call it.</summary>
public static class Later
{
    static readonly List<(Action Action, double At)> waiting = [], due = [];

    public static void Do(Action action, double seconds = 0)
    {
        lock (waiting) waiting.Add((action, Time.Real + seconds));
    }

    internal static void Advance()
    {
        lock (waiting)
        {
            if (waiting.Count == 0) return;
            foreach (var one in waiting) if (Time.Real >= one.At) due.Add(one);
            waiting.RemoveAll(static one => Time.Real >= one.At);
        }
        foreach (var (action, _) in due)
            try { action(); }
            catch (Exception e) { Log.Error($"delayed call: {e}"); }
        due.Clear();
    }
    internal static void Reset() { lock (waiting) waiting.Clear(); }
}
