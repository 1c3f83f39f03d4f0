namespace Tolvane.QV.Tests;

public sealed class HeroGrowthTests : ProgressionHost
{
    readonly CharacterModel hero;
    EvolutionLevel CurrentEvolution => hero.evolutionList[hero.evolutionLevel - 1];

    public HeroGrowthTests()
    {
        GiveHeroes(1, 2);
        hero = GetHero(1);
        Player.money = 1e6;
        Player.diamond = 0;
        Player.goldenStar = 1;
        CurrentEvolution.goldLvUp = 100;
        CurrentEvolution.gemLvUp = 0;
        CurrentEvolution.maxLevel = 20;
    }

    HeroDetailUI OpenDetail()
    {
        var detail = PopupManager.Open<HeroDetailUI>();
        detail.SetHeroData(hero);
        Engine.Play(0.5);
        return detail;
    }

    static Button FindButton(HeroDetailUI detail, string word) =>
        detail
            .Node.FindAll<Button>()
            .First(button => button.Active && button.Text == word && button.Kind == ButtonKind.Primary);

    [Theory, InlineData(1, 100), InlineData(11, 196)]
    public void HeroLevelPriceGrowsWithLevel(int level, double price)
    {
        hero.level = level;
        Assert.Equal(UpgradeRefusal.None, HeroUpgrade.LevelUpWithCoins(hero));
        Assert.Equal(1e6 - price, Player.money);
    }

    [Theory]
    [InlineData(20, 1e6, 999, 1, UpgradeRefusal.MaxLevel, UpgradeRefusal.MaxLevel)]
    [InlineData(11, 195, 999, 0, UpgradeRefusal.Coins, UpgradeRefusal.VipTokens)]
    [InlineData(19, 1e6, 23, 1, UpgradeRefusal.Gems, UpgradeRefusal.None)]
    public void RefusedHeroUpgradeCostsNothing(
        int level,
        double coins,
        int gems,
        int tokens,
        UpgradeRefusal forCoins,
        UpgradeRefusal forToken
    )
    {
        hero.level = level;
        CurrentEvolution.gemLvUp = 1;
        Player.money = coins;
        Player.diamond = gems;
        Player.goldenStar = tokens;
        Assert.Equal(forCoins, HeroUpgrade.LevelUpWithCoins(hero));
        Assert.Equal((coins, gems, level), (Player.money, Player.diamond, hero.level));
        Assert.Equal(forToken, HeroUpgrade.LevelUpWithVipToken(hero));
    }

    [Fact]
    public void LockedHeroCannotBeUpgraded()
    {
        var locked = Game.listMainCharacter.listCharacters.First(static hero => hero.charID == 3);
        Assert.Equal(
            (UpgradeRefusal.Locked, UpgradeRefusal.Locked),
            (HeroUpgrade.LevelUpWithCoins(locked), HeroUpgrade.LevelUpWithVipToken(locked))
        );
        Assert.Equal((1e6, 1), (Player.money, Player.goldenStar));
    }

    [Theory, InlineData(9, 1, 3420), InlineData(5, 5, 131 + 140 + 150 + 160 + 2 * 10 * 171)]
    public void EndlessLevelsCostTokensAndAreSavedSeparately(int level, int levels, double price)
    {
        var endlessHero = hero.Copy();
        endlessHero.level = level;
        Player.token = 5000;
        Assert.Equal(UpgradeRefusal.None, HeroLevelPricing.Tokens.Buy(endlessHero, levels));
        Assert.Equal(5000 - price, Player.token);
        var row = Owned.listMainHeroesDB[1];
        Assert.Equal((level + levels, 1), (row.enlessLevel, row.level));
    }

    [Fact]
    public void HeldUpgradeButtonBuysSeveralLevels()
    {
        var button = FindButton(OpenDetail(), "level_up");
        Input.Tap(button);
        Assert.Equal(2, hero.level);
        HoldButton(button, 1);
        Assert.Equal(11, hero.level);
    }

    static void HoldButton(IPress button, float seconds)
    {
        button.OnDown(null!);
        for (var at = 0f; at <= seconds; at += 1 / 60f)
            button.OnHold(null!, at);
        button.OnClick(new(0, default));
    }

    [Fact]
    public void HeldSkillButtonBuysLevelsUntilCoinsRunOut()
    {
        var popup = PopupManager.Open<SkillDetailUI>();
        popup.SetSkillDetail(hero, 0);
        Engine.Play(0.5);
        var button = popup.Node.Find<PriceButton>()!;
        HoldButton(button, 1);
        Assert.Equal(10, hero.skillList[0].level);
        Player.money = 0;
        popup.SetSkillDetail(hero, 0);
        HoldButton(button, 0.4f);
        Assert.NotEqual(popup, PopupManager.Top);
    }

    /// <summary>Checks the snow of hero 8. The rows are the slow, its duration and the cooldown.</summary>
    [Fact]
    public void SlowingSkillShowsDurationOnce()
    {
        GiveHeroes(8);
        var popup = PopupManager.Open<SkillDetailUI>();
        popup.SetSkillDetail(GetHero(8), 0);
        Assert.Equal(3, popup.Node.FindAll<StatRow>().Count());
    }

    /// <summary>
    /// Checks the second skill of hero 9. It strengthens the hero, so its damage must not look like that of a hit.
    /// </summary>
    [Fact]
    public void PassiveSkillShowsDamageAsBonus()
    {
        GiveHeroes(9);
        var popup = PopupManager.Open<SkillDetailUI>();
        popup.SetSkillDetail(GetHero(9), 1);
        var names = popup.Node.FindAll<StatRow>().Select(static row => row.Find<Label>()!.Text);
        Assert.Equal(["damage_crease", "duaration"], names);
    }

    [Theory, InlineData(1, false), InlineData(2, true)]
    public void HeroTutorialWaitsForSecondSkill(int stars, bool starts)
    {
        Player.Tutorial = 9;
        hero.evolutionLevel = stars;
        OpenDetail();
        Assert.Equal(starts, Game.onTutorial);
    }

    [Fact]
    public void HeroTutorialWaitsIfPageIsClosedAtOnce()
    {
        Player.Tutorial = 9;
        hero.evolutionLevel = 2;
        var page = PopupManager.Open<HeroDetailUI>();
        page.SetHeroData(hero);
        Engine.Play(0.15);
        page.OnBack();
        Engine.Play(0.5);
        Assert.False(Game.onTutorial);
        Assert.True(TutorialHeroInfo.IsDueFor(hero));
    }

    [Fact]
    public void HeroTutorialWaitsWhileSkillPopupIsOpen()
    {
        OpenDetail();
        Tutorial.Begin(new TutorialHeroInfo());
        Engine.Play(4);
        PopupManager.Open<SkillDetailUI>().SetSkillDetail(hero, 0);
        Engine.Play(1);
        MainController.GetInstance().ShowAlertNoCoins();
        Engine.Play(2);
        Assert.Null(Engine.Find<ChatBox>());
        PopupManager.Top!.Close();
        PopupManager.Top!.Close();
        Engine.Play(1);
        Assert.NotNull(Engine.Find<ChatBox>());
        Engine.Play(4);
        PopupManager.Open<PopupHeroBuff>();
        Engine.Play(0.5);
        // While the last message fades out, closing it doesn't count as skipping the tutorial.
        PressButton("battle_skip");
        Assert.True(Tutorial.CanStart<TutorialHeroInfo>());
        Assert.Null(Engine.Find<ChatBox>());
    }

    [Theory]
    [InlineData(5, "max_level", false), InlineData(5, "treasure_boxes", true, 8), InlineData(99, "evolution", true, 8)]
    public void MaxLevelHeroShowsWayToNextStar(int cards, string buttonText, bool isEnabled, int stage = 0)
    {
        Player.zoneID = 1;
        Player.stageID = stage;
        hero.level = CurrentEvolution.maxLevel;
        DevuriSaveGameManager.instance.AddHeroCard(cards, 1);
        var button = OpenDetail()
            .Node.FindAll<Button>()
            .Single(button => button.Active && button.Height == 168 && button.Text == buttonText);
        Assert.Equal(isEnabled, button.IsInteractable);
    }

    [Fact]
    public void EvolveButtonShowsHowManyCardsAreMissing()
    {
        DevuriSaveGameManager.instance.AddHeroCard(3, 1);
        Input.Tap(OpenDetail().Node.FindAll<Button>().Single(static button => button.Text == "evolution"));
        Engine.Play(0.5);
        Assert.Equal(1, hero.evolutionLevel);
        Assert.Contains(
            PopupManager.Top!.Node.FindAll<Label>(),
            label => label.Text == Texts.Localize("hero_cards_missing", hero.evolutionList[1].numbCardEvolution - 3)
        );
    }

    [Fact]
    public void HeroUpgradesAreSavedAndIncreaseDamage()
    {
        var before = GetDamage(hero);
        DevuriSaveGameManager.instance.AddHeroCard(12, 1);
        HeroUpgrade.LevelUpWithCoins(hero);
        Assert.True(HeroUpgrade.Evolve(hero));
        Assert.False(HeroUpgrade.Evolve(hero));
        Assert.Equal(UpgradeRefusal.None, HeroUpgrade.UpgradeSkill(hero, hero.skillList[0]));
        Assert.Equal(UpgradeRefusal.None, HeroUpgrade.UpgradeSkill(hero, hero.skillList[1]));
        SaveAndRestart();
        DevuriSaveGameManager.instance.InitAllData();
        var saved = GetHero(1);
        Assert.Equal(
            (2, 2, 2, 2, 1),
            (
                saved.level,
                saved.evolutionLevel,
                saved.skillList[0].level,
                saved.skillList[1].level,
                saved.skillList[2].level
            )
        );
        Assert.Equal(2, HeroUpgrade.GetCardCount(saved));
        Assert.True(GetDamage(saved) > before);
    }

    static double GetDamage(CharacterModel hero)
    {
        var stats = new HeroData();
        stats.SetHeroModel(hero);
        return stats.GetHeroDamage();
    }

    [Fact]
    public void SeveralHeroLevelsCostSumOfSinglePrices()
    {
        hero.level = 17;
        Player.money = 295 + 315;
        Assert.Equal((2, 295 + 315), HeroUpgrade.GetAffordableLevels(hero));
        OpenDetail().UpgradeMaxLevel();
        Assert.Equal((19, 0), (hero.level, Player.money));
        Player.money = 1e6;
        Assert.Equal(1, HeroUpgrade.GetAffordableLevels(hero).Levels);
    }

    [Fact]
    public void HeroPageShowsRealGainOfNextLevel()
    {
        HeroEquipment.Equip(hero, Owned.AddNewItems(Game.GetItemWithId(12)!, 1, 40)._itemModel!);
        CurrentEvolution.damage = 10;
        CurrentEvolution._levelUpModel.damage = 2;
        var detail = OpenDetail();
        var damage = detail.Node.FindAll<StatRow>().ElementAt(2);
        var before = double.Parse(damage.Value);
        var gain = double.Parse(damage.Gain);
        Assert.True(gain > 4);
        detail.UpgradeHero();
        Assert.Equal(before + gain, double.Parse(damage.Value), 1.0);
    }

    [Fact]
    public void EvolutionWithResetShowsLossAndAsks()
    {
        var next = HeroUpgrade.FindNextEvolution(hero)!;
        next.goldEvolution = 5000;
        next.gemEvolution = 0;
        hero.level = 20;
        OpenDetail().EvolutionAction();
        var popup = Engine.Find<EvolutionHeroUI>()!;
        Engine.Play(1);
        Assert.Contains(
            popup.Node.FindAll<Label>(),
            static label => label.Text.StartsWith('−') && label.Color == Palette.Bad
        );
        Input.Tap(popup.Node.Find<PriceButton>()!);
        Assert.Equal(20, hero.level);
        Engine.Find<PopupConfirmController>()!.YesAction();
        Engine.Play(6);
        Assert.Equal((1, 2), (hero.level, hero.evolutionLevel));
    }

    [Fact]
    public void MaxLevelHeroCanEvolveWithoutCards()
    {
        var next = HeroUpgrade.FindNextEvolution(hero)!;
        next.goldEvolution = 5000;
        next.gemEvolution = 40;
        Player.diamond = 39;
        hero.level = 19;
        Assert.Equal(UpgradeRefusal.Locked, HeroUpgrade.EvolveWithReset(hero));
        hero.level = 20;
        Assert.Equal(UpgradeRefusal.Gems, HeroUpgrade.EvolveWithReset(hero));
        Player.diamond = 45;
        Assert.Equal(UpgradeRefusal.None, HeroUpgrade.EvolveWithReset(hero));
        Assert.Equal((1, 2, 995_000, 5), (hero.level, hero.evolutionLevel, Player.money, Player.diamond));
        Assert.Equal((1, 2), (Owned.listMainHeroesDB[1].level, Owned.listMainHeroesDB[1].evolutionLevel));
    }

    [Theory, InlineData(3, 10, 1), InlineData(8, 0, 2)]
    public void ClosingEvolutionPopupEarlyKeepsCards(double seconds, int cards, int stars)
    {
        DevuriSaveGameManager.instance.AddHeroCard(10, 1);
        OpenDetail().EvolutionAction();
        Engine.Play(seconds);
        PopupManager.Top!.Close();
        Engine.Play(10);
        Assert.Equal((cards, stars), (HeroUpgrade.GetCardCount(hero), hero.evolutionLevel));
    }

    [Fact]
    public void MaskedHeroKeepsPaceOfWeaponsWhenPageReturns()
    {
        GiveHeroes(7);
        HeroEquipment.Equip(GetHero(7), Owned.AddNewItems(Game.GetItemWithId(1)!, 1, 1)._itemModel!);
        var tab = ShowScreen<HeroHomeTab>(HeroHomeTab.Create());
        tab.SelectHero(GetHero(7));
        for (var visit = 0; visit < 5; visit++)
        {
            tab.Node.Active = false;
            Engine.Play(1.1);
            tab.Node.Active = true;
            Engine.Play(1.1);
        }
        var figure = tab.Node.Find<HeroOutGameUI>()!.Figure!;
        var clips = new List<string?>();
        for (var second = 0; second < 20; second++)
        {
            Engine.Play(1);
            if (clips.LastOrDefault() != figure.CurrentClip)
                clips.Add(figure.CurrentClip);
        }
        Assert.InRange(clips.Count, 4, 5);
    }

    [Fact]
    public void HeroesExchangeWeapons()
    {
        var items = new[] { 1, 5 }.Select(id => Owned.AddNewItems(Game.GetItemWithId(id)!, 1, 1)._itemModel!).ToArray();
        HeroEquipment.Equip(hero, items[0]);
        HeroEquipment.Equip(GetHero(2), items[1]);
        HeroEquipment.Equip(hero, items[1]);
        Assert.Equal((1, 2), (items[1].heroQuipID, items[0].heroQuipID));
        SaveAndRestart();
        Assert.Equal(
            (5, 1),
            (
                HeroEquipment.FindEquipped(GetHero(1), ItemType.Weapon)!.itemID,
                HeroEquipment.FindEquipped(GetHero(2), ItemType.Weapon)!.itemID
            )
        );
    }

    [Fact]
    public void ExchangeNeverGivesHeroUnusableWeapon()
    {
        // The hero offers a gun that only Assault heroes can carry, in exchange for the gun of a Spy.
        var assaultGun = Game.GetItemWithId(FindWeaponId(CharacterType.Assault))!;
        var own = Owned.AddNewItems(assaultGun, 1, 1)._itemModel!;
        var wanted = Owned.AddNewItems(Game.GetItemWithId(5)!, 1, 1)._itemModel!;
        Owned.AddNewItems(Game.GetItemWithId(1)!, 1, 1);
        HeroEquipment.Equip(hero, own);
        HeroEquipment.Equip(GetHero(2), wanted);
        HeroEquipment.Equip(hero, wanted);
        Assert.Equal((0, wanted), (own.equip, HeroEquipment.FindEquipped(hero, ItemType.Weapon)));
        Assert.Equal(1, HeroEquipment.FindEquipped(GetHero(2), ItemType.Weapon)!.itemID);

        static int FindWeaponId(CharacterType type) =>
            GameAssetDataManager
                .GetInstance()
                .itemWeaponAssetData.listItemModel.Find(item =>
                    item.itemType == ItemType.Weapon && item.characterType == type
                )!
                .itemID;
    }

    [Fact]
    public void UnarmedHeroFightsWithPistol()
    {
        Owned.listMainHeroesDB[hero.charID].itemWeapon = 0;
        Assert.Equal([1], Loadout.CreateForBattle(hero).Items.Select(static item => item.itemID));
    }

    [Fact]
    public void UnlockedHeroHasOwnPistol()
    {
        GameItemManager.GetInstance().UnlockMainHero(4, 1, -1);
        var pistol = HeroEquipment.FindEquipped(GetHero(4), ItemType.Weapon)!;
        Assert.True(pistol.IsEquipped);
        GameItemManager.GetInstance().RemoveItem(pistol, 1);
        Owned.AddNewItems(Game.GetItemWithId(5)!, 1, 1);
        Assert.Null(HeroEquipment.FindEquipped(GetHero(4), ItemType.Weapon));
    }
}
