using SQLite;

namespace Tolvane.QV.Service;

/// <summary>Queries for accounts in the database.</summary>
static class AccountQueries
{
    /// <summary>
    /// The offset between account IDs and arena IDs. The arena IDs up to this number belong to simulated players.
    /// </summary>
    const int ArenaIdOffset = 1000;

    /// <summary>
    /// Returns the arena ID that belongs to an account ID. Game clients use it to identify opponents.
    /// </summary>
    public static int GetArenaId(int accountId) => ArenaIdOffset + accountId;

    /// <summary>Returns the arena ID of a player. Game clients use it to identify opponents.</summary>
    public static int GetArenaId(this Account account) => GetArenaId(account.Id);

    /// <summary>Returns the account that belongs to a secret user ID, or null if there is none.</summary>
    public static Account? FindAccount(this SQLiteConnection connection, string userId) =>
        connection.FindWithQuery<Account>("select * from Account where User = ?", Identity.HashUserId(userId));

    /// <summary>
    /// Returns the account that belongs to a secret user ID. If there is none, the request is refused.
    /// </summary>
    /// <exception cref="RefusedRequestException">There is no such account.</exception>
    public static Account GetAccount(this SQLiteConnection connection, string userId) =>
        connection.FindAccount(userId) ?? throw new RefusedRequestException("there is no account with this user ID");

    /// <summary>
    /// Returns the ID of the account that belongs to a secret user ID. If there is none, the request is refused with
    /// the given status.
    /// </summary>
    /// <exception cref="RefusedRequestException">There is no such account.</exception>
    public static int GetAccountId(this SQLiteConnection connection, string userId, int statusIfMissing = Reply.Failed)
    {
        var id = connection.ExecuteScalar<int>("select Id from Account where User = ?", Identity.HashUserId(userId));
        if (id <= 0)
            throw new RefusedRequestException("there is no account with this user ID", statusIfMissing);
        return id;
    }
}
