using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Tolvane.QV.Frame;
using Tolvane.QV.Online;

namespace Tolvane.QV.Desktop;

/// <summary>The game's window: steps the stage, paints it and passes on what the player does.</summary>
sealed class Window : Game
{
    const float ShareOfScreen = 0.85f;

    /// <summary>After the computer slept, the game goes on where it was; only its clock doesn't.</summary>
    const double MaxFrameSeconds = 0.25;

    /// <summary>Seconds for each while the window is minimised: enough for clock and music.</summary>
    const double MinimizedFrameSeconds = 0.1;

    /// <summary>The process of a closed window stays no longer than so many seconds for it.</summary>
    const double MaxUploadSeconds = 2;

    readonly GraphicsDeviceManager graphics;
    readonly InputReader hands;
    readonly Action<Window> start;
    readonly WindowPlacement? place;
    ScreenPainter painter = null!;
    FileSystemWatcher? calls;
    double lastFrame;

    /// <param name="start">Opens the first scene, once the window can draw.</param>
    /// <param name="place">None for pictures, which have the same size everywhere.</param>
    public Window(Action<Window> start, WindowPlacement? place)
    {
        this.start = start;
        this.place = place;
        // It would play on unseen, and keep the save from who sees something.
        if (Sdl.HasNoScreen)
            throw new PlatformNotSupportedException("There is no screen.");
        var display = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode;
        var scale = Math.Min(display.Height * ShareOfScreen / Screen.DesignHeight, display.Width / Screen.DesignWidth);
        graphics = new(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = place?.SavedBounds?.Width ?? (int)(Screen.DesignWidth * scale),
            PreferredBackBufferHeight = place?.SavedBounds?.Height ?? (int)(Screen.DesignHeight * scale),
            PreferredDepthStencilFormat = DepthFormat.None,
            HardwareModeSwitch = false,
        };
        hands = new(Window);
        // All the same as when the window closes.
        Sdl.SessionEnded += () =>
        {
            OnExiting(this, new());
            Environment.Exit(0);
        };
        Window.Title = "Ringwall";
        Window.AllowUserResizing = true;
        IsMouseVisible = true;
        Device.BrowserOpener = Device.OpenSystemBrowser;
        Device.ClipboardAccess = (Sdl.GetClipboard, Sdl.SetClipboard);
        Device.Dpi = Sdl.Dpi;
        Device.Language = Sdl.Language;
        InactiveSleepTime = TimeSpan.Zero;
    }

    protected override void LoadContent()
    {
        Sdl.ApplyProgramIcons(Window.Handle);
        place?.Restore(Window);
        MeasureWindow();
        painter = new(GraphicsDevice);
        start(this);
        lastFrame = Uptime.Seconds;
    }

    protected override void Update(GameTime time)
    {
        TargetElapsedTime = TimeSpan.FromSeconds(
            Sdl.IsMinimised(Window.Handle) ? MinimizedFrameSeconds : 1.0 / Platform.Time.TargetFrameRate
        );
        if (Screen.IsFullScreen != graphics.IsFullScreen)
        {
            graphics.ToggleFullScreen();
            PlayerPreferDefined.FULL_SCREEN.Value = Screen.IsFullScreen;
        }
        place?.Update(Window);
        if (Device.IsExitRequested)
            Exit();
    }

    /// <summary>Comes to the front when the player starts the game once more.</summary>
    public void ActivateOnSecondStart()
    {
        try
        {
            calls = new(Device.DataFolder, SaveFolder.ActivationFile) { EnableRaisingEvents = true };
            calls.Created += (_, _) => MainThreadDispatcher.Instance.Enqueue(() => Sdl.BringToFront(Window.Handle));
        }
        catch (Exception e) when (e is IOException or ArgumentException)
        {
            Log.Info($"Another window can't call this one: {e.Message}");
        }
    }

    /// <summary>Steps here and not in <see cref="Update"/>, which is called several times after a slow frame.</summary>
    protected override void Draw(GameTime time)
    {
        MeasureWindow();
        hands.ReportInput();
        var passed = Uptime.Seconds - lastFrame;
        lastFrame += passed;
        if (passed > MaxFrameSeconds)
            MainThreadDispatcher.Instance.Enqueue(() => TimeAway.AddSleepTime(passed - MaxFrameSeconds));
        Engine.Step((float)Math.Min(passed, MaxFrameSeconds));
        if (Sdl.IsMinimised(Window.Handle))
            return;
        painter.Begin(Palette.Night);
        Engine.Draw(painter);
        painter.End();
        Screenshot.Take(GraphicsDevice, painter.AllPicturesReady);
    }

    void MeasureWindow()
    {
        var view = GraphicsDevice.PresentationParameters;
        // A minimised window may have no size.
        if (view is { BackBufferWidth: > 0, BackBufferHeight: > 0 })
            Screen.SizeInPixels = new(view.BackBufferWidth, view.BackBufferHeight);
    }

    protected override void OnActivated(object sender, EventArgs args) => Engine.NotifyPause(false);

    protected override void OnDeactivated(object sender, EventArgs args)
    {
        hands.ReleaseAll();
        Engine.NotifyPause(true);
    }

    void UploadSave()
    {
        if (SaveGameTolvaneManager.UploadBeforeExit() is not { } upload)
            return;
        Sdl.Hide(Window.Handle);
        BackgroundWork.IsEnabled = false;
        for (
            double end = Uptime.Seconds + MaxUploadSeconds, now;
            !upload.Done && (now = Uptime.Seconds) < end;
            Engine.Step(0)
        )
            Http.WaitForReplies(end - now);
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        place?.Save();
        Engine.NotifyQuit();
        UploadSave();
        Engine.Reset();
        // Writes what still waits to be saved.
        Singletons.Clear();
        painter.Dispose();
        calls?.Dispose();
    }
}
