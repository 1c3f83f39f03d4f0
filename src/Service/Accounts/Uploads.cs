using SQLite;

namespace Tolvane.QV.Service;

/// <summary>
/// Copies that are on their way. Their tables wait until the last request says how many there are, and then take their places
/// together: whoever fetches the copy never gets half of it. Early games send no such request; what comes from them counts at once.
/// </summary>
static class Uploads
{
    /// <summary>Names the upload that a copy comes from.</summary>
    const string UploadIdTable = "LastUpload";
    const char Between = ' ';

    /// <summary>A player has one at a time: tables of another upload give way, and that one can't be ended any more.</summary>
    public static void AddTable(SQLiteConnection tables, Entry sent, string upload) =>
        tables.InsertOrReplace(
            new Waiting
            {
                Account = sent.Account,
                Table = sent.Table,
                Data = sent.Data,
                Written = sent.Written,
                Stage = sent.Stage,
                Upload = upload,
            }
        );

    /// <param name="count">How many tables were sent.</param>
    /// <param name="known">The marks of all copies that this one follows on. Another means that the player went on at another computer meanwhile.</param>
    public static void Complete(SQLiteConnection tables, int account, string upload, long count, string known)
    {
        if (!known.Split(Between).Contains(CloudCopy.FindTable(tables, account, UploadIdTable)?.Data ?? ""))
            throw new Refusal("another computer has sent a copy", Reply.RetryLater);
        if (
            tables.ExecuteScalar<int>("select count(*) from Waiting where Account = ? and Upload = ?", account, upload)
            != count
        )
            throw new Refusal("a part of the upload is missing", Reply.RetryLater);
        tables.Execute(
            "insert or replace into Entry (Account, \"Table\", Data, Written, Stage) select Account, \"Table\", Data, Written, Stage from Waiting where Account = ? and Upload = ?",
            account,
            upload
        );
        tables.Execute("delete from Waiting where Account = ?", account);
    }
}
