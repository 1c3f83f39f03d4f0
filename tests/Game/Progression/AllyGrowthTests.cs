namespace Tolvane.QV.Tests;

public sealed class AllyGrowthTests : ProgressionHost
{
    public AllyGrowthTests()
    {
        GiveHeroes(1);
        Player.Tutorial = 9;
        Player.money = 0;
        Player.diamond = 0;
    }

    static CharacterModel AddAlly(int kind, int stars = 1)
    {
        Reward.Give([new(BonusItems.BonusItemType.AllyHero, Id: kind)], CurrencySource.Other);
        var ally = Owned.listSupportCharacter.listCharacters[^1];
        ally.evolutionLevel = stars;
        return ally;
    }

    static void SetCastleLevel(int level) => CastleUpgrade.Castle.level = level;

    /// <summary>Records the ends of each drawn text, as x-coordinates on the page.</summary>
    sealed class TextRecorder : NoPainter
    {
        public Dictionary<string, (float Left, float Right)> Texts { get; } = [];

        public override void DrawText(string text, Vector2 position, in LetterStyle style)
        {
            var left = Vector2.Transform(position, Transform).X;
            Texts[text] = (left, left + Font.MeasureWidth(text, style.Size));
        }
    }

    /// <summary>The widest heroes, such as Santa with his sack, would cover a level that is next to them.</summary>
    [Fact]
    public void LevelsOfAlliesKeepAwayFromMainHero()
    {
        const float HeroReach = 150;
        SetCastleLevel(10);
        for (var slot = 1; slot <= AllyLineUp.SlotCount; slot++)
        {
            var ally = AddAlly(slot);
            ally.level = 290 + slot;
            AllyLineUp.SetAlly(slot, ally);
        }
        var page = new CastleSlotUI();
        var canvas = Scenes.Current.Add(new Canvas { Children = [page] });
        page.LoadHeroSlotOnCastle();
        canvas.UpdateLayout();
        var painter = new TextRecorder();
        canvas.DrawAll(painter);
        var middle = Screen.DesignWidth / 2;
        Assert.All(
            Enumerable.Range(291, AllyLineUp.SlotCount).Select(level => painter.Texts[$"{level}"]),
            level => Assert.True(level.Right < middle - HeroReach || level.Left > middle + HeroReach)
        );
    }

    [Fact]
    public void FirstCastleUpgradeIsFreeAndAddsAlly()
    {
        Assert.Equal(UpgradeRefusal.None, CastleUpgrade.LevelUp());
        Assert.Equal(
            (2, 1, 0, 0),
            (CastleUpgrade.Castle.level, Owned.listAllyHeroesDB.Values.Single().charID, Player.money, Player.diamond)
        );
        SetCastleLevel(1);
        CastleUpgrade.LevelUp();
        SaveAndRestart();
        Assert.Equal((2, 1), (CastleUpgrade.Castle.level, Owned.listAllyHeroesDB.Count));
    }

    /// <summary>
    /// A save can contain a castle level that this version doesn't have, because a later version has added it or a
    /// designer has removed it.
    /// </summary>
    [Fact]
    public void CastleWithUnknownLevelKeepsItsAllies()
    {
        var highest = CastleUpgrade.Castle.listLevelUp[^1];
        SetCastleLevel(highest.level + 1);
        Assert.Equal((highest, true), (CastleUpgrade.CurrentLevel, AllyLineUp.IsUnlocked(AllyLineUp.SlotCount)));
    }

    [Fact]
    public void CastleUpgradeTakesFullPriceOrNothing()
    {
        SetCastleLevel(3);
        var next = CastleUpgrade.NextLevel!;
        Player.money = next.coinUpgrade;
        Player.diamond = next.gemUpgrade - 1;
        Assert.Equal(
            (UpgradeRefusal.Gems, 3, next.coinUpgrade),
            (CastleUpgrade.LevelUp(), CastleUpgrade.Castle.level, Player.money)
        );
        Player.diamond++;
        Assert.Equal(
            (UpgradeRefusal.None, 4, 0, 0),
            (CastleUpgrade.LevelUp(), CastleUpgrade.Castle.level, Player.money, Player.diamond)
        );
        SetCastleLevel(CastleUpgrade.Castle.listLevelUp.Count);
        Assert.Equal(UpgradeRefusal.MaxLevel, CastleUpgrade.LevelUp());
    }

    [Fact]
    public void CastlePageAsksForPriceThatUpgradeTakes()
    {
        SetCastleLevel(3);
        var next = CastleUpgrade.NextLevel!;
        (next.coinUpgrade, next.gemUpgrade) = (700, 30);
        (Player.money, Player.diamond) = (701, 32);
        ShowScreen<CastleController>(CastleController.Create()).UpgradeCastle();
        Engine.Play(0.5);
        var question = Engine.Find<PopupConfirmController>()!.Node;
        Assert.Equal([new(Icons.Coins, "700"), new(Icons.Gems, "30")], question.FindAll<PriceButton>().Single().Prices);
        Assert.Equal(3, CastleUpgrade.Castle.level);
        ConfirmQuestion();
        Assert.Equal((4, 1, 2), (CastleUpgrade.Castle.level, Player.money, Player.diamond));
    }

    [Fact]
    public void AlliesAreSavedOnlyInUnlockedSlots()
    {
        SetCastleLevel(4);
        var first = AddAlly(1);
        var second = AddAlly(1);
        AllyLineUp.SetAlly(2, first);
        AllyLineUp.SetAlly(3, second);
        Assert.Equal([2], AllyLineUp.AlliesBySlot.Keys);
        AllyLineUp.SetAlly(1, first);
        SaveAndRestart();
        Assert.Equal(
            (1, first.index, 2),
            (AllyLineUp.AlliesBySlot.Keys.Single(), AllyLineUp.FindAlly(1)!.index, AllyLineUp.FirstEmptySlot)
        );
        AllyLineUp.SetAlly(1, null);
        Assert.Equal(0, CastleManager.GetInstance().curCastleDBModel.leftHero1);
        CastleManager.GetInstance().curCastleDBModel.leftHero1 = 99;
        Assert.Empty(AllyLineUp.AlliesBySlot);
    }

    [Theory, InlineData(1, false), InlineData(3, true)]
    public void MissingAllyCanBePreviewedAndRecruited(int zone, bool hasPack)
    {
        Player.zoneID = zone;
        Player.stageID = 9;
        AddAlly(1);
        var tab = ShowScreen<HeroHomeTab>(HeroHomeTab.Create());
        tab.Node.Find<SegmentedControl>()!.SelectedIndex = 1;
        tab.SelectHero(Game.GetAlliesHeroWithID(7)!);
        // Another ally may arrive late, because the payment took a while.
        Reward.Give([new(BonusItems.BonusItemType.AllyHero, Id: 8)], CurrencySource.IAP);
        Engine.Play(0.5);
        Assert.Contains(Engine.FindAll<HeroUICell>(), static cell => cell.curHero == Owned.GetAlliesHeroWithID(2));
        Input.Tap(Engine.FindAll<Button>().Single(static button => button.ActiveInHierarchy));
        Engine.Play(1);
        var page = Engine.Find<HeroSupportDetailUI>()!;
        page.Node.Find<SegmentedControl>()!.SelectedIndex = 2;
        Assert.Equal(3, page.curHero!.evolutionLevel);
        Assert.Equal(
            hasPack,
            page.Node.FindAll<Button>().Any(static button => button.Active && button.Text == "allies_pack")
        );
        var recruit = AddAlly(7);
        Assert.Equal(recruit, page.curHero);
    }

    [
        Theory,
        InlineData(9, 100, 0, 900, 0),
        InlineData(10, 100, 0, 2000, 0),
        InlineData(9, 100, 3, 0, 27),
        InlineData(10, 100, 3, 0, 35),
        InlineData(20, 100, 3, 0, 70)
    ]
    public void AllyLevelPriceJumpsEveryTenthLevel(int level, int coinsUp, int gemsUp, int coins, int gems)
    {
        var ally = AddAlly(1);
        ally.level = level;
        ally.evolutionList[0].goldLvUp = coinsUp;
        ally.evolutionList[0].gemLvUp = gemsUp;
        Player.money = coins;
        Player.diamond = gems;
        Assert.Equal(
            (UpgradeRefusal.None, level + 1, 0, 0),
            (AllyUpgrade.LevelUp(ally), ally.level, Player.money, Player.diamond)
        );
        Assert.Equal(
            (UpgradeRefusal.Locked, 1),
            (AllyUpgrade.LevelUp(Game.GetAlliesHeroWithID(5)!), Owned.listAllyHeroesDB.Count)
        );
    }

    [Fact]
    public void AllySkillsAreUpgradedAndSavedSeparately()
    {
        var upgraded = AddAlly(1);
        var other = AddAlly(1);
        Player.money = 1e6;
        Assert.Equal(UpgradeRefusal.None, HeroUpgrade.UpgradeSkill(upgraded, upgraded.skillList[0]));
        SaveAndRestart();
        Assert.Equal(
            (2, 1),
            (
                Owned.GetAlliesHeroWithID(upgraded.index)!.skillList[0].level,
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
    public void EvolutionChanceDependsOnMaterialStars(int stars, int[] materials, float chance) =>
        Assert.Equal(
            chance,
            AllyEvolution.GetSuccessChance(AddAlly(2, stars), [.. materials.Select(static star => AddAlly(2, star))])
        );

    [Fact]
    public void VideoRaisesEvolutionChanceBeforeMaterialsAreChosen()
    {
        var ally = AddAlly(2);
        var evolution = Scenes
            .Current.Add(new Canvas { Children = [new AlliesEvolutionControl()] })
            .Find<AlliesEvolutionControl>()!;
        evolution.SetAlly(ally);
        Engine.Play(0.1);
        Input.Tap(evolution.FindAll<VideoButton>().Single());
        Engine.Play(0.5);
        Assert.Contains(evolution.FindAll<Label>(), static label => label.DisplayedText == "10%");
        Assert.Equal(UpgradeRefusal.Locked, AllyEvolution.GetEvolveRefusal(ally, []));
    }

    /// <summary>
    /// Allies in the castle can't be given away. The player must not buy another one instead, but shouldn't give away
    /// the stronger one either. <paramref name="levelInCastle"/> is 0 if there is no other ally of this kind.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "ally_evolve_copies")]
    [InlineData(5, 1, "ally_evolve_recall")]
    [InlineData(6, 1, "ally_evolve_copies")]
    [InlineData(5, 2, "ally_evolve_copies")]
    public void EvolutionPointsToSameAllyInCastle(int levelInCastle, int starsInCastle, string hint)
    {
        SetCastleLevel(2);
        if (levelInCastle > 0)
        {
            var other = AddAlly(2);
            other.level = levelInCastle;
            other.evolutionLevel = starsInCastle;
            AllyLineUp.SetAlly(1, other);
        }
        var ally = AddAlly(2);
        ally.level = 5;
        var evolution = Scenes
            .Current.Add(new Canvas { Children = [new AlliesEvolutionControl()] })
            .Find<AlliesEvolutionControl>()!;
        evolution.SetAlly(ally);
        Assert.Contains(evolution.FindAll<Label>(), label => label.Text == hint);
    }

    /// <summary>Selects the first suitable ally as material on the evolution page, and presses the button.</summary>
    static void PressEvolution(CharacterModel ally)
    {
        var evolution = Scenes
            .Current.Add(new Canvas { Children = [new AlliesEvolutionControl()] })
            .Find<AlliesEvolutionControl>()!;
        evolution.SetAlly(ally);
        Engine.Play(0.1);
        Input.Tap(evolution.FindAll<HeroUICell>().First());
        Engine.Play(1);
        Input.Tap(Engine.Find<ChooseFighterUI>()!.FirstCell!);
        Engine.Play(1);
        evolution.EvolutionHeroAction();
    }

    [Theory, InlineData(1, false), InlineData(80, true)]
    public void EvolutionAsksBeforeUsingUpTrainedAlly(int level, bool asks)
    {
        Player.money = 5000;
        var ally = AddAlly(2);
        AddAlly(2, stars: 2).level = level;
        PressEvolution(ally);
        Assert.Equal((asks ? 1 : 2, asks), (ally.evolutionLevel, PopupManager.Top is PopupConfirmController));
        if (asks)
            ConfirmQuestion();
        Assert.Equal((2, 1, 0), (ally.evolutionLevel, Owned.listAllyHeroesDB.Count, Player.money));
    }

    /// <summary>Nothing can hurt allies in battle, so the popup must not praise their health.</summary>
    [Fact]
    public void EvolutionPopupFitsAllies()
    {
        var popup = PopupManager.Open<DevuriEvolutionHeroUI>();
        popup.EvolutionHero(AddAlly(6), AddAlly(6, 2), static () => true);
        Engine.Play(5);
        string[] stats = ["blood", "armor", "damage", "hero_level_cap"];
        Assert.Equal(
            ["damage", "hero_level_cap"],
            popup.Node.FindAll<Label>().Select(static label => label.Text).Where(stats.Contains)
        );
        Assert.Empty(Log.Errors);
    }

    /// <summary>A sure evolution and a risky one open different questions.</summary>
    [Theory, InlineData(2), InlineData(1)]
    public void EvolutionQuestionNamesItsPrice(int materialStars)
    {
        var ally = AddAlly(2);
        AddAlly(2, materialStars);
        var price = HeroUpgrade.FindNextEvolution(ally)!;
        price.goldEvolution = 700;
        price.gemEvolution = 35;
        Player.money = 1e6;
        Player.diamond = 1000;
        PressEvolution(ally);
        Engine.Play(1);
        var question = Engine.Find<PopupConfirmController>()!.Node;
        string[] shown =
        [
            .. question.FindAll<Label>().Select(static label => label.DisplayedText),
            .. question.FindAll<ItemCell>().Select(static cell => cell.Amount),
        ];
        Assert.All((string[])["700", "35"], amount => Assert.Contains(amount, shown));
    }

    [Fact]
    public void AllyCanUnequipWeaponButHeroCannot()
    {
        GiveHeroes(1);
        var ally = AddAlly(2);
        var gun = Owned.AddNewItems(Game.GetItemWithId(1)!, 1, 1)._itemModel!;
        var other = Owned.AddNewItems(Game.GetItemWithId(1)!, 1, 1)._itemModel!;
        HeroEquipment.Equip(ally, gun);
        HeroEquipment.Equip(GetHero(1), other);
        HeroEquipment.Unequip(gun);
        HeroEquipment.Unequip(other);
        Assert.Equal(
            (null, other),
            (HeroEquipment.FindEquipped(ally, ItemType.Weapon), HeroEquipment.FindEquipped(GetHero(1), ItemType.Weapon))
        );
    }

    [Fact]
    public void OpenAllyPageOffersEvolutionAsSoonAsItIsAffordable()
    {
        var page = PopupManager.Open<HeroSupportDetailUI>();
        AddAlly(2);
        page.SetHeroData(AddAlly(2));
        var evolution = page.Node.Find<AlliesEvolutionControl>()!;
        evolution.Find<HeroUICell>()!.Click();
        ((HeroUICell)Engine.Find<ChooseFighterUI>()!.FirstCell!).Click();
        Engine.Play(0.5);
        var evolve = evolution.FindAll<PriceButton>().Single();
        Assert.False(evolve.IsAffordable);
        Player.money = Player.diamond = 1_000_000;
        Engine.Play(0.1);
        Assert.True(evolve.IsAffordable);
    }

    [Fact]
    public void AllyEvolutionIsPaidEvenWhenItFails()
    {
        SetCastleLevel(2);
        var ally = AddAlly(2);
        var guard = AddAlly(2);
        AllyLineUp.SetAlly(1, guard);
        Assert.Empty(AllyEvolution.GetMaterials(ally));
        var results = new HashSet<bool>();
        for (var i = 0; i < 200 && results.Count < 2; i++)
        {
            // If all attempts have succeeded, start again.
            if (ally.evolutionLevel == ally.evolutionList.Count)
                ally.evolutionLevel = 1;
            var before = ally.evolutionLevel;
            var material = AddAlly(2, before);
            var weapon = Owned.AddNewItems(Game.GetItemWithId(1)!, 1, 1);
            HeroEquipment.Equip(material, weapon._itemModel!);
            Assert.Equal(
                UpgradeRefusal.Coins,
                before == 1 ? AllyEvolution.GetEvolveRefusal(ally, [material]) : UpgradeRefusal.Coins
            );
            var price = HeroUpgrade.FindNextEvolution(ally)!;
            Player.money = price.goldEvolution;
            Player.diamond = price.gemEvolution;
            AllyEvolution.NextAttemptBonus.Value = AllyEvolution.VideoBonus;
            var success = AllyEvolution.TryEvolve(ally, [material]);
            results.Add(success);
            PlayerManager.GetInstance().FlushRows();
            Assert.Equal(
                (Math.Max(1, before + (success ? 1 : -1)), 2, 0, 0, 0, 0),
                (
                    ally.evolutionLevel,
                    Owned.listAllyHeroesDB.Count,
                    Player.money,
                    Player.diamond,
                    weapon.equip,
                    AllyEvolution.NextAttemptBonus.Value
                )
            );
        }
        Assert.Equal(2, results.Count);
        SaveAndRestart();
        Assert.Equal(
            (2, ally.evolutionLevel),
            (Owned.listAllyHeroesDB.Count, Owned.GetAlliesHeroWithID(ally.index)!.evolutionLevel)
        );
    }
}
