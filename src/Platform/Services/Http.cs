using System.Net.Http.Headers;

namespace Tolvane.QV.Platform;

/// <summary>
/// Requests to the game server and others. Addresses without a host belong to <see cref="BaseAddress"/>; while it is empty,
/// the game answers them itself, without a network.
/// </summary>
public static partial class Http
{
    const string AddressKey = "server_address";

    /// <summary>Nobody waits longer for a server that says nothing.</summary>
    static readonly TimeSpan timeout = TimeSpan.FromSeconds(15);

    static readonly List<Task> pending = [];
    static HttpClient client = new();
    static CancellationTokenSource awaitedCancellation = new();

    /// <summary>The game server: what the player chose, or else what the build names.</summary>
    public static string BaseAddress
    {
        get => Settings.Find(AddressKey) ?? AppContext.GetData("Ringwall.ServerAddress") as string ?? "";
        set => Settings.Set(AddressKey, value);
    }

    /// <summary>Tests answer the requests themselves.</summary>
    public static HttpMessageHandler? Handler
    {
        set => client = value is null ? new() : new(value, disposeHandler: false);
    }

    /// <summary>Sends a form, its fields in the given order.</summary>
    /// <param name="awaited">The player waits for the answer, and may give up.</param>
    public static HttpCall Post(
        string address,
        IEnumerable<KeyValuePair<string, string>> fields,
        string? contentType = null,
        bool awaited = false
    )
    {
        if (IsEmbeddedRequest(address))
            return Send(call => SendEmbedded(call, address, fields.ToDictionary()));
        var sent = fields.ToArray();
        return Send(
            HttpMethod.Post,
            address,
            () =>
            {
                var form = new FormUrlEncodedContent(sent);
                if (contentType is not null)
                    form.Headers.ContentType = MediaTypeHeaderValue.Parse(contentType);
                return form;
            },
            awaited ? awaitedCancellation.Token : default
        );
    }

    public static HttpCall Get(string address) =>
        IsEmbeddedRequest(address)
            ? Send(call => SendEmbedded(call, address, new Dictionary<string, string>()))
            : Send(HttpMethod.Get, address);

    public static HttpCall Head(string address) => Send(HttpMethod.Head, address);

    /// <summary>Waits for all replies; they are delivered with the next frame. For tests and the end of the game.</summary>
    /// <param name="longest">Seconds; for ever without it.</param>
    public static void WaitForReplies(double? longest = null)
    {
        Task[] all;
        lock (pending)
            all = [.. pending];
        Task.WaitAll(all, longest is { } seconds ? TimeSpan.FromSeconds(seconds) : Timeout.InfiniteTimeSpan);
    }

    /// <summary>The player won't wait any longer: the requests for which he does have failed. What runs behind goes on.</summary>
    public static void CancelAwaited()
    {
        awaitedCancellation.Cancel();
        awaitedCancellation = new();
    }

    static bool IsServerPath(string address) => address.StartsWith('/');

    /// <summary>All of it happens elsewhere: the first request alone would cost several frames.</summary>
    static HttpCall Send(
        HttpMethod method,
        string address,
        Func<HttpContent>? content = null,
        CancellationToken stop = default
    )
    {
        var whole = IsServerPath(address) ? BaseAddress.TrimEnd('/') + address : address;
        return Send(call => Task.Run(() => Exchange(call, method, whole, content, stop)));
    }

    static HttpCall Send(Func<HttpCall, Task> exchange)
    {
        var call = new HttpCall();
        var task = exchange(call);
        lock (pending)
        {
            pending.RemoveAll(static t => t.IsCompleted);
            pending.Add(task);
        }
        return call;
    }

    static async Task Exchange(
        HttpCall call,
        HttpMethod method,
        string address,
        Func<HttpContent>? content,
        CancellationToken given
    )
    {
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(given);
        stop.CancelAfter(timeout);
        try
        {
            if (!Device.HasNetwork)
                throw new HttpRequestException("No network");
            using var request = new HttpRequestMessage(method, new Uri(address)) { Content = content?.Invoke() };
            using var reply = await client.SendAsync(request, stop.Token).ConfigureAwait(false);
            var bytes = await reply.Content.ReadAsByteArrayAsync(stop.Token).ConfigureAwait(false);
            MainThreadDispatcher.Instance.Enqueue(() =>
                call.Complete((int)reply.StatusCode, bytes, reply.Headers.Date)
            );
        }
        catch (Exception e)
        {
            // Whoever asked waits for it, however it failed: a line that breaks while it opens throws other things than one that is closed.
            MainThreadDispatcher.Instance.Enqueue(() => call.Fail(e.Message));
        }
    }
}
