using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>Replies as the game reads them.</summary>
static class Reply
{
    public const int Done = 0;
    public const int Failed = 1;

    /// <summary>Nothing can be taken now: the game asks again later.</summary>
    public const int RetryLater = 99;

    /// <summary>Early games see a server that can take nothing now, and keep what they wanted to tell. Later ones tell the player.</summary>
    public const string WrongKeysReply = """{"status":99,"keys":"other"}""";

    static readonly string done = """{"status":0}""";
    static readonly JsonSerializerOptions options = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        IncludeFields = true,
    };

    public static string Status(int status) =>
        status == Done ? done : string.Create(CultureInfo.InvariantCulture, $$"""{"status":{{status}}}""");

    public static string Serialize(object members) => JsonSerializer.Serialize(members, options);
}

/// <summary>The game has other keys than this server.</summary>
sealed class WrongKeys() : Refusal("signed with other keys", Reply.RetryLater);

/// <summary>A request that gets no more than a status.</summary>
/// <param name="reason">For the log: it names no value of the request.</param>
class Refusal(string reason, int status = Reply.Failed) : Exception(reason)
{
    public int Status => status;
}
