using SQLite;

namespace Tolvane.QV.Service;

/// <summary>
/// Uploads of several tables, which are stored separately until the upload is complete. Then all of them are copied to
/// the save at once, so that a client never downloads an incomplete save. Old clients send single tables, which are
/// stored immediately.
/// </summary>
static class Uploads
{
    /// <summary>The name of the table that contains the ID of the save's last upload.</summary>
    const string UploadIdTable = "LastUpload";

    /// <summary>The character between the IDs in a list.</summary>
    const char Separator = ' ';

    /// <summary>
    /// Stores a table of a save until the upload with the given ID is complete. It replaces the same table of an
    /// unfinished upload, because a player can have only one at a time.
    /// </summary>
    public static void AddTable(SQLiteConnection connection, Entry entry, string uploadId) =>
        connection.InsertOrReplace(
            new Waiting
            {
                Account = entry.Account,
                Table = entry.Table,
                Data = entry.Data,
                Written = entry.Written,
                Stage = entry.Stage,
                Upload = uploadId,
            }
        );

    /// <summary>
    /// Copies the uploaded tables to the save of a player, where they replace the previous ones. Tables that weren't
    /// uploaded remain, because the game sends only those that have changed.
    /// </summary>
    /// <param name="tableCount">The number of tables that the client has sent.</param>
    /// <param name="includedUploads">
    /// The IDs of all uploads that are contained in this save, separated by spaces. If the last upload isn't one of
    /// them, the player has continued on another computer.
    /// </param>
    /// <exception cref="RefusedRequestException">
    /// The upload is incomplete, or another computer has uploaded a newer save.
    /// </exception>
    public static void Complete(
        SQLiteConnection connection,
        int accountId,
        string uploadId,
        long tableCount,
        string includedUploads
    )
    {
        var lastUpload = CloudCopy.FindTable(connection, accountId, UploadIdTable)?.Data ?? "";
        // The client repeats the request if the reply was lost.
        if (lastUpload == uploadId)
            return;
        if (!includedUploads.Split(Separator).Contains(lastUpload))
            throw new RefusedRequestException("another computer has uploaded a newer save", Reply.RetryLater);
        if (
            connection.ExecuteScalar<int>(
                "select count(*) from Waiting where Account = ? and Upload = ?",
                accountId,
                uploadId
            ) != tableCount
        )
            throw new RefusedRequestException("the upload is incomplete", Reply.RetryLater);
        connection.Execute(
            "insert or replace into Entry (Account, \"Table\", Data, Written, Stage) select Account, \"Table\", Data, Written, Stage from Waiting where Account = ? and Upload = ?",
            accountId,
            uploadId
        );
        connection.Execute("delete from Waiting where Account = ?", accountId);
    }
}
