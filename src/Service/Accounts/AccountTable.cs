using SQLite;

namespace Tolvane.QV.Service;

static class AccountTable
{
    /// <summary>The arena's numbers below belong to made-up players.</summary>
    const int FirstArenaId = 1000;

    public static int ArenaId(int account) => FirstArenaId + account;

    public static int ArenaId(this Account account) => ArenaId(account.Id);

    public static Account? Find(this SQLiteConnection tables, string userId) =>
        tables.FindWithQuery<Account>("select * from Account where User = ?", Identity.Digest(userId));

    public static Account Known(this SQLiteConnection tables, string userId) =>
        tables.Find(userId) ?? throw new Refusal("unknown user");

    /// <summary>Only its number: this is asked with every upload.</summary>
    public static int KnownId(this SQLiteConnection tables, string userId, int otherwise = Reply.Failed) =>
        tables.ExecuteScalar<int>("select Id from Account where User = ?", Identity.Digest(userId)) is > 0 and var id
            ? id
            : throw new Refusal("unknown user", otherwise);
}
