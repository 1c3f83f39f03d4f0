namespace Tolvane.QV.Home;

/// <summary>The ways to a battle, which any screen opens through the main controller.</summary>
public static class HomePopups
{
    public static void Register() => MainController.LeadTo = static feature =>
    {
        if (feature is not { } place) StagePlace.Next.Prepare();
        else if (HomeEntries.Of(place) is { Open: not null } entry) entry.Visit();
        else if (HomeEntries.Of(place) is { } part)
        {
            HomeController.instance?.ShowTab(HomeController.TabOf(part.Place), true);
            Stage.Find<UpgradeTabController>()?.Open(place);
        }
    };

    extension(MainController main)
    {
        public void ShowPopupCampaignDetail() => PopupManager.Open<WorldMapControl>();

        /// <summary>The last step before a battle; an endless run needs no level.</summary>
        public void ShowPopupRaidLevel(LevelModel? level = null, LevelSaveModel? levelModel = null)
        {
            if (level is null && Game.gamePlayType != GamePlayType.EndLess) main.ShowAlert("", "level_missing");
            else PopupManager.Open<RaidLevelController>().SetLevelData(level, levelModel);
        }
    }

    extension(StagePlace place)
    {
        /// <summary>Opens the popup from which the stage is fought.</summary>
        public void Prepare()
        {
            Game.gamePlayType = GamePlayType.Campain;
            var entry = Game.listLevelSave.GetLevel(place.Zone, place.Stage);
            MainController.GetInstance().ShowPopupRaidLevel(MapManager.GetInstance().GetLevel(entry), entry);
        }
    }
}
