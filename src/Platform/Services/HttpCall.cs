using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>A request on its way: <c>yield return call;</c> in a routine, or <see cref="Then"/>.</summary>
public sealed class HttpCall
{
    Action<HttpCall>? then;

    /// <summary>Changes on the main thread only.</summary>
    public bool IsDone { get; private set; }

    /// <summary>No reply came. A reply with an error status is none of these.</summary>
    public bool HasNetworkError { get; private set; }
    public string Error { get; private set; } = "";
    public int Status { get; private set; }
    public byte[] Bytes { get; private set; } = [];

    /// <summary>The reply, also that of an error status.</summary>
    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>The reply as a picture, or none when it is no picture.</summary>
    public Picture? Picture => HasNetworkError || Status >= 400 ? null : Art.FromPhoto(Bytes);

    /// <summary>The server's clock.</summary>
    public DateTimeOffset? ServerTime { get; private set; }

    public HttpCall Then(Action<HttpCall> action)
    {
        if (IsDone)
            action(this);
        else
            then += action;
        return this;
    }

    public static implicit operator Wait(HttpCall call) => Wait.Until(() => call.IsDone);

    internal void Complete(int status, byte[] bytes, DateTimeOffset? date)
    {
        Status = status;
        Bytes = bytes;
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
        then?.Invoke(this);
    }
}
