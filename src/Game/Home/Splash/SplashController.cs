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

    SplashController() => view = new(OnButtonStartClick, SettingAction);

    public static Node Build()
    {
        var splash = new SplashController();
        return new(Scene) { Children = [new Canvas(Scene) { Components = [splash], Children = [splash.view] }] };
    }

    protected override void OnStart()
    {
        ForgetLastGame();
        SaveGameTolvaneManager.ApplyDownloadedSave();
        GameLanguage.Selected.Select();
        SetFrameRate(Device.MemoryMegabytes);
        AntiCheatManager.GetInstance();
        SignIn.CheckForContinuation();
        RemoteSettingSaveGame.GetInstance();
        Run(Load());
        RemoteSettingsLoader.Fetch();
    }

    /// <summary>
    /// Removes the singletons of the previous game. If they were kept, they would overwrite the new save with the old
    /// data.
    /// </summary>
    static void ForgetLastGame()
    {
        if (PlayerManager._instance == null)
            return;
        Singletons.Clear();
    }

    /// <summary>
    /// Sets the frame rate to 60, or to 30 on a device with little memory. The player can change it in the settings.
    /// </summary>
    /// <param name="memory">The memory in megabytes.</param>
    public static void SetFrameRate(int memory)
    {
        Time.TargetFrameRate = memory > SmallMemoryMegabytes ? 60 : 30;
        if (memory <= SmallMemoryMegabytes)
            PlayerPreferDefined.HIGH_FRAME_RATE.Value = false;
    }

    protected override Node EnterKeyArea => Node;

    void SettingAction() => MainController.ShowPopupSettings?.Invoke();
}
