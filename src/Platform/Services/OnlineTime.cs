namespace Tolvane.QV.Platform;

/// <summary>The time that a web server reports, to catch device clocks that are set wrong.</summary>
public static class OnlineTime
{
    const string AddressKey = "online_time_address";

    /// <summary>Who is asked. Empty switches the question off: every answer is a failure and the device clock counts.</summary>
    public static string Address
    {
        get => Settings.Find(AddressKey) ?? "";
        set => Settings.Set(AddressKey, value);
    }

    /// <summary>Tells success and the time in UTC.</summary>
    public static void Ask(Action<bool, DateTime> answered) => Ask(Address, answered);
    public static void Ask(string address, Action<bool, DateTime> answered)
    {
        // A clock that anyone on the way could set would be no check.
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps) { Later.Do(() => answered(false, default)); return; }
        Http.Head(address).Then(call => answered(call.Date is not null, call.Date?.UtcDateTime ?? default));
    }
}
