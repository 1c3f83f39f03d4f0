namespace Tolvane.QV.Service;

/// <summary>
/// The progress of players according to their uploaded saves. Results on leaderboards are checked against it.
/// </summary>
sealed class StoredSaves(ServiceDatabase database, Teams teams, TeamStrength teamStrength)
{
    /// <summary>Returns the player's current stage, or 0 if there is no save.</summary>
    public Task<int> GetStage(int account) =>
        database.Execute(connection => CloudCopy.GetProgress(connection, account)?.Stage ?? 0);

    /// <summary>Returns the total damage per second and the total hit points of all the player's heroes.</summary>
    public async Task<(double Damage, double Blood)> GetHeroTotals(int account) =>
        teamStrength.GetTotals(await teams.GetTeamOfAllHeroes(account).ConfigureAwait(false));
}
