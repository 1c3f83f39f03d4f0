namespace Tolvane.QV.Home;

public sealed partial class SettingController
{
    /// <summary>
    /// Asks the player whether to start a new game, and starts it after confirmation. The settings of this computer are
    /// kept.
    /// </summary>
    public static void AskToStartOver() =>
        MainController
            .GetInstance()
            .ShowPopupConfirm("", "settings_reset_ask", "settings_reset", StartOver, null, "cancel")
            .IsDestructive = true;

    static void StartOver()
    {
        SignIn.SignOutForNewGame();
        PlayerManager.GetInstance().ScheduleReset();
        MainController.GetInstance().goToScecen(Game.SplashScene);
    }
}
