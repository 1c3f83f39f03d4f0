using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>Without a server's address the game carries the server inside itself.</summary>
public static partial class Http
{
    const int Success = 200;

    /// <summary>Who answers then. It gets path and fields on the main thread, which it must not hold up.</summary>
    public static Func<string, IReadOnlyDictionary<string, string>, Task<string>>? Inside { get; set; }
    public static bool IsInside => BaseAddress == "" && Inside is not null;

    /// <summary>Whether the game server can answer now, wherever it is.</summary>
    public static bool ServerReachable => IsInside || Device.Reachable;

    static bool StaysInside(string address) => IsInside && IsOwn(address);

    static async Task AskInside(HttpCall call, string path, IReadOnlyDictionary<string, string> fields)
    {
        try
        {
            var reply = Encoding.UTF8.GetBytes(await Inside!(path, fields).ConfigureAwait(false));
            MainThreadDispatcher.Instance.Enqueue(() => call.Answer(Success, reply, null));
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"The server inside the game: {e.Message}");
            MainThreadDispatcher.Instance.Enqueue(() => call.Fail(e.Message));
        }
    }
}
