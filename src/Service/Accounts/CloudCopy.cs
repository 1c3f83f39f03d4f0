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

    /// <summary>Stores a table of a save, or completes an upload of several tables.</summary>
    public Task<string> HandleUpload(RequestFields form)
    {
        var user = form.GetText("userId");
        var reference = form.GetTimestamp("sessionKey");
        // The client signs the request before it adds the table, so the signature doesn't cover its contents.
        form.CheckSignature(user, reference);
        return form.HasField("tables") ? FinishUpload(form, user) : StoreTable(form, user);
    }

    Task<string> StoreTable(RequestFields form, string user)
    {
        var entry = new Entry
        {
            Table = GetTableName(form),
            Data = form.GetRawText("keyData", MaxDataLength),
            Written = now(),
        };
        if (!IsPacked(entry.Data))
            throw new RefusedRequestException("keyData is not a packed table");
        var player = entry.Table == PlayerTable ? ReadRows(entry.Data).FirstOrDefault() : default;
        if (entry.Table == PlayerTable)
            entry.Stage = ReadStage(player);
        var upload = form.HasField("upload") ? form.GetText("upload") : null;
        return database.Execute(connection =>
        {
            entry.Account = connection.GetAccountId(user, Reply.RetryLater);
            var targetTable = upload is null ? nameof(Entry) : nameof(Waiting);
            if (
                connection.ExecuteScalar<int>(
                    $"select count(*) from {targetTable} where Account = ? and \"Table\" <> ?",
                    entry.Account,
                    entry.Table
                ) >= MaxTables
            )
                throw new RefusedRequestException("the save contains too many tables");
            if (limits.FindPortrait(GetNumber(player, "mainHero")) is { } hero)
                connection.Execute("update Account set Avatar = ? where Id = ?", $"{hero}", entry.Account);
            if (upload is null)
                connection.InsertOrReplace(entry);
            else
                Uploads.AddTable(connection, entry, upload);
            return Reply.FormatStatus(Reply.Done);
        });
    }

    /// <summary>Completes an upload, so that its tables replace those of the previous save.</summary>
    Task<string> FinishUpload(RequestFields form, string user)
    {
        var upload = form.GetText("upload");
        var count = form.GetNumber("tables");
        var includedUploads = form.GetRawText("known", MaxDataLength);
        return database.Execute(connection =>
        {
            Uploads.Complete(
                connection,
                connection.GetAccountId(user, Reply.RetryLater),
                upload,
                count,
                includedUploads
            );
            return Reply.FormatStatus(Reply.Done);
        });
    }

    /// <summary>
    /// Returns a table of the save. If it was never stored, the reply contains no data. Empty data would delete the
    /// table on the client.
    /// </summary>
    public Task<string> GetTable(RequestFields form)
    {
        var user = form.GetText("userId");
        var table = GetTableName(form);
        var reference = form.GetTimestamp("sessionKey");
        form.CheckSignature(table, reference);
        return database.Execute(connection =>
            FindTable(connection, connection.GetAccountId(user, Reply.RetryLater), table) is { } entry
                ? Reply.Serialize(new { status = Reply.Done, keyData = entry.Data })
                : Reply.FormatStatus(Reply.Done)
        );
    }

    /// <summary>Returns the player's progress, or null if no save is stored.</summary>
    public static SaveProgress? GetProgress(SQLiteConnection connection, int account)
    {
        if (FindTable(connection, account, PlayerTable) is not { } entry)
            return null;
        return new(
            entry.Stage ?? ReadStage(ReadRows(entry.Data).FirstOrDefault()),
            connection.ExecuteScalar<DateTime>("select max(Written) from Entry where Account = ?", account)
        );
    }

    /// <summary>
    /// Returns the current stage from a row of the player's table, counted over all zones from 1. Returns 0 if the row
    /// is missing.
    /// </summary>
    static int ReadStage(JsonElement player) =>
        player.ValueKind == JsonValueKind.Object
            ? DesignLimits.ClampStage(GetNumber(player, "stageID") + 10 * GetNumber(player, "zoneID") - 9)
            : 0;

    /// <summary>
    /// Returns the rows of several tables of a save. They are unpacked outside the database queue, so that other
    /// players don't have to wait.
    /// </summary>
    public async Task<Dictionary<string, IEnumerable<JsonElement>>> ReadTables(int account, params string[] names)
    {
        var packed = await database
            .Execute(connection =>
                names.ToDictionary(name => name, name => FindTable(connection, account, name)?.Data ?? "")
            )
            .ConfigureAwait(false);
        return packed.ToDictionary(table => table.Key, table => ReadRows(table.Value));
    }

    /// <summary>Returns a table of a player's save, or null.</summary>
    internal static Entry? FindTable(SQLiteConnection connection, int account, string table) =>
        connection.FindWithQuery<Entry>("select * from Entry where Account = ? and \"Table\" = ?", account, table);

    /// <summary>Returns the table name in a request.</summary>
    /// <exception cref="RefusedRequestException">The name contains invalid characters.</exception>
    static string GetTableName(RequestFields form)
    {
        var name = form.GetText("keyName", MaxNameLength);
        return name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')
            ? name
            : throw new RefusedRequestException("keyName is not a valid table name");
    }

    /// <summary>
    /// Returns whether a text starts like a packed table, so that invalid data doesn't replace a valid save. An empty
    /// table is an empty text.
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
