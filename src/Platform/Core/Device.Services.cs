using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Reflection;

namespace Tolvane.QV.Platform;

public static partial class Device
{
    public static string Name => Environment.MachineName;
    public static string Version { get; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "1.0.0";

    /// <summary>In megabytes.</summary>
    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>The language that the computer speaks, such as "de" or "pt-BR"; empty when it isn't known.</summary>
    public static string Language { get; set; } = "";

    /// <summary>Dots per inch of the screen; 0 when it isn't known.</summary>
    public static float Dpi { get; set; }

    /// <summary>Tells this installation from all others; outlives the player's save.</summary>
    public static string Id => Singletons.Get<DeviceId>().Value;

    /// <summary>Takes the place of another installation. False when the disk refuses.</summary>
    public static bool TryChangeId(string id) => Singletons.Get<DeviceId>().TryChange(id);

    static string internalClipboard = "";
    public static string Clipboard
    {
        get => ClipboardAccess.Get();
        set => ClipboardAccess.Set(value);
    }

    /// <summary>How the window reaches the system's clipboard; without one the text stays in the game.</summary>
    public static (Func<string> Get, Action<string> Set) ClipboardAccess { get; set; } =
        (() => internalClipboard, text => internalClipboard = text);

    /// <summary>For who wants to play with or without a network, whatever the system says.</summary>
    public static bool? NetworkOverride { get; set; }
    public static bool HasNetwork => NetworkOverride ?? NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Opens a web page; anything else than http and https is refused, since addresses also come from servers.</summary>
    public static bool OpenWebPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
            return false;
        BrowserOpener(uri);
        return true;
    }

    /// <summary>What opens web pages; the window sets the system's browser.</summary>
    public static Action<Uri> BrowserOpener { get; set; } = uri => Log.Info($"would open {uri}");

    public static void OpenSystemBrowser(Uri uri)
    {
        try
        {
            using var process = Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
        }
        catch (Exception e)
        {
            Log.Info($"No browser for {uri}: {e.Message}");
        }
    }

    /// <summary>The window closes when it sees this, after everything is saved.</summary>
    public static bool IsExitRequested { get; set; }

    public static void RequestExit() => IsExitRequested = true;
}
