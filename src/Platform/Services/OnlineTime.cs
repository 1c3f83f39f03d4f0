namespace Tolvane.QV.Platform;

/// <summary>The time that a web server reports, to catch device clocks that are set wrong.</summary>
public static class OnlineTime
{
    const string AddressKey = "online_time_address";

    /// <summary>Who is asked, as the player or the build says.</summary>
    public static string Address
    {
        get => Settings.Find(AddressKey) ?? AppContext.GetData("Ringwall.TimeAddress") as string ?? "";
        set => Settings.Set(AddressKey, value);
    }

    /// <summary>
    /// Tells success and the time in UTC. When nobody is named, the game server's clock counts; who plays without one gets a
    /// failure and follows the device.
    /// </summary>
    public static void RequestTime(Action<bool, DateTime> answered)
    {
        if (Address == "" && Http.BaseAddress is { Length: > 0 } server)
            Read(server, answered);
        else
            RequestTime(Address, answered);
    }

    public static void RequestTime(string address, Action<bool, DateTime> answered)
    {
        // A clock that anyone on the way could set would be no check.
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
