namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    bool hasShownAd;

    /// <summary>
    /// The hero whose page the home button opens, or null if it opens only the home screen. This reminds new players to
    /// upgrade their heroes.
    /// </summary>
    CharacterModel? heroToTrain;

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

    /// <summary>Returns to the home screen and, if a hero can be trained, opens the hero's page there.</summary>
    public void HomeAction() =>
        Leave(heroToTrain is { } hero ? () => MainController.ReturnToTrain(hero) : OpenHomeScreen);

    public override void OnBack() => Leave(OpenHomeScreen);

    static void OpenHomeScreen() => MainController.GetInstance().goToScecen(GameDataManager.HomeScene);
}
