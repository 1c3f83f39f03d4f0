namespace Tolvane.QV.Frame;

/// <summary>The web pages that the game can open. Their addresses are set in the build.</summary>
public static class Sites
{
    /// <summary>
    /// Returns the web address in the build setting with the given name, or null if the build contains no HTTPS address
    /// there.
    /// </summary>
    public static string? FindAddress(string settingName) =>
        AppContext.GetData("Ringwall." + settingName) is string address
        && address.StartsWith("https://", StringComparison.Ordinal)
            ? address
            : null;

    /// <summary>
    /// Opens a web page in the browser. Its address is the build setting with the given name, followed by the path.
    /// Does nothing if the build doesn't contain the address.
    /// </summary>
    public static void Open(string settingName, string path = "")
    {
        if (FindAddress(settingName) is { } address)
            Device.OpenWebPage(address + path);
    }
}
