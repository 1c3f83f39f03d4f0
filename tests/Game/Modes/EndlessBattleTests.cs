namespace Tolvane.QV.Tests;

public sealed class EndlessBattleTests : EndlessHost
{
    [Fact]
    public void WavesComeOneAfterAnotherAndTheFifthEndsTheKilometre()
    {
        Walk();
        Stage.Play(1);
        for (var wave = 1; wave <= 5; wave++)
        {
            Assert.Equal((5, wave), (Run.numbKm, Road.curWave));
            Beat();
            Assert.Equal(wave, wave < 5 ? Road.curWave : 5);
            Assert.Empty(Road.listEnemy);
            Stage.Play(1.1);
            Assert.NotEmpty(Road.listEnemy);
        }
        Assert.Equal(
            (6, 6, 1, 1),
            (Run.numbKm, Run.lastKmGo, Road.curWave, PlayerManager.GetInstance().gameStatsDBModel.todayIdleKm)
        );
    }

    [Fact]
    public void TokensAreThePlayersWithTheNextWaveAndALeftWaveIsLost()
    {
        Walk();
        Beat();
        Assert.Equal(0, Tokens);
        Stage.Play(0.9);
        Road.CollectMoney(500 - Road.curMoney);
        Stage.Play(0.4);
        Assert.Equal((500, 0), (Tokens, Run.levelToken));
        Road.CollectMoney(300);
        Scenes.Open("TrialScene");
        Walk(Run.numbKm, Run.levelWave);
        Assert.Equal((500, 2), (Tokens, Road.curWave));
    }

    [Theory]
    [InlineData(3, 4)]
    [InlineData(9, 5)]
    public void ItGoesOnAtItsWaveOrTheLastOne(int wave, int next)
    {
        Walk(wave: wave);
        Assert.Equal(next, Road.curWave);
    }

    [Fact]
    public void SpeedAndBossesPayPoints()
    {
        Walk();
        Stage.Play(7.2);
        Assert.Equal(13, Road.counterTime);
        Road.listEnemy[0]._curEnemy!.enemyType = EnemyType.Boss;
        Beat();
        Assert.Equal(5 + 6, Run.endlessPoint);
    }

    [Fact]
    public void NobodyDiesForNothing()
    {
        Walk();
        Road.currentLevel.coinsFactor = 0;
        EndlessBoost.Tokens.AddTime(60);
        Stage.Play(0.1);
        var enemy = Road.listEnemy[0];
        enemy.EnemyDie(default, 1);
        Assert.Equal(2, enemy._curEnemy!.coinRefund);
    }

    [Fact]
    public void ASquadThatIsHealedBetweenTwoKilometresFallsOnlyWithItsLastHero()
    {
        Walk();
        KillHeroes(2);
        Finish();
        Assert.All(Castle.listMainHero, static hero => Assert.True(hero.mainHeroController!.IsWhole));
        KillHeroes(2);
        Stage.Play(0.5);
        Assert.Equal((6, GameStatus.Play), (Run.numbKm, Battle.gameStatus));
        KillHeroes(3);
        // Whoever reads meanwhile is waited for.
        var boosts = PopupManager.Open<PopupEndlessPointControl>();
        Stage.Play(5);
        Assert.Equal(GameStatus.GameOver, Battle.gameStatus);
        boosts.Close();
        PressBack();
        Stage.Play(2.1);
        Assert.Equal((5, 6, GameStatus.Play), (Run.numbKm, Run.lastKmGo, Battle.gameStatus));
        Assert.All(Castle.listMainHero, static hero => Assert.True(hero.mainHeroController!.IsWhole));
        Stage.Play(1.2);
        Assert.Equal(1, Road.curWave);
    }

    [Fact]
    public void OnTheFirstKilometreTheSquadIsOnlyHealed()
    {
        Walk(1);
        var enemies = Road.listEnemy.Count;
        KillHeroes(3);
        Stage.Play(2.1);
        Assert.Equal((1, enemies), (Run.numbKm, Road.listEnemy.Count));
        Assert.All(Castle.listMainHero, static hero => Assert.True(hero.mainHeroController!.curBlood > 0));
    }

    [Fact]
    public void WhoStrikesTheWallHitsTheHeroBehindIt()
    {
        Walk(40);
        Stage.Play(1);
        var enemy = Road.listEnemy[0];
        var hero = Castle.listMainHero[1].mainHeroController!;
        enemy.Node.Position = hero.Node.WorldPosition;
        Castle.EnemyAttack(100, 0, enemy);
        Assert.Equal(
            [true, false, true],
            Castle.listMainHero.Select(static place => place.mainHeroController!.IsWhole)
        );
    }

    [Theory]
    [InlineData(119, 10, true)]
    [InlineData(119, 9, false)]
    [InlineData(89, 20, false)]
    public void ALongRunGetsAFreshScene(int km, int passed, bool fresh)
    {
        Walk(km);
        Road.numbKmPass = passed;
        var scene = Scenes.Current;
        Finish();
        Stage.Play(3);
        Assert.Equal((km + 1, fresh), (Run.numbKm, Scenes.Current != scene));
    }

    [Fact]
    public void BoostsCountOnlyInBattleAndOutliveTheGame()
    {
        EndlessBoost.Damage.AddTime(60);
        Stage.Play(5);
        Walk();
        Stage.Play(30);
        Assert.Equal((2, true), (GameBuffControl.Getx2Damage(), BattleMode.Current.Boost is (2, false)));
        PlayerManager.GetInstance().WriteRows();
        SaveFolder.Finish();
        Assert.InRange(EndlessBoost.Damage.Stock, 20, 60 - 20);
        Restart();
        Assert.InRange(EndlessBoost.Damage.Stock, 20, 60 - 20);
    }

    [Fact]
    public void EndlessLevelsAreTheHeroesOwn()
    {
        Owned.listMainHeroesDB[1].enlessLevel = 7;
        Walk();
        var cell = Stage.Find<BattleHud>()!.Upgrades.listHeroInGame[0];
        cell.SetLevelUpgrade(2);
        Player.token = HeroUpgrade.TokenPrice(cell.curHero!, 2);
        Assert.Equal(2, HeroPrices.Tokens.Most(cell.curHero!, Tokens));
        var life = Castle.listMainHero[0].mainHeroController!.startBlood;
        cell.UpgradeHero();
        Assert.Equal((9, 1, 0), (Owned.listMainHeroesDB[1].enlessLevel, Owned.GetMainHeroWithId(1)!.level, Tokens));
        Assert.True(Castle.listMainHero[0].mainHeroController!.startBlood > life);
    }

    [Fact]
    public void ATrainerWorksWhileATapSpendsAllAndLeavesTheOthersTheirPart()
    {
        Stored.Player("NumbHeroLVUp").Value = 8;
        Walk();
        AutoUpgradeHeroManager.Hire(0);
        var before = Owned.listMainHeroesDB[1].enlessLevel;
        var tokens = Player.token = 1e6;
        Stage.Play(2.1);
        Assert.True(Owned.listMainHeroesDB[1].enlessLevel > before + 1);
        Assert.True(Tokens > tokens / 2);
    }

    [Theory, InlineData(3), InlineData(100)]
    public void WhatHelpersBringIsWorthAKilometreWhereverTheRunStands(int km)
    {
        Walk(km);
        var worth = DesignAsset.Get<EndlessAssetData>().GetLevelToken2(km);
        Assert.Equal(
            (BonusItems.BonusItemType.EndlessToken, (long)worth),
            (AirDropManager.GetDroneAirDrop()[0].bonusItemTypes, AirDropManager.GetDroneAirDrop()[0].numbItems)
        );
        var held = Tokens;
        HelpInGameControl.instance!.SendBird();
        Stage.Find<Flyer>()!.Catch();
        Assert.InRange(Tokens - held, worth / 10, worth / 3);
    }
}
