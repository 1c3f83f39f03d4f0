using System.Runtime.CompilerServices;

namespace Tolvane.QV.Tests;

/// <summary>Tests that a battle does not stay in memory after the player has left it.</summary>
public sealed class BattleMemoryTests : BattleHost
{
    [Fact]
    public void BattleIsFreedAfterPlayerLeaves()
    {
        var battle = StartAndLeaveBattle();
        // Static fields may refer to the last battle until the next one replaces it.
        StartAndLeaveBattle();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(battle.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference StartAndLeaveBattle()
    {
        StartStage(1, 2);
        var scene = new WeakReference(Scenes.Current);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(2);
        return scene;
    }
}
