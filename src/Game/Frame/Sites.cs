namespace Tolvane.QV.Frame;

/// <summary>Pages outside the game. The build names their addresses; what leads to one without a secure address is left out.</summary>
public static class Sites
{
    public static string? FindAddress(string site) =>
        AppContext.GetData("Ringwall." + site) is string address
        && address.StartsWith("https://", StringComparison.Ordinal)
            ? address
            : null;

    public static void Open(string site, string path = "")
    {
        if (FindAddress(site) is { } address)
            Device.OpenWebPage(address + path);
    }
}
