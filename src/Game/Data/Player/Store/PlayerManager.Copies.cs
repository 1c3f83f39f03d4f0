namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    /// <summary>Returns new copies of all rows in a table of the database.</summary>
    public List<object> ReadAll(Type table) =>
        ds.connection.Query(ds.connection.GetMapping(table), $"select * from \"{table.Name}\"");

    /// <summary>Replaces all rows of a table. Use it only before the game has loaded any data of the player.</summary>
    public void ReplaceAll(Type table, IEnumerable<object> rows)
    {
        ds.connection.Execute($"delete from \"{table.Name}\"");
        foreach (var row in rows)
            ds.connection.InsertOrReplace(row);
    }

    /// <summary>The player's name in the account, or the guest name if there is none.</summary>
    public string DisplayName =>
        playerSaveLoginDBModel.userName is { Length: > 0 } name ? name : playerdata?.name ?? "";

    /// <summary>Removes the account and the match history from the save. The player's name is kept.</summary>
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
