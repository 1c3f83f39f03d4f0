namespace Tolvane.QV.Tests;

public sealed class AllyGrowthTests : ProgressionHost
{
    public AllyGrowthTests()
    {
        Own(1);
        Player.Tutorial = 9;
        Player.money = 0;
        Player.diamond = 0;
    }

    static CharacterModel Ally(int kind, int stars = 1)
    {
        Reward.Give([new(BonusItems.BonusItemType.AllyHero, Id: kind)], CurrencySource.Other);
        var ally = Owned.listSupportCharacter.listCharacters[^1];
        ally.evolutionLevel = stars;
        return ally;
    }

    static void Castle(int level) => CastleUpgrade.Castle.level = level;

    [Fact]
    public void TheFirstCastleLevelIsFreeAndBringsOneAlly()
    {
        Assert.Equal(Refusal.None, CastleUpgrade.Raise());
        Assert.Equal(
            (2, 1, 0, 0),
            (CastleUpgrade.Castle.level, Owned.listAllyHeroesDB.Values.Single().charID, Player.money, Player.diamond)
        );
        Castle(1);
        CastleUpgrade.Raise();
        Reopen();
        Assert.Equal((2, 1), (CastleUpgrade.Castle.level, Owned.listAllyHeroesDB.Count));
    }

    [Fact]
    public void ACastleTakesItsWholePriceOrNothing()
    {
        Castle(3);
        var next = CastleUpgrade.Next!;
        Player.money = next.coinUpgrade;
        Player.diamond = next.gemUpgrade - 1;
        Assert.Equal(
            (Refusal.Gems, 3, next.coinUpgrade),
            (CastleUpgrade.Raise(), CastleUpgrade.Castle.level, Player.money)
        );
        Player.diamond++;
        Assert.Equal(
            (Refusal.None, 4, 0, 0),
            (CastleUpgrade.Raise(), CastleUpgrade.Castle.level, Player.money, Player.diamond)
        );
        Castle(10);
        Assert.Equal(Refusal.MaxLevel, CastleUpgrade.Raise());
    }

    [Fact]
    public void AlliesKeepThePlacesThatTheCastleHasForThem()
    {
        Castle(4);
        var first = Ally(1);
        var second = Ally(1);
        AllyLineUp.Set(2, first);
        AllyLineUp.Set(3, second);
        Assert.Equal([2], AllyLineUp.Standing.Keys);
        AllyLineUp.Set(1, first);
        Reopen();
        Assert.Equal(
            (1, first.index, 2),
            (AllyLineUp.Standing.Keys.Single(), AllyLineUp.At(1)!.index, AllyLineUp.Free)
        );
        AllyLineUp.Set(1, null);
        Assert.Equal(0, CastleManager.GetInstance().curCastleDBModel.leftHero1);
        CastleManager.GetInstance().curCastleDBModel.leftHero1 = 99;
        Assert.Empty(AllyLineUp.Standing);
    }

    [
        Theory,
        InlineData(9, 100, 0, 900, 0),
        InlineData(10, 100, 0, 2000, 0),
        InlineData(9, 100, 3, 0, 27),
        InlineData(10, 100, 3, 0, 35),
        InlineData(20, 100, 3, 0, 70)
    ]
    public void EveryTenthLevelCostsMore(int level, int coinsUp, int gemsUp, int coins, int gems)
    {
        var ally = Ally(1);
        ally.level = level;
        ally.evolutionList[0].goldLvUp = coinsUp;
        ally.evolutionList[0].gemLvUp = gemsUp;
        Player.money = coins;
        Player.diamond = gems;
        Assert.Equal(
            (Refusal.None, level + 1, 0, 0),
            (AllyUpgrade.Raise(ally), ally.level, Player.money, Player.diamond)
        );
        Assert.Equal(
            (Refusal.Locked, 1),
            (AllyUpgrade.Raise(Game.GetAlliesHeroWithID(5)!), Owned.listAllyHeroesDB.Count)
        );
    }

    [Fact]
    public void EachAllyLearnsForHimselfAndRemembersIt()
    {
        var scholar = Ally(1);
        var other = Ally(1);
        Player.money = 1e6;
        Assert.Equal(Refusal.None, HeroUpgrade.Upgrade(scholar, scholar.skillList[0]));
        Reopen();
        Assert.Equal(
            (2, 1),
            (
                Owned.GetAlliesHeroWithID(scholar.index)!.skillList[0].level,
                Owned.GetAlliesHeroWithID(other.index)!.skillList[0].level
            )
        );
    }

    [
        Theory,
        InlineData(3, new[] { 4 }, 100),
        InlineData(3, new[] { 3 }, 50),
        InlineData(3, new[] { 3, 3 }, 100),
        InlineData(3, new[] { 2 }, 20),
        InlineData(4, new[] { 1 }, 4),
        InlineData(3, new int[0], 0)
    ]
    public void StarsOfTheMaterialsMakeTheChance(int stars, int[] materials, float chance) =>
        Assert.Equal(chance, AllyEvolution.Odds(Ally(2, stars), [.. materials.Select(static star => Ally(2, star))]));

    /// <summary>A sure evolution and a risky one open different questions.</summary>
    [Theory, InlineData(2), InlineData(1)]
    public void EvolutionQuestionNamesItsPrice(int materialStars)
    {
        var ally = Ally(2);
        Ally(2, materialStars);
        var price = HeroUpgrade.Next(ally)!;
        price.goldEvolution = 700;
        price.gemEvolution = 35;
        Player.money = 1e6;
        Player.diamond = 1000;
        var evolution = Scenes
            .Current.Add(new Canvas { Children = [new AlliesEvolutionControl()] })
            .Find<AlliesEvolutionControl>()!;
        evolution.SetAlly(ally);
        Stage.Play(0.1);
        Input.Tap(evolution.FindAll<HeroUICell>().First());
        Stage.Play(1);
        Input.Tap(Stage.Find<ChooseFighterUI>()!.First!);
        Stage.Play(1);
        evolution.EvolutionHeroAction();
        Stage.Play(1);
        var question = Stage.Find<PopupConfirmController>()!.Node;
        string[] shown =
        [
            .. question.FindAll<Label>().Select(static label => label.Shown),
            .. question.FindAll<ItemCell>().Select(static cell => cell.Amount),
        ];
        Assert.All((string[])["700", "35"], amount => Assert.Contains(amount, shown));
    }

    [Fact]
    public void AnAllyCanLayHisWeaponDownAndAHeroCannot()
    {
        Own(1);
        var ally = Ally(2);
        var gun = Owned.AddNewItems(Game.GetItemWithId(1)!, 1, 1)._itemModel!;
        var other = Owned.AddNewItems(Game.GetItemWithId(1)!, 1, 1)._itemModel!;
        HeroItems.Wear(ally, gun);
        HeroItems.Wear(Hero(1), other);
        HeroItems.LayDown(gun);
        HeroItems.LayDown(other);
        Assert.Equal((null, other), (HeroItems.Worn(ally, ItemType.Weapon), HeroItems.Worn(Hero(1), ItemType.Weapon)));
    }

    [Fact]
    public void AnEvolutionTakesPriceMaterialsAndTheVideosBonusWhetherItSucceedsOrNot()
    {
        Castle(2);
        var ally = Ally(2);
        var guard = Ally(2);
        AllyLineUp.Set(1, guard);
        Assert.Empty(AllyEvolution.Materials(ally));
        var seen = new HashSet<bool>();
        for (var i = 0; i < 20; i++)
        {
            var before = ally.evolutionLevel;
            if (before == ally.evolutionList.Count)
                break;
            var material = Ally(2, before);
            var sword = Owned.AddNewItems(Game.GetItemWithId(1)!, 1, 1);
            HeroItems.Wear(material, sword._itemModel!);
            Assert.Equal(Refusal.Coins, before == 1 ? AllyEvolution.Missing(ally, [material]) : Refusal.Coins);
            var price = HeroUpgrade.Next(ally)!;
            Player.money = price.goldEvolution;
            Player.diamond = price.gemEvolution;
            AllyEvolution.Bonus.Value = AllyEvolution.VideoBonus;
            var success = AllyEvolution.Evolve(ally, [material]);
            seen.Add(success);
            PlayerManager.GetInstance().WriteRows();
            Assert.Equal(
                (Math.Max(1, before + (success ? 1 : -1)), 2, 0, 0, 0, 0),
                (
                    ally.evolutionLevel,
                    Owned.listAllyHeroesDB.Count,
                    Player.money,
                    Player.diamond,
                    sword.equip,
                    AllyEvolution.Bonus.Value
                )
            );
        }
        Assert.Equal(2, seen.Count);
        Reopen();
        Assert.Equal(
            (2, ally.evolutionLevel),
            (Owned.listAllyHeroesDB.Count, Owned.GetAlliesHeroWithID(ally.index)!.evolutionLevel)
        );
    }
}
