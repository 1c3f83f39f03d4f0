namespace Tolvane.QV.Frame;

public sealed partial class GamePopupController
{
    public void ShowPopupCampaignDetail() => Open<WorldMapControl>(dims: false);

    /// <summary>The last step before a battle; an endless run needs no level.</summary>
    public void ShowPopupRaidLevel(LevelModel? level = null, LevelSaveModel? levelModel = null)
    {
        if (level is null && Game.gamePlayType != GamePlayType.EndLess) MainController.GetInstance().ShowAlert("", "level_missing");
        else Open<RaidLevelController>()?.SetLevelData(level, levelModel);
    }
}
