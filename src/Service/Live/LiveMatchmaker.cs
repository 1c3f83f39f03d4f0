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
    /// <param name="maxDifference">
    /// The maximum difference in combat power, as a fraction of <paramref name="strength"/>.
    /// </param>
    /// <param name="disconnected">Cancelled when the player has disconnected.</param>
    public async Task<int?> FindOpponent(
        int account,
        double strength,
        double maxDifference,
        CancellationToken disconnected
    )
    {
        var player = new Seeker(account, strength, disconnected);
        lock (seekers)
        {
            seekers.RemoveAll(seeker => seeker.Account == account);
            if (
                seekers.Find(seeker =>
                    !seeker.Disconnected.IsCancellationRequested
                    && Math.Abs(seeker.Strength / strength - 1) <= maxDifference
                ) is
                { } opponent
            )
            {
                seekers.Remove(opponent);
                opponent.Opponent.SetResult(account);
                return opponent.Account;
            }
            seekers.Add(player);
        }
        await Task.WhenAny(player.Opponent.Task, Task.Delay(maxWaitingTime, disconnected)).ConfigureAwait(false);
        lock (seekers)
            seekers.Remove(player);
        return player.Opponent.Task.IsCompletedSuccessfully ? player.Opponent.Task.Result : null;
    }
}
