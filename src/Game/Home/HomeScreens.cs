namespace Tolvane.QV.Home;

/// <summary>The home scene and what opens in it.</summary>
public static class HomeScreens
{
    public static void Register()
    {
        Scenes.Register(GameDataManager.HomeScene, HomeController.Build);
        PopupTemplates.Register<PopupSystemsHomeFight>(FightTabController.Template);
        PopupTemplates.Register<WorldMapControl>(WorldMapControl.Template);
        PopupTemplates.Register<CityMapDetailUI>(CityMapDetailUI.Template);
        PopupTemplates.Register<RaidLevelController>(RaidLevelController.Template);
        PopupTemplates.Register<ChoseHeroUI>(ChoseHeroUI.Template);
        PopupTemplates.Register<PopupFinishTutorialUI>(PopupFinishTutorialUI.Template);
        BattlePrompt.Register();
    }
}
