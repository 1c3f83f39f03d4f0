using System.Net.Http.Headers;

namespace Tolvane.QV.Platform;

/// <summary>Requests to the game server and others. Addresses without a host belong to <see cref="BaseAddress"/>.</summary>
public static class Http
{
    const string AddressKey = "server_address";

    static readonly List<Task> running = [];
    static HttpClient client = new();

    public static string BaseAddress
    {
        get => Settings.Find(AddressKey) ?? "http://localhost:8080";
        set => Settings.Set(AddressKey, value);
    }
    /// <summary>Tests answer the requests themselves.</summary>
    public static HttpMessageHandler? Handler { set => client = value is null ? new() : new(value, disposeHandler: false); }

    /// <summary>Sends a form, its fields in the given order.</summary>
    public static HttpCall Post(string address, IEnumerable<KeyValuePair<string, string>> fields, string? contentType = null)
    {
        var form = new FormUrlEncodedContent(fields);
        if (contentType is not null) form.Headers.ContentType = MediaTypeHeaderValue.Parse(contentType);
        return Send(HttpMethod.Post, address, form);
    }
    public static HttpCall Get(string address) => Send(HttpMethod.Get, address);
    public static HttpCall Head(string address) => Send(HttpMethod.Head, address);

    /// <summary>Waits for all replies; they are delivered with the next frame. For tests and the end of the game.</summary>
    public static void Finish()
    {
        Task[] all;
        lock (running) all = [.. running];
        Task.WaitAll(all);
    }

    static HttpCall Send(HttpMethod method, string address, HttpContent? content = null)
    {
        var call = new HttpCall();
        var task = Exchange(call, method, address, content);
        lock (running)
        {
            running.RemoveAll(static t => t.IsCompleted);
            running.Add(task);
        }
        return call;
    }

    static async Task Exchange(HttpCall call, HttpMethod method, string address, HttpContent? content)
    {
        try
        {
            if (!Device.Reachable) throw new HttpRequestException("No network");
            using var request = new HttpRequestMessage(method, new Uri(new Uri(BaseAddress), address)) { Content = content };
            using var reply = await client.SendAsync(request).ConfigureAwait(false);
            var bytes = await reply.Content.ReadAsByteArrayAsync().ConfigureAwait(false);
            Later.Do(() => call.Answer((int)reply.StatusCode, bytes, reply.Headers.Date));
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or IOException or UriFormatException or NotSupportedException or InvalidOperationException)
        {
            Later.Do(() => call.Fail(e.Message));
        }
    }
}
