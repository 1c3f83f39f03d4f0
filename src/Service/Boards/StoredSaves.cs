namespace Tolvane.QV.Service;

/// <summary>What the players' stored saves tell of them. Boards believe no more than that.</summary>
sealed class StoredSaves(ServiceDatabase ledger, Teams teams, TeamStrength fighters)
{
    /// <summary>0 while none is stored.</summary>
    public Task<int> Stage(int account) => ledger.Execute(tables => CloudCopy.GetProgress(tables, account)?.Stage ?? 0);

    /// <summary>What all heroes do and stand together.</summary>
    public async Task<(double Damage, double Blood)> Heroes(int account) =>
        fighters.GetTotals(await teams.All(account).ConfigureAwait(false));
}
