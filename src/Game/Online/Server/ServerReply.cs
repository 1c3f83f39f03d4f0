using System.Globalization;
using System.Text.Json;

namespace Tolvane.QV.Online;

/// <summary>A JSON answer of the game server. Numbers may be sent as text, so 0 and "0" are equivalent.</summary>
public sealed class ServerReply
{
    readonly JsonElement members;

    ServerReply(JsonElement members) => this.members = members;

    /// <summary>
    /// Returns the server's reply to a request, or null if there was none or it isn't a JSON object. Replies with an
    /// error status are returned, too.
    /// </summary>
    public static ServerReply? Parse(HttpCall call) => call.HasNetworkError ? null : Parse(call.Text);

    /// <summary>
    /// Returns the server's reply to a request. Returns null if there was none, if the server was too busy, or if only a
    /// proxy has answered.
    /// </summary>
    public static ServerReply? FindAnswer(HttpCall call) =>
        Parse(call) is { Status: not null, IsServerBusy: false } reply ? reply : null;

    /// <summary>
    /// Parses a JSON reply of the server. Returns null if <paramref name="text"/> isn't a JSON object.
    /// </summary>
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
    /// Whether the server has rejected the request only temporarily, because of an internal error or a rate limit.
    /// </summary>
    public bool IsServerBusy => Status == 99;

    /// <summary>Returns a member of the JSON reply as text, or null if it is missing or invalid.</summary>
    public string? GetString(string memberName)
    {
        try
        {
            return members.TryGetProperty(memberName, out var value) && value.ValueKind != JsonValueKind.Null
                ? value.ToString()
                : null;
        }
        // The text contains half a surrogate pair. The JSON parser notices this only now.
        catch (InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>Returns a member of the JSON reply as a whole number, or null if it is missing or invalid.</summary>
    public int? GetInt(string memberName) =>
        int.TryParse(GetString(memberName), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;

    /// <summary>Returns the objects in an array of the JSON reply, or an empty list if the array is missing.</summary>
    public IReadOnlyList<ServerReply> GetObjects(string memberName) =>
        members.TryGetProperty(memberName, out var list) && list.ValueKind == JsonValueKind.Array
            ?
            [
                .. list.EnumerateArray()
                    .Where(static element => element.ValueKind == JsonValueKind.Object)
                    .Select(static element => new ServerReply(element)),
            ]
            : [];

    /// <summary>
    /// Converts a member of the JSON reply to an object of the type <typeparamref name="T"/>. Returns null if the
    /// member is missing or invalid.
    /// </summary>
    public T? GetRecord<T>(string memberName)
        where T : class => members.TryGetProperty(memberName, out var value) ? Parse<T>(value) : null;

    /// <summary>
    /// Converts the whole JSON reply to an object of the type <typeparamref name="T"/>, or returns null if it is
    /// invalid.
    /// </summary>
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
            Log.Note($"Cannot read an answer of the game server: {e.Message}");
            return null;
        }
    }
}
