namespace Tolvane.QV.Tests;

/// <summary>Tests for the smallest possible battle mode. It shows which members a new mode must override.</summary>
public sealed class SmallestModeTests : BattleHost
{
    class Drill : BattleMode
    {
        public override string SceneName => "Drill";
        public override string BackgroundName => "endless";
        public override (string TextKey, object[] Values) Location => ("endless_km", [7]);
        public override (string TextKey, object[] Values, float Fraction) Progress => ("battle_wave", [1, 1], 0);
        public override float SpeedUpFactor => 1.5f;

        public override WaveManager CreateWaveManager(BattleHud hud) => new OneEnemyWaveManager();

        public override void ShowVictoryPopup() => GamePlayController.instance!.HomeScene();
    }

    sealed class PaidDrill : Drill
    {
        protected override bool TryPay()
        {
            if (Player.scrap < 5)
                return false;
            Player.scrap -= 5;
            return true;
        }
    }

    sealed class RewardedDrill : Drill
    {
        public override double DefeatPayout => 70;
    }

    sealed class OneEnemyWaveManager : WaveManager
    {
        protected override void OnStart() => BossCallEnemySpawn(EnemyTemplates.All[0], new(0, 8), 1);

        public override void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID) =>
            AddEnemy(template, pos, Game.GetEnemyWithID(enemyID)!.Copy());

        protected override void HandleKill(Enemy enemy) { }

        protected override void OnFieldCleared() => Battle!.Win();
    }

    [Fact]
    public void SmallestModeCanBeLostRetriedAndWon()
    {
        BattleMode.Register("Drill", static () => new Drill());
        MainController.ShowPopupRaidLevel(new Drill());
        ((RaidLevelController)PopupManager.Top!).OnButtonPlayClick();
        Engine.Play(6);
        Assert.Single(WaveManager.Current!.listEnemy);
        Battle.Lose();
        Engine.Play(1);
        var popup = (PopupLoseController)PopupManager.Top!;
        Assert.Contains(
            popup.Node.FindAll<Label>(),
            static label => label is { ActiveInHierarchy: true, Text: "endless_km" }
        );
        Assert.DoesNotContain(popup.Node.FindAll<ItemCell>(), static pay => pay.ActiveInHierarchy);
        popup.ReplayAction();
        Engine.Play(6);
        Assert.IsType<Drill>(BattleMode.Current);
        WaveManager.Current!.listEnemy[0].EnemyDie(default, 1);
        Engine.Play(10);
        Assert.Equal(GameDataManager.HomeScene, Scenes.CurrentName);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void DefeatAndExitPayCoinsOfMode()
    {
        BattleMode.Register("Drill", static () => new RewardedDrill());
        BattleMode.Start(new RewardedDrill());
        Engine.Play(3);
        var money = Player.money;
        Battle.Lose();
        Engine.Play(1);
        var popup = (PopupLoseController)PopupManager.Top!;
        Assert.Equal("70", popup.Node.FindAll<ItemCell>().Single(static cell => cell.ActiveInHierarchy).Amount);
        Assert.Equal(money + 70, Player.money);
        popup.ReplayAction();
        Engine.Play(3);
        Battle.HomeScene();
        Assert.Equal(money + 140, Player.money);
    }

    [Fact]
    public void RetryRequiresPriceOfMode()
    {
        BattleMode.Register("Drill", static () => new PaidDrill());
        Player.scrap = 15;
        BattleMode.Start(new PaidDrill());
        Engine.Play(3);
        Battle.OpenPauseMenu();
        Engine.Play(0.5);
        Battle.ReplayGame();
        Engine.Play(3);
        Assert.Equal(5, Player.scrap);
        for (var left = 5; left >= 0; left -= 5)
        {
            Battle.Lose();
            Engine.Play(1);
            ((PopupLoseController)PopupManager.Top!).ReplayAction();
            Engine.Play(3);
            Assert.Equal((0, left > 0 ? GameStatus.Play : GameStatus.GameOver), (Player.scrap, Battle.gameStatus));
        }
        Assert.IsType<PopupLoseController>(PopupManager.Top);
    }

    [Fact]
    public void StageCostsStaminaOnceUntilWon()
    {
        RemoteSettingSaveGame.GetInstance().staminaEnable = true;
        Player.stamina = 12;
        BattleMode.Start(new CampaignMode(new StageId(1, 2)));
        Engine.Play(3);
        Battle.Lose();
        Engine.Play(1);
        ((PopupLoseController)PopupManager.Top!).ReplayAction();
        Engine.Play(3);
        Battle.ReplayGame();
        Engine.Play(3);
        Assert.Equal((7, GameStatus.Play), (Player.stamina, Battle.gameStatus));
    }
}
