using System.Runtime.InteropServices;

namespace Tolvane.QV.Platform;

/// <summary>
/// Detects when the sound device is disconnected, such as unplugged headphones, and switches to the default device.
/// </summary>
static partial class SoundOutputRecovery
{
    const string Library = "openal";

    /// <summary>The OpenAL constant that asks whether a device is connected.</summary>
    const int AlcConnected = 0x313;
    const int CheckIntervalMilliseconds = 1000;

    [LibraryImport(Library)]
    private static partial nint alcGetCurrentContext();

    [LibraryImport(Library)]
    private static partial nint alcGetContextsDevice(nint context);

    [LibraryImport(Library)]
    private static partial void alcGetIntegerv(nint device, int parameter, int count, out int value);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint alcGetProcAddress(nint device, string name);

    static long nextCheck;
    static Task<bool>? reopening;

    /// <summary>
    /// Switches to the default sound device if the current one was disconnected. Returns true once when the switch is
    /// complete, because all voices must then be created again. Returns false in all other frames.
    /// </summary>
    /// <remarks>Call this every frame. It checks the device about once per second.</remarks>
    public static bool TryRecover()
    {
        if (reopening is { IsCompleted: true, Result: var opened })
        {
            reopening = null;
            return opened;
        }
        if (reopening is not null || Environment.TickCount64 < nextCheck)
            return false;
        nextCheck = Environment.TickCount64 + CheckIntervalMilliseconds;
        var device = alcGetContextsDevice(alcGetCurrentContext());
        alcGetIntegerv(device, AlcConnected, 1, out var connected);
        // Open the new device in the background, because that can take a moment.
        if (connected == 0)
            reopening = Task.Run(() => Reopen(device));
        return false;
    }

    static unsafe bool Reopen(nint device)
    {
        var open = (delegate* unmanaged[Cdecl]<nint, nint, nint, byte>)alcGetProcAddress(device, "alcReopenDeviceSOFT");
        return open != null && open(device, 0, 0) != 0;
    }
}
