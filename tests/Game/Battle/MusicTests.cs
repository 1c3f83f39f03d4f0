namespace Tolvane.QV.Tests;

public sealed class MusicTests : BattleHost
{
    [Fact]
    public void TheMusicFollowsSceneSeasonAndBoss()
    {
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, new(2024, 10, 31, 12, 0, 0, DateTimeKind.Utc));
        Player.zoneID = 3;
        Player.stageID = 1;
        Scenes.Open(GameDataManager.HomeScene);
        Stage.Play(1);
        Assert.Equal("home-halloween", BgSoundManager.Instance.Tune);
        Fight(1, 1);
        Assert.StartsWith("battle-", BgSoundManager.Instance.Tune, StringComparison.Ordinal);

        Waves.listEnemy[0]._curEnemy!.enemyType = EnemyType.Boss;
        Stage.Play(0.5);
        Assert.Equal("boss", BgSoundManager.Instance.Tune);
        Battle.AskPause();
        Stage.Play(0.5);
        Assert.Equal("", BgSoundManager.Instance.Tune);
        PressBack();
        Assert.Equal("boss", BgSoundManager.Instance.Tune);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBossKeepsHisTuneUntilTheNextTry(bool paused)
    {
        Fight(3, 1);
        Waves.listEnemy[0]._curEnemy!.enemyType = EnemyType.Boss;
        Stage.Play(0.5);
        Waves.listEnemy[0].EnemyDie(default, 1);
        Stage.Play(1);
        Assert.Equal("boss", BgSoundManager.Instance.Tune);
        Battle.AskPause();
        if (!paused)
        {
            PressBack();
            Assert.Equal("boss", BgSoundManager.Instance.Tune);
        }
        Battle.ReplayGame();
        for (var frame = 0; frame < 300; frame++)
        {
            Stage.Step(1 / 60f);
            Assert.StartsWith("battle-", BgSoundManager.Instance.Tune, StringComparison.Ordinal);
        }
    }
}
