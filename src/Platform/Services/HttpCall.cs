using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>
/// A request to a server. To wait for it, write <c>yield return call;</c> in a routine or use <see cref="Then"/>.
/// </summary>
public sealed class HttpCall
{
    Action<HttpCall>? completed;

    /// <summary>
    /// Whether the request has ended, with or without a response. This only changes on the main thread.
    /// </summary>
    public bool IsDone { get; private set; }

    /// <summary>
    /// Whether the request has ended without a response. A response with an HTTP error status is not a network error.
    /// </summary>
    public bool HasNetworkError { get; private set; }

    /// <summary>Whether the request has ended because of <see cref="Http.CancelAwaitedRequests"/>.</summary>
    public bool IsCancelled { get; private set; }

    /// <summary>
    /// The error message if the request has failed or its response has an HTTP error status. Empty if there is no
    /// error.
    /// </summary>
    public string Error { get; private set; } = "";

    /// <summary>The HTTP status code of the response, or 0 if there is none.</summary>
    public int Status { get; private set; }

    /// <summary>The content of the response in bytes. Empty if there is no response.</summary>
    public byte[] Content { get; private set; } = [];

    /// <summary>
    /// The content of the response as text, even if the response has an HTTP error status. Empty if there is no
    /// response.
    /// </summary>
    public string Text => Encoding.UTF8.GetString(Content);

    /// <summary>
    /// The content of the response as a picture. Null if the request has failed, the response has an HTTP error status
    /// or its content is not a picture.
    /// </summary>
    public Picture? Picture => HasNetworkError || Status >= 400 ? null : Art.FromPhoto(Content);

    /// <summary>
    /// The time at which the server sent the response, according to its own clock. Null if there is no response, if it
    /// contains no time, or if it may come from another server, such as the login page of a hotel's network.
    /// </summary>
    public DateTimeOffset? ServerTime { get; private set; }

    /// <summary>
    /// Calls an action with this request when it has ended, or immediately if it has already ended. Returns the
    /// request.
    /// </summary>
    public HttpCall Then(Action<HttpCall> action)
    {
        if (IsDone)
            action(this);
        else
            completed += action;
        return this;
    }

    public static implicit operator Wait(HttpCall call) => Wait.Until(() => call.IsDone);

    internal void Complete(int status, byte[] bytes, DateTimeOffset? date)
    {
        Status = status;
        Content = bytes;
        ServerTime = date;
        if (status >= 400)
            Error = $"HTTP {status}";
        Finish();
    }

    internal void Fail(string error, bool isCancelled = false)
    {
        HasNetworkError = true;
        IsCancelled = isCancelled;
        Error = error;
        Finish();
    }

    void Finish()
    {
        IsDone = true;
        completed?.Invoke(this);
    }
}
