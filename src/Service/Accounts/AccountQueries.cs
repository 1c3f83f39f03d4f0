using SQLite;

namespace Tolvane.QV.Service;

static class AccountQueries
{
    /// <summary>The arena's numbers below belong to made-up players.</summary>
    const int FirstArenaId = 1000;

    public static int ArenaId(int account) => FirstArenaId + account;

    public static int ArenaId(this Account account) => ArenaId(account.Id);

    public static Account? FindAccount(this SQLiteConnection tables, string userId) =>
        tables.FindWithQuery<Account>("select * from Account where User = ?", Identity.HashUserId(userId));

    public static Account GetAccount(this SQLiteConnection tables, string userId) =>
        tables.FindAccount(userId) ?? throw new Refusal("unknown user");

    /// <summary>Only its number: this is asked with every upload.</summary>
    public static int GetAccountId(this SQLiteConnection tables, string userId, int otherwise = Reply.Failed) =>
        tables.ExecuteScalar<int>("select Id from Account where User = ?", Identity.HashUserId(userId))
            is > 0
                and var id
            ? id
            : throw new Refusal("unknown user", otherwise);
}
