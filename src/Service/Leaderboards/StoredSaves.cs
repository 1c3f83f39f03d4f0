namespace Tolvane.QV.Service;

/// <summary>
/// The progress of players according to their uploaded saves. Results on leaderboards are checked against it.
/// </summary>
sealed class StoredSaves(ServiceDatabase database, Teams teams, TeamStrength teamStrength)
{
    /// <summary>
    /// Returns the number of the player's current campaign level, or 0 if the player has never uploaded a save.
    /// </summary>
    public Task<int> GetStage(int accountId) =>
        database.Execute(connection => CloudCopy.GetProgress(connection, accountId)?.Stage ?? 0);

    /// <summary>
    /// Returns the damage per second and the hit points of all the player's heroes together, according to the uploaded
    /// save.
    /// </summary>
    /// <param name="cancellationToken">Cancelled when the client has disconnected.</param>
    public async Task<(double Damage, double Blood)> GetHeroTotals(
        int accountId,
        CancellationToken cancellationToken
    ) => teamStrength.GetTotals(await teams.GetTeamOfAllHeroes(accountId, cancellationToken).ConfigureAwait(false));
}
