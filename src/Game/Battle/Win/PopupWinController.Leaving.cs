namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    const int LastEarlyZone = 3;

    bool hadAd;
    /// <summary>The way home goes to the heroes: a newcomer would hurry from stage to stage and never learn what his coins are for.</summary>
    bool trains;

    /// <summary>An ad comes once, and never before the player has seen his prizes or heard a lesson.</summary>
    void Leave(Action way)
    {
        if (hadAd || win.Hint is not null) way();
        else
        {
            hadAd = true;
            Interstitials.ShowAds(way);
        }
    }

    public void ReplayAction() => Leave(static () => BattleMode.Start(BattleMode.Current));

    public void NextStageAction()
    {
        if (win.Level.Place == StagePlace.Last || GameStageManager.GetInstance().GetNextLevel(win.Level.id, win.Level.zoneId) is not { } next)
        {
            MainController.GetInstance().ShowPopupConfirm("alert_title", "battle_all_won", "battle_home", HomeAction, null, showBtnNo: false);
            return;
        }
        Leave(() => BattleMode.Start(new CampaignMode(next)));
    }

    public void HomeAction()
    {
        if (trains) Game.lastTabSelect = Tabbar.Heroes;
        Leave(static () => MainController.GetInstance().goToScecen(GameDataManager.HomeScene));
    }
}
