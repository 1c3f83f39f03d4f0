namespace Tolvane.QV.Home;

public sealed partial class HomeController
{
    /// <summary>Begins a new game when the player says so twice.</summary>
    public void ResetData() => MainController.GetInstance().ShowPopupConfirm("", "home_reset_ask", "home_reset", StartOver, null, "cancel");

    void StartOver()
    {
        PlayerManager.GetInstance().StartOver();
        // Whoever still saves this row on the way to the title must not bring the old player back.
        (Player.Tutorial, Player.zoneID, Player.stageID) = (0, 1, 0);
        GotoScene(Game.SplashScene);
    }
}
