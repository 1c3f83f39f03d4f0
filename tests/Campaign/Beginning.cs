namespace Tolvane.QV.Campaign;

/// <summary>The save with which a journey begins.</summary>
static class Beginning
{
    const int Uzi = 5, UziStage = 4, Gems = 5;

    /// <summary>A new player, or one who has won every stage before this one and has spent what they paid.</summary>
    public static void Make(int level, int firstHero)
    {
        GameItemManager.GetInstance().UnlockMainHero(firstHero, 1, 0);
        (Player.mainHero, Player.Tutorial) = (firstHero, 1);
        Squad.Set(0, firstHero);
        for (var number = 1; number < level; number++)
        {
            Win(StagePlace.Of(number), otherHero: 3 - firstHero);
            Purse.Spend();
        }
    }

    static void Win(StagePlace place, int otherHero)
    {
        var (me, level) = (Player, MapManager.GetInstance().GetLevel(Game.listLevelSave.GetLevel(place.Zone, place.Stage))!);
        GameStageDBModel stage = new() { zoneID = place.Zone, stageID = place.Stage, numbStar = 2 + place.Number % 2 };
        GameStageManager.GetInstance().SaveGameStage(stage);
        PopupWinController.Advance(me, stage);
        me.Tutorial = 9;
        me.IncreaseMoney(place.Coins, CurrencySource.EndCampaign);
        me.IncreaseScrap(place.Scrap * 1.1, CurrencySource.EndCampaign);
        me.IncreaseDiamond(Gems, CurrencySource.EndCampaign);
        DevuriSaveGameManager.instance.AddTreasureKey(1, null, level.treasureKey);
        if (place.Number == UziStage) Give(BonusItems.BonusItemType.ItemWeapon, Uzi);
        if (place.Number == StagePlace.StagesOfZone) Give(BonusItems.BonusItemType.MainHero, otherHero);
    }
    static void Give(BonusItems.BonusItemType kind, int id) =>
        GameItemManager.GetInstance().ClaimBonusItem(new BonusItems { bonusItemTypes = kind, itemID = id, numbItems = 1 }, false, CurrencySource.Other);
}
