using System.Globalization;
using System.Runtime.InteropServices;
using Tolvane.QV;
using Tolvane.QV.Desktop;
using Tolvane.QV.DevTools;
using Tolvane.QV.Home;
using Tolvane.QV.Online;

GalleryRun? gallery = null;
string? GetArgument(string option, int offset = 1) =>
    args.SkipWhile(argument => argument != option).ElementAtOrDefault(offset) is { } argument
    && !argument.StartsWith("--", StringComparison.Ordinal)
        ? argument
        : null;
if (GetArgument("--date") is { } date)
    Device.ClockOffset = DateTime.Parse(date, CultureInfo.InvariantCulture) - Device.Now.Date;
if (!args.Contains("--gallery"))
    Log.File = new();

// An exception on another thread ends the game at once.
AppDomain.CurrentDomain.UnhandledException += static (_, error) =>
{
    Log.GameEnd($"An unhandled exception has ended the game: {error.ExceptionObject}");
    Log.File?.Flush();
};
try
{
    Log.Note("Started");
    FatalError.LoadLibraries();
    XErrors.InstallHandler();
    Sdl.EnableInputSuggestions();
    using var window = new Window(Start, args.Contains("--gallery") ? null : new());
    // Also save the game if it is ended by a shutdown of Linux or macOS, by closing the terminal or by Ctrl+C.
    using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Finish);
    using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Finish);
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Finish);
    window.Run();
}
catch (Exception e)
{
    FatalError.Report(e);
    return 1;
}
gallery?.Dispose();
return gallery is { FailedCount: > 0 } ? 1 : 0;

static void Finish(PosixSignalContext signal)
{
    const int MaxSavingSeconds = 15;
    Device.RequestExit();
    // The process ends as soon as this method returns. Give the game time to save, but don't wait forever if it hangs.
    Task.Delay(TimeSpan.FromSeconds(MaxSavingSeconds)).Wait();
}

void Start(Window game)
{
    Texts.Load(Path.Combine(Device.ContentFolder, "texts"));
    Ringwall.Register();
    ServicePrompts.Presenter = ServicePromptView.Show;
    if (GetArgument("--gallery") is { } folder)
    {
        // Use the same language on every computer, so that the screenshots are comparable.
        Device.Language = GetArgument("--language") ?? "zh";
        gallery = new(folder, GetArgument("--gallery", 2) ?? "");
        gallery.ShowRemainingSamples();
        return;
    }
    if (GetArgument("--language") is { } language)
        Device.Language = language;
    Log.Note(
        $"Graphics: {game.GraphicsDevice.Adapter.Description}, {Screen.SizeInPixels.X} × {Screen.SizeInPixels.Y} pixels. Memory: {Device.MemoryMegabytes} MB."
    );
    SoundDevice.Open();
    BackgroundWork.IsEnabled = true;
    SplashController.LoadingFailed = error => game.LoadingError = error;
    Scenes.LoadNow(SplashController.Scene);
    if (args is [var link])
        InviteUserController.TryAcceptInvitation(link);
    game.ActivateOnSecondStart();
#if DEBUG
    if (args.Contains("--developer"))
        DeveloperBar.Show();
#endif
}
