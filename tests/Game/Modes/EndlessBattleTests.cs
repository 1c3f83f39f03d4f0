namespace Tolvane.QV.Tests;

public sealed class EndlessBattleTests : EndlessHost
{
    [Fact]
    public void CounterShowsTokensBeforeFirstWave()
    {
        Player.token = 29_000;
        SavedRun.levelToken = 700;
        Scenes.LoadNow(GameDataManager.EndlessScene);
        Engine.Play(0.5);
        Assert.Empty(Castle.listMainHero);
        Assert.Contains(Engine.Find<CoinGroup>()!.FindAll<Label>(), static label => label.Text == "29.7K");
    }

    /// <summary>Checks the longest captions, both of shortcuts and of the prestige that replaces them.</summary>
    [Theory, InlineData("ru", 20), InlineData("vi", 120)]
    public void ButtonsBelowHeroesFitOnScreen(string language, int km)
    {
        Player.zoneID = 8;
        foreach (var item in (int[])[2, 3])
            SkillManager.instance.GetSkillItemDBModel(item).numb = 1;
        Texts.SetLanguage(language);
        StartRun(km);
        var bar = Engine.Find<ItemBar>()!;
        Assert.True(bar.AutoButton.Active && bar.BoxButton.Active);
        Assert.InRange(bar.Size.X, 0, Screen.DesignWidth);
    }

    [Fact]
    public void FifthWaveCompletesKilometre()
    {
        StartRun();
        Engine.Play(1);
        for (var wave = 1; wave <= 5; wave++)
        {
            Assert.Equal((5, wave), (SavedRun.numbKm, EndlessWaves.curWave));
            DefeatWave();
            Assert.Equal(wave, wave < 5 ? EndlessWaves.curWave : 5);
            Assert.Empty(EndlessWaves.listEnemy);
            Engine.Play(1.1);
            Assert.NotEmpty(EndlessWaves.listEnemy);
        }
        Assert.Equal(
            (6, 6, 1, 1),
            (
                SavedRun.numbKm,
                SavedRun.lastKmGo,
                EndlessWaves.curWave,
                PlayerManager.GetInstance().gameStatsDBModel.todayIdleKm
            )
        );
    }

    [Fact]
    public void TokensOfUnfinishedWaveAreLost()
    {
        StartRun();
        DefeatWave();
        Assert.Equal(0, Tokens);
        EndlessWaves.CollectMoney(50_000);
        Engine.Play(1.3);
        var tokens = Tokens;
        // The coins of the defeated enemies add a little.
        Assert.InRange(tokens, 50_000, 55_000);
        Assert.Equal(0, SavedRun.levelToken);
        EndlessWaves.CollectMoney(300);
        Scenes.LoadNow("TrialScene");
        StartRun(SavedRun.numbKm, SavedRun.levelWave);
        Assert.Equal((tokens, 2), (Tokens, EndlessWaves.curWave));
    }

    /// <summary>
    /// Checks a barrier at which the heroes don't reach the enemies. In the first kilometre, these do no damage.
    /// </summary>
    [Fact]
    public void BarrierFarFromHeroesDoesNotStopRun()
    {
        StartRun(0);
        BarrierControl.Spawn(1, new(-3, 4));
        Engine.Play(240);
        Assert.True(SavedRun.numbKm > 0);
    }

    [Theory]
    [InlineData(3, 4)]
    [InlineData(9, 5)]
    public void RunContinuesAfterSavedWave(int wave, int next)
    {
        StartRun(wave: wave);
        Assert.Equal(next, EndlessWaves.curWave);
    }

    [Fact]
    public void FastWavesAndBossesPayPoints()
    {
        StartRun();
        Engine.Play(7.2);
        Assert.Equal(13, EndlessWaves.counterTime);
        EndlessWaves.listEnemy[0]._curEnemy!.enemyType = EnemyType.Boss;
        DefeatWave();
        Assert.Equal(5 + 6, SavedRun.endlessPoint);
    }

    /// <summary>Starts a wave with a boss. Returns the boss and the other enemies.</summary>
    static (EnemyModel Boss, List<EnemyModel> Others) StartWaveWithBoss()
    {
        DevuriSaveGameManager.instance.AddReSearchSkill(
            new() { skillType = ReSearchSkillType.BossChangeIncrease, percentUp = 100 },
            1
        );
        StartRun();
        DefeatWave();
        Engine.Play(2.5);
        var wave = EndlessWaves.listEnemy.ConvertAll(static enemy => enemy._curEnemy!);
        var boss = wave.Single(static enemy => enemy.enemyType == EnemyType.Boss);
        wave.Remove(boss);
        return (boss, wave);
    }

    /// <summary>A boss delays the squad, so the perk that attracts bosses would otherwise cost tokens.</summary>
    [Fact]
    public void BossPaysMoreForItsHealthThanOtherEnemies()
    {
        var (boss, others) = StartWaveWithBoss();
        DefeatWave();
        Assert.True(
            boss.coinRefund / boss.enemyBlood > 1.5 * others.Max(static enemy => enemy.coinRefund / enemy.enemyBlood)
        );
    }

    [Fact]
    public void EndlessBossIsStrongestEnemyOfItsWave()
    {
        var (boss, wave) = StartWaveWithBoss();
        Assert.True(boss.blood > wave.Max(static enemy => enemy.blood));
        Assert.True(boss.damage > wave.Max(static enemy => enemy.damage));
        // Each enemy looks like the kind to which its values belong.
        Assert.All(EndlessWaves.listEnemy, static enemy => Assert.Equal(enemy._curEnemy!.charID, enemy.enemyID));
    }

    [Fact]
    public void SquadInBattleContinuesWhilePlayerIsAway()
    {
        var before = EndlessSquad.SquadStrength;
        StartRun();
        Assert.True(EndlessSquad.SquadStrength.Damage > before.Damage);
    }

    /// <summary>Checks a squad that has lost one hero, or all of them, just before the computer sleeps.</summary>
    [Theory, InlineData(1), InlineData(3)]
    public void BattleContinuesWhereSquadArrivesDuringSleep(int fallenHeroes)
    {
        StartRun();
        KillHeroes(fallenHeroes);
        TimeAway.AddSleepTime(8 * 3600);
        Engine.Play(3.1);
        Assert.IsType<OfflineTokenPopup>(PopupManager.Top);
        PressBack();
        var km = SavedRun.numbKm;
        Assert.True(km > 5);
        Assert.All(Castle.listMainHero, static hero => Assert.True(hero.mainHeroController!.IsAtFullHealth));
        Engine.Play(2);
        FinishKilometre();
        Assert.Equal((km + 1, null), (SavedRun.numbKm, EndlessOfflineProgress.FindPending()));
    }

    /// <summary>A computer with too little memory often stops for a moment.</summary>
    [Fact]
    public void SlowFramesAreNoAbsence()
    {
        StartRun();
        for (var i = 0; i < 1000; i++)
            TimeAway.AddSleepTime(0.5);
        Engine.Play(3.1);
        Assert.Equal((null, 0), (PopupManager.Top, EndlessRun.UnclaimedSeconds.Value));
    }

    /// <summary>The player uses another window once or several times, for the given number of minutes each.</summary>
    [Theory, InlineData(1, 4, false), InlineData(2, 4, true), InlineData(1, 60, true)]
    public void SquadContinuesWhilePlayerUsesAnotherWindow(int absences, int minutes, bool isPaid)
    {
        StartRun();
        for (var i = 0; i < absences; i++)
        {
            Engine.NotifyPause(true);
            for (var second = 0; second < minutes * 60; second++)
                Engine.Step(1);
            Engine.NotifyPause(false);
            Engine.Play(1);
            PressBack();
            Engine.Play(2);
        }
        Assert.Equal(isPaid, PopupManager.Top is OfflineTokenPopup);
        if (isPaid)
            PressBack();
        Engine.Play(2);
        FinishKilometre();
        // A short absence can still be claimed later.
        Assert.Equal(isPaid, EndlessOfflineProgress.FindPending() is null);
    }

    /// <summary>The player has won the second kilometre and left. An offer would pause the battle for hours.</summary>
    [Fact]
    public void OfferClosesIfPlayerHasLeftJustBefore()
    {
        StartRun(1);
        Input.MovePointer(new(1, 1));
        FinishKilometre();
        Assert.IsType<PopupSkipLevelControl>(PopupManager.Top);
        Engine.Play(65);
        Assert.Null(PopupManager.Top);
        // The shortcuts are offered again when the player is back. Now the player reads them for a long time.
        Input.MovePointer(new(2, 2));
        FinishKilometre();
        Engine.Play(20);
        Input.MovePointer(new(3, 3));
        Engine.Play(300);
        Assert.IsType<PopupSkipLevelControl>(PopupManager.Top);
    }

    /// <summary>Checks a minimised game on a busy computer, where each frame takes five seconds.</summary>
    [Fact]
    public void SquadContinuesWhileOtherProgramsSlowGameDown()
    {
        StartRun();
        Engine.NotifyPause(true);
        for (var frame = 0; frame < 720; frame++)
        {
            TimeAway.AddSleepTime(4.75);
            Engine.Step(0.25f);
        }
        Engine.NotifyPause(false);
        Assert.InRange(EndlessRun.UnclaimedSeconds.Value, 55 * 60, 60 * 60);
    }

    /// <summary>Many players shut down the computer while the game is minimised.</summary>
    [Fact]
    public void SquadIsPaidIfGameIsClosedInBackground()
    {
        StartRun();
        Engine.NotifyPause(true);
        for (var second = 0; second < 3600; second++)
            Engine.Step(1);
        Engine.NotifyQuit();
        Device.FixedTime = Now;
        RestartGame();
        Assert.Equal(60, EndlessOfflineProgress.FindPending()!.MinutesAway, 1.0);
    }

    [Fact]
    public void SleepDuringBattleIsPaidAtHomeWithoutNetwork()
    {
        Http.EmbeddedServer = null;
        Game.lastTabSelect = Tabbar.Endless;
        StartRun();
        Device.NetworkOverride = false;
        TimeAway.AddSleepTime(8 * 3600);
        DefeatWave();
        Engine.Play(2);
        Device.NetworkOverride = true;
        Battle.HomeScene();
        Engine.Play(3);
        Assert.Equal(8 * 60, EndlessOfflineProgress.FindPending()!.MinutesAway, 1.0);
        Assert.IsType<OfflineTokenPopup>(PopupManager.Top);
        PressBack();
        Assert.Null(EndlessOfflineProgress.FindPending());
    }

    [Fact]
    public void NewRunDoesNotContinueSleepOfPreviousRun()
    {
        StartRun(200);
        TimeAway.AddSleepTime(8 * 3600);
        EndlessRun.StartPrestige();
        StartRun();
        Assert.Null(EndlessOfflineProgress.FindPending());
    }

    [Fact]
    public void PerkIncreasesClaimedTokens()
    {
        DevuriSaveGameManager.instance.AddReSearchSkill(
            new() { skillType = ReSearchSkillType.Token, percentUp = 50 },
            1
        );
        StartRun();
        EndlessWaves.CollectMoney(1000 - EndlessWaves.curMoney);
        EndlessWaves.ClaimMoney();
        Assert.Equal(1500, Tokens);
    }

    [Fact]
    public void EveryEnemyPaysAtLeastOneToken()
    {
        StartRun();
        EndlessWaves.currentLevel.coinsFactor = 0;
        EndlessBoost.Tokens.AddTime(60);
        Engine.Play(0.1);
        var enemy = EndlessWaves.listEnemy[0];
        enemy.EnemyDie(default, 1);
        Assert.Equal(2, enemy._curEnemy!.coinRefund);
    }

    [Fact]
    public void SquadLosesOneKilometreWhenAllHeroesFall()
    {
        StartRun();
        KillHeroes(2);
        FinishKilometre();
        Assert.All(Castle.listMainHero, static hero => Assert.True(hero.mainHeroController!.IsAtFullHealth));
        KillHeroes(2);
        Engine.Play(0.5);
        Assert.Equal((6, GameStatus.Play), (SavedRun.numbKm, Battle.gameStatus));
        KillHeroes(3);
        // The squad does not return while a popup is open.
        var boosts = PopupManager.Open<PopupEndlessPointControl>();
        Engine.Play(5);
        Assert.Equal(GameStatus.GameOver, Battle.gameStatus);
        boosts.Close();
        PressBack();
        Engine.Play(2.1);
        Assert.Equal((5, 6, GameStatus.Play), (SavedRun.numbKm, SavedRun.lastKmGo, Battle.gameStatus));
        Assert.All(Castle.listMainHero, static hero => Assert.True(hero.mainHeroController!.IsAtFullHealth));
        Engine.Play(1.2);
        Assert.Equal(1, EndlessWaves.curWave);
    }

    /// <summary>Checks a player who switches to another window right after all heroes have fallen.</summary>
    [Fact]
    public void FallenSquadReturnsWhenPlayerIsBack()
    {
        StartRun();
        KillHeroes(3);
        Engine.Play(0.5);
        Engine.NotifyPause(true);
        Engine.Play(20);
        Assert.IsType<PopupPauseUI>(PopupManager.Top);
        Assert.Equal((4, 0), (SavedRun.numbKm, EndlessWaves.curWave));
        Engine.NotifyPause(false);
        PressBack();
        Engine.Play(1.2);
        Assert.Equal((GameStatus.Play, 1), (Battle.gameStatus, EndlessWaves.curWave));
    }

    [Fact]
    public void DefeatOnFirstKilometreOnlyHealsSquad()
    {
        StartRun(1);
        var enemies = EndlessWaves.listEnemy.Count;
        KillHeroes(3);
        Engine.Play(2.1);
        Assert.Equal((1, enemies), (SavedRun.numbKm, EndlessWaves.listEnemy.Count));
        Assert.All(Castle.listMainHero, static hero => Assert.True(hero.mainHeroController!.curBlood > 0));
    }

    [Fact]
    public void WallAttackHitsHeroBehindIt()
    {
        StartRun(40);
        Engine.Play(1);
        var enemy = EndlessWaves.listEnemy[0];
        var hero = Castle.listMainHero[1].mainHeroController!;
        enemy.Node.Position = hero.Node.WorldPosition;
        Castle.EnemyAttack(100, 0, enemy);
        Assert.Equal(
            [true, false, true],
            Castle.listMainHero.Select(static place => place.mainHeroController!.IsAtFullHealth)
        );
    }

    [Theory]
    [InlineData(119, 10, true)]
    [InlineData(119, 9, false)]
    [InlineData(89, 20, false)]
    public void LongRunReloadsScene(int km, int sinceReload, bool reloads)
    {
        StartRun(km);
        EndlessWaves.numbKmPass = sinceReload;
        var scene = Scenes.Current;
        FinishKilometre();
        Engine.Play(3);
        Assert.Equal((km + 1, reloads), (SavedRun.numbKm, Scenes.Current != scene));
    }

    [Fact]
    public void PrestigeQuestionListsWhatIsReset()
    {
        Player.token = 7000;
        SavedRun.numbKm = 100;
        SavedRun.endlessPoint = 1250;
        NewRunConfirmation.AskPrestige();
        Assert.Equal(["7K", "×12"], PopupManager.Top!.Node.FindAll<ItemCell>().SkipLast(1).Select(cell => cell.Amount));
    }

    [Theory, InlineData(0, false), InlineData(4, true)]
    public void PrestigeQuestionShowsPerkThatIncreasesPoints(int perkLevel, bool isShown)
    {
        SavedRun.numbKm = 100;
        DevuriSaveGameManager.instance.InitAllData();
        if (perkLevel > 0)
            LearnPerk(12, perkLevel);
        NewRunConfirmation.AskPrestige();
        Assert.Equal(isShown, PopupManager.Top!.Node.FindAll<Label>().Any(static label => label.Text.Contains("+11%")));
    }

    [Fact]
    public void PrestigeShowsItsPointsBeforeBattleRestarts()
    {
        StartRun(100);
        var scene = Scenes.Current;
        NewRunConfirmation.AskPrestige();
        ConfirmQuestion();
        Engine.Play(3);
        Assert.Equal((0, scene), (SavedRun.numbKm, Scenes.Current));
        Assert.IsType<ClaimBonusItemUI>(PopupManager.Top);
        PressBack();
        Engine.Play(3);
        Assert.NotEqual(scene, Scenes.Current);
    }

    /// <summary>Before the heroes have arrived, the battle can't restart, so they would keep their levels.</summary>
    [Fact]
    public void PrestigeWaitsForHeroes()
    {
        SavedRun.numbKm = 100;
        Scenes.LoadNow(GameDataManager.EndlessScene);
        Engine.Play(1);
        var prestige = Engine.FindAll<EntryButton>().Single(static entry => entry.Label.Text == "prestige").Button;
        prestige.Click();
        Assert.Null(PopupManager.Top);
        Engine.Play(5);
        prestige.Click();
        Assert.IsType<PopupConfirmController>(PopupManager.Top);
    }

    [Fact]
    public void ReloadWaitsForSupplyCrate()
    {
        StartRun(119, 4);
        EndlessWaves.numbKmPass = 10;
        var scene = Scenes.Current;
        InGameSkillManager.instance!.UsedSkill(1);
        DefeatWave();
        Engine.Play(5);
        Assert.Equal((120, scene), (SavedRun.numbKm, Scenes.Current));
        Input.Tap(Engine.Find<AirdropUI>()!.Node);
        Engine.Play(1);
        Engine.Find<AirdropClaimControl>()!.ClaimAction();
        FinishKilometre();
        Engine.Play(3);
        Assert.Equal((121, true), (SavedRun.numbKm, Scenes.Current != scene));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void FlyingCoinsArePaidWhenBattleRestarts(bool byShortcut)
    {
        StartRun(byShortcut ? 9 : 119, 4);
        EndlessWaves.numbKmPass = 10;
        var lastWave = EndlessWaves.listEnemy.ConvertAll(static enemy => enemy._curEnemy!);
        DefeatWave();
        if (byShortcut)
            DevuriEndlessManager.SkipToLevel(20);
        Engine.Play(3);
        Assert.Equal(
            lastWave.Sum(static enemy => enemy.coinRefund)
                + (byShortcut ? DesignAsset.Get<EndlessAssetData>().GetTotalTokenOnKM(20) : 0),
            Tokens + SavedRun.levelToken
        );
    }

    [Fact]
    public void KillsAreSavedWhenWindowCloses()
    {
        StartRun();
        EndlessWaves.listEnemy[0].EnemyDie(default, 1);
        Engine.NotifyQuit();
        RestartGame();
        Assert.Equal(1, PlayerManager.GetInstance().gameStatsDBModel.todayenemyKill);
    }

    [Fact]
    public void SupplyCrateOpensAfterSquadHasFallen()
    {
        StartRun();
        AirdropUI.ShowAirdrop(new(0, 5));
        Engine.Play(1);
        Input.Tap(Engine.Find<AirdropUI>()!.Node);
        KillHeroes(3);
        Engine.Play(1);
        Assert.Null(PopupManager.Top);
        Engine.Play(2);
        Assert.IsType<AirdropClaimControl>(PopupManager.Top);
    }

    [Fact]
    public void BoostTimeRunsOnlyInBattleAndIsSaved()
    {
        EndlessBoost.Damage.AddTime(60);
        Engine.Play(5);
        StartRun();
        Engine.Play(30);
        Assert.Equal((2, true), (GameBuffControl.Getx2Damage(), BattleMode.Current.DamageBoost is (2, false)));
        PlayerManager.GetInstance().FlushRows();
        SaveFolder.SaveNow();
        Assert.InRange(EndlessBoost.Damage.SecondsLeft, 20, 60 - 20);
        RestartGame();
        Assert.InRange(EndlessBoost.Damage.SecondsLeft, 20, 60 - 20);
    }

    [Fact]
    public void EndlessUpgradeKeepsCampaignLevel()
    {
        Owned.listMainHeroesDB[1].enlessLevel = 7;
        StartRun();
        var cell = Engine.Find<BattleHud>()!.Upgrades.listHeroInGame[0];
        cell.SetLevelUpgrade(2);
        Player.token = HeroUpgrade.GetTokenPrice(cell.curHero!, 2);
        Assert.Equal(2, HeroLevelPricing.Tokens.GetAffordableLevels(cell.curHero!, Tokens));
        var health = Castle.listMainHero[0].mainHeroController!.startBlood;
        cell.UpgradeHero();
        Assert.Equal((9, 1, 0), (Owned.listMainHeroesDB[1].enlessLevel, Owned.GetMainHeroWithId(1)!.level, Tokens));
        Assert.True(Castle.listMainHero[0].mainHeroController!.startBlood > health);
    }

    /// <summary>The button has no effect on weapons and taps, so it must not look as if it had one.</summary>
    [Fact]
    public void LevelsPerTapAreChosenOnlyForHeroes()
    {
        StartRun();
        var upgrades = Engine.Find<BattleHud>()!.Upgrades;
        upgrades.Open();
        var choice = upgrades.FindAll<Button>().Single(static button => button.Text == "endless_levels_tap");
        foreach (var tab in (int[])[1, 3, 0])
        {
            upgrades.SelectedTab = tab;
            Assert.Equal(tab == 0, choice.IsInteractable);
        }
    }

    [Fact]
    public void TrainerLeavesTokensForOtherHeroes()
    {
        Stored.ForPlayer("NumbHeroLVUp").Value = 8;
        StartRun();
        AutoUpgradeHeroManager.TryHireTrainer(0);
        var before = Owned.listMainHeroesDB[1].enlessLevel;
        var tokens = Player.token = 1e6;
        Engine.Play(2.1);
        Assert.True(Owned.listMainHeroesDB[1].enlessLevel > before + 1);
        Assert.True(Tokens > tokens / 2);
    }

    [Theory, InlineData(3), InlineData(100), InlineData(400)]
    public void HelperRewardsGrowWithKilometre(int km)
    {
        StartRun(km);
        var kilometreTokens = DesignAsset.Get<EndlessAssetData>().GetLevelToken2(km);
        Assert.Equal(
            (BonusItems.BonusItemType.EndlessToken, kilometreTokens),
            (AirDropManager.GetDroneAirDrop()[0].bonusItemTypes, AirDropManager.GetDroneAirDrop()[0].numbItems)
        );
        var before = Tokens;
        HelpInGameControl.instance!.SendBird();
        Engine.Find<Flyer>()!.Catch();
        Assert.InRange(Tokens - before, kilometreTokens / 10, kilometreTokens / 3);
    }
}
