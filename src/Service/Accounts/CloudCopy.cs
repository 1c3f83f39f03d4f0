using System.Buffers.Text;
using System.Text.Json;
using SQLite;
using static Tolvane.QV.Service.PackedRows;

namespace Tolvane.QV.Service;

/// <summary>
/// The saves that clients upload. A save consists of packed tables, which the server only unpacks if other players see
/// their contents.
/// </summary>
sealed class CloudCopy(ServiceDatabase database, Func<DateTime> now, DesignLimits limits)
{
    const int MaxNameLength = 64;
    const int MaxDataLength = 1 << 20;
    const int MaxTables = 64;
    const string PlayerTable = "PlayerDataModel";

    /// <summary>The progress of a player.</summary>
    /// <param name="Stage">The number of the current stage, counted over all zones from 1.</param>
    /// <param name="Written">The time of the last upload.</param>
    public sealed record SaveProgress(int Stage, DateTime Written);

    /// <summary>
    /// Handles a request that uploads a table of a save or completes an upload of several tables. Returns a JSON reply
    /// with the status.
    /// </summary>
    public Task<string> HandleUpload(RequestFields fields)
    {
        var user = fields.GetText("userId");
        var reference = fields.GetTimestamp("sessionKey");
        // The client signs the request before it adds the table, so the signature doesn't cover its contents.
        fields.CheckSignature(user, reference);
        return fields.HasField("tables") ? FinishUpload(fields, user) : StoreTable(fields, user);
    }

    Task<string> StoreTable(RequestFields fields, string userId)
    {
        var entry = new Entry
        {
            Table = GetTableName(fields),
            Data = fields.GetRawText("keyData", MaxDataLength),
            Written = now(),
        };
        if (!IsPacked(entry.Data))
            throw new RefusedRequestException("keyData is not a packed table");
        var player = entry.Table == PlayerTable ? ReadRows(entry.Data).FirstOrDefault() : default;
        if (entry.Table == PlayerTable)
            entry.Stage = ReadStage(player);
        var upload = fields.HasField("upload") ? fields.GetText("upload") : null;
        return database.Execute(connection =>
        {
            entry.Account = connection.GetAccountId(userId, Reply.RetryLater);
            var targetTable = upload is null ? nameof(Entry) : nameof(Waiting);
            if (
                connection.ExecuteScalar<int>(
                    $"select count(*) from {targetTable} where Account = ? and \"Table\" <> ?",
                    entry.Account,
                    entry.Table
                ) >= MaxTables
            )
                throw new RefusedRequestException("the save contains too many tables");
            if (limits.FindHeroId(GetNumber(player, "mainHero")) is { } hero)
                connection.Execute("update Account set Avatar = ? where Id = ?", $"{hero}", entry.Account);
            if (upload is null)
                connection.InsertOrReplace(entry);
            else
                Uploads.AddTable(connection, entry, upload);
            return Reply.FormatStatus(Reply.Done);
        });
    }

    /// <summary>
    /// Completes the upload of a save, so that its tables replace those of the previous save. Returns a JSON reply with
    /// the status.
    /// </summary>
    Task<string> FinishUpload(RequestFields fields, string userId)
    {
        var upload = fields.GetText("upload");
        var count = fields.GetNumber("tables");
        var includedUploads = fields.GetRawText("known", MaxDataLength);
        return database.Execute(connection =>
        {
            Uploads.Complete(
                connection,
                connection.GetAccountId(userId, Reply.RetryLater),
                upload,
                count,
                includedUploads
            );
            return Reply.FormatStatus(Reply.Done);
        });
    }

    /// <summary>
    /// Handles a request for a table of a save, and returns the table as JSON. If it was never uploaded, the reply
    /// contains no data, because empty data would delete the table on the client.
    /// </summary>
    public Task<string> GetTable(RequestFields fields)
    {
        var user = fields.GetText("userId");
        var table = GetTableName(fields);
        var reference = fields.GetTimestamp("sessionKey");
        fields.CheckSignature(table, reference);
        return database.Execute(connection =>
            FindTable(connection, connection.GetAccountId(user, Reply.RetryLater), table) is { } entry
                ? Reply.Serialize(new { status = Reply.Done, keyData = entry.Data })
                : Reply.FormatStatus(Reply.Done)
        );
    }

    /// <summary>
    /// Returns the campaign progress and upload time of a player's save, or null if the player has never uploaded one.
    /// </summary>
    public static SaveProgress? GetProgress(SQLiteConnection connection, int accountId)
    {
        if (FindTable(connection, accountId, PlayerTable) is not { } entry)
            return null;
        return new(
            entry.Stage ?? ReadStage(ReadRows(entry.Data).FirstOrDefault()),
            connection.ExecuteScalar<DateTime>("select max(Written) from Entry where Account = ?", accountId)
        );
    }

    /// <summary>
    /// Returns the number of the player's current campaign level, counted over all zones from 1. Returns 0 if
    /// <paramref name="playerRow"/> isn't a valid row.
    /// </summary>
    static int ReadStage(JsonElement playerRow) =>
        playerRow.ValueKind == JsonValueKind.Object
            ? DesignLimits.ClampStage(GetNumber(playerRow, "stageID") + 10 * GetNumber(playerRow, "zoneID") - 9)
            : 0;

    /// <summary>
    /// Returns the rows of several tables of a player's save, by table name. A table that was never uploaded has no
    /// rows.
    /// </summary>
    /// <param name="cancellationToken">Cancelled when the client has disconnected.</param>
    public async Task<Dictionary<string, IEnumerable<JsonElement>>> ReadTables(
        int accountId,
        CancellationToken cancellationToken,
        params string[] tableNames
    )
    {
        // Unpack the tables outside the database queue, so that other players don't have to wait.
        var packed = await database
            .Execute(
                connection =>
                    tableNames.ToDictionary(name => name, name => FindTable(connection, accountId, name)?.Data ?? ""),
                cancellationToken
            )
            .ConfigureAwait(false);
        return packed.ToDictionary(table => table.Key, table => ReadRows(table.Value));
    }

    /// <summary>Returns a table of a player's save, or null if it was never uploaded.</summary>
    internal static Entry? FindTable(SQLiteConnection connection, int accountId, string tableName) =>
        connection.FindWithQuery<Entry>(
            "select * from Entry where Account = ? and \"Table\" = ?",
            accountId,
            tableName
        );

    /// <summary>
    /// Returns the table name in a request. If it contains invalid characters, the request is refused.
    /// </summary>
    /// <exception cref="RefusedRequestException">The name contains invalid characters.</exception>
    static string GetTableName(RequestFields fields)
    {
        var name = fields.GetText("keyName", MaxNameLength);
        return name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')
            ? name
            : throw new RefusedRequestException("keyName is not a valid table name");
    }

    /// <summary>
    /// Returns whether <paramref name="data"/> starts like a packed table or is empty. Used to refuse invalid data,
    /// which must not replace a valid save.
    /// </summary>
    static bool IsPacked(string data)
    {
        if (data == "")
            return true;
        Span<byte> start = stackalloc byte[3];
        return Base64.IsValid(data)
            && data.Length >= 4
            && Convert.TryFromBase64Chars(data.AsSpan(0, 4), start, out var bytesRead)
            && bytesRead == 3
            && (start[0] & 15) == 8
            && (start[0] << 8 | start[1]) % 31 == 0;
    }
}
