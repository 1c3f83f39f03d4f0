namespace Tolvane.QV.Service;

/// <summary>
/// A cache for a result that is the same for all players, such as a ranking. A result that is older than ten seconds is
/// calculated again when it is next requested.
/// </summary>
/// <param name="now">Returns the current time.</param>
/// <param name="calculate">Calculates the result for a number, such as a round.</param>
sealed class CachedResult<T>(Func<DateTime> now, Func<int, Task<T>> calculate)
{
    static readonly TimeSpan maxAge = TimeSpan.FromSeconds(10);

    readonly Lock changing = new();
    Task<T>? lastResult;

    /// <summary>The number and time of the last calculation.</summary>
    (int Key, DateTime Time) lastCalculation;

    /// <summary>
    /// Returns the result for a key, such as the number of a round. It is calculated if the cached result has another
    /// key or is older than ten seconds.
    /// </summary>
    public Task<T> Get(int key)
    {
        lock (changing)
        {
            if (
                lastResult is { IsFaulted: false }
                && lastCalculation.Key == key
                && (now() - lastCalculation.Time).Duration() <= maxAge
            )
                return lastResult;
            lastCalculation = (key, now());
            return lastResult = calculate(key);
        }
    }
}
