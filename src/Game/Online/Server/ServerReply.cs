using System.Globalization;
using System.Text.Json;

namespace Tolvane.QV.Online;

/// <summary>A JSON answer of the game server. Numbers may be sent as text, so 0 and "0" are equivalent.</summary>
public sealed class ServerReply
{
    readonly JsonElement members;

    ServerReply(JsonElement members) => this.members = members;

    /// <summary>
    /// Returns the answer to a request, or null if there was none or it can't be read. An answer with an error status
    /// is returned, too.
    /// </summary>
    public static ServerReply? Parse(HttpCall call) => call.HasNetworkError ? null : Parse(call.Text);

    /// <summary>Returns the JSON text as a reply, or null if it isn't a JSON object.</summary>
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

    /// <summary>The status code, or null if there is none. 0 means success.</summary>
    public int? Status => GetInt("status");
    public bool Succeeded => Status == 0;

    /// <summary>
    /// Whether the server temporarily rejects requests, because of an internal error or a rate limit.
    /// </summary>
    public bool IsServerBusy => Status == 99;

    /// <summary>Returns a member as text, or null if it is missing.</summary>
    public string? GetString(string member) =>
        members.TryGetProperty(member, out var value) && value.ValueKind != JsonValueKind.Null
            ? value.ToString()
            : null;

    /// <summary>Returns a member as a whole number, or null if it is missing or invalid.</summary>
    public int? GetInt(string member) =>
        int.TryParse(GetString(member), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;

    /// <summary>Returns the objects in a list, or an empty list if the member is missing.</summary>
    public IReadOnlyList<ServerReply> GetReplies(string member) =>
        members.TryGetProperty(member, out var list) && list.ValueKind == JsonValueKind.Array
            ?
            [
                .. list.EnumerateArray()
                    .Where(static element => element.ValueKind == JsonValueKind.Object)
                    .Select(static element => new ServerReply(element)),
            ]
            : [];

    /// <summary>Returns a member as an object or a list of objects, or null if it is missing or invalid.</summary>
    public T? GetRecord<T>(string member)
        where T : class => members.TryGetProperty(member, out var value) ? Parse<T>(value) : null;

    /// <summary>Returns the whole answer as an object, or null if it is invalid.</summary>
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
            Log.Info($"Cannot read an answer of the game server: {e.Message}");
            return null;
        }
    }
}
