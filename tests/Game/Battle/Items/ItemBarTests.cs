namespace Tolvane.QV.Tests;

public sealed class ItemBarTests : BattleHost
{
    static readonly Stored<int> videosToday = Stored.ForDay("numbAdsSkillDaily_");

    public ItemBarTests()
    {
        Player.zoneID = 3;
        Player.stageID = 5;
        Player.Tutorial = 9;
        Player.diamond = 1000;
        Player.money = 100_000;
        foreach (var item in (int[])[2, 4, 9])
            SkillManager.instance.GetSkillItemDBModel(item).numb = 1;
        StartBattle();
    }

    static void StartBattle()
    {
        StartStage(1, 1);
        // Stop the waves, so that the battle does not end.
        Waves.Node.Active = false;
    }

    static ItemBar Bar => Engine.Find<ItemBar>()!;

    static T GetControl<T>(int item)
        where T : BattleItemControl => (T)Bar.GetItem(item);

    static int GetStock(int item) => SkillManager.instance.GetSkillItemDBModel(item).numb;

    static void UseUpVideos()
    {
        for (var item = 1; item <= 10; item++)
            videosToday[item] = 20;
        StartBattle();
    }

    static Vector2 ToScreen(Vector2 place) => Vector2.Transform(place, Camera.Main!.ScreenTransform);

    /// <summary>Drags a button to a position on the field.</summary>
    static void Drag(Widget button, Vector2 to)
    {
        (button.Space as Canvas)!.UpdateLayout();
        Input.Press(button.PointToScreen(button.Size / 2));
        Input.Move(ToScreen(to));
        Engine.Play(0.1);
        Input.Release(ToScreen(to));
        Engine.Play(0.1);
    }

    /// <summary>Taps a position on the field.</summary>
    static void Tap(Vector2 place)
    {
        Engine.Play(0.05);
        Input.Press(ToScreen(place));
        Engine.Play(0.05);
        Input.Release(ToScreen(place));
        Engine.Play(0.1);
    }

    [Fact]
    public void EveryItemHasRecordAndEffect()
    {
        Assert.Empty(
            from item in Bar.Items
            where item.AssetData is null
            select $"ItemSupportAssetData.json has no item {item.skillID}"
        );
        // The gas tank takes effect only after the player has placed it.
        foreach (var item in Bar.listSkill.Where(static item => item is not SkillGastankControl))
            InGameSkillManager.instance!.UsedSkill(item.skillID);
        Assert.Empty(Log.Errors);
    }

    /// <summary>
    /// Checks that the item buttons below the skills stay completely visible, even if a hero has several skills.
    /// </summary>
    [Theory, InlineData(1), InlineData(4)]
    public void SkillsDoNotCoverItems(int heroStars)
    {
        Owned.GetMainHeroWithId(1)!.evolutionLevel = heroStars;
        StartBattle();
        (Bar.Space as Canvas)!.UpdateLayout();
        var skills = Engine.FindAll<SkillButton>().ToArray();
        Assert.Equal(heroStars > 1, skills.Length > 1);
        var itemTop = Bar.GetOrAddButton(2).PointToScreen(default).Y;
        Assert.All(skills, skill => Assert.True(skill.PointToScreen(skill.Size).Y <= itemTop));
    }

    [Fact]
    public void ItemsCostRisingGemPricesWhenStockIsEmpty()
    {
        UseUpVideos();
        Input.Tap(Bar.GetOrAddButton(2));
        Assert.Equal(1, GetStock(2));
        Castle.curBlood = Castle.blood / 2;
        Input.Tap(Bar.GetOrAddButton(2));
        Assert.InRange(Castle.curBlood / Castle.blood, 0.749, 0.76);
        Assert.Equal((0, 1000), (GetStock(2), Player.diamond));
        // The button shows its cooldown.
        Assert.True(Bar.GetOrAddButton(2).Find<CooldownOverlay>()!.Size.X > 50);
        foreach (var left in (int[])[990, 970, 940])
        {
            Castle.curBlood = Castle.blood / 4;
            Engine.Play(31);
            GetControl<SkillControl>(2).UsedSkill();
            Assert.NotEqual(left, Player.diamond);
            ConfirmQuestion();
            Assert.Equal(left, Player.diamond);
        }
        RestartGame();
        Assert.Equal(940, Player.diamond);
    }

    [Fact]
    public void DoubleClickUsesOneItemWithoutCooldown()
    {
        SkillControl item = new() { skillID = 2, RequiredFeature = Feature.RepairKit };
        Bar.Add(item);
        item.InCreaseSkillNumb(1);
        Castle.curBlood = Castle.blood / 4;
        item.UsedSkill();
        item.UsedSkill();
        Assert.Equal(1, item.Stock);
        Engine.Play(1.1);
        item.UsedSkill();
        Assert.Equal(0, item.Stock);
        Assert.InRange(Castle.curBlood / Castle.blood, 0.749, 0.76);
    }

    /// <summary>The item bar can be used before the heroes have arrived on the castle.</summary>
    [Fact]
    public void CriticalBoostWaitsForHeroes()
    {
        SkillManager.instance.InCreaseItemSkill(5, 1);
        Scenes.LoadNow(Game.GetGameplaySceneName());
        Engine.Play(1);
        Assert.Empty(Castle.listMainHero);
        GetControl<SkillControl>(5).UsedSkill();
        Assert.Equal(0, GetStock(5));
        Engine.Play(4);
        Assert.True(Castle.listMainHero[0].mainHeroController!.heroDataModel.CritRate >= 100);
    }

    [Fact]
    public void OnlyTapShowsItemDescriptionDuringCooldown()
    {
        var button = Bar.GetOrAddButton(2);
        int CountNames() => Engine.FindAll<Label>().Count(label => label.Text == button.Item.AssetData!.name);
        Castle.curBlood = Castle.blood / 4;
        for (var press = 0; press < 2; press++)
        {
            Input.PressKey(Key.Q);
            Engine.Play(0.1);
        }
        Assert.Equal((0, 1), (GetStock(2), CountNames()));
        Input.Tap(button);
        Assert.Equal(2, CountNames());
    }

    [Fact]
    public void ItemInBoxIsUsedWhenTapped()
    {
        Castle.curBlood = Castle.blood / 4;
        Bar.BoxButton.Button.Click();
        Engine.Play(1);
        Input.Tap(Engine.Find<ItemBox>()!.FindAll<BattleItemCell>().First(static cell => cell.Item.skillID == 2));
        Engine.Play(0.1);
        Assert.Equal(0, GetStock(2));
        Assert.True(Castle.curBlood > Castle.blood * 0.4);
    }

    [Fact]
    public void BarriersArePaidOnlyWhenPlaced()
    {
        GetControl<BarrierInGameUI>(9).InCreaseSkillNumb(-1);
        var coins = Player.money;
        var gems = Player.diamond;
        foreach (var (coinPrice, gemPrice) in ((int, int)[])[(1000, 0), (2000, 0), (0, 5), (4000, 0), (0, 5)])
        {
            GetControl<BarrierInGameUI>(9).UsedSkill(ItemSource.Price);
            if (gemPrice > 0)
                ConfirmQuestion();
            Tap(new(1, -2.5f));
            Assert.Equal((coins, gems -= gemPrice), (Player.money, Player.diamond));
            GetControl<BarrierInGameUI>(9).UsedSkill(ItemSource.Price);
            Tap(new(1, 3));
            Assert.Equal((coins -= coinPrice, gems), (Player.money, Player.diamond));
        }
        Assert.Equal(5, Engine.FindAll<BarrierControl>().Length);
    }

    [Fact]
    public void BarrierAtUpperEdgeOfFieldStopsEnemies()
    {
        Drag(Bar.GetOrAddButton(9), new(0, 9));
        var barrier = Engine.Find<BarrierControl>()!;
        var health = barrier.blood;
        EnemyTemplates
            .All[0]
            .Create(Battle.FieldObjectsParent!, new(0, 8))
            .GetRequired<Enemy>()
            .SetEnemy(Game.GetEnemyWithID(1)!.Copy());
        Engine.Play(15);
        Assert.True(barrier.blood < health);
    }

    [Fact]
    public void BarrierIsNotPlacedWhenCoinsAreMissing()
    {
        var barrier = GetControl<BarrierInGameUI>(9);
        barrier.InCreaseSkillNumb(-1);
        // Pay with coins instead of watching a video.
        barrier.UsedSkill(ItemSource.Price);
        Player.money = 999;
        Tap(new(1, 3));
        Assert.Equal((999, 0), (Player.money, Engine.FindAll<BarrierControl>().Length));
        Player.money = 1000;
        barrier.UsedSkill(ItemSource.Price);
        Tap(new(1, 3));
        Assert.Equal((0, 1), (Player.money, Engine.FindAll<BarrierControl>().Length));
    }

    [Fact]
    public void TapOnSupplyCratePlacesNoBarrier()
    {
        // This crate contains no barriers.
        AirDropManager.NextIsLessonGift.Value = true;
        InGameSkillManager.instance!.UsedSkill(1);
        Engine.Play(8);
        GetControl<BarrierInGameUI>(9).UsedSkill();
        Input.Tap(Engine.Find<AirdropUI>()!.Node);
        Engine.Play(1);
        Engine.Find<AirdropClaimControl>()!.ClaimAction();
        Engine.Play(1);
        Assert.Equal((1, 0), (GetStock(9), Engine.FindAll<BarrierControl>().Length));
        Tap(new(1, 3));
        Assert.Equal((0, 1), (GetStock(9), Engine.FindAll<BarrierControl>().Length));
    }

    [Theory, InlineData(2, false), InlineData(3, true)]
    public void BoxButtonAppearsWhenItemRowIsFull(int stage, bool isShown)
    {
        Player.zoneID = 1;
        Player.stageID = stage;
        foreach (var item in (int[])[1, 2])
            SkillManager.instance.GetSkillItemDBModel(item).numb = 1;
        StartBattle();
        Assert.Equal(isShown, Bar.BoxButton.Active);
    }

    [Fact]
    public void GasTankStaysInStockUntilPlaced()
    {
        Drag(Bar.GetOrAddButton(4), new(0, -5));
        Assert.Equal(1, GetStock(4));
        Assert.Empty(Engine.FindAll<GasTankControl>());
        Drag(Bar.GetOrAddButton(4), new(0, 1));
        Assert.Equal(0, GetStock(4));
        Assert.False(GetControl<SkillGastankControl>(4).canUsedSkill);
        var tank = Engine.Find<GasTankControl>()!;
        Assert.False(tank.IsStanding);
        Engine.Play(1);
        Assert.True(tank.IsStanding);
        Assert.Equal(4, tank.Node.WorldPosition.Y, 0.1);

        // The gas cloud hurts ten times, each time as much as the heroes do in 1/15 second.
        var model = Game.GetEnemyWithID(1)!.Copy();
        model.blood = 1e9f;
        model.speed = 0;
        model.armor = 0;
        var enemy = EnemyTemplates
            .All[0]
            .Create(Battle.FieldObjectsParent!, tank.Node.WorldPosition)
            .GetRequired<Enemy>();
        enemy.SetEnemy(model);
        Castle.heroDPS = 1500;
        foreach (var hero in Castle.listMainHero)
            hero.Node.Active = false;
        Engine.Play(0.1);
        tank.ExplodeNow();
        Engine.Play(12);
        Assert.Equal(1000, enemy.startBlood - enemy.blood, 1.0);
    }

    [Fact]
    public void TappedGasTankLandsWherePlayerTaps()
    {
        Input.Tap(Bar.GetOrAddButton(4));
        Tap(new(1, 0.5f));
        Engine.Play(1);
        Assert.Equal(0, Vector2.Distance(new(1, 0.5f), Engine.Find<GasTankControl>()!.Node.WorldPosition), 0.1);
    }

    [Fact]
    public void VideoPaysOnlyForItsItem()
    {
        Engine.Play(0.1);
        GetControl<SkillControl>(5).UsedSkill();
        Assert.Equal(0, Time.Scale);
        Engine.Play(1);
        Assert.Equal(GameStatus.Play, Battle.gameStatus);
        Assert.False(GetControl<SkillControl>(5).canUsedSkill);
        Assert.True(GetControl<SkillControl>(6).canUsedSkill);
        Assert.Equal((1000, 1), (Player.diamond, Stored.ForDay("numbAdsSkillDaily_")[5]));
        Assert.Equal(19, GetControl<SkillControl>(5).VideosLeft);
    }

    /// <summary>Checks the gas tank and a barrier, which the video only adds to the stock.</summary>
    [Theory, InlineData(4), InlineData(9)]
    public void VideosForPlacedItemsAreUnlimited(int item)
    {
        UseUpVideos();
        GetControl<BattleItemControl>(item).InCreaseSkillNumb(-1);
        GetControl<BattleItemControl>(item).UsedSkill();
        Engine.Play(1);
        Assert.Equal((1, 1000), (GetStock(item), Player.diamond));
    }

    static int[] GetRow() => [.. Bar.FindAll<BattleItemButton>().Select(static button => button.Item.skillID)];

    /// <summary>The position of an item in the row determines its key, so it must not change with each battle.</summary>
    [Fact]
    public void ItemRowShowsLastUsedItemsInFixedOrder()
    {
        Assert.Equal([2, 4, 9], GetRow());
        Drag(Bar.GetOrAddButton(9), new(0, 1));
        foreach (var item in (int[])[3, 5, 6])
            SkillManager.instance.InCreaseItemSkill(item, 1);
        Engine.Play(1);
        Assert.Equal([2, 4, 9, 3], GetRow());
        SkillManager.instance.InCreaseItemSkill(9, 1);
        StartStage(1, 1);
        Assert.Equal([2, 4, 9, 3], GetRow());
    }

    /// <summary>Otherwise the key of a cheap item could use the nuclear bomb next to it.</summary>
    [Fact]
    public void OtherItemsKeepTheirKeysWhenOneIsUsedUp()
    {
        SkillManager.instance.InCreaseItemSkill(4, -1);
        SkillManager.instance.InCreaseItemSkill(3, 1);
        StartBattle();
        Assert.Equal([2, 4, 9, 3], GetRow());
        SkillManager.instance.InCreaseItemSkill(2, -1);
        SkillManager.instance.InCreaseItemSkill(5, 1);
        StartBattle();
        Assert.Equal([5, 4, 9, 3], GetRow());
        SkillManager.instance.InCreaseItemSkill(3, -1);
        StartBattle();
        Assert.Equal([5, 4, 9], GetRow());
    }

    [Fact]
    public void FoundItemReplacesOneThatWasMissingBeforeBattle()
    {
        SkillManager.instance.InCreaseItemSkill(3, 1);
        StartBattle();
        foreach (var item in (int[])[2, 4])
            SkillManager.instance.InCreaseItemSkill(item, -1);
        StartBattle();
        Assert.Equal([2, 4, 9, 3], GetRow());
        // The player uses up the barrier in this battle, so it stays in the row.
        SkillManager.instance.InCreaseItemSkill(9, -1);
        foreach (var item in (int[])[5, 6, 7])
            SkillManager.instance.InCreaseItemSkill(item, 1);
        Engine.Play(1);
        Assert.Equal([5, 6, 9, 3], GetRow());
    }

    [Fact]
    public void SupplyCratePaysOnce()
    {
        // Other crates may contain no coins.
        AirDropManager.NextIsLessonGift.Value = true;
        InGameSkillManager.instance!.UsedSkill(1);
        Engine.Play(10);
        Input.Tap(Engine.Find<AirdropUI>()!.Node);
        Engine.Play(1);
        var claim = Engine.Find<AirdropClaimControl>()!;
        var before = Player.money;
        Engine.NotifyQuit();
        var after = Player.money;
        claim.ClaimAction();
        Assert.True(after > before);
        Assert.Equal(after, Player.money);
        Engine.Play(1);
        Assert.Equal(1, Time.Scale);
    }

    [Theory, InlineData(1, false), InlineData(5, false), InlineData(5, true)]
    public void SupplyCratePaysIfBattleEndsFirst(int secondsOfFlight, bool isTapped)
    {
        // This crate contains 5 to 9 gems.
        AirDropManager.NextIsLessonGift.Value = true;
        InGameSkillManager.instance!.UsedSkill(1);
        Engine.Play(secondsOfFlight);
        if (isTapped)
            Input.Tap(Engine.Find<AirdropUI>()!.Node);
        var before = Player.diamond;
        Battle.Lose();
        Engine.Play(1);
        Assert.InRange(Player.diamond - before, 5, 9);
    }

    [Theory, InlineData(1, false), InlineData(5, false), InlineData(1, true), InlineData(5, true)]
    public void SupplyCratePaysOnceWhenPlayerLeaves(int secondsOfFlight, bool windowCloses)
    {
        // This crate contains 5 to 9 gems.
        AirDropManager.NextIsLessonGift.Value = true;
        InGameSkillManager.instance!.UsedSkill(1);
        Engine.Play(secondsOfFlight);
        var before = Player.diamond;
        if (windowCloses)
            Engine.NotifyQuit();
        Battle.HomeScene();
        Assert.InRange(Player.diamond - before, 5, 9);
    }

    [Fact]
    public void UnopenedSupplyCrateReturnsOnceAfterCrash()
    {
        InGameSkillManager.instance!.UsedSkill(1);
        Engine.Play(10);
        RestartAfterCrash();
        Input.Tap(Engine.Find<AirdropUI>()!.Node);
        Engine.Play(1);
        Engine.Find<AirdropClaimControl>()!.ClaimAction();
        Engine.Play(1);
        RestartAfterCrash();
        Assert.Null(Engine.Find<AirdropUI>());

        static void RestartAfterCrash()
        {
            RestartGame();
            Squad.SetHero(0, 1);
            StartBattle();
            Engine.Play(6);
        }
    }

    [Fact]
    public void ItemsAreNotUsedUpAfterVictory()
    {
        SkillManager.instance.InCreaseItemSkill(3, 1);
        GetControl<SkillGastankControl>(4).UsedSkill();
        Battle.Win();
        GetControl<SkillControl>(3).UsedSkill();
        Tap(new(1, 3));
        Assert.Equal((1, 1), (GetStock(3), GetStock(4)));
    }

    [Fact]
    public void SupplyPlaneCooldownContinuesInNextBattle()
    {
        static bool IsCoolingDown() => GetControl<SupplyPlaneControl>(1).CooldownFractionLeft > 0;
        Assert.False(IsCoolingDown());
        SkillManager.instance.InCreaseItemSkill(1, 2);
        GetControl<SupplyPlaneControl>(1).UsedSkill();
        StartBattle();
        Assert.True(IsCoolingDown());
        GetControl<SupplyPlaneControl>(1).UsedSkill();
        Assert.Equal(1, GetStock(1));
        AntiCheatManager.AddSleepTime(30);
        Assert.False(IsCoolingDown());
    }
}
