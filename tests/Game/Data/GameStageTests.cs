namespace Tolvane.QV.Tests;

public sealed class GameStageTests : TestHost
{
    static GameStageManager Stages => GameStageManager.GetInstance();

    static void Win(int zone, int stage, int stars) =>
        Stages.SaveGameStage(
            new()
            {
                zoneID = zone,
                stageID = stage,
                numbStar = stars,
            }
        );

    [Fact]
    public void UnlockingStageKeepsItsStars()
    {
        Assert.Equal(0, Stages.GetTotalStar());
        Win(4, 6, 3);
        Stages.UnlockStage(4, 6);
        Stages.UnlockStage(4, 7);
        Assert.True(Stages.CheckLevelPass(4, 6));
        Assert.False(Stages.CheckLevelPass(4, 7));
        Assert.Equal((3, 3, 0), (Stages.GetTotalStar(), Stages.GetStarOnZone(4), Stages.GetTotalStar(5)));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(7, 19)]
    [InlineData(11, 31)]
    public void CityIsPassedWhenItsThreeZonesHaveEnoughStars(int city, int firstZone)
    {
        for (var i = 0; i < 29; i++)
            Win(firstZone + i / 10, i % 10 + 1, 2);
        Assert.False(Stages.CheckLevelPassStar(city, 2));
        Win(firstZone + 2, 10, 3);
        Assert.True(Stages.CheckLevelPassStar(city, 2));
        Assert.False(Stages.CheckLevelPassStar(city, 3));
    }

    [Theory]
    [InlineData(4, 7, 0, 4, 4, 6)]
    [InlineData(4, 7, 0, 2, 4, 6)]
    [InlineData(5, 10, 2, 3, 6, 0)]
    [InlineData(5, 10, 2, 5, 6, 0)]
    [InlineData(18, 10, 1, 18, 19, 0)]
    [InlineData(33, 10, 1, 32, 33, 10)]
    public void PlayerPositionFollowsWonStages(
        int zone,
        int stage,
        int stars,
        int playerZone,
        int newZone,
        int newStage
    )
    {
        var player = new PlayerDataModel { id = 1, zoneID = playerZone };
        PlayerManager.GetInstance().SetPlayerData(player);
        Win(zone, stage, stars);
        Stages.CheckGameStage();
        Assert.Equal((newZone, newStage), (player.zoneID, player.stageID));
    }

    [Fact]
    public void FinishedZoneUnlocksZoneAddedLater()
    {
        const int FormerLastZone = GameConstant.maxZone - 1;
        PlayerManager.GetInstance().SetPlayerData(new() { id = 1, zoneID = FormerLastZone });
        Win(FormerLastZone, 10, 1);
        Stages.CheckGameStage();
        Assert.Equal(0, Stages.GetGameStage(FormerLastZone + 1, 1)?.numbStar);
    }

    [Fact]
    public void PlayerWhoHadWonAllStagesContinuesInZoneAddedLater()
    {
        const int FormerLastZone = GameConstant.maxZone - 1;
        Player.Tutorial = 9;
        (Player.zoneID, Player.stageID) = (FormerLastZone, 10);
        Win(FormerLastZone, 10, 1);
        Engine.Play(0.1);
        RestartGame();
        Assert.Equal((FormerLastZone + 1, 0), (Player.zoneID, Player.stageID));
    }

    [Theory]
    [InlineData(10, 3, 4, 1)]
    [InlineData(5, 3, 3, 6)]
    [InlineData(10, 33, 0, 0)]
    public void NextLevelIsFollowingStage(int stage, int zone, int nextZone, int nextStage)
    {
        var next = Stages.GetNextLevel(stage, zone);
        Assert.Equal((nextZone, nextStage), (next?.zoneID ?? 0, next?.id ?? 0));
    }
}
