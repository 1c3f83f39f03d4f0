using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tolvane.QV.Desktop;

// What happens to the window and the framework does not tell, or not in time.
static partial class Sdl
{
    const uint SystemMessage = 0x201;
    const uint KeyDown = 0x300;
    const uint Editing = 0x302;
    const uint Written = 0x303;
    const uint Motion = 0x400;
    const uint ButtonDown = 0x401;
    const uint ButtonUp = 0x402;
    const uint FromTouch = uint.MaxValue;
    const byte LeftButton = 1;

    /// <summary>Motions have their place at the same bytes.</summary>
    [StructLayout(LayoutKind.Sequential)]
    readonly struct ButtonEvent
    {
        public readonly uint Type;
        public readonly uint Time;
        public readonly uint Window;
        public readonly uint Device;
        public readonly byte Button;
        public readonly byte State;
        public readonly byte Clicks;
        public readonly byte Padding;
        public readonly int X;
        public readonly int Y;
    }

    [StructLayout(LayoutKind.Sequential)]
    readonly struct KeyEvent
    {
        public readonly uint Type;
        public readonly uint Time;
        public readonly uint Window;
        public readonly byte State;
        public readonly byte Repeat;
        public readonly int ScanCode;
        public readonly int KeyCode;
    }

    [StructLayout(LayoutKind.Sequential)]
    readonly unsafe struct SystemEvent
    {
        public readonly uint Type;
        public readonly uint Time;
        public readonly WindowsMessage* Message;
    }

    [StructLayout(LayoutKind.Sequential)]
    readonly struct WindowsMessage
    {
        public readonly uint Version;
        public readonly uint System;
        public readonly nint Window;
        public readonly uint Message;
        public readonly nint Holds;
        public readonly nint Reason;
    }

    [LibraryImport(Library)]
    private static unsafe partial void SDL_SetEventFilter(
        delegate* unmanaged[Cdecl]<nint, ButtonEvent*, int> call,
        nint data
    );

    [LibraryImport(Library)]
    private static partial byte SDL_EventState(uint type, int state);

    /// <summary>The left mouse button went down or up. Fingers, which the system also reports as a mouse, are left out.</summary>
    public static event Action<bool, Vector2>? LeftButtonChanged;
    public static event Action<Vector2>? MouseMoved;

    /// <summary>
    /// A key went down, or once more while it stays so: the letter or digit that an American keyboard has in its place, and the player's
    /// own letter. Where his has no Latin ones both are the same.
    /// </summary>
    public static event Action<char, char, bool>? KeyPressed;

    /// <summary>The letters on which the player hasn't decided yet have changed.</summary>
    public static event Action<string>? CompositionChanged;

    /// <summary>Windows shuts down or signs its user out: it closes no window, and ends the program as soon as this returns.</summary>
    public static event Action? SessionEnded;

    public static unsafe void StartWatching()
    {
        SDL_SetEventFilter(&FilterEvent, 0);
        if (OperatingSystem.IsWindows())
            _ = SDL_EventState(SystemMessage, 1);
    }

    /// <returns>0 to keep it from the framework.</returns>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe int FilterEvent(nint data, ButtonEvent* e)
    {
        switch (e->Type)
        {
            case SystemMessage:
                if (*((SystemEvent*)e)->Message is { Message: EndSession, Holds: not 0 })
                    SessionEnded?.Invoke();
                return 0;
            case KeyDown:
                RaiseKeyPressed(*(KeyEvent*)e);
                break;
            // A Russian or Greek keyboard writes its letter all the same.
            case Written when IsCommandKeyDown:
                return 0;
            case Editing:
                CompositionChanged?.Invoke(Marshal.PtrToStringUTF8((nint)(&e->Device)) ?? "");
                break;
            case Motion or ButtonDown or ButtonUp when e->Device == FromTouch:
                break;
            case Motion:
                MouseMoved?.Invoke(new(e->X, e->Y));
                break;
            case ButtonDown or ButtonUp when e->Button == LeftButton:
                LeftButtonChanged?.Invoke(e->Type == ButtonDown, new(e->X, e->Y));
                break;
        }
        return 1;
    }

    const uint EndSession = 0x16;
    const int PlaceOfA = 4;
    const int PlaceOfZ = 29;
    const int PlaceOf1 = 30;
    const int PlaceOf9 = 38;
    const int LastLatin = 0x7F;

    static void RaiseKeyPressed(KeyEvent key)
    {
        var place = (char)(
            key.ScanCode switch
            {
                >= PlaceOfA and <= PlaceOfZ => 'a' + key.ScanCode - PlaceOfA,
                >= PlaceOf1 and <= PlaceOf9 => '1' + key.ScanCode - PlaceOf1,
                _ => 0,
            }
        );
        KeyPressed?.Invoke(place, key.KeyCode <= LastLatin ? (char)key.KeyCode : place, key.Repeat != 0);
    }

    const int CommandKeys = 0xC0;
    const int MacCommandKeys = 0xC00;
    const int AltKeys = 0x300;

    [LibraryImport(Library)]
    private static partial int SDL_GetModState();

    /// <summary>Letters are commands now, such as V to paste. With Alt beside it the same key writes signs.</summary>
    public static bool IsCommandKeyDown =>
        SDL_GetModState() is var held
        && (held & (OperatingSystem.IsMacOS() ? MacCommandKeys : CommandKeys)) != 0
        && (held & AltKeys) == 0;
}
