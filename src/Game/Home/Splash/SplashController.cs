namespace Tolvane.QV.Home;

/// <summary>
/// Brings the game up behind the title picture and offers the start button, or sends a new player into the first lesson.
/// The same happens again when the player's data were replaced.
/// </summary>
public sealed partial class SplashController : BaseGameController
{
    public const string Scene = "Splash";
    const int SmallMemory = 2048;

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

    /// <summary>On a later visit everything that knows the old player must go, or it would write him over the new one.</summary>
    static void ForgetLastGame()
    {
        if (PlayerManager._instance == null)
            return;
        Singletons.Clear();
    }

    /// <summary>Small devices start with the calmer picture; the settings can change it.</summary>
    public static void SetFrameRate(int memory)
    {
        Time.TargetFrameRate = memory > SmallMemory ? 60 : 30;
        if (memory <= SmallMemory)
            PlayerPreferDefined.HIGH_FRAME_RATE.Value = false;
    }

    protected override Node EnterKeyArea => Node;

    void SettingAction() => MainController.ShowPopupSettings?.Invoke();
}
