namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    bool hadAd;

    /// <summary>The way home goes to the heroes: a newcomer would hurry from stage to stage and never learn what his coins are for.</summary>
    bool leadsToHeroes;

    /// <summary>An ad comes once, and never before the player has seen his prizes or heard a lesson.</summary>
    void Leave(Action way)
    {
        if (hadAd || win.ShowHint is not null)
            way();
        else
        {
            hadAd = true;
            Interstitials.ShowAds(way);
        }
    }

    public void ReplayAction() => Leave(static () => BattleMode.Start(BattleMode.Current));

    /// <summary>Home after the last one.</summary>
    public void NextStageAction()
    {
        if (GameStageManager.GetInstance().GetNextLevel(win.Level.id, win.Level.zoneId) is { } next)
            Leave(() => BattleMode.Start(new CampaignMode(next)));
        else
            HomeAction();
    }

    public void HomeAction()
    {
        if (leadsToHeroes)
            Game.lastTabSelect = Tabbar.Heroes;
        Leave(static () => MainController.GetInstance().goToScecen(GameDataManager.HomeScene));
    }
}
