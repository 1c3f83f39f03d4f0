namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    const int LastZone = 33, LastStage = 10;

    /// <summary>One press is enough; a second one would skip a stage.</summary>
    bool leaving;

    public void ReplayAction()
    {
        if (!leaving && Stamina.Pay()) Leave(Game.GetGameplaySceneName());
    }

    public void NextStageAction()
    {
        if (leaving) return;
        if (currentLevel is { zoneId: LastZone, id: LastStage } || Stages.GetNextLevel(currentLevel.id, currentLevel.zoneId) is not { } next)
        {
            MainController.GetInstance().ShowPopupConfirm("alert_title", "battle_all_won", "battle_home", HomeAction, null, showBtnNo: false);
            return;
        }
        if (!Stamina.Pay()) return;
        Game.curLevelSelect = next;
        Leave(Game.GetGameplaySceneName());
    }

    public void HomeAction()
    {
        if (!leaving) Leave(GameDataManager.HomeScene);
    }

    void Leave(string scene)
    {
        leaving = true;
        GamePlayController.instance?.GotoScene(scene);
    }
}

/// <summary>What a further battle costs while the operators ask for it.</summary>
static class Stamina
{
    public const int Cost = 5;

    public static bool Needed => RemoteSettingSaveGame.GetInstance().staminaEnable;

    public static bool Pay()
    {
        if (!Needed) return true;
        if (Player.stamina < Cost)
        {
            MainController.GetInstance().ShowAlert("", "alert_out_food");
            return false;
        }
        Player.DecreaseStamina(Cost, CurrencyDestination.Ingame);
        return true;
    }
}
