namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    public void ShowPopupCampaignDetail() => PopupManager.Open<WorldMapControl>();

    /// <summary>The last step before a battle; an endless run needs no level.</summary>
    public void ShowPopupRaidLevel(LevelModel? level = null, LevelSaveModel? levelModel = null)
    {
        if (level is null && Game.gamePlayType != GamePlayType.EndLess) ShowAlert("", "level_missing");
        else PopupManager.Open<RaidLevelController>().SetLevelData(level, levelModel);
    }
}
