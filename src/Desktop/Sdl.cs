using System.Reflection;
using System.Runtime.InteropServices;

namespace Tolvane.QV.Desktop;

/// <summary>Access to features of the SDL library that MonoGame doesn't provide.</summary>
static partial class Sdl
{
    const string Library = "SDL2";

    static Sdl() =>
        NativeLibrary.SetDllImportResolver(
            typeof(Sdl).Assembly,
            static (name, assembly, paths) => name == Library ? LoadLibrary(assembly, paths) : 0
        );

    /// <summary>Loads the SDL library, whose name depends on the system. Returns 0 if it is missing.</summary>
    internal static nint LoadLibrary(Assembly assembly, DllImportSearchPath? paths)
    {
        foreach (var file in (string[])["libSDL2-2.0.so.0", "libSDL2-2.0.0.dylib", "SDL2"])
            if (NativeLibrary.TryLoad(file, assembly, paths, out var library))
                return library;
        return 0;
    }

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_SetClipboardText(string text);

    [LibraryImport(Library)]
    private static partial nint SDL_GetClipboardText();

    [LibraryImport(Library)]
    private static partial void SDL_free(nint memory);

    [LibraryImport(Library)]
    private static partial int SDL_GetDisplayDPI(
        int display,
        out float diagonal,
        out float horizontal,
        out float vertical
    );

    public static void SetClipboard(string text) => SDL_SetClipboardText(text);

    public static string GetClipboard()
    {
        var text = SDL_GetClipboardText();
        try
        {
            return Marshal.PtrToStringUTF8(text) ?? "";
        }
        finally
        {
            SDL_free(text);
        }
    }

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_GetScancodeFromName(string name);

    [LibraryImport(Library)]
    private static partial int SDL_GetKeyFromScancode(int scanCode);

    [LibraryImport(Library)]
    private static partial nint SDL_GetKeyName(int keyCode);

    const char LastLatinLetter = '\u024F';

    /// <summary>
    /// Returns the name of a key on the player's keyboard, such as "A" on a French one for the key that is "Q" on an
    /// American one. Returns an empty string for accents on Linux, where SDL doesn't know them.
    /// </summary>
    public static string TranslateKey(string americanName)
    {
        var keyCode = SDL_GetKeyFromScancode(SDL_GetScancodeFromName(americanName));
        var name = Marshal.PtrToStringUTF8(SDL_GetKeyName(keyCode)) ?? "";
        // Keyboards with other letters, such as Russian ones, also show the American names.
        return name is [> LastLatinLetter, ..] ? americanName : name;
    }

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_ShowSimpleMessageBox(uint kind, string title, string text, nint window);

    const uint ErrorBox = 0x10;

    /// <summary>Shows an error dialog of the operating system. It works even if the game has no window.</summary>
    public static void ShowError(string title, string text) => _ = SDL_ShowSimpleMessageBox(ErrorBox, title, text, 0);

    [LibraryImport(Library)]
    private static partial nint SDL_GetCurrentVideoDriver();

    /// <summary>
    /// Whether SDL has found no screen and draws into memory. False if the environment requests that, as for tests.
    /// </summary>
    public static bool HasNoScreen =>
        Marshal.PtrToStringUTF8(SDL_GetCurrentVideoDriver()) == "offscreen"
        && Environment.GetEnvironmentVariable("SDL_VIDEODRIVER") is null;

    /// <summary>The dots per inch of the screen, or 0 if they are unknown.</summary>
    public static float Dpi => SDL_GetDisplayDPI(0, out var dpi, out _, out _) == 0 ? dpi : 0;

    [StructLayout(LayoutKind.Sequential)]
    readonly struct Locale
    {
        public readonly nint Language;
        public readonly nint Country;
    }

    [LibraryImport(Library)]
    private static unsafe partial Locale* SDL_GetPreferredLocales();

    /// <summary>The language of the operating system, such as "de" or "pt-BR". Empty if it is unknown.</summary>
    public static unsafe string Language
    {
        get
        {
            var locales = SDL_GetPreferredLocales();
            // Without a language setting, programs on Linux use English.
            if (locales == null)
                return OperatingSystem.IsLinux() ? "en" : "";
            var language = Marshal.PtrToStringUTF8(locales->Language) ?? "";
            var country = Marshal.PtrToStringUTF8(locales->Country);
            SDL_free((nint)locales);
            // The language "C" also means that none is set.
            return language.Length < 2 ? "en"
                : country is null ? language
                : $"{language}-{country}";
        }
    }

    /// <summary>
    /// Information about a window of the operating system. Only the members that are needed here are named.
    /// </summary>
    [StructLayout(LayoutKind.Explicit, Size = 72)]
    struct SystemWindow
    {
        [FieldOffset(0)]
        public byte Version;

        [FieldOffset(8)]
        public nint Handle;
    }

    [LibraryImport(Library)]
    private static partial int SDL_GetWindowWMInfo(nint window, ref SystemWindow info);

    [LibraryImport("user32")]
    private static partial nint SendMessageW(nint window, uint message, nint size, nint icon);

    const uint SetIcon = 0x80;
    const int Small = 0;
    const int Large = 1;

    /// <summary>
    /// Lets Windows use the icons in the program file, which contain a picture for each size. SDL has only one picture
    /// and scales it badly. Does nothing on other systems.
    /// </summary>
    public static void ApplyProgramIcons(nint window)
    {
        var info = new SystemWindow { Version = 2 };
        if (!OperatingSystem.IsWindows() || SDL_GetWindowWMInfo(window, ref info) == 0)
            return;
        foreach (var size in (int[])[Small, Large])
            _ = SendMessageW(info.Handle, SetIcon, size, 0);
    }

    [LibraryImport(Library)]
    private static partial void SDL_HideWindow(nint window);

    public static void HideWindow(nint window) => SDL_HideWindow(window);

    [LibraryImport(Library)]
    private static partial void SDL_RestoreWindow(nint window);

    [LibraryImport(Library)]
    private static partial void SDL_RaiseWindow(nint window);

    [LibraryImport(Library)]
    private static partial uint SDL_GetWindowFlags(nint window);

    const uint FullScreen = 0x1;
    const uint Shown = 0x4;
    const uint Minimised = 0x40;
    const uint Maximised = 0x80;

    public static bool IsMinimised(nint window) => (SDL_GetWindowFlags(window) & Minimised) != 0;

    /// <summary>Returns whether the window is visible and neither minimised, maximised nor full-screen.</summary>
    public static bool IsNormalSize(nint window) => GetState(window) == Shown;

    /// <summary>Returns whether the window is visible and maximised, but not full-screen.</summary>
    public static bool IsMaximised(nint window) => GetState(window) == (Shown | Maximised);

    static uint GetState(nint window) => SDL_GetWindowFlags(window) & (FullScreen | Shown | Minimised | Maximised);

    [LibraryImport(Library)]
    private static partial void SDL_MaximizeWindow(nint window);

    /// <summary>Maximises a window, even if SDL believes that it already is.</summary>
    public static void Maximise(nint window)
    {
        SDL_RestoreWindow(window);
        SDL_MaximizeWindow(window);
    }

    [LibraryImport(Library)]
    private static partial void SDL_SetWindowMinimumSize(nint window, int width, int height);

    public static void SetMinSize(nint window, int width, int height) =>
        SDL_SetWindowMinimumSize(window, width, height);

    [StructLayout(LayoutKind.Sequential)]
    public readonly record struct Area(int X, int Y, int Width, int Height)
    {
        public int Bottom => Y + Height;

        public bool Contains(int x, int y) => x >= X && x < X + Width && y >= Y && y < Bottom;
    }

    [LibraryImport(Library)]
    private static partial int SDL_GetNumVideoDisplays();

    [LibraryImport(Library)]
    private static partial int SDL_GetDisplayUsableBounds(int display, out Area bounds);

    /// <summary>
    /// Returns the area of the screen that contains a position, without the taskbar. Returns null if no screen contains
    /// it.
    /// </summary>
    public static Area? FindScreen(int x, int y)
    {
        for (var display = SDL_GetNumVideoDisplays() - 1; display >= 0; display--)
            if (SDL_GetDisplayUsableBounds(display, out var bounds) == 0 && bounds.Contains(x, y))
                return bounds;
        return null;
    }

    /// <summary>The area of the main screen without the taskbar, or null if it is unknown.</summary>
    public static Area? MainScreen => SDL_GetDisplayUsableBounds(0, out var bounds) == 0 ? bounds : null;

    /// <summary>Restores a minimised window and moves it in front of others.</summary>
    public static void BringToFront(nint window)
    {
        if (IsMinimised(window))
            SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_SetHint(string name, string value);

    /// <summary>
    /// Lets Windows show the suggestions of input methods, which SDL hides by default. Must be called before a window
    /// is created.
    /// </summary>
    public static void EnableInputSuggestions() => _ = SDL_SetHint("SDL_IME_SHOW_UI", "1");

    [LibraryImport(Library)]
    private static partial void SDL_StartTextInput();

    [LibraryImport(Library)]
    private static partial void SDL_StopTextInput();

    [LibraryImport(Library)]
    private static partial void SDL_SetTextInputRect(in Area field);

    /// <summary>
    /// The last value for <see cref="SetTextInputArea"/>. Not null at first, because SDL starts with text input
    /// enabled.
    /// </summary>
    static Rect? textInputArea = new Rect();

    /// <summary>Enables text input.</summary>
    /// <param name="area">
    /// The area of the text box in window pixels, next to which input methods show their suggestions. Null disables
    /// text input, so that keys only trigger actions.
    /// </param>
    public static void SetTextInputArea(Rect? area)
    {
        if (area == textInputArea)
            return;
        if (area is { } field)
            SDL_SetTextInputRect(new((int)field.X, (int)field.Y, (int)field.Width, (int)field.Height));
        if (area is null)
            SDL_StopTextInput();
        else if (textInputArea is null)
            SDL_StartTextInput();
        textInputArea = area;
    }
}
