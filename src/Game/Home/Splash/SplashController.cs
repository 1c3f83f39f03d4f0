namespace Tolvane.QV.Home;

/// <summary>
/// The title scene. It loads the game and shows the start button, or starts the first tutorial for a new player. The
/// game returns to this scene when the player's data was replaced.
/// </summary>
public sealed partial class SplashController : BaseGameController
{
    public const string Scene = "Splash";
    const int SmallMemoryMegabytes = 2048;

    readonly SplashView view;
    DateTime _timeNow;

    /// <summary>
    /// Called with the error if the game can't be loaded. If this is null, the error is only logged.
    /// </summary>
    public static Action<Exception>? LoadingFailed { get; set; }

    SplashController() => view = new(OnButtonStartClick, SettingAction);

    public static Node Build()
    {
        var splash = new SplashController();
        return new(Scene) { Children = [new Canvas(Scene) { Components = [splash], Children = [splash.view] }] };
    }

    protected override void OnStart()
    {
        Run(LoadOrReportError());
        RemoteSettingsLoader.Fetch();
    }

    IEnumerator<Wait> LoadOrReportError()
    {
        var loading = Run(Load());
        yield return Wait.After(loading);
        if (loading.Error is { } error)
            LoadingFailed?.Invoke(error);
    }

    /// <summary>
    /// Removes all objects that contain data of the previous game. If they were kept, they would overwrite the new
    /// save.
    /// </summary>
    static void RemovePreviousGameData()
    {
        if (PlayerManager._instance == null)
            return;
        Singletons.Clear();
    }

    /// <summary>
    /// Sets the frame rate to 60 frames per second, or to 30 on a computer with 2 GB of memory or less.
    /// </summary>
    public static void SetFrameRate(int memoryMegabytes)
    {
        Time.TargetFrameRate = memoryMegabytes > SmallMemoryMegabytes ? 60 : 30;
        if (memoryMegabytes <= SmallMemoryMegabytes)
            PlayerPreferDefined.HIGH_FRAME_RATE.Value = false;
    }

    protected override Node EnterKeyArea => Node;

    void SettingAction() => MainController.ShowPopupSettings?.Invoke();
}
