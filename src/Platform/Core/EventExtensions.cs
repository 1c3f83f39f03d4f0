namespace Tolvane.QV.Platform;

public static class EventExtensions
{
    /// <summary>
    /// Raises an event that many hear who don't know of each other: where one fails, the others hear it all the same, and
    /// whoever raised it goes on.
    /// </summary>
    public static void NotifyAll<T>(this T? listeners, Action<T> tell)
        where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try
            {
                tell(listener);
            }
            catch (Exception e)
            {
                Log.Error($"{listener.Method.DeclaringType?.Name} heard of something and failed: {e}");
            }
    }
}
