namespace Tolvane.QV.Service;

/// <summary>Brings players together who look for a rival at the same moment.</summary>
sealed class LiveMatchmaker
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(2);

    sealed record Seeker(int Account, double Strength, CancellationToken Disconnected)
    {
        public TaskCompletionSource<int> Opponent { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    readonly List<Seeker> waiting = [];

    /// <param name="fair">How far the strength of two may differ, as a part of it.</param>
    /// <param name="gone">He has hung up, and nobody meets him any more.</param>
    /// <returns>Whom he meets; null when nobody came.</returns>
    public async Task<int?> FindOpponent(int account, double strength, double fair, CancellationToken gone)
    {
        var me = new Seeker(account, strength, gone);
        lock (waiting)
        {
            waiting.RemoveAll(one => one.Account == account);
            if (
                waiting.Find(one =>
                    !one.Disconnected.IsCancellationRequested && Math.Abs(one.Strength / strength - 1) <= fair
                ) is
                { } other
            )
            {
                waiting.Remove(other);
                other.Opponent.SetResult(account);
                return other.Account;
            }
            waiting.Add(me);
        }
        await Task.WhenAny(me.Opponent.Task, Task.Delay(patience, gone)).ConfigureAwait(false);
        lock (waiting)
            waiting.Remove(me);
        return me.Opponent.Task.IsCompletedSuccessfully ? me.Opponent.Task.Result : null;
    }
}
