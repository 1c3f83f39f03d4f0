namespace Tolvane.QV.DevTools;

/// <summary>The home screen of a player on the way through the second city.</summary>
sealed class HomeSamples : ISamples
{
    public void Add()
    {
        Gallery.Add("home/fight", static () => Home(), 1);
        Gallery.Add("home/new-player", static () => Home(stages: 0), 1);
        Gallery.Add("home/heroes", static () => Home(static () => HomeController.instance?.ShowTab(GameTabbar.Tabbar.Heroes, true)), 3);
        Gallery.Add("home/craft", static () => Home(static () => HomeController.instance?.ShowTab(GameTabbar.Tabbar.Craft, true)), 3);
        Gallery.Add("home/boxes", static () => Home(Boxes), 3);
        Gallery.Add("home/box-opens", static () => Home(static () => { Boxes(); HomeController.instance!.Node.Add(new After(1, static () => Stage.Find<TreasurePackUI>()!.OpenTreasure(1))); }), 3.6f);
        Gallery.Add("home/map", static () => Home(static () => MainController.GetInstance().ShowPopupCampaignDetail()), 3);
        Gallery.Add("home/stages", static () => Home(static () => PopupManager.Open<CityMapDetailUI>().ShowMapDetail(1)), 3);
        Gallery.Add("home/level-start", static () => Home(static () => StagePlace.Next.Prepare()), 3);
        Gallery.Add("home/star-rewards", static () => Home(static () => MainController.GetInstance().ShowPopupStarReward(), stages: 6), 3);
        Gallery.Add("home/team-lesson", static () => Home(static () => { StagePlace.Next.Prepare(); Lesson.Begin(new TutorialChangeTeamControl()); }), 7);
        Gallery.Popup("home/choose-hero", static () => PopupManager.Open<ChoseHeroUI>(), 6, "scene/title");
    }

    static void Boxes()
    {
        DevuriSaveGameManager.instance.AddTreasureKey(1, null, 12);
        DevuriSaveGameManager.instance.treasureSaveData.OpenTreasure(1, 12);
        DevuriSaveGameManager.instance.treasureSaveData.SetFreeTreasureOpen(5);
        HomeController.instance!.ShowTab(GameTabbar.Tabbar.Shop, true);
    }

    static Node Home(Action? then = null, int stages = 46)
    {
        var results = GameStageManager.GetInstance();
        foreach (var hero in (int[])[1, 2, 6]) GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        CastleManager.GetInstance().GetCastleData();
        if (CastleManager.GetInstance().curCastleDBModel is { } castle) (castle.mainHero1, castle.mainHero2, castle.mainHero3) = stages == 0 ? (1, 0, 0) : (1, 2, 6);
        for (var stage = 0; stage <= stages; stage++) results.SaveGameStage(new() { zoneID = stage / 10 + 1, stageID = stage % 10 + 1, numbStar = stage == stages ? 0 : 3 - stage % 7 / 5 });
        (Player.zoneID, Player.stageID) = (stages / 10 + 1, stages % 10);
        (Player.money, Player.diamond, Player.Tutorial) = (12480, 1260, 9);
        var home = HomeController.Build();
        if (then is not null) home.Add(new After(1, then));
        return home;
    }
}
