namespace Tolvane.QV.Campaign;

/// <summary>The creation of the save with which a simulation begins.</summary>
static class Beginning
{
    const int Uzi = 5;
    const int UziStage = 4;
    const int GemsPerStage = 5;

    static int otherHero;

    /// <summary>
    /// Creates the save of a player who has won every stage before <paramref name="level"/> and spent the rewards.
    /// </summary>
    /// <param name="level">The number of the next stage, or 1 for a new player.</param>
    /// <param name="firstHero">The character ID of the first hero, 1 or 2.</param>
    public static void CreateSave(int level, int firstHero)
    {
        GameItemManager.GetInstance().UnlockMainHero(firstHero, 1, 0);
        Player.mainHero = firstHero;
        Player.Tutorial = 1;
        Squad.SetHero(0, firstHero);
        otherHero = 3 - firstHero;
        // The tutorials of these features pause the game until the player follows them.
        foreach (var known in (Feature[])[Feature.Auto, Feature.Strengthening])
            SeenFeatures.MarkIntroduced(known);
        for (var number = 1; number < level; number++)
        {
            RecordWin(StageId.FromNumber(number));
            BalanceWatcher.Spend();
        }
        var next = StageId.NextToPlay;
        var stages = GameStageManager.GetInstance();
        if (stages.GetGameStage(next.Zone, next.Stage) is null)
            stages.UnlockStage(next.Zone, next.Stage);
    }

    /// <summary>Writes the save to disk, so that the real game can open it.</summary>
    public static void WriteSave()
    {
        // Otherwise the game would ask the player to choose the first hero.
        ChoseHeroUI.HasChosen.Value = true;
        PlayerManager.GetInstance().FlushRows();
    }

    /// <summary>Records a win of a stage and adds its rewards, without a battle.</summary>
    public static void RecordWin(StageId place)
    {
        var me = Player;
        var level = MapManager.GetInstance().GetLevel(Game.listLevelSave.GetLevel(place.Zone, place.Stage))!;
        var stage = RecordStars(place);
        StageWin.AdvanceProgress(me, stage);
        me.Tutorial = 9;
        me.IncreaseMoney(place.Coins, CurrencySource.EndCampaign);
        me.IncreaseScrap(place.Scrap * 1.1 + MissedScrap.CalculateBossBonus(place), CurrencySource.EndCampaign);
        me.IncreaseDiamond(GemsPerStage, CurrencySource.EndCampaign);
        DevuriSaveGameManager.instance.AddTreasureKey(1, null, level.treasureKey);
        Reward.Give(StageWin.GetFirstWinRewards(level), CurrencySource.EndCampaign);
        if (level.heroID > 0)
            Give(BonusItems.BonusItemType.MainHero, level.heroID);
        if (place.Number == UziStage)
            Give(BonusItems.BonusItemType.ItemWeapon, Uzi);
        if (place.Number == StageId.StagesPerZone)
            Give(BonusItems.BonusItemType.MainHero, otherHero);
    }

    /// <summary>Records the stars of a stage: three if its number is odd, or else two.</summary>
    public static GameStageDBModel RecordStars(StageId place)
    {
        var stages = GameStageManager.GetInstance();
        var stage =
            stages.GetGameStage(place.Zone, place.Stage) ?? new() { zoneID = place.Zone, stageID = place.Stage };
        stage.numbStar = 2 + place.Number % 2;
        stages.SaveGameStage(stage);
        return stage;
    }

    public static void Give(BonusItems.BonusItemType kind, int id) =>
        GameItemManager
            .GetInstance()
            .ClaimBonusItem(
                new BonusItems
                {
                    bonusItemTypes = kind,
                    itemID = id,
                    numbItems = 1,
                },
                false,
                CurrencySource.Other
            );
}
