namespace Tolvane.QV.Platform;

public static class EventExtensions
{
    /// <summary>
    /// Calls all handlers of an event, as in <c>Changed.NotifyAll(handler => handler(value))</c>. If one throws an
    /// exception, the error is logged and the others are still called.
    /// </summary>
    public static void NotifyAll<T>(this T? handlers, Action<T> callHandler)
        where T : Delegate
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                callHandler(handler);
            }
            catch (Exception e)
            {
                Log.Error($"An event handler of {handler.Method.DeclaringType?.Name} failed: {e}");
            }
    }
}
