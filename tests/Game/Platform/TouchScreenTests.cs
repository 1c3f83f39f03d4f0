using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Tolvane.QV.Desktop;

namespace Tolvane.QV.Tests;

/// <summary>Sends events to the game as SDL does on a computer with a touch screen and a keyboard.</summary>
public sealed class TouchScreenTests : TestHost
{
    const string Library = "SDL2";
    const int EventSize = 56;
    const uint FingerDown = 0x700;
    const uint FingerUp = 0x701;
    const uint KeyDown = 0x300;
    const int ScanCode1 = 30;
    const int ScanCodeSpace = 44;
    const int NoModifier = 0;
    const int Ctrl = 0x40;
    const int Alt = 0x100;

    [DllImport(Library)]
    static extern int SDL_VideoInit(string driver);

    [DllImport(Library)]
    static extern int SDL_PushEvent(byte[] data);

    [DllImport(Library)]
    static extern void SDL_SetModState(int modifiers);

    static TouchScreenTests()
    {
        NativeLibrary.SetDllImportResolver(
            typeof(TouchScreenTests).Assembly,
            static (name, _, paths) => name == Library ? Sdl.LoadLibrary(typeof(Sdl).Assembly, paths) : 0
        );
        // This driver works without a screen.
        Assert.Equal(0, SDL_VideoInit("offscreen"));
        InputReader.ListenToSdl();
    }

    /// <summary>Starts SDL with a screen that exists only in memory. It stays active for the following tests.</summary>
    internal static void StartSdl()
    {
        // The static constructor does this.
    }

    /// <param name="fraction">The position of the finger, as a fraction of the window's size.</param>
    static void SendFinger(uint type, long finger, Vector2 fraction)
    {
        var sdlEvent = new byte[EventSize];
        BinaryPrimitives.WriteUInt32LittleEndian(sdlEvent, type);
        BinaryPrimitives.WriteInt64LittleEndian(sdlEvent.AsSpan(16), finger);
        BinaryPrimitives.WriteSingleLittleEndian(sdlEvent.AsSpan(24), fraction.X);
        BinaryPrimitives.WriteSingleLittleEndian(sdlEvent.AsSpan(28), fraction.Y);
        _ = SDL_PushEvent(sdlEvent);
    }

    [Fact]
    public void TwoFingersPressTwoButtons()
    {
        List<string> clicked = [];
        Scenes.Current.Add(
            new Canvas
            {
                Children =
                [
                    new Button("") { Anchor = new(0.5f, 0), Clicked = () => clicked.Add("upper") },
                    new Button("") { Anchor = new(0.5f, 1), Clicked = () => clicked.Add("lower") },
                ],
            }
        );
        SendFinger(FingerDown, 0, new(0.5f, 0.02f));
        SendFinger(FingerDown, 1, new(0.5f, 0.98f));
        Engine.Play(0.1);
        SendFinger(FingerUp, 1, new(0.5f, 0.98f));
        SendFinger(FingerUp, 0, new(0.5f, 0.02f));
        Assert.Equal(["lower", "upper"], clicked);
    }

    static void SendKey(int scanCode)
    {
        var sdlEvent = new byte[EventSize];
        BinaryPrimitives.WriteUInt32LittleEndian(sdlEvent, KeyDown);
        BinaryPrimitives.WriteInt32LittleEndian(sdlEvent.AsSpan(16), scanCode);
        _ = SDL_PushEvent(sdlEvent);
    }

    /// <summary>
    /// Shortcuts such as Ctrl+1 are meant for other programs, for example one that records the game. Ctrl+Space changes
    /// the input method.
    /// </summary>
    [
        Theory,
        InlineData(NoModifier, true),
        InlineData(Ctrl, false),
        InlineData(Alt, false),
        InlineData(Ctrl | Alt, false)
    ]
    public void ShortcutsAreNotBattleKeys(int modifiers, bool isPressed)
    {
        SDL_SetModState(modifiers);
        SendKey(ScanCode1);
        SendKey(ScanCodeSpace);
        SDL_SetModState(NoModifier);
        Assert.Equal((isPressed, isPressed), (Input.WasPressed(Key.One), Input.WasPressed(Key.Space)));
    }
}
