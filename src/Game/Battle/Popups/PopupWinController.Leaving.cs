namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    bool hasShownAd;

    /// <summary>Whether the home button leads to the heroes. This reminds new players to upgrade them.</summary>
    bool leadsToHeroes;

    /// <summary>
    /// Shows an ad if one is due, then calls <paramref name="openNextScene"/>. There is no ad if the popup has already
    /// shown one, or if it shows a tutorial hint.
    /// </summary>
    void Leave(Action openNextScene)
    {
        if (hasShownAd || win.ShowHint is not null)
            openNextScene();
        else
        {
            hasShownAd = true;
            Interstitials.ShowAds(openNextScene);
        }
    }

    /// <summary>Starts the same stage again.</summary>
    public void ReplayAction() => Leave(static () => BattleMode.Start(BattleMode.Current));

    /// <summary>Starts the next stage, or returns to the home screen after the last one.</summary>
    public void NextStageAction()
    {
        if (GameStageManager.GetInstance().GetNextLevel(win.Level.id, win.Level.zoneId) is { } next)
            Leave(() => BattleMode.Start(new CampaignMode(next)));
        else
            HomeAction();
    }

    /// <summary>Returns to the home screen.</summary>
    public void HomeAction()
    {
        if (leadsToHeroes)
            Game.lastTabSelect = Tabbar.Heroes;
        Leave(static () => MainController.GetInstance().goToScecen(GameDataManager.HomeScene));
    }
}
