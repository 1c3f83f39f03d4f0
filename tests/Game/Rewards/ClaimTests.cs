using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Tests;

public sealed class ClaimTests : TestHost
{
    public ClaimTests() => Ringwall.Register();

    static MainController Main => MainController.GetInstance();

    /// <summary>What the player holds of a kind of reward.</summary>
    static double Held(Kind kind, int id) => kind switch
    {
        <= Kind.Material => Owned.listAllItemsDB.Values.Where(row => row.id == id).Sum(static row => row.numb),
        Kind.MainHero => Owned.listMainHeroesDB.Count,
        Kind.AllyHero => Owned.listAllyHeroesDB.Count,
        Kind.LootBox or Kind.Treasure => DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(id),
        Kind.Coins => Player.money,
        Kind.Gem => Player.diamond,
        Kind.ResearchPoint => Player.reSearchPoint,
        Kind.Scrap => Player.scrap,
        Kind.HolyBalm => Player.goldenStar,
        Kind.PVPEnergy => Player.pvpEnergy,
        Kind.PVPPoint => Player.pvpPoint,
        Kind.InGameSkill => SkillManager.instance.GetSkillItemDBModel(id).numb,
        _ => 0,
    };

    [Theory]
    [InlineData(Kind.ItemWeapon, 5, 3, 3)]
    [InlineData(Kind.ItemArmor, 203, 3, 3)]
    [InlineData(Kind.Material, 604, 3, 0)]
    [InlineData(Kind.AllyHero, 2, 3, 0)]
    [InlineData(Kind.MainHero, 4, 1, 1)]
    [InlineData(Kind.LootBox, 3, 3, 0)]
    [InlineData(Kind.Treasure, 3, 3, 3)]
    [InlineData(Kind.InGameSkill, 3, 3, 3)]
    [InlineData(Kind.Coins, 2, 3, 6)]
    [InlineData(Kind.Gem, 2, 3, 6)]
    [InlineData(Kind.ResearchPoint, 2, 3, 6)]
    [InlineData(Kind.Scrap, 2, 3, 6)]
    [InlineData(Kind.HolyBalm, 2, 3, 6)]
    [InlineData(Kind.PVPEnergy, 2, 0, 6)]
    [InlineData(Kind.PVPPoint, 2, 0, 6)]
    [InlineData(Kind.RaidTicket, 2, 0, 0)]
    public void WhatIsShownIsGivenOnceHoweverThePopupEnds(Kind kind, int id, double gift, double bundle)
    {
        var before = Held(kind, id);
        Main.ShowPopupClaimItem([new() { bonusItemTypes = kind, itemID = id, numbItems = 3 }], CurrencySource.Other);
        Input.Strike(Key.Back);
        Stage.Play(0.5f);
        Assert.Equal(gift, Held(kind, id) - before);
        if (kind == Kind.MainHero) return;
        before = Held(kind, id);
        Main.ShowPopupClaimItemNEW([new() { bonusItemTypes = kind, bonusValue = id, numbBonus = 3 }], CurrencySource.Other);
        Stage.Play(4);
        Assert.Equal(bundle, Held(kind, id) - before);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void MoreRewardsThanPlacesAreAllPaid()
    {
        Main.ShowPopupClaimItemNEW([.. Enumerable.Range(0, 40).Select(static _ => new LevelBonusItemModel { bonusItemTypes = Kind.Scrap, bonusValue = 5 })], CurrencySource.Other);
        Assert.Equal(200, Player.scrap);
        Stage.Play(40);
        Input.Tap(Stage.FindAll<Button>().Single(static button => button.Text == "reward_take"));
        Stage.Play(1);
        Assert.Null(PopupManager.Instance.Top);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void AHeroPackArmsItsHero()
    {
        var pack = new InAppModel
        {
            iapType = IAPType.Hero, scrap = 50, coins = 1000,
            listBonusItems = [new() { bonusItemTypes = Kind.MainHero, itemID = 4, numbItems = 1 }, new() { bonusItemTypes = Kind.ItemWeapon, itemID = 10, numbItems = 2 }],
        };
        var coins = Player.money;
        Main.ShowPopupClaimItem(pack, CurrencySource.IAP);
        Assert.Equal(10, HeroItems.Worn(Owned.GetMainHeroWithId(4)!, ItemType.Weapon)!.itemID);
        Assert.Equal((50, coins), (Player.scrap, Player.money));
    }
}
