namespace Tolvane.QV.Tests;

/// <summary>
/// Tests for the helpers in a battle: drones, the supply bird, trainers and the barriers of the first stages.
/// </summary>
public sealed class BattleHelperTests : BattleHost
{
    static HelpInGameControl Helpers => HelpInGameControl.instance!;
    static Flyer[] Flyers => Engine.FindAll<Flyer>();

    public BattleHelperTests()
    {
        Player.Tutorial = 9;
        Player.zoneID = 5;
        Player.stageID = 0;
    }

    static void StopWavesAndDamageCastle()
    {
        Waves.StopAllRoutines();
        Castle.curBlood = Castle.blood / 4;
    }

    static void CatchFlyer()
    {
        Engine.Play(3);
        Input.Tap(Flyers.Single().Node);
        Engine.Play(0.5);
        Assert.Empty(Flyers);
    }

    [Fact]
    public void DroneAppearsOncePerBattleWithCooldown()
    {
        StartStage(4, 1);
        Helpers.CreateHelpCoins();
        Helpers.CreateHelpCoins();
        Assert.Single(Flyers);
        AntiCheatManager.AddSleepTime(390);
        StartStage(4, 1);
        Helpers.CreateHelpCoins();
        Assert.Empty(Flyers);
        AntiCheatManager.AddSleepTime(10);
        Helpers.CreateHelpCoins();
        Assert.Single(Flyers);
        Helpers.CreateHelpHP();
        Assert.Equal(2, Flyers.Length);
        // Drones fly away if the player does not catch them.
        Engine.Play(20);
        Assert.Empty(Flyers);
    }

    [Fact]
    public void RepairDronePaysAndHealsCastleAfterVideo()
    {
        StartStage(4, 1);
        StopWavesAndDamageCastle();
        Helpers.CreateHelpHP();
        CatchFlyer();
        var coins = Player.money;
        var left = Castle.curBlood;
        Engine.Find<VideoButton>()!.Click();
        Engine.Play(1);
        Assert.True(Player.money > coins);
        Assert.Equal(left + Castle.blood / 2, Castle.curBlood, Castle.blood / 10);
        Assert.Null(PopupManager.Top);
    }

    [Fact]
    public void SupplyBirdPaysCoinsGemsAndScrap()
    {
        StartStage(4, 1);
        StopWavesAndDamageCastle();
        Helpers.SendBird();
        var coins = Player.money;
        var gems = Player.diamond;
        var scrap = Player.scrap;
        CatchFlyer();
        Assert.True(Player.money >= coins + 200);
        Assert.InRange(Player.diamond, gems + 5, gems + 9);
        Assert.InRange(Player.scrap, scrap + 50, scrap + 199);
    }

    /// <summary>
    /// Spends the coins of each supply crate on the hero. The next levels then cost more, but the crates must not
    /// become more and more valuable.
    /// </summary>
    [Fact]
    public void SupplyCratesAreWorthAtMostFiveWins()
    {
        StartStage(4, 1);
        StopWavesAndDamageCastle();
        var hero = Squad.FindHero(0)!;
        hero.evolutionLevel = hero.evolutionList.Count;
        hero.level = 40;
        for (var crate = 0; crate < 40; crate++)
        {
            var coins = BattleMode.Current.SupplyAmount;
            if (crate == 0)
                Assert.Equal(
                    HeroUpgrade.GetPriceAtLevel(hero, hero.level) + HeroUpgrade.GetPriceAtLevel(hero, hero.level + 1),
                    coins
                );
            Player.IncreaseMoney(coins, CurrencySource.Airdrop);
            while (HeroUpgrade.LevelUpWithCoins(hero) == UpgradeRefusal.None) { }
        }
        Assert.Equal(5 * new StageId(4, 10).Coins, BattleMode.Current.SupplyAmount);
    }

    [Fact]
    public void SupplyBirdArrivesDuringLongBattle()
    {
        StartStage(4, 1);
        Waves.Node.Active = false;
        KillAllEnemies();
        for (var seconds = 0; seconds < 90 && Flyers.Length == 0; seconds++)
            Engine.Play(1);
        Assert.Single(Flyers);
    }

    [Fact]
    public void TrainerTimeRunsOnlyWhileTrainerWorks()
    {
        Player.money = 1e9;
        StartStage(4, 1);
        StopWavesAndDamageCastle();
        Castle.armorBulf = 1e9f;
        Assert.False(AutoUpgradeHeroManager.TryToggleTrainer(0));
        AutoUpgradeHeroManager.AddFirstTrainerTime();
        var hero = Castle.listMainHero[0].mainHeroController!.CurHero!;
        var level = hero.level;
        Engine.Play(10.5);
        Assert.True(hero.level > level);
        Assert.InRange(AutoUpgradeHeroManager.GetTrainerSecondsLeft(0), 289, 291);
        Battle.OpenPauseMenu();
        Engine.Play(10);
        Assert.InRange(AutoUpgradeHeroManager.GetTrainerSecondsLeft(0), 289, 291);
        PopupManager.Top!.Close();
        AutoUpgradeHeroManager.TryToggleTrainer(0);
        level = hero.level;
        Engine.Play(10);
        Assert.Equal(level, hero.level);
        Assert.InRange(AutoUpgradeHeroManager.GetTrainerSecondsLeft(0), 289, 291);
    }

    [Fact]
    public void TrainerNeedsOnlyPriceOfItsHero()
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        Squad.SetHero(1, 2);
        StartStage(4, 1);
        StopWavesAndDamageCastle();
        var hero = Squad.FindHero(0)!;
        Player.money = HeroUpgrade.GetLevelPrice(hero);
        AutoUpgradeHeroManager.AddFirstTrainerTime();
        Engine.Play(2.1);
        Assert.Equal((2, 0), (hero.level, Player.money));
    }

    [Fact]
    public void AutoTapperHitsEnemiesUntilItsTimeIsUp()
    {
        StartStage(4, 1);
        Castle.armorBulf = 1e9f;
        MainHeroAuto.AutoFireSetting.Value = false;
        var target = Waves.listEnemy[0];
        target.blood = target.startBlood = 1e9;
        var tapper = AutotapControl.instance!;
        AutotapControl.AddTabTime(10 - tapper.SecondsLeft);
        tapper.AutoTapAction();
        Engine.Play(5);
        Assert.True(target.blood < 1e9);
        Assert.InRange(tapper.SecondsLeft, 4, 6);
        tapper.AutoTapAction();
        var secondsLeft = tapper.SecondsLeft;
        Engine.Play(5);
        Assert.Equal(secondsLeft, tapper.SecondsLeft);
        tapper.AutoTapAction();
        Engine.Play(7);
        Assert.Equal((0, false), (tapper.SecondsLeft, tapper.isAutotab));
    }

    [Fact]
    public void AutoTapperIsAsFastAtLowFrameRate()
    {
        StartStage(4, 1);
        Waves.StopAllRoutines();
        Castle.armorBulf = 1e9f;
        MainHeroAuto.AutoFireSetting.Value = false;
        Waves.listEnemy.ForEach(static enemy => enemy.blood = enemy.startBlood = 1e9);
        AutotapControl.AddTabTime(60);
        AutotapControl.instance!.AutoTapAction();
        // Wait until the enemies have reached the wall, where all taps hit them.
        Engine.Play(15);
        double MeasureDamage(float frame, float speed)
        {
            var before = Waves.listEnemy.Sum(static enemy => enemy.blood);
            PlayAt(Castle, 12, frame, speed);
            return before - Waves.listEnemy.Sum(static enemy => enemy.blood);
        }
        var expected = MeasureDamage(1 / 60f, 1);
        Assert.InRange(MeasureDamage(0.1f, 1.3f), expected * 0.93, expected * 1.07);
    }

    /// <summary>The remote settings can unlock the auto-tapper before the other automatic actions.</summary>
    [Fact]
    public void UnlockedAutoTapperHasButton()
    {
        RemoteSettingSaveGame.GetInstance().bundlePackLevelUnlock = 10;
        Player.zoneID = 2;
        StartStage(1, 1);
        Assert.True(Engine.Find<ItemBar>()!.AutoButton.Active);
    }

    [Fact]
    public void LaterAutoTapperHandsSlowEnemiesAndEarnCoins()
    {
        StartStage(12, 1);
        var target = Waves.listEnemy[0];
        target.Node.Position = new(0, 5);
        // Defeat the other enemies first, because taps earn at most a fifth of the coins from enemies.
        foreach (var other in Waves.listEnemy.Skip(1).ToArray())
            other.EnemyDie(default, 1);
        Engine.Play(0.1);
        var coins = Waves.EarnedMoney;
        TouchSkillUIControl.instance!.OnAutoClickScene(default, 3);
        Assert.True(Waves.EarnedMoney > coins);
        target.blood = 1e9;
        TouchSkillUIControl.instance.OnAutoClickScene(default, 2);
        Engine.Play(0.5);
        Assert.True(target._moveObj!.slowDownPercent > 0);
    }

    /// <summary>
    /// Enemies pay many times more in late stages, where a fixed amount per tap would be worth nothing.
    /// </summary>
    [Theory, InlineData(12), InlineData(30)]
    public void CoinHandEarnsFifthOfEnemyCoinsInLateStages(int zone)
    {
        StartStage(zone, 1);
        Waves.listEnemy[0].Node.Position = new(0, 5);
        foreach (var enemy in Waves.listEnemy.Skip(1).ToArray())
            enemy.EnemyDie(default, 1);
        Engine.Play(0.1);
        var paid = Waves.EarnedMoney;
        for (var tap = 0; tap < 300; tap++)
            TouchSkillUIControl.instance!.OnAutoClickScene(default, 3);
        Assert.InRange(Waves.EarnedMoney, paid * 1.19, paid * 1.2);
    }

    [Fact]
    public void TapDamageGrowsWithLevelAndHeroes()
    {
        StartStage(4, 1);
        Player.money = 1e9;
        var taps = TouchSkillUIControl.instance!;
        var damage = taps.DamagePerSecond;
        taps.UpdateAction();
        Assert.True(taps.DamagePerSecond > damage);
        damage = taps.DamagePerSecond;
        Castle.heroDPS *= 2;
        Assert.Equal(2 * damage, taps.DamagePerSecond, 3);
    }

    [Fact]
    public void AutoTapperHandsCostGemsUntilAllAreOwned()
    {
        Player.diamond = 1000;
        for (var attempt = 0; attempt < AutoTapHands.MaxCount; attempt++)
        {
            AutoTapHands.BuyForGems();
            ConfirmQuestion();
        }
        // The first hand is free, so the last attempt fails.
        Assert.Equal(
            (AutoTapHands.MaxCount, 1000 - (AutoTapHands.MaxCount - 1) * AutoTapHands.GemPrice),
            (AutoTapHands.Count, Player.diamond)
        );
    }

    /// <summary>Without time left, a bought hand doesn't tap.</summary>
    [Theory, InlineData(0, true), InlineData(BoostTimer.Unlimited, false)]
    public void OfferOfHandsShowsLimitedTimeOfAutoTapper(int secondsLeft, bool isShown)
    {
        StartStage(4, 1);
        AutotapControl.AddTabTime(secondsLeft - AutotapControl.instance!.SecondsLeft);
        var time = PopupManager
            .Open<PopupAutoTapIAPUI>()
            .Node.FindAll<Label>()
            .SingleOrDefault(static label => label.Text == "tapper_time");
        Assert.Equal(isShown, time is { Active: true });
    }

    [Fact]
    public void NextTrainerIsOfferedWhenPreviousIsHired()
    {
        StartStage(4, 1);
        Assert.Equal([true, false], new[] { 0, 1 }.Select(AutoUpgradeHeroManager.IsTrainerOffered));
        Player.diamond = 300;
        var offer = PopupManager.Open<PopupAutoUpgradeHero>();
        offer.SetAutoUpgradeData(0);
        Engine.Play(0.5);
        foreach (var button in offer.Node.FindAll<PriceButton>())
            button.Click();
        ConfirmQuestion();
        Assert.Equal(
            (0, true, true),
            (Player.diamond, AutoUpgradeHeroManager.IsTrainerWorking(0), AutoUpgradeHeroManager.IsTrainerOffered(1))
        );
    }

    [Theory, InlineData(1, 1), InlineData(1, 2)]
    public void FirstStagesHaveTwoBarriers(int zone, int stage)
    {
        BattleMode.Current = new CampaignMode(new StageId(zone, stage));
        Scenes.LoadNow(Game.GetGameplaySceneName());
        Engine.Play(0.1);
        Assert.Equal(2, Engine.FindAll<BarrierControl>().Length);
    }
}
