namespace Tolvane.QV.Tests;

public sealed class LunarEventTests : TestHost
{
    [Fact]
    public void TheLastOnePlacedCountsAndOutlivesItsScene()
    {
        Assert.Null(LunarEventManager.GetInstance());
        foreach (var _ in (int[])[1, 2])
        {
            Scenes.Current.Add(new Node { Components = [new LunarEventManager()] });
            Stage.Play(0.1f);
        }
        Scenes.Current.DestroyNow();
        Assert.Same(LunarEventManager.GetInstance(), Assert.Single(Stage.FindAll<LunarEventManager>()));
    }
}
