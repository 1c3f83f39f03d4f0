namespace Tolvane.QV.Tests;

public sealed class BattleAllocationTests : BattleHost
{
    const int EnemyCount = 100;
    const int FrameCount = 600;

    /// <summary>
    /// The maximum average allocation per frame, in bytes. A few times per second, the castle's health label and its
    /// shaking allocate a little.
    /// </summary>
    const int MaxBytesPerFrame = 40;

    /// <summary>
    /// Checks that a battle with 100 enemies allocates almost nothing, because garbage collection would make it
    /// stutter.
    /// </summary>
    [Fact]
    public void HundredEnemiesAllocateAlmostNothing()
    {
        StartStage(1, 1);
        Castle.blood = Castle.curBlood = Castle.maxCastleBlood = 1e12;
        for (var i = 0; i < EnemyCount; i++)
        {
            Waves.BossCallEnemySpawn(EnemyTemplates.All[i % 5], new(i % 10 - 4.5f, i / 10), i % 5 + 1);
            Waves.listEnemy[^1].blood = Waves.listEnemy[^1].startBlood = 1e12;
        }
        Engine.Play(120);
        Audio.RequestedCues.Capacity = 100_000;
        Assert.InRange(MeasureAllocation(static () => Engine.Play(FrameCount / 60)) / FrameCount, 0, MaxBytesPerFrame);
        Assert.Equal(GameStatus.Play, Battle.gameStatus);
    }
}
