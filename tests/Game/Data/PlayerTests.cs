namespace Tolvane.QV.Tests;

public sealed class PlayerTests : TestHost
{
    /// <summary>
    /// Restarts the game with the same player. Until the tutorial has begun, each start would create a new one.
    /// </summary>
    static void RestartWithSamePlayer()
    {
        Player.Tutorial = 1;
        RestartGame();
    }

    [Fact]
    public void NewPlayerStartsWithConfiguredBalances()
    {
        Assert.Equal((Game.gameConfig.initialCoins, Game.gameConfig.initialDiamond), (Player.money, Player.diamond));
        Assert.Equal((1, 1, 0, 1, 1), (Player.id, Player.zoneID, Player.stageID, Player.mainHero, Player.fixBug));
        Assert.StartsWith("Guest ", Player.name);
        Player.money = 5;
        RestartGame();
        Assert.Equal(Game.gameConfig.initialCoins, Player.money);
    }

    /// <summary>Purchases rely on this. They only subtract the price.</summary>
    [Fact]
    public void ChangedBalanceIsSavedAndAnnouncedOnce()
    {
        Player.Tutorial = 1;
        Engine.Step(0);
        List<int> announced = [];
        PlayerEvents.Instance.MoneyChanged += () => announced.Add(Player.diamond);
        Player.IncreaseDiamond(500, CurrencySource.Other);
        // Some queries write the pending changes before the frame ends.
        PlayerManager.GetInstance().FlushRows();
        Player.DecreaseDiamond(200, CurrencySpendSource.Other);
        var gems = Player.diamond;
        Engine.Play(1);
        Assert.Equal([gems], announced);
        RestartGame();
        Assert.Equal(gems, Player.diamond);
    }

    [Fact]
    public void BalancesHeroesAndItemsSurviveRestart()
    {
        var grants = GameItemManager.GetInstance();
        Player.IncreaseMoney(5000, CurrencySource.Other);
        grants.UnlockMainHero(2, 3, -1);
        foreach (var id in (int[])[5, 203, 408, 604])
            Owned.AddNewItems(Game.GetItemWithId(id)!, 4, 6);
        var money = Player.money;
        RestartWithSamePlayer();

        Assert.Equal(money, Player.money);
        Assert.Equal(3, Owned.GetMainHeroWithId(2)!.evolutionLevel);
        Assert.Equal(
            (4, 6),
            (
                Owned.listItemMaterialModel.listItemModel.Single().numb,
                Owned.listItemMaterialModel.listItemModel.Single().level
            )
        );
        Assert.Equal(203, Owned.listItemArmorModel.listItemModel.Single().itemID);
        Assert.Equal(408, Owned.listItemArtifactModel.listItemModel.Single().itemID);
        var pistol = Owned.listItemWeapontModel.listItemModel.Single(item => item.itemID == 1);
        Assert.Equal((2, 1), (pistol.heroQuipID, pistol.equip));
    }

    [Fact]
    public void SoldItemsStayRemovedAfterRestart()
    {
        var row = Owned.AddNewItems(Game.GetItemWithId(604)!, 3, 1);
        GameItemManager.GetInstance().SellItem(row._itemModel!, 1);
        Assert.Equal(2, Owned.GetItemModelWithID(604)!.numb);
        GameItemManager.GetInstance().SellItem(row._itemModel!, 2);
        Assert.Empty(Owned.listItemMaterialModel.listItemModel);
        RestartWithSamePlayer();
        Assert.Null(Owned.GetItemModelWithID(604));
    }

    [Fact]
    public void BalancesStayBetweenZeroAndMaximum()
    {
        var player = new PlayerDataModel
        {
            money = 100,
            diamond = 10,
            goldenStar = int.MaxValue,
        };
        player.DecreaseMoney(10.9, CurrencySpendSource.Other);
        Assert.Equal(90, player.money);
        player.DecreaseMoney(1000, CurrencySpendSource.Other);
        Assert.Equal(0, player.money);
        player.IncreaseDiamond(-5, CurrencySource.Other);
        Assert.Equal(15, player.diamond);
        player.IncreaseDiamond(int.MaxValue, CurrencySource.Other);
        Assert.Equal(int.MaxValue, player.diamond);
        player.IncreaseVipToken(1, CurrencySource.Other);
        Assert.Equal(int.MaxValue, player.goldenStar);
    }

    [Fact]
    public void ItemLookupPrefersLowestLevelThenUnequipped()
    {
        var design = Game.GetItemWithId(5)!;
        ItemsDBModel Add(int level, int equip)
        {
            var row = Owned.AddNewItems(design, 1, level);
            row.equip = equip;
            return row;
        }
        Add(3, 0);
        var equipped = Add(1, 1);
        Assert.Same(equipped, Owned.GetItemModelWithID(5));
        var free = Add(1, 0);
        Assert.Same(free, Owned.GetItemModelWithID(5));
        Assert.Same(free, Owned.GetNewsestItemWithID(5));
    }

    [Fact]
    public void OverpricedUpgradesAreRefundedOnce()
    {
        foreach (var (id, evolution, level) in (ReadOnlySpan<(int, int, int)>)[(1, 1, 25), (2, 2, 9), (3, 3, 5)])
        {
            GameItemManager.GetInstance().UnlockMainHero(id, evolution, -1);
            Owned.listMainHeroesDB[id].level = level;
        }
        Player.fixBug = 0;
        var gems = Player.diamond;
        RestartWithSamePlayer();
        Assert.Equal(gems + 2100, Player.diamond);
        RestartWithSamePlayer();
        Assert.Equal(gems + 2100, Player.diamond);
    }
}
