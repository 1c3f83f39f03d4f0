namespace Tolvane.QV.Service;

/// <summary>The matchmaker for players who are searching for an arena opponent at the same time.</summary>
sealed class LiveMatchmaker
{
    /// <summary>The maximum time to wait for an opponent.</summary>
    static readonly TimeSpan maxWaitingTime = TimeSpan.FromSeconds(2);

    /// <summary>A player who is waiting for an opponent.</summary>
    sealed record Seeker(int Account, double Strength, CancellationToken Disconnected)
    {
        public TaskCompletionSource<int> Opponent { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    readonly List<Seeker> seekers = [];

    /// <summary>Returns the account ID of an opponent, or null if no suitable player has appeared in time.</summary>
    /// <param name="strength">The combat power of the player's team.</param>
    /// <param name="fair">The maximum difference in combat power, as a fraction of <paramref name="strength"/>.</param>
    /// <param name="gone">Cancelled when the player has disconnected.</param>
    public async Task<int?> FindOpponent(int account, double strength, double fair, CancellationToken gone)
    {
        var me = new Seeker(account, strength, gone);
        lock (seekers)
        {
            seekers.RemoveAll(one => one.Account == account);
            if (
                seekers.Find(one =>
                    !one.Disconnected.IsCancellationRequested && Math.Abs(one.Strength / strength - 1) <= fair
                ) is
                { } other
            )
            {
                seekers.Remove(other);
                other.Opponent.SetResult(account);
                return other.Account;
            }
            seekers.Add(me);
        }
        await Task.WhenAny(me.Opponent.Task, Task.Delay(maxWaitingTime, gone)).ConfigureAwait(false);
        lock (seekers)
            seekers.Remove(me);
        return me.Opponent.Task.IsCompletedSuccessfully ? me.Opponent.Task.Result : null;
    }
}
