using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>Without a server's address the game carries the server inside itself.</summary>
public static partial class Http
{
    const int Success = 200;

    /// <summary>Who answers then. It gets path and fields on the main thread, which it must not hold up.</summary>
    public static Func<string, IReadOnlyDictionary<string, string>, Task<string>>? EmbeddedServer { get; set; }
    public static bool UsesEmbeddedServer => BaseAddress == "" && EmbeddedServer is not null;

    /// <summary>Whether the game server can answer now, wherever it is.</summary>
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
            Log.ErrorOnce($"The server inside the game: {e.Message}");
            MainThreadDispatcher.Instance.Enqueue(() => call.Fail(e.Message));
        }
    }
}
