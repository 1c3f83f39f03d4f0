using System.Runtime.InteropServices;

namespace Tolvane.QV.Desktop;

/// <summary>What the window's library can do and the framework does not pass on.</summary>
static partial class Sdl
{
    const string Library = "SDL2";

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, static (name, assembly, paths) =>
        name == Library && new[] { "SDL2", "libSDL2-2.0.so.0", "libSDL2-2.0.0.dylib" }.Any(file => NativeLibrary.TryLoad(file, assembly, paths, out found)) ? found : 0);
    static nint found;

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)] private static partial int SDL_SetClipboardText(string text);
    [LibraryImport(Library)] private static partial nint SDL_GetClipboardText();
    [LibraryImport(Library)] private static partial void SDL_free(nint memory);
    [LibraryImport(Library)] private static partial int SDL_GetDisplayDPI(int display, out float diagonal, out float across, out float down);

    public static void SetClipboard(string text) => SDL_SetClipboardText(text);
    public static string GetClipboard()
    {
        var text = SDL_GetClipboardText();
        try { return Marshal.PtrToStringUTF8(text) ?? ""; }
        finally { SDL_free(text); }
    }
    /// <summary>0 when the screen doesn't tell.</summary>
    public static float Dpi => SDL_GetDisplayDPI(0, out var dpi, out _, out _) == 0 ? dpi : 0;
}
