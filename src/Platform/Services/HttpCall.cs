using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>
/// A request to a server. To wait for it, write <c>yield return call;</c> in a routine or use <see cref="Then"/>.
/// </summary>
public sealed class HttpCall
{
    Action<HttpCall>? completed;

    /// <summary>Whether the request has ended, with or without a reply. This only changes on the main thread.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Whether no reply was received. A reply with an error status isn't a network error.</summary>
    public bool HasNetworkError { get; private set; }

    /// <summary>The error message, or an empty text.</summary>
    public string Error { get; private set; } = "";

    /// <summary>The HTTP status of the reply, or 0 if there is none.</summary>
    public int Status { get; private set; }

    /// <summary>The content of the reply.</summary>
    public byte[] Content { get; private set; } = [];

    /// <summary>The content of the reply as text, even if its status is an error.</summary>
    public string Text => Encoding.UTF8.GetString(Content);

    /// <summary>The content of the reply as a picture, or null if it isn't one.</summary>
    public Picture? Picture => HasNetworkError || Status >= 400 ? null : Art.FromPhoto(Content);

    /// <summary>The time on the server when it replied, or null if the reply doesn't contain it.</summary>
    public DateTimeOffset? ServerTime { get; private set; }

    /// <summary>Calls an action when the request has ended, or immediately if it already has.</summary>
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

    internal void Fail(string error)
    {
        HasNetworkError = true;
        Error = error;
        Finish();
    }

    void Finish()
    {
        IsDone = true;
        completed?.Invoke(this);
    }
}
