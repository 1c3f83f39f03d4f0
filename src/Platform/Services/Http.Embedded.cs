using System.Text;

namespace Tolvane.QV.Platform;

// If there is no server address, these members process the requests within the game.
public static partial class Http
{
    const int Success = 200;

    /// <summary>
    /// The function that answers requests to the game server if <see cref="BaseAddress"/> is empty. It receives the
    /// path and the form fields, and returns the response. It must not block, because it runs on the main thread.
    /// </summary>
    public static Func<string, IReadOnlyDictionary<string, string>, Task<string>>? EmbeddedServer { get; set; }

    /// <summary>Whether the game processes requests to the game server itself, without a network.</summary>
    public static bool UsesEmbeddedServer => BaseAddress == "" && EmbeddedServer is not null;

    /// <summary>
    /// Whether requests can be sent to the game server. True if the server is part of the game or the computer has a
    /// network connection.
    /// </summary>
    public static bool IsServerReachable => UsesEmbeddedServer || Device.HasNetwork;

    static bool IsEmbeddedRequest(string address) => UsesEmbeddedServer && IsServerPath(address);

    static async Task SendEmbedded(HttpCall call, string path, IReadOnlyDictionary<string, string> fields)
    {
        try
        {
            var reply = Encoding.UTF8.GetBytes(await EmbeddedServer!(path, fields).ConfigureAwait(false));
            MainThreadDispatcher.Instance.Enqueue(() => call.Complete(Success, reply, null));
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"A request to the server within the game failed: {e}");
            MainThreadDispatcher.Instance.Enqueue(() => call.Fail(e.Message));
        }
    }
}
