using System.Runtime.CompilerServices;

namespace Tolvane.QV.Tests;

/// <summary>What remains of a scene when the player has left it.</summary>
public sealed class SceneChangeTests : BattleHost
{
    [Fact]
    public void NobodyHoldsABattleThatWasLeft()
    {
        var battle = FightAndLeave();
        // The next battle takes the places in which the last one may still be known.
        FightAndLeave();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(battle.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference FightAndLeave()
    {
        Fight(1, 2);
        var scene = new WeakReference(Scenes.Current);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(2);
        return scene;
    }
}
