namespace Tolvane.QV.Platform;

public static class EventExtensions
{
    /// <summary>
    /// Calls all handlers of an event. If one throws an exception, the error is logged and the others are still called.
    /// </summary>
    /// <param name="notify">
    /// Calls the given handler with the arguments of the event: <c>Changed.NotifyAll(handler => handler(value))</c>.
    /// </param>
    public static void NotifyAll<T>(this T? handlers, Action<T> notify)
        where T : Delegate
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                notify(handler);
            }
            catch (Exception e)
            {
                Log.Error($"An event handler of {handler.Method.DeclaringType?.Name} failed: {e}");
            }
    }
}
