namespace Tolvane.QV.Tests;

public sealed class BattleTests : BattleHost
{
    [Fact]
    public void AStageIsWonPaidAndFollowedByTheNext()
    {
        var gems = Player.diamond;
        Fight(1, 1);
        for (var i = 0; i < 200 && Battle.gameStatus is GameStatus.Play or GameStatus.Idle; i++) { KillAll(); Stage.Play(1); }
        Assert.Equal(GameStatus.Win, Battle.gameStatus);
        Stage.Play(8);
        Assert.Empty(Log.Errors);
        Assert.Equal((1, 1, 2), (Player.zoneID, Player.stageID, Player.Tutorial));
        Assert.True(Player.money > 0);
        Assert.Equal(gems + 5, Player.diamond);
        Assert.NotNull(GameStageManager.GetInstance().GetGameStage(1, 2));
    }
}
