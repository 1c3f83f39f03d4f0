using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Tests;

public sealed class GrantTests : TestHost
{
    static GameItemManager Grants => GameItemManager.GetInstance();
    static DevuriSaveGameManager Cards => DevuriSaveGameManager.instance;

    static readonly Dictionary<Kind, int> ids = new()
    {
        [Kind.ItemWeapon] = 5, [Kind.ItemArmor] = 203, [Kind.ItemArtifact] = 408, [Kind.Material] = 604, [Kind.AllyHero] = 2, [Kind.MainHero] = 4,
        [Kind.LootBox] = 3, [Kind.Recipe] = 10, [Kind.Treasure] = 2, [Kind.InGameItem] = 9, [Kind.InGameSkill] = 3, [Kind.PVPBot] = 1,
    };

    /// <summary>What the player holds of this kind of reward.</summary>
    static double Held(Kind kind) => kind switch
    {
        <= Kind.Material => Owned.listAllItemsDB.Values.Where(row => row.id == ids[kind]).Sum(row => row.numb),
        Kind.AllyHero => Owned.listSupportCharacter.listCharacters.Count,
        Kind.MainHero => Owned.listMainCharacter.listCharacters.Count,
        Kind.LootBox or Kind.Treasure => Cards.treasureSaveData.GetTreasureKey(ids[kind]),
        Kind.Recipe => Owned.GetCraftDBModel(10)?.craftNumb ?? 0,
        Kind.Coins => Player.money,
        Kind.Gem => Player.diamond,
        Kind.ResearchPoint => Player.reSearchPoint,
        Kind.Scrap => Player.scrap,
        Kind.HolyBalm => Player.goldenStar,
        Kind.PVPEnergy => Player.pvpEnergy,
        Kind.InGameItem or Kind.InGameSkill => SkillManager.instance.GetSkillItemDBModel(ids[kind]).numb,
        Kind.PVPBot => PvpPetManager.GetInstance().GetItemWithID(1)?.level ?? 0,
        _ => 0,
    };

    [Theory]
    [InlineData(Kind.ItemWeapon, 3, 3, 3, 3)]
    [InlineData(Kind.ItemArmor, 3, 3, 3, 3)]
    [InlineData(Kind.ItemArtifact, 3, 3, 3, 3)]
    [InlineData(Kind.Material, 3, 3, 0, 3)]
    [InlineData(Kind.AllyHero, 3, 1, 0, 1)]
    [InlineData(Kind.MainHero, 1, 1, 1, 1)]
    [InlineData(Kind.RaidTicket, 0, 0, 0, 0)]
    [InlineData(Kind.LootBox, 3, 3, 0, 0)]
    [InlineData(Kind.Recipe, 3, 3, 0, 3)]
    [InlineData(Kind.Coins, 3, 3, 6, 0)]
    [InlineData(Kind.Gem, 3, 3, 6, 0)]
    [InlineData(Kind.Treasure, 3, 0, 3, 0)]
    [InlineData(Kind.ResearchPoint, 0, 0, 6, 0)]
    [InlineData(Kind.InGameItem, 0, 0, 3, 0)]
    [InlineData(Kind.InGameSkill, 0, 0, 3, 0)]
    [InlineData(Kind.Scrap, 0, 0, 6, 0)]
    [InlineData(Kind.HolyBalm, 0, 0, 6, 0)]
    [InlineData(Kind.PVPBot, 0, 0, 1, 0)]
    [InlineData(Kind.PVPEnergy, 0, 0, 2, 0)]
    public void EachRoadCreditsItsKinds(Kind kind, double gift, double quest, double bundle, double prize)
    {
        var saves = Device.DataFolder;
        BonusItems Reward() => new() { bonusItemTypes = kind, itemID = ids.GetValueOrDefault(kind), numbItems = 3 };
        Assert.Equal(gift, Gain(() => Grants.ClaimBonusItem(Reward(), true, CurrencySource.Other)));
        Assert.Equal(quest, Gain(() => Grants.ClaimBonusItem(Reward(), 3)));
        Assert.Equal(bundle, Gain(() => Grants.ClaimBonusItemModel(
            new() { bonusItemTypes = kind, bonusValue = ids.GetValueOrDefault(kind, 2), numbBonus = 3 }, CurrencySource.Other)));
        Assert.Equal(prize, Gain(() => Grants.ClaimTreasureItem(new() { items = Reward(), numb = 3 })));

        Restart();
        Device.DataFolder = saves;

        double Gain(Action grant)
        {
            Restart();
            Device.DataFolder = Path.Combine(saves, Guid.NewGuid().ToString());
            var before = Held(kind);
            grant();
            return Held(kind) - before;
        }
    }

    [Fact]
    public void AnOwnedHeroBringsCards()
    {
        Grants.UnlockMainHero(4, 1, -1);
        var evolutions = Game.GetMainHeroWithId(4)!.evolutionList.Take(3).Sum(row => row.numbCardEvolution);
        Grants.ClaimBonusItemModel(new() { bonusItemTypes = Kind.MainHero, bonusValue = 4, numbBonus = 2, itemRank = 3 }, CurrencySource.Other);
        Assert.Equal((3, evolutions + 2), (Owned.GetMainHeroWithId(4)!.evolutionLevel, Cards.GetHeroCard(4)));

        var reward = new BonusItems { bonusItemTypes = Kind.MainHero, itemID = 4, numbItems = 5 };
        Grants.ClaimBonusItem(reward, false, CurrencySource.Other);
        Grants.ClaimTreasureItem(new() { items = reward, numb = 5 });
        Assert.Equal(evolutions + 12, Cards.GetHeroCard(4));
        Restart();
        Cards.InitAllData();
        Assert.Equal(evolutions + 12, Cards.GetHeroCard(4));
    }

    [Fact]
    public void CopiesCarryTheirRankAndTheDesignDoesNot()
    {
        var bundle = new LevelBonusItemModel { bonusItemTypes = Kind.ItemWeapon, bonusValue = 5, numbBonus = 0, itemRank = 2 };
        Grants.ClaimBonusItemModel(bundle, CurrencySource.Other);
        Assert.Equal(1, bundle.numbBonus);
        Assert.Equal((2, 2), (Owned.GetItemModelWithID(5)!.evolutionLevel, Owned.GetItemModelWithID(5)!._itemModel!.evolutionLevel));
        Assert.Equal(1, Game.GetItemWithId(5)!.evolutionLevel);
    }

    [Fact]
    public void MinusOneStandsForRaidTickets()
    {
        var tickets = new BonusItems { itemID = -1, numbItems = 4, bonusItemTypes = Kind.ItemWeapon };
        Grants.ClaimTreasureItem(new() { items = tickets, numb = 3 });
        Grants.ClaimBlackMarketItem(new() { items = tickets });
        Assert.Equal(7, Player.raidTicket);
        Assert.Empty(Owned.listAllItemsDB);
    }

    [Fact]
    public void TheLastMaterialMakesARecipeReady()
    {
        Grants.ClaimBonusItem(new() { bonusItemTypes = Kind.Recipe, itemID = 10, numbItems = 1 }, false, CurrencySource.Other);
        Assert.Equal(0, CraftManager.GetInstance().numbCanCraft);
        foreach (var material in CraftManager.GetInstance().GetCraftModelByID(10)!.listCraftItems)
            Grants.ClaimItem(new() { materialId = material.itemId, numbMaterial = material.numbItem });
        Assert.Equal(1, CraftManager.GetInstance().numbCanCraft);
    }

    [Fact]
    public void TheBetterFreeItemIsFound()
    {
        var (weak, strong) = (Owned.AddNewItems(Game.GetItemWithId(1)!, 1, 1), Owned.AddNewItems(Game.GetItemWithId(1)!, 1, 9));
        Assert.Same(strong._itemModel, Grants.GetStrongestItem(weak._itemModel));
        Assert.Null(Grants.GetStrongestItem(strong._itemModel));
        strong._itemModel!.equip = 1;
        Assert.Null(Grants.GetStrongestItem(weak._itemModel));
    }
}
