namespace Tolvane.QV.Tests;

public sealed class TouchTests : HeroHost
{
    static TouchSkillUIControl Touch => TouchSkillUIControl.instance!;

    [Fact]
    public void ATapShootsAtTheEnemyNextToItButNotTwiceAtOnce()
    {
        Enemy near = Enemy(-2, 4);
        Enemy far = Enemy(3, 0);
        Engine.Play(0.1);
        Touch.OnClickScene(new(-2, 2));
        Touch.OnClickScene(new(-2, 2));
        Engine.Play(0.5);
        Assert.Equal((50, 0), (GetDamageTaken(near), GetDamageTaken(far)));
        Touch.OnAutoClickScene(new(-2, 2), 1);
        Touch.OnAutoClickScene(new(-2, 2), 0);
        Engine.Play(0.5);
        Assert.Equal(50 + 75 + 50, GetDamageTaken(near));
    }

    [Fact]
    public void AnUpgradeIsPaidKeptAndDearerEachTime()
    {
        Ringwall.Register();
        Engine.Step(0.02f);
        Player.money = 150;
        Touch.UpdateAction();
        Assert.Equal((50, 2, 107), (Player.money, TouchSkillDBAccess.GetData(), Math.Round(Touch.Price)));
        Touch.UpdateAction();
        Assert.Equal((50, 2), (Player.money, Touch.Level));
    }
}
