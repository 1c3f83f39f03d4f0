using SQLite;

namespace Tolvane.QV.Service;

/// <summary>
/// Uploads of several tables, which are stored separately until the upload is complete. Then all of them replace the
/// previous save at once, so that a client never downloads an incomplete save. Old clients send single tables, which
/// are stored immediately.
/// </summary>
static class Uploads
{
    /// <summary>The name of the table that contains the ID of the save's last upload.</summary>
    const string UploadIdTable = "LastUpload";

    /// <summary>The character between the IDs in a list.</summary>
    const char Separator = ' ';

    /// <summary>
    /// Adds a table to an upload. A player can have only one upload at a time, so this replaces the same table of an
    /// earlier upload.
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

    /// <summary>Replaces the previous save by the uploaded tables.</summary>
    /// <param name="count">The number of tables that the client has sent.</param>
    /// <param name="includedUploads">
    /// The IDs of all uploads that are contained in this save, separated by spaces. If the last upload isn't one of
    /// them, the player has continued on another computer.
    /// </param>
    /// <exception cref="RefusedRequestException">
    /// The upload is incomplete, or another computer has uploaded a newer save.
    /// </exception>
    public static void Complete(
        SQLiteConnection connection,
        int account,
        string uploadId,
        long count,
        string includedUploads
    )
    {
        if (
            !includedUploads
                .Split(Separator)
                .Contains(CloudCopy.FindTable(connection, account, UploadIdTable)?.Data ?? "")
        )
            throw new RefusedRequestException("another computer has uploaded a newer save", Reply.RetryLater);
        if (
            connection.ExecuteScalar<int>(
                "select count(*) from Waiting where Account = ? and Upload = ?",
                account,
                uploadId
            ) != count
        )
            throw new RefusedRequestException("the upload is incomplete", Reply.RetryLater);
        connection.Execute(
            "insert or replace into Entry (Account, \"Table\", Data, Written, Stage) select Account, \"Table\", Data, Written, Stage from Waiting where Account = ? and Upload = ?",
            account,
            uploadId
        );
        connection.Execute("delete from Waiting where Account = ?", account);
    }
}
