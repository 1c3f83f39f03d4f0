using System.Buffers.Text;
using System.Text.Json;
using SQLite;
using static Tolvane.QV.Service.PackedRows;

namespace Tolvane.QV.Service;

/// <summary>Copies of the players' tables. The game packs them; here they are only opened for what others may see.</summary>
sealed class CloudCopy(Ledger ledger, Func<DateTime> now, Reach reach)
{
    const int LongestName = 64;
    const int LongestData = 1 << 20;
    const int MostTables = 64;
    const string PlayerTable = "PlayerDataModel";

    /// <param name="Stage">Counted over all zones, from 1.</param>
    public sealed record Reached(int Stage, DateTime Written);

    public Task<string> Store(Form form)
    {
        var user = form.Text("userId");
        var reference = form.Reference("sessionKey");
        // The game signs before it fills in name and data.
        form.CheckSignature(user, reference);
        return form.Has("tables") ? End(form, user) : Take(form, user);
    }

    Task<string> Take(Form form, string user)
    {
        var entry = new Entry
        {
            Table = TableName(form),
            Data = form.Whole("keyData", LongestData),
            Written = now(),
        };
        if (!Packed(entry.Data))
            throw new Refusal("keyData is not packed");
        var player = entry.Table == PlayerTable ? Rows(entry.Data).FirstOrDefault() : default;
        if (entry.Table == PlayerTable)
            entry.Stage = StageOf(player);
        var upload = form.Has("upload") ? form.Text("upload") : null;
        return ledger.Do(tables =>
        {
            entry.Account = tables.KnownId(user, Reply.PutOff);
            var place = upload is null ? nameof(Entry) : nameof(Waiting);
            if (
                tables.ExecuteScalar<int>(
                    $"select count(*) from {place} where Account = ? and \"Table\" <> ?",
                    entry.Account,
                    entry.Table
                ) >= MostTables
            )
                throw new Refusal("too many tables");
            if (reach.Portrait(Number(player, "mainHero")) is { } hero)
                tables.Execute("update Account set Avatar = ? where Id = ?", $"{hero}", entry.Account);
            if (upload is null)
                tables.InsertOrReplace(entry);
            else
                Uploads.Take(tables, entry, upload);
            return Reply.Status(Reply.Done);
        });
    }

    Task<string> End(Form form, string user)
    {
        var upload = form.Text("upload");
        var count = form.Number("tables");
        var known = form.Whole("known", LongestData);
        return ledger.Do(tables =>
        {
            Uploads.End(tables, tables.KnownId(user, Reply.PutOff), upload, count, known);
            return Reply.Status(Reply.Done);
        });
    }

    /// <summary>A table that was never stored comes without data; empty data would empty the player's own.</summary>
    public Task<string> Fetch(Form form)
    {
        var user = form.Text("userId");
        var table = TableName(form);
        var reference = form.Reference("sessionKey");
        form.CheckSignature(table, reference);
        return ledger.Do(tables =>
            Find(tables, tables.KnownId(user, Reply.PutOff), table) is { } entry
                ? Reply.Of(new { status = Reply.Done, keyData = entry.Data })
                : Reply.Status(Reply.Done)
        );
    }

    /// <summary>How far the stored player is, or null while none is stored.</summary>
    public static Reached? Progress(SQLiteConnection tables, int account)
    {
        if (Find(tables, account, PlayerTable) is not { } entry)
            return null;
        return new(
            entry.Stage ?? StageOf(Rows(entry.Data).FirstOrDefault()),
            tables.ExecuteScalar<DateTime>("select max(Written) from Entry where Account = ?", account)
        );
    }

    static int StageOf(JsonElement player) =>
        player.ValueKind == JsonValueKind.Object
            ? Reach.Stage(Number(player, "stageID") + 10 * Number(player, "zoneID") - 9)
            : 0;

    /// <summary>The rows of several tables of a player, read beside the other players' work.</summary>
    public async Task<Dictionary<string, IEnumerable<JsonElement>>> Read(int account, params string[] names)
    {
        var packed = await ledger
            .Do(tables => names.ToDictionary(name => name, name => Find(tables, account, name)?.Data ?? ""))
            .ConfigureAwait(false);
        return packed.ToDictionary(table => table.Key, table => Rows(table.Value));
    }

    internal static Entry? Find(SQLiteConnection tables, int account, string table) =>
        tables.FindWithQuery<Entry>("select * from Entry where Account = ? and \"Table\" = ?", account, table);

    static string TableName(Form form)
    {
        var name = form.Text("keyName", LongestName);
        return name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_')
            ? name
            : throw new Refusal("keyName is no table");
    }

    /// <summary>A text that nobody could unpack must not take the place of a good copy. An empty table is an empty text.</summary>
    static bool Packed(string data)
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
