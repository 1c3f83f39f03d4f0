namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    /// <summary>One press is enough; a second one would skip a stage.</summary>
    bool leaving;

    public void ReplayAction()
    {
        if (!leaving && Stamina.Pay()) Leave(Game.GetGameplaySceneName());
    }

    public void NextStageAction()
    {
        if (leaving) return;
        if (win.Level.Place == StagePlace.Last || GameStageManager.GetInstance().GetNextLevel(win.Level.id, win.Level.zoneId) is not { } next)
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
