namespace Tolvane.QV.Tests;

public sealed class MusicTests : BattleHost
{
    [Fact]
    public void MusicDependsOnSceneSeasonAndBoss()
    {
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, new(2024, 10, 31, 12, 0, 0, DateTimeKind.Utc));
        Player.zoneID = 3;
        Player.stageID = 1;
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(1);
        Assert.Equal("home-halloween", BgSoundManager.Instance.CurrentTrack);
        StartStage(1, 1);
        Assert.StartsWith("battle-", BgSoundManager.Instance.CurrentTrack, StringComparison.Ordinal);

        Waves.listEnemy[0]._curEnemy!.enemyType = EnemyType.Boss;
        Engine.Play(0.5);
        Assert.Equal("boss", BgSoundManager.Instance.CurrentTrack);
        Battle.OpenPauseMenu();
        Engine.Play(0.5);
        Assert.Equal("", BgSoundManager.Instance.CurrentTrack);
        PressBack();
        Assert.Equal("boss", BgSoundManager.Instance.CurrentTrack);
    }

    [Fact]
    public void HomeMusicChangesWhenFestivalEnds()
    {
        var lastDay = new DateTime(2024, 11, 3, 12, 0, 0, DateTimeKind.Local);
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, lastDay.ToUniversalTime());
        Player.zoneID = 3;
        SplashController.CheckDailyLogin(Now);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(2);
        Assert.Equal("home-halloween", BgSoundManager.Instance.CurrentTrack);
        TimeAway.AddSleepTime(24 * 3600);
        PopupManager.CloseAll();
        Engine.Play(2);
        Assert.Equal("home", BgSoundManager.Instance.CurrentTrack);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BossMusicPlaysUntilBattleRestarts(bool paused)
    {
        StartStage(3, 1);
        Waves.listEnemy[0]._curEnemy!.enemyType = EnemyType.Boss;
        Engine.Play(0.5);
        Waves.listEnemy[0].EnemyDie(default, 1);
        Engine.Play(1);
        Assert.Equal("boss", BgSoundManager.Instance.CurrentTrack);
        Battle.OpenPauseMenu();
        if (!paused)
        {
            PressBack();
            Assert.Equal("boss", BgSoundManager.Instance.CurrentTrack);
        }
        Battle.ReplayGame();
        for (var frame = 0; frame < 300; frame++)
        {
            Engine.Step(1 / 60f);
            Assert.StartsWith("battle-", BgSoundManager.Instance.CurrentTrack, StringComparison.Ordinal);
        }
    }
}
