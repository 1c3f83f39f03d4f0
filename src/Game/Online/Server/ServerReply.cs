using System.Globalization;
using System.Text.Json;

namespace Tolvane.QV.Online;

/// <summary>What the game server answered. Values are read through their text, so that 0 and "0" are the same.</summary>
public sealed class ServerReply
{
    readonly JsonElement members;

    ServerReply(JsonElement members) => this.members = members;

    /// <summary>Null when no reply came or it can't be read. One with an error status is read like any other.</summary>
    public static ServerReply? Parse(HttpCall call) => call.HasNetworkError ? null : Parse(call.Text);

    public static ServerReply? Parse(string text)
    {
        try
        {
            var reply = JsonSerializer.Deserialize<JsonElement>(text);
            return reply.ValueKind == JsonValueKind.Object ? new(reply) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public int? Status => GetInt("status");
    public bool Succeeded => Status == 0;

    /// <summary>The server can take nothing now: it has trouble of its own, or was asked too much.</summary>
    public bool IsServerBusy => Status == 99;

    public string? GetString(string member) =>
        members.TryGetProperty(member, out var value) && value.ValueKind != JsonValueKind.Null
            ? value.ToString()
            : null;

    public int? GetInt(string member) =>
        int.TryParse(GetString(member), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;

    /// <summary>The parts of a list that are like replies themselves.</summary>
    public IReadOnlyList<ServerReply> GetReplies(string member) =>
        members.TryGetProperty(member, out var list) && list.ValueKind == JsonValueKind.Array
            ?
            [
                .. list.EnumerateArray()
                    .Where(static one => one.ValueKind == JsonValueKind.Object)
                    .Select(static one => new ServerReply(one)),
            ]
            : [];

    /// <summary>A record, or a list of records, by the names of its members; null when it isn't there or has a wrong value.</summary>
    public T? GetRecord<T>(string member)
        where T : class => members.TryGetProperty(member, out var value) ? Parse<T>(value) : null;

    /// <summary>The whole reply as a record.</summary>
    public T? GetRecord<T>()
        where T : class => Parse<T>(members);

    static T? Parse<T>(JsonElement value)
        where T : class
    {
        try
        {
            return (T)Json.ReadLenient(typeof(T), value.GetRawText(), typeof(T).Name);
        }
        catch (InvalidDataException e)
        {
            Log.Info($"A reply is left out: {e.Message}");
            return null;
        }
    }
}
