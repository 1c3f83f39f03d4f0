using static Tolvane.QV.Rewards.ListItemOnCaseUI;

namespace Tolvane.QV.Tests;

public sealed class TreasureTests : TestHost
{
    static TreaSureModel CreateBox() =>
        new()
        {
            id = 900,
            normalRare = 80,
            mediumRare = 15,
            hardRare = 4,
            superHardRate = 1,
            increaseMediumRare = 1,
            increaseHardRare = 2,
            maxMediumRare = 30,
            MaxHardRare = 10,
            MaxsuperHardRate = 5,
        };

    [Fact]
    public void RareTierChancesGrowWithEachMiss()
    {
        var box = CreateBox();
        box._lootBoxDBModel.numbMediumOpen = 6;
        Assert.Equal([74, 21, 4, 1, 0], Enum.GetValues<CaseRare>().Select(box.GetPercent));
        box._lootBoxDBModel.numbHardOpen = 45;
        Assert.Equal(-6, box.GetPercent(CaseRare.Normal));
    }

    [Fact]
    public void DrawsFollowTierChancesAndAreCounted()
    {
        var box = CreateBox();
        var tiers = Enumerable.Range(0, 5000).Select(_ => box.GetRandomItem()).ToList();
        Assert.InRange(tiers.Count(tier => tier == 1), 3500, 4000);
        Assert.InRange(tiers.Count(tier => tier == 4), 20, 90);
        var row = box._lootBoxDBModel;
        int CountSinceLast(int tier) => tiers.Count - 1 - tiers.LastIndexOf(tier);
        Assert.Equal(
            (5000, CountSinceLast(2), CountSinceLast(3), CountSinceLast(4)),
            (row.numbOpen, row.numbMediumOpen, row.numbHardOpen, row.numbSuperHardOpen)
        );
    }

    [Fact]
    public void HeroesOfLaterZonesAreNotDrawnEarly()
    {
        TreasureItemModel CreateHeroItem(int id) =>
            new()
            {
                items = new() { bonusItemTypes = BonusItems.BonusItemType.MainHero, itemID = id },
            };
        var early = CreateHeroItem(1);
        var late = CreateHeroItem(10);
        Assert.All(
            Enumerable.Range(0, 50),
            _ => Assert.Same(early, CreateBox().GetItemTreasure([early, early, early, early, late], 0))
        );
        Assert.Same(late, CreateBox().GetItemTreasure([late], 0));
        Assert.Null(CreateBox().GetItemTreasure([], 0));
    }

    [Theory, InlineData(1, 7, 11), InlineData(2, 11, 7)]
    public void FirstDrawnWeaponFitsHero(int hero, int fits, int misfit)
    {
        FirstHero.GiveIfMissing();
        if (hero != Player.mainHero)
        {
            PlayerManager.GetInstance().RemoveMainHero(Owned.listMainHeroesDB.Values.First());
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, Owned.listAllItemsDB.Keys.First());
            Squad.SetHero(0, hero);
        }
        static TreasureItemModel CreateWeaponItem(int id) =>
            new()
            {
                items = new() { bonusItemTypes = BonusItems.BonusItemType.ItemWeapon, itemID = id },
            };
        var fittingWeapon = CreateWeaponItem(fits);
        var unusableWeapon = CreateWeaponItem(misfit);
        var draws = Enumerable
            .Range(0, 30)
            .Select(_ => CreateBox().GetItemTreasure([unusableWeapon, fittingWeapon, unusableWeapon], 0))
            .ToList();
        Assert.All(draws, draw => Assert.Same(fittingWeapon, draw));
        Reward.Give([Reward.From(fittingWeapon.items)], CurrencySource.Other);
        Assert.Contains(
            unusableWeapon,
            Enumerable
                .Range(0, 30)
                .Select(_ => CreateBox().GetItemTreasure([unusableWeapon, fittingWeapon, unusableWeapon], 0))
        );
    }

    [Fact]
    public void NewPlayerHasOneBoxKey()
    {
        DevuriSaveGameManager.instance.InitAllData();
        DevuriSaveGameManager.instance.AddTreasureKey(2, null, 3);
        DevuriSaveGameManager.instance.treasureSaveData.OpenTreasure(3, 25);
        RestartGame();
        DevuriSaveGameManager.instance.InitAllData();
        var boxes = DevuriSaveGameManager.instance.treasureSaveData;
        Assert.Equal((1, 2), (boxes.GetTreasureKey(1), boxes.GetTreasureKey(3)));
        Assert.Equal((25, 20), (boxes.totalOpen, boxes.progressOpen));
    }
}
