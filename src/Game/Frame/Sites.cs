namespace Tolvane.QV.Frame;

/// <summary>The web pages that the game can open. Their addresses are set in the build.</summary>
public static class Sites
{
    /// <summary>Returns the address of a web page, or null if the build contains no HTTPS address for it.</summary>
    public static string? FindAddress(string site) =>
        AppContext.GetData("Ringwall." + site) is string address
        && address.StartsWith("https://", StringComparison.Ordinal)
            ? address
            : null;

    /// <summary>Opens a web page in the browser. Does nothing if it has no address.</summary>
    public static void Open(string site, string path = "")
    {
        if (FindAddress(site) is { } address)
            Device.OpenWebPage(address + path);
    }
}
