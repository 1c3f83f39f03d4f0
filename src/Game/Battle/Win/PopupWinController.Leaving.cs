namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    public void ReplayAction() => BattleMode.Start(BattleMode.Current);

    public void NextStageAction()
    {
        if (win.Level.Place == StagePlace.Last || GameStageManager.GetInstance().GetNextLevel(win.Level.id, win.Level.zoneId) is not { } next)
        {
            MainController.GetInstance().ShowPopupConfirm("alert_title", "battle_all_won", "battle_home", HomeAction, null, showBtnNo: false);
            return;
        }
        BattleMode.Start(new CampaignMode(next));
    }

    public void HomeAction() => MainController.GetInstance().goToScecen(GameDataManager.HomeScene);
}
