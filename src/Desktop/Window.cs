using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Microsoft.Xna.Framework.Input;
using Tolvane.QV.Frame;
using Tolvane.QV.Online;

namespace Tolvane.QV.Desktop;

/// <summary>The game's window. It advances the engine, draws each frame and passes input on.</summary>
sealed class Window : Game
{
    /// <summary>The height of the window at the first start, as a fraction of the screen's height.</summary>
    const float InitialHeightRatio = 0.85f;

    /// <summary>
    /// The longest time by which a frame advances the game, for example after the computer has slept.
    /// </summary>
    const double MaxFrameSeconds = 0.25;

    /// <summary>
    /// The time between frames while the window is minimised. That is often enough for timers and music.
    /// </summary>
    const double MinimizedFrameSeconds = 0.1;

    /// <summary>The maximum time for uploading the save after the window was closed.</summary>
    const double MaxUploadSeconds = 2;

    readonly GraphicsDeviceManager graphics;
    readonly InputReader inputReader;
    readonly FrameTimer frameTimer = new();
    readonly Action<Window> start;
    readonly WindowPlacement? placement;
    ScreenPainter painter = null!;

    /// <summary>Watches for the file that a second instance of the game creates.</summary>
    FileSystemWatcher? activationWatcher;
    double lastFrameTime;

    /// <summary>Whether the mouse pointer is a hand instead of an arrow.</summary>
    bool showsHand;

    /// <summary>Whether a frame has been displayed. The first one may fill only a part of the window.</summary>
    bool hasDisplayedFrame;

    /// <summary>
    /// The error that prevents the game from being loaded, or null. The next frame throws it, which closes the window.
    /// </summary>
    public Exception? LoadingError { get; set; }

    /// <param name="start">Called when the window can draw, to open the first scene.</param>
    /// <param name="placement">The saved position of the window, or null to use the default size.</param>
    public Window(Action<Window> start, WindowPlacement? placement)
    {
        this.start = start;
        this.placement = placement;
        // Without a screen, the game would run invisibly and lock the save, so that no visible instance could use it.
        if (Sdl.HasNoScreen)
            throw new PlatformNotSupportedException("Cannot open a window, because there is no screen.");
        var display = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode;
        var scale = Math.Min(
            display.Height * InitialHeightRatio / Screen.DesignHeight,
            display.Width / Screen.DesignWidth
        );
        graphics = new(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = placement?.SavedBounds?.Width ?? (int)(Screen.DesignWidth * scale),
            PreferredBackBufferHeight = placement?.SavedBounds?.Height ?? (int)(Screen.DesignHeight * scale),
            PreferredDepthStencilFormat = DepthFormat.None,
            HardwareModeSwitch = false,
        };
        inputReader = new(Window);
        // Do the same as when the window is closed.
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
        Input.KeyTranslator = Sdl.TranslateKey;
        Device.Dpi = Sdl.Dpi;
        Device.Language = Sdl.Language;
        InactiveSleepTime = TimeSpan.Zero;
        // EndDraw waits for the next frame.
        IsFixedTimeStep = false;
    }

    protected override void LoadContent()
    {
        Sdl.ApplyProgramIcons(Window.Handle);
        placement?.Restore(Window);
        UpdateScreenSize();
        painter = new(GraphicsDevice);
        start(this);
        lastFrameTime = Uptime.Seconds;
    }

    protected override void Update(GameTime time)
    {
        if (LoadingError is { } error)
            throw new LoadingException(error);
        if (Screen.IsFullScreen != graphics.IsFullScreen)
        {
            // Leaving full screen restores neither the size of the window nor the position of a maximised one. Set the
            // position first, because right after full screen it wouldn't include the window's frame.
            if (!Screen.IsFullScreen && placement?.BoundsAfterFullScreen is { } bounds)
            {
                graphics.PreferredBackBufferWidth = bounds.Width;
                graphics.PreferredBackBufferHeight = bounds.Height;
                Window.Position = bounds.Location;
            }
            graphics.ToggleFullScreen();
            if (!Screen.IsFullScreen && placement is { IsMaximised: true })
                Sdl.Maximise(Window.Handle);
            PlayerPreferDefined.FULL_SCREEN.Value = Screen.IsFullScreen;
        }
        placement?.Update(Window);
        if (Device.IsExitRequested)
            Exit();
    }

    /// <summary>Brings the window to the front whenever the player starts the game a second time.</summary>
    public void ActivateOnSecondStart()
    {
        try
        {
            activationWatcher = new(Device.DataFolder, SaveFolder.ActivationFile) { EnableRaisingEvents = true };
            activationWatcher.Created += (_, _) =>
                MainThreadDispatcher.Instance.Enqueue(() => Sdl.BringToFront(Window.Handle));
        }
        catch (Exception e) when (e is IOException or ArgumentException)
        {
            Log.Note($"Cannot detect a second start of the game: {e.Message}");
        }
    }

    protected override void Draw(GameTime time)
    {
        UpdateScreenSize();
        inputReader.ReportInput();
        var elapsed = Uptime.Seconds - lastFrameTime;
        lastFrameTime += elapsed;
        if (elapsed > MaxFrameSeconds)
            MainThreadDispatcher.Instance.Enqueue(() => TimeAway.AddSleepTime(elapsed - MaxFrameSeconds));
        Engine.Step((float)Math.Min(elapsed, MaxFrameSeconds));
        if (Sdl.IsMinimised(Window.Handle))
            return;
        UpdateCursor();
        painter.Begin(Palette.Night);
        Engine.Draw(painter);
        painter.End();
        if (hasDisplayedFrame)
            Screenshot.SaveRequested(GraphicsDevice, painter.AllPicturesReady);
        hasDisplayedFrame = true;
    }

    /// <summary>Displays the frame and sleeps until the next one is due.</summary>
    protected override void EndDraw()
    {
        base.EndDraw();
        var frameSeconds = Sdl.IsMinimised(Window.Handle) ? MinimizedFrameSeconds : 1.0 / Platform.Time.TargetFrameRate;
#pragma warning disable RS0030 // Nothing else runs on this thread until the next frame.
        Thread.Sleep(frameTimer.GetSleepMilliseconds(Uptime.Seconds, frameSeconds));
#pragma warning restore RS0030
    }

    /// <summary>Shows a hand instead of the arrow while the mouse is over a button.</summary>
    void UpdateCursor()
    {
        // While the mouse button is held down, other buttons don't react.
        if (Input.Touches.Count > 0 || Input.IsPointerOverButton == showsHand)
            return;
        showsHand = !showsHand;
        Mouse.SetCursor(showsHand ? MouseCursor.Hand : MouseCursor.Arrow);
    }

    /// <summary>Updates the size of the screen from the size of the window.</summary>
    void UpdateScreenSize()
    {
        var parameters = GraphicsDevice.PresentationParameters;
        // A minimised window can have a size of 0.
        if (parameters is { BackBufferWidth: > 0, BackBufferHeight: > 0 })
            Screen.SizeInPixels = new(parameters.BackBufferWidth, parameters.BackBufferHeight);
    }

    protected override void OnActivated(object sender, EventArgs args) => Engine.NotifyPause(false);

    protected override void OnDeactivated(object sender, EventArgs args)
    {
        inputReader.ReleaseAll();
        Engine.NotifyPause(true);
    }

    /// <summary>
    /// Uploads the save before the game ends, if that is necessary. The window is hidden in the meantime.
    /// </summary>
    void UploadSave()
    {
        if (SaveGameTolvaneManager.UploadBeforeExit() is not { } upload)
            return;
        Sdl.HideWindow(Window.Handle);
        BackgroundWork.IsEnabled = false;
        for (
            double end = Uptime.Seconds + MaxUploadSeconds, now;
            !upload.IsDone && (now = Uptime.Seconds) < end;
            Engine.Step(0)
        )
            Http.WaitForResponses(end - now);
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        placement?.Save();
        Engine.NotifyQuit();
        UploadSave();
        Engine.Reset();
        // This writes all pending changes to the disk.
        Singletons.Clear();
        painter.Dispose();
        activationWatcher?.Dispose();
        // If this note is missing, the driver has crashed or something else has ended the game.
        Log.GameEnd("Closed");
        Log.File?.Flush();
    }
}
