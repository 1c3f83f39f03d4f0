using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Reflection;

namespace Tolvane.QV.Platform;

public static partial class Device
{
    /// <summary>The name of the computer.</summary>
    public static string Name => Environment.MachineName;

    /// <summary>The version of the game, such as "1.2.0".</summary>
    public static string Version { get; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "1.0.0";

    /// <summary>The memory that is available to the game, in megabytes.</summary>
    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>The language of the operating system, such as "de" or "pt-BR". Empty if it is unknown.</summary>
    public static string Language { get; set; } = "";

    /// <summary>The resolution of the screen in dots per inch, or 0 if it is unknown.</summary>
    public static float Dpi { get; set; }

    /// <summary>
    /// The ID of this installation, which identifies the player's account. It remains when the save is deleted.
    /// </summary>
    public static string Id => Singletons.Get<DeviceId>().Value;

    /// <summary>
    /// Replaces the ID of this installation, for example to use the same account as on another computer. Returns false
    /// if the new ID can't be saved. The old ID then remains in use.
    /// </summary>
    public static bool TryChangeId(string newId) => Singletons.Get<DeviceId>().TryChange(newId);

    static string internalClipboard = "";

    /// <summary>The text in the clipboard of the operating system. Empty if the clipboard contains no text.</summary>
    public static string Clipboard
    {
        get => ClipboardAccess.Get();
        set => ClipboardAccess.Set(value);
    }

    /// <summary>
    /// The functions that read and write the clipboard of the operating system. Until the game window sets them, copied
    /// text is only available within the game.
    /// </summary>
    public static (Func<string> Get, Action<string> Set) ClipboardAccess { get; set; } =
        (() => internalClipboard, text => internalClipboard = text);

    /// <summary>
    /// The value that <see cref="HasNetwork"/> returns in tests, or null to ask the operating system whether there is a
    /// network connection.
    /// </summary>
    public static bool? NetworkOverride { get; set; }

    /// <summary>
    /// Whether the computer has a network connection, for ads and outside pages. For everything that needs the game
    /// server, use <see cref="Http.IsServerReachable"/>.
    /// </summary>
    public static bool HasNetwork => NetworkOverride ?? NetworkInterface.GetIsNetworkAvailable();

    /// <summary>
    /// Opens a web page. Returns false without opening it if the address doesn't start with http or https, because
    /// addresses may come from a server.
    /// </summary>
    public static bool OpenWebPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
            return false;
        BrowserOpener(uri);
        return true;
    }

    /// <summary>
    /// The function that opens web pages. Until the game window sets it, the addresses are only logged.
    /// </summary>
    public static Action<Uri> BrowserOpener { get; set; } =
        uri => Log.Info($"Cannot open a web page without a window: {uri}");

    /// <summary>Opens a web page in the default browser.</summary>
    public static void OpenSystemBrowser(Uri uri)
    {
        try
        {
            using var process = Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
        }
        catch (Exception e)
        {
            Log.Note($"Cannot open {uri} in a browser: {e.Message}");
        }
    }

    /// <summary>Whether the game is about to close. The window checks this every frame.</summary>
    public static bool IsExitRequested { get; set; }

    /// <summary>Closes the game after the current frame. All changes are saved first.</summary>
    public static void RequestExit() => IsExitRequested = true;
}
