using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tolvane.QV.Desktop;

// Events that MonoGame doesn't report, or reports too late.
static partial class Sdl
{
    const uint SystemMessage = 0x201;
    const uint KeyDown = 0x300;
    const uint TextEditing = 0x302;
    const uint TextInput = 0x303;
    const uint MouseMotion = 0x400;
    const uint ButtonDown = 0x401;
    const uint ButtonUp = 0x402;
    const uint FingerDown = 0x700;
    const uint FingerUp = 0x701;
    const uint FingerMotion = 0x702;
    const uint TouchDevice = uint.MaxValue;
    const byte LeftButton = 1;

    /// <summary>The Windows message that the user signs out or the computer shuts down.</summary>
    const uint EndSession = 0x16;

    /// <summary>
    /// An event for a mouse button. Events for mouse movements have their X and Y at the same offsets.
    /// </summary>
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

    /// <summary>An event for a finger. X and Y are fractions of the window's size.</summary>
    [StructLayout(LayoutKind.Sequential)]
    readonly struct FingerEvent
    {
        public readonly uint Type;
        public readonly uint Time;
        public readonly long Device;
        public readonly long Finger;
        public readonly float X;
        public readonly float Y;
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
        public readonly nint WParam;
        public readonly nint LParam;
    }

    [LibraryImport(Library)]
    private static unsafe partial void SDL_SetEventFilter(
        delegate* unmanaged[Cdecl]<nint, ButtonEvent*, int> call,
        nint data
    );

    [LibraryImport(Library)]
    private static partial byte SDL_EventState(uint type, int state);

    /// <summary>
    /// Raised when the left mouse button is pressed (true) or released, with the position in window pixels. Not raised
    /// for fingers, which SDL also reports as mouse events.
    /// </summary>
    public static event Action<bool, Vector2>? LeftButtonChanged;

    /// <summary>Raised when the mouse has moved, with its position in window pixels.</summary>
    public static event Action<Vector2>? MouseMoved;

    /// <summary>
    /// Raised when a finger touches the screen, moves or is lifted, with its ID and its position as a fraction of the
    /// window's size. The ID is never 0.
    /// </summary>
    public static event Action<TouchPhase, int, Vector2>? FingerChanged;

    /// <summary>
    /// Raised when a key is pressed. The first character is the letter, digit, space, minus or equals sign at this
    /// position of an American keyboard, or 0. The second is the letter on the player's keyboard. If that isn't Latin,
    /// it equals the first. The third argument is true if the key is held down and the event repeats.
    /// </summary>
    public static event Action<char, char, bool>? KeyPressed;

    /// <summary>
    /// Raised with the new text when an input method has changed the letters that the player hasn't confirmed yet.
    /// </summary>
    public static event Action<string>? CompositionChanged;

    /// <summary>
    /// Raised when Windows shuts down or the user signs out. Windows ends the process as soon as the handlers return,
    /// without closing the window first.
    /// </summary>
    public static event Action? SessionEnded;

    /// <summary>Starts to raise the events of this class. Call it when the window exists.</summary>
    public static unsafe void StartEvents()
    {
        SDL_SetEventFilter(&FilterEvent, 0);
        if (OperatingSystem.IsWindows())
            _ = SDL_EventState(SystemMessage, 1);
    }

    /// <summary>Called by SDL for each event.</summary>
    /// <returns>1 to pass the event on to MonoGame, or 0 to drop it.</returns>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe int FilterEvent(nint data, ButtonEvent* e)
    {
        switch (e->Type)
        {
            case SystemMessage:
                if (*((SystemEvent*)e)->Message is { Message: EndSession, WParam: not 0 })
                    SessionEnded?.Invoke();
                return 0;
            case KeyDown:
                RaiseKeyPressed(*(KeyEvent*)e);
                break;
            // With a Russian or Greek layout, SDL reports a typed letter even for shortcuts such as Ctrl+V.
            case TextInput when IsCommandKeyDown:
                return 0;
            case TextEditing:
                CompositionChanged?.Invoke(Marshal.PtrToStringUTF8((nint)(&e->Device)) ?? "");
                break;
            case FingerDown or FingerMotion or FingerUp:
                RaiseFingerChanged(*(FingerEvent*)e);
                break;
            case MouseMotion or ButtonDown or ButtonUp when e->Device == TouchDevice:
                break;
            case MouseMotion:
                MouseMoved?.Invoke(new(e->X, e->Y));
                break;
            case ButtonDown or ButtonUp when e->Button == LeftButton:
                LeftButtonChanged?.Invoke(e->Type == ButtonDown, new(e->X, e->Y));
                break;
        }
        return 1;
    }

    [LibraryImport(Library)]
    private static partial int SDL_GetTouchDeviceType(long device);

    const int FirstTouchpadType = 1;

    /// <summary>Raises <see cref="FingerChanged"/> for an SDL event, unless the finger is on a touchpad.</summary>
    static void RaiseFingerChanged(FingerEvent finger)
    {
        if (SDL_GetTouchDeviceType(finger.Device) < FirstTouchpadType)
            FingerChanged?.Invoke(
                finger.Type switch
                {
                    FingerDown => TouchPhase.Began,
                    FingerUp => TouchPhase.Ended,
                    _ => TouchPhase.Moved,
                },
                // Some systems count from 0, which is the ID of the mouse.
                (int)finger.Finger + 1,
                new(finger.X, finger.Y)
            );
    }

    const int ScanCodeA = 4;
    const int ScanCodeZ = 29;
    const int ScanCode1 = 30;
    const int ScanCode9 = 38;
    const int ScanCode0 = 39;
    const int ScanCodeSpace = 44;
    const int ScanCodeMinus = 45;
    const int ScanCodeEquals = 46;
    const int MaxLatinKeyCode = 0x7F;

    /// <summary>Raises <see cref="KeyPressed"/> for an SDL event.</summary>
    static void RaiseKeyPressed(KeyEvent key)
    {
        var positionCharacter = (char)(
            key.ScanCode switch
            {
                >= ScanCodeA and <= ScanCodeZ => 'a' + key.ScanCode - ScanCodeA,
                >= ScanCode1 and <= ScanCode9 => '1' + key.ScanCode - ScanCode1,
                ScanCode0 => '0',
                ScanCodeSpace => ' ',
                ScanCodeMinus => '-',
                ScanCodeEquals => '=',
                _ => 0,
            }
        );
        KeyPressed?.Invoke(
            positionCharacter,
            key.KeyCode <= MaxLatinKeyCode ? (char)key.KeyCode : positionCharacter,
            key.Repeat != 0
        );
    }

    const int CommandKeys = 0xC0;
    const int MacCommandKeys = 0xC00;
    const int AltKeys = 0x300;

    [LibraryImport(Library)]
    private static partial int SDL_GetModState();

    /// <summary>
    /// Whether a modifier key for shortcuts is held down, which is Ctrl, or Cmd on macOS. False if Alt is held down,
    /// too, because that combination types special characters.
    /// </summary>
    public static bool IsCommandKeyDown
    {
        get
        {
            var modifiers = SDL_GetModState();
            var commandKeys = OperatingSystem.IsMacOS() ? MacCommandKeys : CommandKeys;
            return (modifiers & commandKeys) != 0 && (modifiers & AltKeys) == 0;
        }
    }

    /// <summary>Whether Ctrl, Alt, Cmd or the Windows key is held down.</summary>
    public static bool IsShortcutKeyDown => (SDL_GetModState() & (CommandKeys | AltKeys | MacCommandKeys)) != 0;
}
