namespace Tolvane.QV.DevTools;

/// <summary>A battle of four heroes, and what can open over it.</summary>
sealed class BattleSamples : ISamples
{
    static readonly int[] squad = [1, 2, 6, 13];

    public void Add()
    {
        Gallery.Add("battle/field", static () => Fight(), 14);
        Gallery.Add("battle/lesson", static () => BattleScene.Build("TutorialScene", new FirstBattleMode()), 10);
        Gallery.Add("battle/pause", static () => Fight(static () => GamePlayController.instance?.AskPause()), 9);
        Gallery.Add("battle/upgrades", static () => Fight(static () => Stage.Find<InGameTabbarControl>()?.OnSelectTabHeroes()), 9);
        Gallery.Add("battle/weapons", static () => Fight(static () => Stage.Find<InGameTabbarControl>()?.OnSelectTabWeapon()), 9);
        Gallery.Add("battle/perks", static () => Fight(static () => Stage.Find<InGameTabbarControl>()?.OnSelectTabResearch()), 9);
        Gallery.Add("battle/taps", static () => Fight(static () => Stage.Find<InGameTabbarControl>()?.OnSelectTabShop()), 9);
        Gallery.Add("battle/strengthen", static () => Fight(static () => GamePlayController.instance?.ShowPopupUpgrade(castleTab: false)), 9);
        Gallery.Add("battle/strengthen-castle", static () => Fight(static () => GamePlayController.instance?.ShowPopupUpgrade(castleTab: true)), 9);
        Gallery.Add("battle/win", static () => Fight(static () => GamePopupInGameController.instance?.ShowPopupWin()), 14);
        Gallery.Add("battle/lose", static () => Fight(static () => CastleIngameController.GetInstance()?.EnemyAttack(1e12, 0, null)), 10);
        Gallery.Add("battle/item", static () => Fight(static () => GamePopupInGameController.instance?.ShowpopupItemDetail(new() { id = 3 })), 9);
        foreach (var scene in new[] { "GamePlay_NewUser", "GamePlay_City1", "GamePlayScene" })
            Gallery.Add("scenes/" + scene, () => { FieldSquad(); return Scenes.Open(scene); }, 9);
    }

    internal static Node Fight(Action? then = null)
    {
        FieldSquad();
        var scene = BattleScene.Build("GamePlay_City1", new CampaignMode());
        if (then is not null) scene.Add(new After(8, then));
        return scene;
    }
    static void FieldSquad()
    {
        foreach (var hero in squad) GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        var castle = CastleManager.GetInstance();
        castle.GetCastleData();
        if (castle.curCastleDBModel is { } row) (row.mainHero1, row.mainHero2, row.mainHero3, row.mainHero4) = (squad[0], squad[1], squad[2], squad[3]);
        Player.Tutorial = 9;
        Game.curLevelSelect = Game.listLevelSave.GetLevel(1, 7);
    }
}
