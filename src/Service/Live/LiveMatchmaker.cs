namespace Tolvane.QV.Service;

/// <summary>The matchmaker for players who are searching for an arena opponent at the same time.</summary>
sealed class LiveMatchmaker
{
    /// <summary>The maximum time to wait for an opponent.</summary>
    static readonly TimeSpan maxWaitingTime = TimeSpan.FromSeconds(2);

    /// <summary>A player who is waiting for an opponent.</summary>
    sealed record Seeker(int Account, double Strength, double MaxDifference, CancellationToken Disconnected)
    {
        public TaskCompletionSource<int> Opponent { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    readonly List<Seeker> seekers = [];

    /// <summary>
    /// Waits until another player searches for an opponent, too, and returns the account ID of that player. Returns
    /// null if no player with a similar combat power has appeared within two seconds.
    /// </summary>
    /// <param name="combatPower">The combat power of the player's team.</param>
    /// <param name="maxDifference">
    /// The maximum difference in combat power for this player, as a fraction of the stronger one's. The opponent's own
    /// limit applies, too.
    /// </param>
    /// <param name="cancellationToken">Cancelled when the player has disconnected.</param>
    public async Task<int?> FindOpponent(
        int accountId,
        double combatPower,
        double maxDifference,
        CancellationToken cancellationToken
    )
    {
        var player = new Seeker(accountId, combatPower, maxDifference, cancellationToken);
        lock (seekers)
        {
            seekers.RemoveAll(seeker => seeker.Account == accountId);
            if (
                seekers.Find(seeker =>
                    !seeker.Disconnected.IsCancellationRequested
                    && 1 - Math.Min(seeker.Strength, combatPower) / Math.Max(seeker.Strength, combatPower)
                        <= Math.Min(seeker.MaxDifference, maxDifference)
                ) is
                { } opponent
            )
            {
                seekers.Remove(opponent);
                opponent.Opponent.SetResult(accountId);
                return opponent.Account;
            }
            seekers.Add(player);
        }
        await Task.WhenAny(player.Opponent.Task, Task.Delay(maxWaitingTime, cancellationToken)).ConfigureAwait(false);
        lock (seekers)
            seekers.Remove(player);
        return player.Opponent.Task.IsCompletedSuccessfully ? player.Opponent.Task.Result : null;
    }
}
