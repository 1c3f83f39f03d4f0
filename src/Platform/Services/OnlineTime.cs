namespace Tolvane.QV.Platform;

/// <summary>The time that a web server reports. It reveals whether the clock of the computer is wrong.</summary>
public static class OnlineTime
{
    const string AddressKey = "online_time_address";

    /// <summary>
    /// The address of the web server from which the game requests the time. If it is empty, the game server is used. If
    /// the player has not set an address, this is the default of the build.
    /// </summary>
    public static string Address
    {
        get => Settings.Find(AddressKey) ?? AppContext.GetData("Ringwall.TimeAddress") as string ?? "";
        set => Settings.Set(AddressKey, value);
    }

    /// <summary>
    /// Requests the time from the web server at <see cref="Address"/>, or from the game server if that is empty. Then
    /// calls <paramref name="onAnswered"/> with true and the time in UTC, or with false if the request has failed.
    /// </summary>
    public static void RequestTime(Action<bool, DateTime> onAnswered)
    {
        if (Address == "" && Http.BaseAddress is { Length: > 0 } server)
            Read(server, onAnswered);
        else
            RequestTime(Address, onAnswered);
    }

    /// <summary>
    /// Requests the time from a web server. Then calls <paramref name="onAnswered"/> with true and the time in UTC, or
    /// with false if the request has failed or the address doesn't start with https.
    /// </summary>
    public static void RequestTime(string address, Action<bool, DateTime> onAnswered)
    {
        // Without encryption, anyone between the computer and the server could change the time.
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps)
        {
            MainThreadDispatcher.Instance.Enqueue(() => onAnswered(false, default));
            return;
        }
        Read(address, onAnswered);
    }

    static void Read(string address, Action<bool, DateTime> onAnswered) =>
        Http.Head(address)
            .Then(call => onAnswered(call.ServerTime is not null, call.ServerTime?.UtcDateTime ?? default));
}
