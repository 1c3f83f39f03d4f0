using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>The JSON replies to game clients.</summary>
static class Reply
{
    /// <summary>The status of a successful request.</summary>
    public const int Done = 0;

    /// <summary>The status of a request that is invalid and would fail again.</summary>
    public const int Failed = 1;

    /// <summary>The status that asks the client to repeat the request later.</summary>
    public const int RetryLater = 99;

    /// <summary>
    /// The reply to a client with wrong keys. Old clients ignore <c>keys</c> and repeat the request later. New ones
    /// show a message to the player.
    /// </summary>
    public const string WrongKeysReply = """{"status":99,"keys":"other"}""";

    static readonly string doneReply = """{"status":0}""";
    static readonly JsonSerializerOptions options = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        IncludeFields = true,
    };

    /// <summary>Returns a JSON reply that contains only a status code, such as <see cref="Done"/>.</summary>
    public static string FormatStatus(int status) =>
        status == Done ? doneReply : string.Create(CultureInfo.InvariantCulture, $$"""{"status":{{status}}}""");

    /// <summary>Returns a JSON reply that contains all properties of an object.</summary>
    public static string Serialize(object content) => JsonSerializer.Serialize(content, options);
}

/// <summary>Thrown if a request was signed with keys that this server doesn't accept.</summary>
sealed class WrongKeysException()
    : RefusedRequestException("the client uses other keys than this server", Reply.RetryLater);

/// <summary>Thrown to refuse a request. The client receives only the status.</summary>
/// <param name="reason">The reason for the log. It must not contain values from the request.</param>
class RefusedRequestException(string reason, int status = Reply.Failed) : Exception(reason)
{
    /// <summary>The status to reply to the client.</summary>
    public int Status => status;
}
