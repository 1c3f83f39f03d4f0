namespace Tolvane.QV.Tests;

/// <summary>
/// The button groups of the home screen, its automatic messages and the introductions of new features.
/// </summary>
public sealed class HomePromptTests : TestHost
{
    readonly List<string> shownPrompts = [];

    public HomePromptTests() => Ringwall.Register();

    static void OpenHome(int wonStages, bool afterBattle = false, Tabbar tab = Tabbar.Fight)
    {
        Player.Tutorial = 9;
        Game.lastTabSelect = tab;
        Player.zoneID = wonStages / 10 + 1;
        Player.stageID = wonStages % 10;
        if (afterBattle)
            Stored.ForSession("GameStartOver", true).Value = false;
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(0.9f);
    }

    static HomeGroup FindGroup(HomeSection section) =>
        Engine.FindAll<HomeGroup>().First(group => group.Section == section);

    [Fact]
    public void GroupShowsUnlockedEntriesAndBadgeCount()
    {
        var spins = 2;
        HomeEntries.Clear();
        HomeEntries.Register(new(HomeSection.Events, Feature.SecretBoard) { GetClaimableCount = static () => 5 });
        HomeEntries.Register(
            new(HomeSection.Events, Feature.DailyEvents, static () => { }) { GetClaimableCount = () => spins }
        );
        HomeEntries.Register(
            new(HomeSection.Events, Icons.Star, "wheel_title", static () => { }) { GetClaimableCount = static () => 1 }
        );
        OpenHome(9);
        Assert.Equal(
            [false, true],
            ((HomeSection[])[HomeSection.Challenges, HomeSection.Events]).Select(static section =>
                FindGroup(section).Find<IconButton>()!.ActiveInHierarchy
            )
        );
        Assert.Equal("1", FindGroup(HomeSection.Events).Find<IconButton>()!.BadgeText);

        OpenHome(10);
        var button = FindGroup(HomeSection.Events).Find<IconButton>()!;
        Assert.Equal("新", button.NewBadgeText);
        Input.Tap(button);
        Engine.Play(1.5f);
        Assert.Equal(("", "2"), (button.NewBadgeText, button.BadgeText));
        var cards = Engine.FindAll<HomeCard>();
        Assert.Equal(["新", ""], cards.Select(static card => card.NewBadgeText));
        cards[0].Click();
        spins = 0;
        Engine.Play(1.5f);
        Assert.Equal(("", "", "1"), (cards[0].NewBadgeText, cards[0].BadgeText, button.BadgeText));
        RestartGame();
        Assert.Equal(SeenState.Visited, SeenFeatures.Get(Feature.DailyEvents));
    }

    [Fact]
    public void LongStatusAndTimeFitOnCard()
    {
        var entry = new HomeEntry(HomeSection.Offers, Icons.Star, "home_shop")
        {
            GetStatusText = static () => "Dragon Breath Pack",
            GetTimeText = static () => "29:37",
        };
        var card = new HomeCard(entry) { Width = 384 };
        Scenes.Current.Add(new Canvas { Children = [card] }).UpdateLayout();
        var top = card.PointToScreen(default).Y;
        var bottom = card.PointToScreen(card.Size).Y;
        Assert.All(
            card.FindAll<Label>(),
            label => Assert.True(label.PointToScreen(default).Y >= top && label.PointToScreen(label.Size).Y <= bottom)
        );
    }

    [Theory]
    [InlineData("Letter DailyGift Earnings", false, "DailyGift Letter")]
    [InlineData("DailyGift Lesson CityTax", false, "Lesson")]
    [InlineData("Earnings Introduction Return", false, "Return")]
    [InlineData("Letter DailyGift", true, "")]
    [InlineData("DailyGift CityTax", true, "CityTax")]
    [InlineData("Rating", true, "Rating")]
    public void PromptsOpenOneAtATimeByPriority(string registered, bool afterBattle, string expected)
    {
        HomePrompts.Clear();
        foreach (var priority in registered.Split(' ').Select(Enum.Parse<HomePromptPriority>))
            HomePrompts.Register(
                priority,
                static () => true,
                () =>
                {
                    shownPrompts.Add(priority.ToString());
                    MainController.GetInstance().ShowAlert("", "ok");
                }
            );
        GameDay.Begin(Device.Now.AddDays(-1));
        GameDay.Begin(Device.Now);
        OpenHome(20, afterBattle);
        for (var i = 0; i < 4; i++)
        {
            Engine.Play(2);
            Input.PressKey(Key.Back);
            Assert.True(shownPrompts.Count <= i + 1);
        }
        Assert.Equal(expected, string.Join(" ", shownPrompts));
    }

    [Fact]
    public void DailyGiftPromptFollowsAfterTutorial()
    {
        HomePrompts.Clear();
        HomePrompts.Register(
            HomePromptPriority.Lesson,
            () => shownPrompts.Count == 0,
            () => shownPrompts.Add("lesson")
        );
        HomePrompts.Register(HomePromptPriority.DailyGift, static () => true, () => shownPrompts.Add("gift"));
        for (var visit = 0; visit < 3; visit++)
        {
            OpenHome(20);
            Engine.Play(3);
        }
        Assert.Equal(["lesson", "gift"], shownPrompts);
    }

    [Fact]
    public void ReturnPromptOpensPageOnceFromAnyTab()
    {
        BattleMode.Current = new TrialMode(10) { OpensShopAfterwards = true };
        OpenHome(20, afterBattle: true, Tabbar.Heroes);
        Assert.Equal(HomeTab.Shop, HomeController.instance!.curHomeTab);
        HomeController.instance.ShowTab(Tabbar.Fight, true);
        Engine.Play(3);
        Assert.Equal(HomeTab.Fight, HomeController.instance.curHomeTab);
    }

    [Fact]
    public void PromptsWaitWhileAnotherTabIsOpen()
    {
        HomePrompts.Register(HomePromptPriority.DailyGift, static () => true, () => shownPrompts.Add("gift"));
        OpenHome(5);
        HomeController.instance!.ShowTab(Tabbar.Heroes, true);
        Engine.Play(5);
        Assert.Empty(shownPrompts);
    }

    [Fact]
    public void FeatureIntroductionIsShownOnceAndItsGiftIsSaved()
    {
        foreach (var feature in Enum.GetValues<Feature>())
            if (feature != Feature.Shop)
                SeenFeatures.MarkIntroduced(feature);
        Stored.ForPlayer("craft.known", false).Value = true;
        var keys = CountKeys();
        OpenHome(20, afterBattle: true);
        Engine.Play(0.5f);
        Assert.NotNull(Engine.Find<FeatureIntroduction>());
        RestartGame();
        Ringwall.Register();
        Assert.Equal(keys + 3, CountKeys());
        OpenHome(20, afterBattle: true);
        Engine.Play(1);
        Assert.Null(Engine.Find<FeatureIntroduction>());
    }

    static int CountKeys()
    {
        DevuriSaveGameManager.instance.InitAllData();
        return DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(2);
    }

    [Theory, InlineData(false, true), InlineData(true, false)]
    public void ShopGiftReplacesIntroductionWhenPlayerOpensShopFirst(bool hasOpenedFreeBox, bool startsTutorial)
    {
        foreach (var feature in Enum.GetValues<Feature>())
            if (feature != Feature.Shop)
                SeenFeatures.MarkIntroduced(feature);
        Stored.ForPlayer("craft.known", false).Value = true;
        var keys = CountKeys();
        if (hasOpenedFreeBox)
            FreeBoxes.UseFreeOpening(LootBoxManager.GetInstance().GetTreaSureModelWithID(1)!);
        OpenHome(20, afterBattle: true, Tabbar.Heroes);
        Input.Tap(Engine.Find<GameTabbar>()!.FindButton(Tabbar.Shop));
        Engine.Play(5);
        Assert.IsType<ClaimBonusItemUI>(PopupManager.Top);
        PressBack();
        Assert.Null(PopupManager.Top);
        Assert.Equal(keys + 3, CountKeys());
        // The chest tutorial is skipped if the player has already opened a chest.
        Engine.Play(10);
        Assert.Equal(startsTutorial, Game.onTutorial);
        OpenHome(20, afterBattle: true);
        Engine.Play(1);
        Assert.Null(Engine.Find<FeatureIntroduction>());
    }

    [Theory]
    [InlineData(Feature.Quests, false), InlineData(Feature.Shop, true)]
    public void VisitedFeatureIsIntroducedOnlyForItsGift(Feature visited, bool isIntroduced)
    {
        foreach (var feature in Enum.GetValues<Feature>())
            if (feature != visited)
                SeenFeatures.MarkIntroduced(feature);
        Stored.ForPlayer("craft.known", false).Value = true;
        SeenFeatures.MarkSeen(visited, SeenState.Visited);
        OpenHome(20, afterBattle: true);
        Engine.Play(0.5f);
        Assert.Equal(isIntroduced, Engine.Find<FeatureIntroduction>() is not null);
    }

    [Fact]
    public void TapEndsIntroductionAndTapOnFeatureOpensIt()
    {
        OpenHome(4);
        Engine.Play(1);
        var spotlight = Engine.Find<Spotlight>()!;
        Input.Press(spotlight.PointToScreen(spotlight.Hole.Centre));
        Input.Release(spotlight.PointToScreen(spotlight.Hole.Centre));
        Engine.Play(1);
        Assert.Equal((HomeTab.Shop, null), (HomeController.instance!.curHomeTab, Engine.Find<FeatureIntroduction>()));

        OpenHome(9);
        Engine.Play(1);
        Assert.NotNull(Engine.Find<FeatureIntroduction>());
        Input.Press(new(100, 500));
        Input.Release(new(100, 500));
        Engine.Play(1);
        Assert.Equal((HomeTab.Fight, null), (HomeController.instance!.curHomeTab, Engine.Find<FeatureIntroduction>()));
    }

    [Fact]
    public void TutorialWithNothingToTeachIsSkipped()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Player.mainHero = 1;
        Player.readyTutorial = 1;
        Player.zoneID = 1;
        Player.stageID = 5;
        Player.Tutorial = 4;
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(3);
        Assert.Equal((5, 0, false), (Player.Tutorial, Player.readyTutorial, Game.onTutorial));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void LetterGivesGiftsAndVideoDoublesCoins(int factor)
    {
        Stored.ForComputer("StaminasBonusFromPushMsg", 0).Value = 30;
        Stored.ForComputer("CoinBonusFromPushMsg", 0).Value = 500;
        var stamina = Player.stamina;
        var coins = Player.money;
        OpenHome(2, afterBattle: true);
        Engine.Play(2);
        Assert.Equal(stamina, Player.stamina);
        HomeEntries
            .GetAvailable(HomeSection.Letters)
            .Single(static letter => letter.NameKey == "letters_present")
            .Visit();
        Engine.Play(1);
        if (factor == 2)
            Engine.Find<VideoButton>()!.Watched!();
        else
            Input.Tap(Engine.FindAll<Button>().Single(static button => button.Text == "quest_chest_take"));
        Engine.Play(2);
        Assert.Equal((stamina + 30, coins + 500 * factor), (Player.stamina, Player.money));
        var letters = HomeEntries.GetAvailable(HomeSection.Letters);
        Assert.DoesNotContain(letters, static letter => letter.NameKey == "letters_present");
        Assert.Equal(letters.Count > 0, FindGroup(HomeSection.Letters).Find<IconButton>()!.ActiveInHierarchy);
    }

    [Fact]
    public void MailClosesAfterLastLetter()
    {
        OpenHome(2, afterBattle: true);
        foreach (var title in (string[])["first", "second"])
        {
            var letter = new Letter("letter." + title, Icons.Gems, title);
            letter.Register();
            letter.AddRewards([new Reward(BonusItems.BonusItemType.Gem, 10).View!]);
        }
        HomeGroupUI.Open(HomeSection.Letters, "home_letters");
        Engine.Play(1);
        for (var unread = HomeEntries.GetAvailable(HomeSection.Letters).Count; unread > 0; unread--)
        {
            Assert.IsType<HomeGroupUI>(PopupManager.Top);
            Input.Tap(Engine.FindAll<HomeCard>().First(static card => card.Active));
            Engine.Play(2);
            Assert.IsNotType<HomeGroupUI>(PopupManager.Top);
            PopupManager.Top!.Close();
            Engine.Play(unread > 1 ? 2 : 0.1);
        }
        Assert.Null(PopupManager.Top);
    }
}
