using System.Buffers.Text;
using System.Text.Json;
using SQLite;
using static Tolvane.QV.Service.PackedRows;

namespace Tolvane.QV.Service;

/// <summary>Copies of the players' tables. The game packs them; here they are only opened for what others may see.</summary>
sealed class CloudCopy(ServiceDatabase ledger, Func<DateTime> now, DesignLimits reach)
{
    const int MaxNameLength = 64;
    const int MaxDataLength = 1 << 20;
    const int MaxTables = 64;
    const string PlayerTable = "PlayerDataModel";

    /// <param name="Stage">Counted over all zones, from 1.</param>
    public sealed record Reached(int Stage, DateTime Written);

    public Task<string> Store(RequestFields form)
    {
        var user = form.GetText("userId");
        var reference = form.GetTimestamp("sessionKey");
        // The game signs before it fills in name and data.
        form.CheckSignature(user, reference);
        return form.Has("tables") ? FinishUpload(form, user) : StoreTable(form, user);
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
            throw new Refusal("keyData is not packed");
        var player = entry.Table == PlayerTable ? ReadRows(entry.Data).FirstOrDefault() : default;
        if (entry.Table == PlayerTable)
            entry.Stage = ReadStage(player);
        var upload = form.Has("upload") ? form.GetText("upload") : null;
        return ledger.Execute(tables =>
        {
            entry.Account = tables.GetAccountId(user, Reply.RetryLater);
            var place = upload is null ? nameof(Entry) : nameof(Waiting);
            if (
                tables.ExecuteScalar<int>(
                    $"select count(*) from {place} where Account = ? and \"Table\" <> ?",
                    entry.Account,
                    entry.Table
                ) >= MaxTables
            )
                throw new Refusal("too many tables");
            if (reach.FindPortrait(GetNumber(player, "mainHero")) is { } hero)
                tables.Execute("update Account set Avatar = ? where Id = ?", $"{hero}", entry.Account);
            if (upload is null)
                tables.InsertOrReplace(entry);
            else
                Uploads.AddTable(tables, entry, upload);
            return Reply.Status(Reply.Done);
        });
    }

    Task<string> FinishUpload(RequestFields form, string user)
    {
        var upload = form.GetText("upload");
        var count = form.GetNumber("tables");
        var known = form.GetRawText("known", MaxDataLength);
        return ledger.Execute(tables =>
        {
            Uploads.Complete(tables, tables.GetAccountId(user, Reply.RetryLater), upload, count, known);
            return Reply.Status(Reply.Done);
        });
    }

    /// <summary>A table that was never stored comes without data; empty data would empty the player's own.</summary>
    public Task<string> Fetch(RequestFields form)
    {
        var user = form.GetText("userId");
        var table = GetTableName(form);
        var reference = form.GetTimestamp("sessionKey");
        form.CheckSignature(table, reference);
        return ledger.Execute(tables =>
            FindTable(tables, tables.GetAccountId(user, Reply.RetryLater), table) is { } entry
                ? Reply.Serialize(new { status = Reply.Done, keyData = entry.Data })
                : Reply.Status(Reply.Done)
        );
    }

    /// <summary>How far the stored player is, or null while none is stored.</summary>
    public static Reached? GetProgress(SQLiteConnection tables, int account)
    {
        if (FindTable(tables, account, PlayerTable) is not { } entry)
            return null;
        return new(
            entry.Stage ?? ReadStage(ReadRows(entry.Data).FirstOrDefault()),
            tables.ExecuteScalar<DateTime>("select max(Written) from Entry where Account = ?", account)
        );
    }

    static int ReadStage(JsonElement player) =>
        player.ValueKind == JsonValueKind.Object
            ? DesignLimits.ClampStage(GetNumber(player, "stageID") + 10 * GetNumber(player, "zoneID") - 9)
            : 0;

    /// <summary>The rows of several tables of a player, read beside the other players' work.</summary>
    public async Task<Dictionary<string, IEnumerable<JsonElement>>> ReadTables(int account, params string[] names)
    {
        var packed = await ledger
            .Execute(tables => names.ToDictionary(name => name, name => FindTable(tables, account, name)?.Data ?? ""))
            .ConfigureAwait(false);
        return packed.ToDictionary(table => table.Key, table => ReadRows(table.Value));
    }

    internal static Entry? FindTable(SQLiteConnection tables, int account, string table) =>
        tables.FindWithQuery<Entry>("select * from Entry where Account = ? and \"Table\" = ?", account, table);

    static string GetTableName(RequestFields form)
    {
        var name = form.GetText("keyName", MaxNameLength);
        return name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')
            ? name
            : throw new Refusal("keyName is no table");
    }

    /// <summary>A text that nobody could unpack must not take the place of a good copy. An empty table is an empty text.</summary>
    static bool IsPacked(string data)
    {
        if (data == "")
            return true;
        Span<byte> start = stackalloc byte[3];
        return Base64.IsValid(data)
            && data.Length >= 4
            && Convert.TryFromBase64Chars(data.AsSpan(0, 4), start, out var read)
            && read == 3
            && (start[0] & 15) == 8
            && (start[0] << 8 | start[1]) % 31 == 0;
    }
}
