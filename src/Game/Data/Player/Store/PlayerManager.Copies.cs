namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    /// <summary>All rows of a table as they are stored; they are the caller's own.</summary>
    public List<object> ReadAll(Type table) =>
        ds.connection.Query(ds.connection.GetMapping(table), $"select * from \"{table.Name}\"");

    /// <summary>Only for a store that nobody has asked for anything yet.</summary>
    public void ReplaceAll(Type table, IEnumerable<object> rows)
    {
        ds.connection.Execute($"delete from \"{table.Name}\"");
        foreach (var row in rows)
            ds.connection.InsertOrReplace(row);
    }

    /// <summary>What the player calls himself, or what he was called as a guest.</summary>
    public string DisplayName =>
        playerSaveLoginDBModel.userName is { Length: > 0 } name ? name : playerdata?.name ?? "";

    /// <summary>Forgets the account and its matches, not the player's name.</summary>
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
