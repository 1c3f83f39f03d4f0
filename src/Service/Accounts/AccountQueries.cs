using SQLite;

namespace Tolvane.QV.Service;

/// <summary>Queries for accounts in the database.</summary>
static class AccountQueries
{
    /// <summary>
    /// The offset between account IDs and arena IDs. The arena IDs up to this number belong to simulated players.
    /// </summary>
    const int FirstArenaId = 1000;

    /// <summary>Returns the ID that identifies a player in the arena.</summary>
    public static int GetArenaId(int account) => FirstArenaId + account;

    /// <summary>Returns the ID that identifies a player in the arena.</summary>
    public static int GetArenaId(this Account account) => GetArenaId(account.Id);

    /// <summary>Returns the account with a user ID, or null.</summary>
    public static Account? FindAccount(this SQLiteConnection connection, string userId) =>
        connection.FindWithQuery<Account>("select * from Account where User = ?", Identity.HashUserId(userId));

    /// <summary>Returns the account with a user ID.</summary>
    /// <exception cref="RefusedRequestException">There is no such account.</exception>
    public static Account GetAccount(this SQLiteConnection connection, string userId) =>
        connection.FindAccount(userId) ?? throw new RefusedRequestException("there is no account with this user ID");

    /// <summary>Returns the account ID for a user ID. It is faster than reading the whole account.</summary>
    /// <param name="statusIfMissing">The status to reply if there is no such account.</param>
    /// <exception cref="RefusedRequestException">There is no such account.</exception>
    public static int GetAccountId(
        this SQLiteConnection connection,
        string userId,
        int statusIfMissing = Reply.Failed
    ) =>
        connection.ExecuteScalar<int>("select Id from Account where User = ?", Identity.HashUserId(userId))
            is > 0
                and var id
            ? id
            : throw new RefusedRequestException("there is no account with this user ID", statusIfMissing);
}
