namespace Tolvane.QV.Tests;

public sealed class BattleTests : BattleHost
{
    [Fact]
    public void BattleEventsPlayTheirSounds()
    {
        StartStage(1, 1);
        Castle.EnemyAttack(1, 0, null);
        Castle.EnemyAttack(1, 0, null);
        Castle.curBlood = Castle.blood = Castle.maxCastleBlood = 1e9;
        for (var i = 0; i < 300 && Battle.gameStatus != GameStatus.Win; i++)
            Engine.Play(1);
        Engine.Play(4);
        string[] cues =
        [
            SoundManager.Equip_sfx,
            "rock_impact_small_hit_02",
            "rock_impact_small_hit_03",
            "beinghit",
            "devuri_die",
            SoundManager.CoinInGame,
            "You Win",
            "star_explore",
        ];
        Assert.Equal(cues, cues.Intersect(Audio.RequestedCues));
    }

    [Fact]
    public void WonStagePaysAndUnlocksNextStage()
    {
        var gems = Player.diamond;
        StartStage(1, 1);
        for (var i = 0; i < 200 && Battle.gameStatus is GameStatus.Play or GameStatus.Idle; i++)
        {
            KillAllEnemies();
            Engine.Play(1);
        }
        Assert.Equal(GameStatus.Win, Battle.gameStatus);
        Engine.Play(8);
        Assert.Empty(Log.Errors);
        Assert.Equal((1, 1, 2), (Player.zoneID, Player.stageID, Player.Tutorial));
        Assert.True(Player.money > 0);
        Assert.Equal(gems + 5, Player.diamond);
        Assert.NotNull(GameStageManager.GetInstance().GetGameStage(1, 2));
    }

    [Fact]
    public void ShopPausesBattleButBatterySaverDoesNot()
    {
        StartStage(1, 1);
        var shop = PopupManager.Open<ShopSectionUI>();
        Assert.Equal(0, Time.Scale);
        shop.Close();
        PopupManager.Open<PopupSaveBatteryUI>();
        Assert.Equal(1, Time.Scale);
    }

    /// <summary>Records the keys of all drawn pictures.</summary>
    sealed class PictureRecorder : NoPainter
    {
        public HashSet<string> Keys { get; } = [];

        public override void Draw(Picture picture, Rect targetArea, Color tint, Rect? sourceArea = null) =>
            Keys.Add(picture.Key);
    }

    [Fact]
    public void RoadAndWallAreVisibleUntilGateHasClosed()
    {
        StartStage(1, 1);
        Battle.HomeScene();
        Engine.Step(0.1f);
        var painter = new PictureRecorder();
        Engine.Draw(painter);
        Assert.Superset(new HashSet<string> { "scene/field-01-1", "scene/castle-wall-1" }, painter.Keys);
    }

    [Fact]
    public void BattleCoinsAreSavedWhenWindowCloses()
    {
        StartStage(2, 1);
        KillAllEnemies();
        Engine.NotifyPause(true);
        var all = Player.money + BattleMode.Current.DefeatPayout;
        Assert.True(all > Player.money);
        Engine.NotifyQuit();
        RestartGame();
        Assert.Equal(all, Player.money);
    }

    [Fact]
    public void BattlePausesWhenComputerWakesUp()
    {
        StartStage(1, 1);
        TimeAway.AddSleepTime(3600);
        Assert.IsType<PopupPauseUI>(PopupManager.Top);
        PressBack();
        Assert.Equal(GameStatus.Play, Battle.gameStatus);
    }

    /// <summary>Checks a player who switches to another window while the battle is loading.</summary>
    [Fact]
    public void NewBattleWaitsUntilPlayerReturns()
    {
        Engine.NotifyPause(true);
        BattleMode.Current = new CampaignMode(new StageId(1, 4));
        Scenes.LoadNow(Game.GetGameplaySceneName());
        Engine.Play(20);
        Assert.IsType<PopupPauseUI>(PopupManager.Top);
        Assert.Equal((0, ""), (Battle.timePlay, BgSoundManager.Instance.CurrentTrack));
        // The menu shows neither waves nor the health of the castle before the heroes have arrived.
        Assert.All(PopupManager.Top.Node.FindAll<ProgressBar>(), static bar => Assert.False(bar.Active));
        Engine.NotifyPause(false);
        PressBack();
        Engine.Play(4);
        Assert.Equal(GameStatus.Play, Battle.gameStatus);
        Assert.NotEmpty(Waves.listEnemy);
        Assert.NotEqual("", BgSoundManager.Instance.CurrentTrack);
    }

    [Fact]
    public void SoundSettingMutesBattle()
    {
        StartStage(1, 1);
        SoundManager.GetInstance().isPlaySound = false;
        Audio.RequestedCues.Clear();
        KillAllEnemies();
        Engine.Play(10);
        Assert.Empty(Audio.RequestedCues);
    }
}
