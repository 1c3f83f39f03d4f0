namespace Tolvane.QV.Tests;

public sealed class PlayerManagerTests : TestHost
{
    static PlayerManager Manager => PlayerManager.GetInstance();
    static Database Tables => Manager.ds.connection;

    [Fact]
    public void SavedRowsAreWrittenWithNextFrame()
    {
        var hero = new MainHeroesDBModel { charID = 3, level = 1 };
        Manager.SaveMainHeroes(hero);
        Assert.Empty(Manager.GetListMainHeroes());
        hero.level = 7;
        Manager.SaveMainHeroes(hero);
        Engine.Step(1 / 60f);
        RestartGame();
        var stored = Assert.Single(Manager.GetListMainHeroes()).Value;
        Assert.Equal((3, 7, 1), (stored.charID, stored.level, stored.enlessLevel));
    }

    [Fact]
    public void ChangesOfLastFrameAreSavedOnExit()
    {
        Manager.SaveItems(
            new()
            {
                counterID = 1,
                id = 5,
                numb = 2,
            }
        );
        RestartGame();
        Assert.Equal(2, Manager.GetListItemsDB()[1].numb);
    }

    [Fact]
    public void UsedUpItemIsDeletedFromSave()
    {
        var item = new ItemsDBModel
        {
            counterID = 1,
            id = 601,
            numb = 3,
        };
        Manager.SaveItems(item);
        item.numb = 1;
        Manager.RemoveItems(item);
        Engine.Step(1 / 60f);
        Assert.Equal(1, Manager.GetListItemsDB()[1].numb);
        item.numb = 0;
        Manager.RemoveItems(item);
        Engine.Step(1 / 60f);
        Assert.Empty(Manager.GetListItemsDB());
    }

    [Fact]
    public void ItemsOfHeroesAndAlliesAreMarkedAsEquipped()
    {
        foreach (var id in (int[])[1, 2, 3])
            Manager.SaveItems(new() { counterID = id, id = id });
        Manager.SaveMainHeroes(new() { charID = 1, itemWeapon = 2 });
        Manager.SaveAllyHeroes(
            new()
            {
                indexHero = 1,
                charID = 4,
                itemArmor = 3,
            }
        );
        Engine.Step(1 / 60f);
        Assert.Equal([0, 1, 1], Manager.GetListItemsDB().Values.Select(item => item.equip));
    }

    [Fact]
    public void NewSaveContainsOnlyCastle()
    {
        Assert.Equal(1, Tables.Table<CastleDBModel>().Single().level);
        Assert.Empty(Manager.GetListMainHeroes());
        Assert.Equal(
            (1, 1, 0),
            (Manager.gameStatsDBModel.id, Manager.gameStatsDBModel.dayActive, Manager.gameStatsDBModel.enemyKill)
        );
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void SavePlayerDataRejectsUnknownColumns()
    {
        Manager.SetPlayerData(new() { id = 1 });
        Assert.Throws<ArgumentException>(() =>
            Manager.SavePlayerData(new Dictionary<string, object> { ["money = 1e9 --"] = 0 })
        );
        Manager.SavePlayerData(new Dictionary<string, object> { ["money"] = 50 });
        Engine.Step(1 / 60f);
        Assert.Equal(50, Manager.GetSavePlayerDataModel().money);
    }

    [Fact]
    public void QuestClaimIsStoredOnce()
    {
        var player = new PlayerDataModel
        {
            id = 1,
            Quest = "1.1",
            lastTimePlay = "01/02/2026 10:00:00",
        };
        Manager.SetPlayerData(player);
        Manager.AddQuestClaimList(3, 2);
        Manager.AddQuestClaimList(3, 2);
        Assert.Equal("1.1_3.2", player.Quest);
        Assert.True(Manager.CheckQuestClaimState(false, 3, 2));
        Assert.False(Manager.CheckQuestClaimState(true, 3, 2));
    }

    [Fact]
    public void QuestProgressIsCountedInTotalAndPerDay()
    {
        static (int All, int Today) Upgrades() =>
            (
                Manager.GetCurrentUpgradeQuest(QuestSequenceType.Complete, QuestModel.UpgradeQuestTarget.Heroes),
                Manager.GetCurrentUpgradeQuest(QuestSequenceType.Daily, QuestModel.UpgradeQuestTarget.Heroes)
            );
        var player = new PlayerDataModel { id = 1, lastTimePlay = "03/15/2024 10:00:00" };
        Manager.SetPlayerData(player);
        for (var i = 0; i < 5; i++)
            Manager.SaveCurrentUpgradeQuest(QuestModel.UpgradeQuestTarget.Heroes, 1);
        Manager.SaveCurrentUpgradeQuest(QuestModel.UpgradeQuestTarget.Allies, 1);
        Assert.Equal((5, 5), Upgrades());
        RestartGame();
        Device.FixedTime = new(2024, 3, 16);
        Manager.SetPlayerData(player);
        Assert.Equal((5, 0), Upgrades());
        Manager.SaveCurrentUpgradeQuest(QuestModel.UpgradeQuestTarget.Heroes, 2);
        Assert.Equal((7, 2), Upgrades());
        Manager.SaveCurrentShopQuest(QuestModel.ShopQuestTarget.Coin, QuestModel.ShopQuestAction.Sell, 2, itemCount: 3);
        Assert.Equal(
            2,
            Manager.GetCurrentShopQuest(
                QuestSequenceType.Daily,
                QuestModel.ShopQuestTarget.Coin,
                QuestModel.ShopQuestAction.Sell
            )
        );
        Assert.Equal(
            3,
            Manager.GetCurrentShopQuest(
                QuestSequenceType.Daily,
                QuestModel.ShopQuestTarget.Something,
                QuestModel.ShopQuestAction.Sell
            )
        );
    }

    [Fact]
    public void QuestSpendingCounterDoesNotOverflow()
    {
        var player = new PlayerDataModel
        {
            id = 1,
            money = 1e12,
            diamond = 50,
        };
        Manager.SetPlayerData(player);
        player.DecreaseDiamond(20, CurrencySpendSource.Other);
        for (var i = 0; i < 2; i++)
            player.DecreaseMoney(4e9, CurrencySpendSource.Other);
        Assert.Equal(20, Manager.GetCurrentUsingQuest(QuestSequenceType.Complete, QuestModel.UsingQuestTarget.Gem));
        Assert.Equal(
            int.MaxValue,
            Manager.GetCurrentUsingQuest(QuestSequenceType.Complete, QuestModel.UsingQuestTarget.Coin)
        );
    }

    [Fact]
    public void FailedRowDoesNotPreventSavingOthers()
    {
        Tables.Execute("drop table CraftDBModel");
        Manager.SaveCraft(new() { id = 1 });
        Manager.SaveMainHeroes(new() { charID = 1 });
        Engine.Step(1 / 60f);
        Assert.Single(Manager.GetListMainHeroes());
        Assert.Single(Log.Errors);
    }

    [Fact]
    public void RemovingHeroOrAllyUnequipsItems()
    {
        Manager.SetPlayerData(
            new()
            {
                id = 1,
                Tutorial = 9,
                mainHero = 1,
                fixBug = 1,
                name = "Guest",
            }
        );
        Manager.SaveItems(new() { counterID = 4, id = 1 });
        Manager.SaveAllyHeroes(
            new()
            {
                indexHero = 1,
                charID = 2,
                itemWeapon = 4,
            }
        );
        Manager.SaveMainHeroes(new() { charID = 1 });
        RestartGame();
        Assert.Equal((1, 1), (Owned.listAllItemsDB[4].equip, Owned.listMainCharacter.listCharacters.Count));
        Manager.RemoveAllyHeroes(Owned.listAllyHeroesDB[1]);
        Manager.RemoveMainHero(Owned.listMainHeroesDB[1]);
        Engine.Step(1 / 60f);
        Assert.Equal(0, Owned.listAllItemsDB[4].equip);
        Assert.Empty(Owned.listMainCharacter.listCharacters);
        Assert.Empty(Manager.GetListAllyHeroes());
        Assert.Empty(Manager.GetListMainHeroes());
    }
}
