using System.Net.Http.Headers;
using System.Net.Mime;

namespace Tolvane.QV.Platform;

/// <summary>
/// Sends requests to web servers. Addresses that start with a slash refer to the game server at
/// <see cref="BaseAddress"/>. If that is empty, <see cref="EmbeddedServer"/> processes them within the game, without a
/// network.
/// </summary>
public static partial class Http
{
    const string AddressKey = "server_address";

    /// <summary>The maximum time to wait for a response.</summary>
    static readonly TimeSpan timeout = TimeSpan.FromSeconds(15);

    /// <summary>
    /// The maximum size of a response. The game server sends about 1 MB at most. Without this limit, a wrong server
    /// could fill the memory.
    /// </summary>
    const int MaxResponseBytes = 8 << 20;

    static readonly List<Task> pending = [];
    static HttpClient client = CreateClient(new HttpClientHandler());
    static CancellationTokenSource awaitedCancellation = new();

    /// <summary>
    /// The address of the game server, or an empty string if there is none. If the player has not set an address, this
    /// is the default of the build.
    /// </summary>
    public static string BaseAddress
    {
        get
        {
            var address = Settings.Find(AddressKey) ?? AppContext.GetData("Ringwall.ServerAddress") as string ?? "";
            // Players type the address by hand, and may leave out the scheme.
            return address == "" || address.Contains("://") ? address : "http://" + address;
        }
        set => Settings.Set(AddressKey, value);
    }

    /// <summary>The handler that answers all requests in tests, or null to send them over the network.</summary>
    public static HttpMessageHandler? Handler
    {
        set => client = CreateClient(value ?? new HttpClientHandler());
    }

    static HttpClient CreateClient(HttpMessageHandler handler) =>
        new(handler, disposeHandler: false) { MaxResponseContentBufferSize = MaxResponseBytes };

    /// <summary>
    /// Sends a POST request with form fields, and returns the call that receives the response. If
    /// <paramref name="contentType"/> is null, the default type for forms is used. If <paramref name="isAwaited"/> is
    /// true, <see cref="CancelAwaitedRequests"/> cancels the request.
    /// </summary>
    public static HttpCall Post(
        string address,
        IEnumerable<KeyValuePair<string, string>> fields,
        string? contentType = null,
        bool isAwaited = false
    )
    {
        if (IsEmbeddedRequest(address))
            return Send(call => SendEmbedded(call, address, fields.ToDictionary()));
        var fieldList = fields.ToArray();
        return Send(
            HttpMethod.Post,
            address,
            () =>
            {
                var form = new FormUrlEncodedContent(fieldList);
                if (contentType is not null)
                    form.Headers.ContentType = MediaTypeHeaderValue.Parse(contentType);
                return form;
            },
            isAwaited ? awaitedCancellation.Token : default
        );
    }

    /// <summary>
    /// Sends a GET request to a web address, or to a path on the game server if <paramref name="address"/> starts with
    /// a slash. The returned call receives the response.
    /// </summary>
    public static HttpCall Get(string address) =>
        IsEmbeddedRequest(address)
            ? Send(call => SendEmbedded(call, address, new Dictionary<string, string>()))
            : Send(HttpMethod.Get, address);

    /// <summary>
    /// Sends a HEAD request to a web address, or to a path on the game server if <paramref name="address"/> starts with
    /// a slash. The returned call receives the response, which has headers but no content.
    /// </summary>
    public static HttpCall Head(string address) => Send(HttpMethod.Head, address);

    /// <summary>
    /// Waits until all requests have ended, but at most <paramref name="maxSeconds"/>. If that is null, there is no
    /// limit. The callbacks of the requests run in the next frame.
    /// </summary>
    public static void WaitForResponses(double? maxSeconds = null)
    {
        Task[] tasks;
        lock (pending)
            tasks = [.. pending];
        Task.WaitAll(tasks, maxSeconds is { } seconds ? TimeSpan.FromSeconds(seconds) : Timeout.InfiniteTimeSpan);
    }

    /// <summary>
    /// Cancels all requests for which the player is waiting, so that they end with a network error. Requests in the
    /// background continue.
    /// </summary>
    public static void CancelAwaitedRequests()
    {
        awaitedCancellation.Cancel();
        awaitedCancellation = new();
    }

    static bool IsServerPath(string address) => address.StartsWith('/');

    /// <summary>
    /// Sends a request with the content that <paramref name="createContent"/> returns, or without content if that is
    /// null. The returned call receives the response.
    /// </summary>
    static HttpCall Send(
        HttpMethod method,
        string address,
        Func<HttpContent>? createContent = null,
        CancellationToken cancellationToken = default
    )
    {
        var url = IsServerPath(address) ? BaseAddress.TrimEnd('/') + address : address;
        // Use another thread, because preparing the first request takes several frames.
        return Send(call => Task.Run(() => Exchange(call, method, url, createContent, cancellationToken)));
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
        Func<HttpContent>? createContent,
        CancellationToken cancellationToken
    )
    {
        using var timeoutSource = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        timeoutSource.CancelAfter(timeout);
        try
        {
            if (!Device.HasNetwork)
                throw new HttpRequestException("No network");
            using var request = new HttpRequestMessage(method, new Uri(address)) { Content = createContent?.Invoke() };
            using var reply = await client.SendAsync(request, timeoutSource.Token).ConfigureAwait(false);
            var bytes = await reply.Content.ReadAsByteArrayAsync(timeoutSource.Token).ConfigureAwait(false);
            // HEAD requests only ask for the time, which any answer contains.
            if (!reply.IsSuccessStatusCode && method != HttpMethod.Head)
                NoteFailure(address, $"HTTP {(int)reply.StatusCode}");
            MainThreadDispatcher.Instance.Enqueue(() =>
                call.Complete(
                    (int)reply.StatusCode,
                    bytes,
                    IsFromOtherServer(address, reply) ? null : reply.Headers.Date
                )
            );
        }
        catch (Exception e)
        {
            // Report every exception, because the caller waits for a result. The type depends on when the connection
            // breaks.
            MainThreadDispatcher.Instance.Enqueue(() =>
                call.Fail(e.Message, cancellationToken.IsCancellationRequested)
            );
            if (!cancellationToken.IsCancellationRequested)
                NoteFailure(
                    address,
                    timeoutSource.IsCancellationRequested ? "no answer" : $"{e.Message} {e.InnerException?.Message}"
                );
        }
    }

    /// <summary>
    /// Logs why a request has failed, because players only see that the server can't be reached. Leaves out the path,
    /// which may contain personal data.
    /// </summary>
    static void NoteFailure(string address, string reason)
    {
        var server = Uri.TryCreate(address, UriKind.Absolute, out var uri)
            ? $"{uri.Scheme}://{uri.Authority}"
            : "an invalid address";
        Log.Note($"A request to {server} failed: {reason}");
    }

    /// <summary>
    /// Returns whether an unencrypted request was answered with a web page. Networks in hotels and trains do this until
    /// the player has logged in.
    /// </summary>
    static bool IsFromOtherServer(string address, HttpResponseMessage reply) =>
        !address.StartsWith(Uri.UriSchemeHttps, StringComparison.OrdinalIgnoreCase)
        && reply.Content.Headers.ContentType?.MediaType == MediaTypeNames.Text.Html;
}
