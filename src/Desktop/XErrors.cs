using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tolvane.QV.Desktop;

/// <summary>
/// The handler for errors of the X Window System on Linux. By default, such an error ends the program without a
/// message, for example if the graphics driver was updated but the computer not restarted yet.
/// </summary>
static unsafe partial class XErrors
{
    const string Library = "libX11.so.6";

    /// <summary>The start of the structure that describes an error.</summary>
    [StructLayout(LayoutKind.Sequential)]
    readonly struct ErrorEvent
    {
        readonly int type;
        readonly nint display;
        readonly nuint resource;
        readonly nuint serial;
        public readonly byte Code;
        public readonly byte Request;
        public readonly byte MinorRequest;
    }

    [LibraryImport(Library)]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, ErrorEvent*, int> handler);

    /// <summary>
    /// Logs errors from now on instead of ending the game, so that it can show a message if drawing is impossible. Call
    /// this before SDL is initialised.
    /// </summary>
    public static void InstallHandler()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad(Library, out _))
            XSetErrorHandler(&Handle);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Handle(nint display, ErrorEvent* error)
    {
        Log.Note($"X error {error->Code} in request {error->Request}.{error->MinorRequest}");
        return 0;
    }
}
