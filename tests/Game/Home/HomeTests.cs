namespace Tolvane.QV.Tests;

public sealed class HomeTests : TestHost
{
    public HomeTests() => Ringwall.Register();

    static GameStageManager Stages => GameStageManager.GetInstance();

    static void SetProgress(int zone, int stage, int stars = 0)
    {
        Player.zoneID = zone;
        Player.stageID = stage;
        if (stage > 0)
            Stages.SaveGameStage(
                new()
                {
                    zoneID = zone,
                    stageID = stage,
                    numbStar = stars,
                }
            );
    }

    [Theory]
    [InlineData(1, 0, 0, 1, 0, 1)]
    [InlineData(1, 4, 0, 4, 0, 1)]
    [InlineData(1, 4, 2, 5, 0, 1)]
    [InlineData(3, 9, 3, 30, 0, 3)]
    [InlineData(3, 10, 1, 31, 1, 1)]
    [InlineData(4, 0, 0, 31, 1, 1)]
    [InlineData(33, 10, 3, 330, 10, 3)]
    [InlineData(34, 0, 0, 330, 10, 3)]
    public void NextStageFollowsLastWonStage(int zone, int stage, int stars, int number, int city, int page)
    {
        SetProgress(zone, stage, stars);
        var next = StageId.NextToPlay;
        Assert.Equal((number, city, page), (next.Number, next.CityIndex, next.ZoneInCity));
    }

    /// <summary>Opens every page after the last stage is won, and again on the next day.</summary>
    [Fact]
    public void AllPagesOpenAfterLastStageIsWon()
    {
        var last = StageId.Last;
        SetProgress(last.Zone, last.Stage - 1, 3);
        Player.Tutorial = 20;
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        _ = new StageWin(last.Level!, 100);
        Assert.Equal((last.Zone, last.Stage), (Player.zoneID, Player.stageID));
        for (var day = 0; day < 2; day++)
        {
            RemoteSettingSaveGame.GetInstance().saleOff = true;
            Scenes.LoadNow(GameDataManager.HomeScene);
            Engine.Play(1);
            foreach (var tab in Enum.GetValues<HomeSection>().Select(HomeController.GetTab).Distinct())
                OpenAndCheck(() => HomeController.instance!.ShowTab(tab, true));
            OpenAndCheck(() => MainController.GetInstance().ShowPopupZones(GameStageManager.GetInstance().curZonePlay));
            OpenAndCheck(MainController.GetInstance().ShowPopupCampaignDetail);
            OpenAndCheck(MainController.OpenBossStage);
            foreach (
                var entry in Enum.GetValues<HomeSection>()
                    .SelectMany(HomeEntries.GetAvailable)
                    .Where(static entry => entry.Feature is not null)
                    .ToList()
            )
                OpenAndCheck(() => MainController.OpenFeature(entry.Feature));
            Device.FixedTime = Device.Now.AddDays(1);
            RestartGame();
            Ringwall.Register();
        }

        static void OpenAndCheck(Action open)
        {
            open();
            Engine.Play(0.8);
            // This logs an error if the picture is missing.
            foreach (var image in Engine.FindAll<Image>())
                if (image.Icon is { } icon)
                    Art.Get(icon.PictureKey);
            PopupManager.CloseAll();
            Engine.Play(0.3);
            Assert.Empty(Log.Errors);
        }
    }

    [Fact]
    public void StageCoinsIncludeNewSubscription()
    {
        SetProgress(5, 1, 3);
        IAPMoneyController.Instance().InitializePurchasing();
        ServicePrompts.AutoAnswer = static _ => "buy";
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        var reward = Engine.Find<GameModeCampaignHomeControl>()!.Node.Find<ItemCell>()!;
        IAPMoneyController
            .Instance()
            .Buy(DevuriSubscriptionManager.GetPackId(DevuriSubscriptionManager.GetInstance().listSubDBModel[1]));
        Engine.Play(1);
        Assert.Equal(MPHelper.FormatGameMoney(Math.Floor(StageId.NextToPlay.Coins * 1.1)), reward.Amount);
    }

    /// <summary>Checks a boss who also pays for the third stars that the player missed before.</summary>
    [Theory, InlineData(100, true), InlineData(40, false)]
    public void BossPaysPromisedScrap(float castleHealth, bool isMaximum)
    {
        SetProgress(2, 4, 2);
        var stage = StageId.NextToPlay;
        Scenes.LoadNow(GameDataManager.HomeScene);
        stage.OpenBattlePopup();
        var promised = Engine
            .Find<RaidLevelController>()!
            .Node.FindAll<ItemCell>()
            .Single(static cell => cell.Caption == "scrap")
            .Amount.Split('–');
        var before = Player.scrap;
        Assert.True(new StageWin(stage.Level!, castleHealth).RecoveredScrap > 0);
        Assert.Equal(MPHelper.FormatGameMoney(Player.scrap - before), promised[isMaximum ? 1 : 0]);
    }

    [Fact]
    public void LockedEndlessTabSaysWhenItOpens()
    {
        static Pressable LoadTab()
        {
            Scenes.LoadNow(GameDataManager.HomeScene);
            Engine.Play(1);
            return Engine.Find<GameTabbar>()!.FindButton(Tabbar.Endless);
        }
        SetProgress(4, 4, 3);
        var tab = LoadTab();
        Assert.True(tab.Active);
        tab.Find<FeatureLock>()!.Click();
        Engine.Play(0.5);
        Assert.Contains(PopupManager.Top!.Node.FindAll<Label>(), static label => label.DisplayedText.Contains("4-5"));
        // The server can turn the mode off. A lock would then promise something that never comes.
        RemoteSettingSaveGame.GetInstance().endlessMode = false;
        Assert.False(LoadTab().Active);
    }

    [Fact]
    public void ZoneListOpensAtNewZoneAfterBossIsDefeated()
    {
        SetProgress(3, 9, 3);
        MainController.GetInstance().ShowPopupZones(3);
        _ = new StageWin(new() { zoneId = 3, id = 10 }, 100);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        var map = PopupManager.Open<WorldMapControl>();
        Engine.Play(1);
        Input.Tap(map.Node.FindAll<IconButton>().Single(static button => button.Text == "home_zones"));
        Assert.Equal(3, Engine.Find<MapListUI>()!.Node.Find<Carousel>()!.PageIndex);
    }

    [Fact]
    public void StageCellsUnlockOneStageAhead()
    {
        SetProgress(2, 3, 2);
        Stages.UnlockStage(2, 4);
        Stages.UnlockStage(2, 5);
        Stages.UnlockStage(1, 7);
        StageCellUI CreateCell(int stage, int page = 2, int filter = 0)
        {
            var cell = new StageCellUI(stage);
            cell.SetStageData(0, page, filter);
            return cell;
        }
        Assert.Equal([false, true, true, false], ((int[])[2, 3, 4, 5]).Select(stage => CreateCell(stage).unlocked));
        Assert.Equal([false, true, false], ((int[])[1, 2, 3]).Select(filter => CreateCell(3, filter: filter).Active));
        Assert.True(CreateCell(9, filter: 1).Active);
        Assert.True(CreateCell(7, page: 1).unlocked);
        Assert.Equal(3, Stages.GetGameStage(1, 7)!.numbStar);
    }

    [Theory]
    [InlineData(3, HomeTab.Fight)]
    [InlineData(4, HomeTab.Shop)]
    public void TabUnlocksAtItsStageAndShowsHintBefore(int stage, HomeTab expectedTab)
    {
        SetProgress(1, stage, 3);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(0.5f);
        Input.Tap(Engine.Find<GameTabbar>()!.FindButton(Tabbar.Shop));
        Engine.Play(0.5f);
        Assert.Equal(expectedTab, HomeController.instance!.curHomeTab);
        if (expectedTab == HomeTab.Fight)
            Assert.Contains(Engine.FindAll<Label>(), static label => label.DisplayedText == "通过 1-4 关后解锁");
    }

    [Fact]
    public void NavigationOpensRequestedPage()
    {
        SetProgress(20, 1, 3);
        Player.Tutorial = 20;
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(0.5);
        Assert.Equal(
            (true, false),
            (
                OpensPage<CannonTabControl>(static () => MainController.OpenFeature(Feature.Cannons)),
                OpensPage<CastleController>(static () => { })
            )
        );
        Assert.True(OpensPage<ListItemTabController>(MainController.ShowInventory));
        Assert.False(OpensPage<ListItemTabController>(static () => MainController.OpenFeature(Feature.Heroes)));
        Assert.False(OpensPage<ListItemTabController>(static () => MainController.OpenFeature(Feature.Workshop)));

        static bool OpensPage<T>(Action navigate)
            where T : Component
        {
            navigate();
            Engine.Play(1);
            return Engine.FindAll<T>().Any(static page => page.Node.ActiveInHierarchy);
        }
    }

    [Fact]
    public void TabOpensPageWithBadge()
    {
        SetProgress(20, 1, 3);
        Player.Tutorial = 20;
        Player.scrap = 1e6;
        for (var stage = 1; stage <= StageId.StagesPerZone; stage++)
            Stages.SaveGameStage(
                new()
                {
                    zoneID = 2,
                    stageID = stage,
                    numbStar = 3,
                }
            );
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Squad.SetHero(0, 1);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        HomeEntries.Find(Feature.Upgrade)!.Visit();
        CastleUpgrade.Castle.level = 2;
        Assert.True(OpensPage<CannonTabControl>(Tabbar.Upgrade));
        Assert.True(OpensPage<ListItemTabController>(Tabbar.Craft));
        Player.scrap = 0;
        Assert.True(OpensPage<CannonTabControl>(Tabbar.Upgrade));
        Assert.False(OpensPage<ListItemTabController>(Tabbar.Craft));
        var map = PopupManager.Open<WorldMapControl>();
        Engine.Play(1);
        Assert.Equal(20, Stages.curZonePlay);
        Input.Tap(map.Node.FindAll<IconButton>().Single(static button => button.BadgeText == "1"));
        Engine.Play(1);
        Assert.Equal(2, Stages.curZonePlay);

        static bool OpensPage<T>(Tabbar tab)
            where T : Component
        {
            Input.Tap(Engine.Find<GameTabbar>()!.FindButton(tab));
            Engine.Play(1);
            return Engine.FindAll<T>().Any(static page => page.Node.ActiveInHierarchy);
        }
    }

    [Theory]
    [InlineData(1, false, 1)]
    [InlineData(1, true, 2)]
    [InlineData(2, true, 2)]
    public void HeroBadgeCountsOnlyHeroesThatCanFight(int squadSize, bool hasFreeSlot, int expectedBadge)
    {
        SetProgress(hasFreeSlot ? 20 : 1, 1, 3);
        if (hasFreeSlot)
            for (var zone = 1; zone < 20; zone++)
                Stages.SaveGameStage(
                    new()
                    {
                        zoneID = zone,
                        stageID = 1,
                        numbStar = 3,
                    }
                );
        Player.money = 1e6;
        foreach (var hero in (int[])[1, 2])
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        for (var slot = 0; slot < squadSize; slot++)
            Squad.SetHero(slot, slot + 1);
        Assert.Equal(expectedBadge, HomeEntries.Find(Feature.Heroes)!.GetClaimableCount());
    }

    /// <summary>
    /// The badge appears once the player has enough coins for the next castle level. The badge for free upgrades, which
    /// selects the page to open, stays empty. Some levels also cost gems.
    /// </summary>
    [Theory]
    [InlineData(10_000, "1")]
    [InlineData(9999, "")]
    [InlineData(40_000, "1", 3, 20)]
    [InlineData(40_000, "", 3, 19)]
    public void CastleBadgeAppearsWhenNextLevelIsAffordable(
        double coins,
        string expectedBadge,
        int level = 2,
        int gems = 0
    )
    {
        SetProgress(4, 1, 3);
        CastleUpgrade.Castle.level = level;
        Player.money = coins;
        Player.diamond = gems;
        var button = new Button();
        var freeButton = new Button();
        HomeEntries.UpdateBadge(button, HomeEntries.Find(Feature.Upgrade)!);
        HomeEntries.UpdateBadge(freeButton, HomeEntries.Find(Feature.Upgrade)!, freeOnly: true);
        Assert.Equal((expectedBadge, ""), (button.BadgeText, freeButton.BadgeText));
        var page = Scenes.Current.Add(new Canvas()).Add(CastleController.Create());
        Assert.Equal(expectedBadge != "", page.Find<PriceButton>()!.BadgeText == "!");
    }

    [Theory]
    [InlineData(20, 200, 1)]
    [InlineData(20, 199, 0)]
    [InlineData(19, 200, 1)]
    public void HeroBadgeCountsAffordableSkills(int level, double coins, int expectedBadge)
    {
        SetProgress(2, 1, 3);
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Squad.SetHero(0, 1);
        Owned.GetMainHeroWithId(1)!.level = level;
        Player.money = coins;
        Assert.Equal(expectedBadge, HomeEntries.Find(Feature.Heroes)!.GetClaimableCount());
    }

    [Theory]
    [InlineData(1, "!")]
    [InlineData(2, "")]
    public void OnlyHeroesWhoCanFightHaveTrainingBadges(int heroId, string badge)
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        Squad.SetHero(0, 1);
        Player.money = 1e6;
        Scenes.Current.Add(new Canvas { Children = [HeroHomeTab.Create()] });
        var tab = Engine.Find<HeroHomeTab>()!;
        tab.SelectHero(Owned.GetMainHeroWithId(heroId)!);
        var train = Engine.FindAll<PrimaryButton>().Single(static button => button.Text == "hero_train");
        tab.OpenDetail();
        var page = (HeroDetailUI)PopupManager.Top!;
        var skill = page.Node.FindAll<SkillCell>().First();
        var levelUp = page.Node.FindAll<PriceButton>().First(static button => button.Prices[0].Icon == Icons.Coins);
        Assert.Equal((badge, badge, badge), (train.BadgeText, skill.BadgeText, levelUp.BadgeText));
    }

    [Fact]
    public void OpenHeroPageShowsWhoCanBeTrainedWithNewCoins()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Squad.SetHero(0, 1);
        Player.money = 0;
        Scenes.Current.Add(new Canvas { Children = [HeroHomeTab.Create()] });
        var badges = Engine
            .FindAll<PrimaryButton>()
            .Where(static button => button.Text == "hero_train")
            .Concat<Pressable>(Engine.FindAll<HeroUICell>().Where(static cell => cell.IsSelected))
            .Select(static widget => widget.BadgeText);
        Engine.Play(0.1);
        Assert.Equal(["", ""], badges);
        Player.money = 1e6;
        Engine.Play(0.1);
        Assert.Equal(["!", "!"], badges);
        // Recycled guns bring scrap, and the gifts for stars contain hero cards. Both popups open above this page.
        SetProgress(4, 1);
        Player.scrap = 1e6;
        Reward.Give([new(BonusItems.BonusItemType.MainHero, 3, 1)], CurrencySource.StarReward);
        Engine.Play(0.1);
        Assert.Equal("!", Engine.FindAll<HeroSlot>()[0].BadgeText);
        Assert.Contains(Engine.FindAll<Label>(), static label => label.DisplayedText.StartsWith("3 / "));
    }

    [Fact]
    public void HeroWonAboveOpenHeroPageCanBeTrained()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Scenes.Current.Add(new Canvas { Children = [HeroHomeTab.Create()] });
        Reward.Give([new(BonusItems.BonusItemType.MainHero, Id: 2)], CurrencySource.StarReward);
        Player.money = 1e6;
        Engine.Play(0.1);
        Input.Tap(Engine.FindAll<HeroUICell>().Single(static cell => cell.curHero!.charID == 2));
        PressButton("hero_train");
        Input.Tap(Engine.FindAll<PriceButton>().First(static button => button.Prices[0].Icon == Icons.Coins));
        Assert.Equal(2, Owned.GetMainHeroWithId(2)!.level);
    }

    [Fact]
    public void SkillsOfMissingHeroCanBeReadButNotUpgraded()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Player.money = 1e6;
        Scenes.Current.Add(new Canvas { Children = [HeroHomeTab.Create()] });
        Assert.Null(Engine.Find<EntryButton>());
        Input.Tap(Engine.FindAll<HeroUICell>().Single(static cell => cell.curHero!.charID == 5));
        Input.Tap(Engine.Find<EntryButton>()!);
        var popup = (SkillDetailUI)PopupManager.Top!;
        Assert.Equal((5, 1), (popup.curHero!.charID, popup.curSkill!.skillID));
        Assert.DoesNotContain(popup.Node.FindAll<PriceButton>(), static button => button.ActiveInHierarchy);
    }

    [Fact]
    public void AutoEquipIsOfferedOnlyWhileItChangesSomething()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Scenes.Current.Add(new Canvas { Children = [HeroHomeTab.Create()] });
        var autoEquip = Engine.FindAll<Button>().Single(static button => button.Text == "auto_equip");
        Assert.False(autoEquip.IsInteractable);
        Reward.Give([new(BonusItems.BonusItemType.ItemArmor, Id: 202)], CurrencySource.Other);
        Engine.Play(0.1);
        PressButton("auto_equip");
        Assert.Equal(202, HeroEquipment.FindEquipped(Owned.GetMainHeroWithId(1)!, ItemType.Armor)?.itemID);
        Assert.False(autoEquip.IsInteractable);
    }

    /// <summary>
    /// Checks that players who train the hero with which the page opens don't spend all coins on the main hero.
    /// </summary>
    [Theory, InlineData(1e6, 2), InlineData(0, 1)]
    public void HeroPageOpensWithCheapestTraining(double coins, int expectedHero)
    {
        foreach (var id in (int[])[1, 2])
        {
            GameItemManager.GetInstance().UnlockMainHero(id, 1, 0);
            Squad.SetHero(id - 1, id);
        }
        Player.mainHero = 1;
        Owned.GetMainHeroWithId(1)!.level = 10;
        Player.money = coins;
        Reward.Give([new(BonusItems.BonusItemType.AllyHero, Id: 3)], CurrencySource.Other);
        Scenes.Current.Add(new Canvas { Children = [HeroHomeTab.Create()] });
        Assert.Equal(expectedHero, GetSelectedHero());
        // Heroes and allies have separate IDs, so the preview of an ally must not select the hero with the same ID.
        var pages = Engine.Find<SegmentedControl>()!;
        pages.SelectedIndex = 1;
        Engine.Find<HeroHomeTab>()!.SelectHero(Game.GetAlliesHeroWithID(3 - expectedHero)!);
        pages.SelectedIndex = 0;
        Assert.Equal(expectedHero, GetSelectedHero());

        static int GetSelectedHero() =>
            Engine.FindAll<HeroUICell>().Single(static cell => cell.IsSelected).curHero!.charID;
    }

    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(1, 2, false)] // the hero's next level is cheaper
    [InlineData(20, 2, true)]
    public void SkillIsSuggestedUnlessHeroLevelIsCheaper(int heroLevel, int skillLevel, bool isSuggested)
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        var hero = Owned.GetMainHeroWithId(1)!;
        hero.level = heroLevel;
        hero.skillList[0].level = skillLevel;
        Player.money = 1e6;
        Assert.Equal(isSuggested, HeroUpgrade.ShouldUpgradeSkill(hero, hero.skillList[0]));
    }

    [Theory]
    [InlineData(3, 9, 1)]
    [InlineData(3, 8, 0)]
    [InlineData(3, 1000, 0, false)]
    [InlineData(4, 16, 0)]
    [InlineData(4, 18, 1, false)]
    public void WorkshopBadgeAppearsWhenWeaponUpgradeIsCheap(
        int zone,
        int scrapPerPrice,
        int expectedBadge,
        bool hasSeenShop = true
    )
    {
        SetProgress(zone, 1, 3);
        if (hasSeenShop)
            SeenFeatures.MarkIntroduced(Feature.Shop);
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Squad.SetHero(0, 1);
        var gun = HeroEquipment.FindEquipped(Owned.GetMainHeroWithId(1)!, ItemType.Weapon)!;
        gun.level = 3;
        Player.scrap = scrapPerPrice * gun.NextLevelPrice;
        // Three levels are suggested at once. Otherwise, the badge would return after each victory.
        for (var i = 0; i < 3; i++)
        {
            Assert.Equal(expectedBadge, CountBadges());
            Assert.Null(ItemUpgrade.LevelUpWithScrap(gun));
        }
        Assert.Equal(0, CountBadges());

        static int CountBadges() => HomeEntries.Find(Feature.Workshop)!.GetClaimableCount();
    }

    [Theory]
    [InlineData(999.99, "999")]
    [InlineData(1234.99, "1.23K")]
    public void CoinBalanceIsRoundedDown(double money, string shown)
    {
        Player.money = money;
        Scenes.Current.Add(new Canvas { Children = [PlayerController.CreateCurrencyBar()] });
        Assert.Equal(shown, Engine.FindAll<CurrencyChip>()[0].AmountLabel.Text);
    }

    [Fact]
    public void TooltipOfBalanceNamesCurrency()
    {
        Scenes.Current.Add(new Canvas { Children = [PlayerController.CreateCurrencyBar()] });
        Engine.Find<PlayerController>()!.ShowTabHeroes();
        Engine.Play(0.1);
        var tickets = Engine.FindAll<CurrencyChip>().Single(static chip => chip.Icon == Icons.Ticket);
        tickets.AttachedComponents.OfType<Tooltip>().Single().Open();
        Assert.Contains(Engine.FindAll<Label>(), static label => label.DisplayedText == "金星券");
    }

    [Fact]
    public void CastlePageShowsCoinsWhenHomeOpensThere()
    {
        SetProgress(4, 1);
        Game.lastTabSelect = Tabbar.Upgrade;
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        Assert.Equal(HomeTab.Upgrade, HomeController.instance!.curHomeTab);
        Assert.Contains(
            Engine.FindAll<CurrencyChip>(),
            static chip => chip.ActiveInHierarchy && chip.Icon == Icons.Coins
        );
    }

    [Fact]
    public void BalancesChangeTogetherWithTab()
    {
        static string GetShownIcons() =>
            string.Join(
                ' ',
                Engine
                    .FindAll<CurrencyChip>()
                    .Where(static chip => chip.ActiveInHierarchy)
                    .Select(static chip => chip.Icon)
            );
        SetProgress(4, 1);
        Player.goldenStar = 1;
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        List<string> shown = [GetShownIcons()];
        HomeController.instance!.ShowTab(Tabbar.Upgrade, true);
        for (var frame = 0; frame < 60; frame++)
        {
            if (GetShownIcons() != shown[^1])
                shown.Add(GetShownIcons());
            Engine.Step(1 / 60f);
        }
        Assert.Equal(2, shown.Count);
        // The page stays open if the player returns to it before the tab has changed.
        HomeController.instance.ShowTab(Tabbar.Fight, true);
        Engine.Play(0.1);
        HomeController.instance.ShowTab(Tabbar.Upgrade, true);
        Engine.Play(1);
        Assert.Equal(shown[1], GetShownIcons());
    }

    [Fact]
    public void OpenCurrencyBarFollowsLanguage()
    {
        Player.money = 99_400;
        Scenes.Current.Add(new Canvas { Children = [PlayerController.CreateCurrencyBar()] });
        Texts.SetLanguage("de");
        Assert.Equal("99,4K", Engine.FindAll<CurrencyChip>()[0].AmountLabel.Text);
    }

    [Fact]
    public void HomeGiftsAreGivenOnce()
    {
        var coins = Player.money;
        Stored.ForComputer("CoinBonusFromPushMsg", 0).Value = 500;
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(40);
        Input.Tap(Engine.FindAll<Button>().Single(static button => button.Text == "quest_chest_take"));
        Engine.Play(1);
        Assert.Equal(coins + 500, Player.money);
        var thanks = PopupManager.Open<PopupFinishTutorialUI>();
        thanks.ClaimAction();
        thanks.ClaimAction();
        Engine.Play(2);
        Assert.Equal(coins + 10500, Player.money);
    }

    [Fact]
    public void TutorialWaitsUntilOpenQuestionIsAnswered()
    {
        MainController.GetInstance().ShowPopupConfirm("", "buy", "buy", null, null, "cancel");
        Tutorial.Begin(new TutorialUpgradeCastle());
        Engine.Play(1);
        Input.Tap(Engine.FindAll<Button>().Single(static button => button.Text == "cancel"));
        Engine.Play(2);
        Assert.Null(PopupManager.Top);
        Assert.True(Engine.FindAll<ChatBox>().Length > 0);
    }

    [Fact]
    public void BackKeyReturnsToPreviousTab()
    {
        SetProgress(2, 1);
        SeenFeatures.MarkIntroduced(Feature.Shop);
        Game.lastTabSelect = Tabbar.Shop;
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        var home = HomeController.instance!;
        Assert.Equal(HomeTab.Shop, home.curHomeTab);
        home.ShowTab(Tabbar.Heroes, true);
        home.ShowTab(Tabbar.Heroes, true);
        Assert.Equal(HomeTab.Shop, home.previewTab);
        PressBack();
        Assert.Equal((HomeTab.Shop, Tabbar.Shop), (home.curHomeTab, Game.lastTabSelect));
        PressBack();
        Assert.IsType<PopupConfirmController>(PopupManager.Top);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void OnlyNewTabReactsToTapsWhileTabsChange()
    {
        SetProgress(2, 1);
        Player.Tutorial = 20;
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        HomeController.instance!.ShowTab(Tabbar.Heroes, true);
        Engine.Play(0.3);
        var heroButton = (Widget)Scenes.Current.Find(TutorialTargets.TrainHero)!;
        Assert.True(Input.CanTap(heroButton));
        Engine.Play(0.3);
        HomeController.instance.ShowTab(Tabbar.Fight, true);
        Engine.Play(0.1);
        Assert.False(Input.CanTap(heroButton));
    }

    [Fact]
    public void MapStartsBattleOnlyWithHero()
    {
        SetProgress(1, 3, 3);
        Stages.UnlockStage(1, 4);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        Engine.Find<GameModeCampaignHomeControl>()!.CampaignAction();
        Engine.Play(1);
        Input.Tap(Engine.FindAll<CityOnMapControl>()[0]);
        Engine.Play(1);
        var cells = Engine.FindAll<StageCellUI>();
        Input.Tap(cells[4]);
        Engine.Play(1);
        Assert.Null(Engine.Find<RaidLevelController>());
        PressBack();
        Input.Tap(cells[3]);
        Engine.Play(1);
        PressInBattlePopup("home_start");
        Engine.Play(1);
        Assert.IsType<AlertController>(PopupManager.Top);
        Assert.Equal(GameDataManager.HomeScene, Scenes.CurrentName);
        PressBack();
        PressBack();
        Assert.NotNull(Engine.Find<CityMapDetailUI>());
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        CastleManager.GetInstance().curCastleDBModel.mainHero1 = 1;
        Input.Tap(cells[3]);
        Engine.Play(1);
        PressInBattlePopup("home_start");
        Engine.Play(3);
        Assert.Equal(("GamePlay_NewUser", 4), (Scenes.CurrentName, Game.curLevelSelect!.id));
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void CityPackIsHiddenAfterPurchase()
    {
        SetProgress(2, 8, 3);
        IAPMoneyController.Instance().InitializePurchasing();
        ServicePrompts.AutoAnswer = static _ => "buy";
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        StageId.NextToPlay.OpenBattlePopup();
        var pack = Engine.FindAll<IconButton>().Single(static button => button.Text == "home_pack");
        var squad = Engine.Find<SquadUI>()!;
        OpenAndCloseHeroList();
        Assert.True(pack.ActiveInHierarchy);
        IAPMoneyController.Instance().Buy(IAPOfferManager.FindCityPack(StageId.NextToPlay.CityIndex)!.packID);
        Engine.Play(1);
        OpenAndCloseHeroList();
        Assert.False(pack.ActiveInHierarchy);

        void OpenAndCloseHeroList()
        {
            squad.ShowListHero();
            Engine.Play(0.5);
            Assert.False(pack.ActiveInHierarchy);
            Assert.True(squad.TryCloseList());
        }
    }

    /// <summary>The button must not look like the free gifts, because some players can't read yet.</summary>
    [Fact]
    public void CityPackHasIconOfOffers()
    {
        SetProgress(2, 8, 3);
        IAPMoneyController.Instance().InitializePurchasing();
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        StageId.NextToPlay.OpenBattlePopup();
        var pack = Engine.FindAll<IconButton>().Single(static button => button.Text == "home_pack");
        var offers = Engine.FindAll<HomeGroup>().Single(static group => group.Section == HomeSection.Offers);
        Assert.True(pack.ActiveInHierarchy);
        Assert.Equal(offers.FindAll<IconButton>().Single().Picture.Icon, pack.Picture.Icon);
    }

    [Fact]
    public void TeamButtonMarksHeroFromCityPack()
    {
        for (var stage = 1; stage <= 4; stage++)
            SetProgress(1, stage, 3);
        SetProgress(4, 1, 3);
        IAPMoneyController.Instance().InitializePurchasing();
        ServicePrompts.AutoAnswer = static _ => "buy";
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Squad.SetHero(0, 1);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        StageId.NextToPlay.OpenBattlePopup();
        var team = Engine.FindAll<IconButton>().Single(static button => button.Text == "home_team");
        Assert.Equal("", team.BadgeText);
        IAPMoneyController.Instance().Buy(IAPOfferManager.FindCityPack(StageId.NextToPlay.CityIndex)!.packID);
        Engine.Play(1);
        Assert.Equal("!", team.BadgeText);
    }

    static void PressInBattlePopup(string textKey) =>
        Input.Tap(Engine.Find<RaidLevelController>()!.Node.FindAll<Button>().First(button => button.Text == textKey));
}
