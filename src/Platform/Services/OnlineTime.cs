namespace Tolvane.QV.Platform;

/// <summary>The time that a web server reports. It reveals whether the clock of the computer is wrong.</summary>
public static class OnlineTime
{
    const string AddressKey = "online_time_address";

    /// <summary>
    /// The address of the web server, or an empty text to use the game server. The player's setting has priority over
    /// the default of the build.
    /// </summary>
    public static string Address
    {
        get => Settings.Find(AddressKey) ?? AppContext.GetData("Ringwall.TimeAddress") as string ?? "";
        set => Settings.Set(AddressKey, value);
    }

    /// <summary>
    /// Requests the time from the web server at <see cref="Address"/>, or from the game server if that is empty. If the
    /// game has neither, the request fails.
    /// </summary>
    /// <param name="answered">
    /// Called with the result, which is true if the request has succeeded, and with the time in UTC.
    /// </param>
    public static void RequestTime(Action<bool, DateTime> answered)
    {
        if (Address == "" && Http.BaseAddress is { Length: > 0 } server)
            Read(server, answered);
        else
            RequestTime(Address, answered);
    }

    /// <summary>Requests the time from a web server. Fails if the address doesn't start with https.</summary>
    /// <param name="answered">
    /// Called with the result, which is true if the request has succeeded, and with the time in UTC.
    /// </param>
    public static void RequestTime(string address, Action<bool, DateTime> answered)
    {
        // Without encryption, anyone between the computer and the server could change the time.
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps)
        {
            MainThreadDispatcher.Instance.Enqueue(() => answered(false, default));
            return;
        }
        Read(address, answered);
    }

    static void Read(string address, Action<bool, DateTime> answered) =>
        Http.Head(address).Then(call => answered(call.ServerTime is not null, call.ServerTime?.UtcDateTime ?? default));
}
