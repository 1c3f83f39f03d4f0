namespace Tolvane.QV.Home;

public sealed partial class SettingController
{
    /// <summary>Begins a new game when the player says so twice. What is this computer's stays.</summary>
    public static void AskStartOver() =>
        MainController
            .GetInstance()
            .ShowPopupConfirm("", "settings_reset_ask", "settings_reset", StartOver, null, "cancel")
            .IsDanger = true;

    static void StartOver()
    {
        SignIn.StartOver();
        PlayerManager.GetInstance().ScheduleReset();
        MainController.GetInstance().goToScecen(Game.SplashScene);
    }
}
