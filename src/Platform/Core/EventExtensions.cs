namespace Tolvane.QV.Platform;

public static class EventExtensions
{
    /// <summary>
    /// Calls all handlers of an event. If one throws an exception, the error is logged and the others are still called.
    /// </summary>
    /// <param name="tell">
    /// Calls the given handler with the arguments of the event: <c>Changed.NotifyAll(handler => handler(value))</c>.
    /// </param>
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
                Log.Error($"An event handler of {listener.Method.DeclaringType?.Name} failed: {e}");
            }
    }
}
