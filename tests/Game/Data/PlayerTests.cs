namespace Tolvane.QV.Tests;

public sealed class PlayerTests : TestHost
{
    static GameDataManager Hub => GameDataManager.GetInstance();
    static PlayerModel Player => Hub.playerData;

    /// <summary>Ends the game after its tutorial has begun, so that the next start finds this player.</summary>
    static void PlayOn()
    {
        Player.playerdata.Tutorial = 1;
        Player.SavePlayerData();
        Restart();
    }

    [Fact]
    public void ANewPlayerStartsFromTheConfiguration()
    {
        var player = Player.playerdata;
        Assert.Equal((Hub.gameConfig.initialCoins, Hub.gameConfig.initialDiamond), (player.money, player.diamond));
        Assert.Equal((1, 1, 0, 1, 1), (player.id, player.zoneID, player.stageID, player.mainHero, player.fixBug));
        Assert.StartsWith("Guest ", player.name);
        player.money = 5;
        Player.SavePlayerData();
        Restart();
        Assert.Equal(Hub.gameConfig.initialCoins, Player.playerdata.money);
    }

    [Fact]
    public void EverythingOwnedIsThereAgain()
    {
        var grants = GameItemManager.GetInstance();
        Player.playerdata.IncreaseMoney(5000, CurrencySource.Other);
        grants.UnlockMainHero(2, 3, -1);
        foreach (var id in (int[])[5, 203, 408, 604]) Player.AddNewItems(Hub.GetItemWithId(id)!, 4, 6);
        var money = Player.playerdata.money;
        PlayOn();

        Assert.Equal(money, Player.playerdata.money);
        Assert.Equal(3, Player.GetMainHeroWithId(2)!.evolutionLevel);
        Assert.Equal((4, 6), (Player.listItemMaterialModel.listItemModel.Single().numb, Player.listItemMaterialModel.listItemModel.Single().level));
        Assert.Equal(203, Player.listItemArmorModel.listItemModel.Single().itemID);
        Assert.Equal(408, Player.listItemArtifactModel.listItemModel.Single().itemID);
        var pistol = Player.listItemWeapontModel.listItemModel.Single(item => item.itemID == 1);
        Assert.Equal((2, 1), (pistol.heroQuipID, pistol.equip));
    }

    [Fact]
    public void SoldOutItemsStayAway()
    {
        var row = Player.AddNewItems(Hub.GetItemWithId(604)!, 3, 1);
        GameItemManager.GetInstance().SellItem(row._itemModel!, 1);
        Assert.Equal(2, Player.GetItemModelWithID(604)!.numb);
        GameItemManager.GetInstance().SellItem(row._itemModel!, 2);
        Assert.Empty(Player.listItemMaterialModel.listItemModel);
        PlayOn();
        Assert.Null(Player.GetItemModelWithID(604));
    }

    [Fact]
    public void BalancesNeitherFallBelowZeroNorWrapAround()
    {
        var player = new PlayerDataModel { money = 100, diamond = 10, goldenStar = int.MaxValue };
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
    public void TheCopyToUseUpIsTheWeakestFreeOne()
    {
        var design = Hub.GetItemWithId(5)!;
        ItemsDBModel Add(int level, int equip)
        {
            var row = Player.AddNewItems(design, 1, level);
            row.equip = equip;
            return row;
        }
        Add(3, 0);
        var worn = Add(1, 1);
        Assert.Same(worn, Player.GetItemModelWithID(5));
        var free = Add(1, 0);
        Assert.Same(free, Player.GetItemModelWithID(5));
        Assert.Same(free, Player.GetNewsestItemWithID(5));
    }

    [Fact]
    public void DearUpgradesAreRepaidOnce()
    {
        foreach (var (id, evolution, level) in (ReadOnlySpan<(int, int, int)>)[(1, 1, 25), (2, 2, 9), (3, 3, 5)])
        {
            GameItemManager.GetInstance().UnlockMainHero(id, evolution, -1);
            Player.listMainHeroesDB[id].level = level;
        }
        Player.playerdata.fixBug = 0;
        var gems = Player.playerdata.diamond;
        PlayOn();
        Assert.Equal(gems + 2100, Player.playerdata.diamond);
        PlayOn();
        Assert.Equal(gems + 2100, Player.playerdata.diamond);
    }

    [Fact]
    public void AResetLeavesTheFirstHeroOnly()
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, -1);
        Player.playerdata.Tutorial = 1;
        Player.SavePlayerData();
        Hub.ResetData();
        Assert.Equal(1, Player.listMainCharacter.listCharacters.Single().charID);
        Assert.Empty(Player.listAllItemsDB);
    }
}
