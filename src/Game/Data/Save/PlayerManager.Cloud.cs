namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    /// <summary>Reads all rows of the given type from the player's database. Each call creates new objects.</summary>
    public List<object> ReadAll(Type rowType) =>
        ds.connection.Query(ds.connection.GetMapping(rowType), $"select * from \"{rowType.Name}\"");

    /// <summary>
    /// Replaces all rows of the given type in the player's database. Use it only before the game has loaded the
    /// player's data.
    /// </summary>
    public void ReplaceAll(Type rowType, IEnumerable<object> rows)
    {
        ds.connection.Execute($"delete from \"{rowType.Name}\"");
        foreach (var row in rows)
            ds.connection.InsertOrReplace(row);
    }

    /// <summary>The name of the player's account, or the guest name if the player has no account.</summary>
    public string DisplayName =>
        playerSaveLoginDBModel.userName is { Length: > 0 } name ? name : playerdata?.name ?? "";

    /// <summary>
    /// Removes the account and the history of arena matches from the save. The player's name is kept.
    /// </summary>
    public void SignOut()
    {
        CurrentDatabase.DeleteAll<PvpHistoryDBModel>();
        var login = playerSaveLoginDBModel;
        login.login = 0;
        login.sessionKey = "";
        login.userId = "";
        login.fbId = "";
        login.lastimeSync = "";
        login.copies = "";
        SavePlayerSaveLoginDBModel();
    }
}
