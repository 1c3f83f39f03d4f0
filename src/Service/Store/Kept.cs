namespace Tolvane.QV.Service;

/// <summary>What all players see alike: worked out when somebody asks, and kept for some seconds, however many ask.</summary>
/// <param name="work">Gets the number of what is asked for, such as a round. Another one begins anew.</param>
sealed class Kept<T>(Func<DateTime> now, Func<int, Task<T>> work)
{
    static readonly TimeSpan maxAge = TimeSpan.FromSeconds(10);

    readonly Lock changing = new();
    Task<T>? last;
    (int Of, DateTime At) begun;

    public Task<T> Get(int of)
    {
        lock (changing)
        {
            if (last is { IsFaulted: false } && begun.Of == of && (now() - begun.At).Duration() <= maxAge)
                return last;
            begun = (of, now());
            return last = work(of);
        }
    }
}
