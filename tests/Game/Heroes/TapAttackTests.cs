namespace Tolvane.QV.Tests;

public sealed class TapAttackTests : HeroHost
{
    static TouchSkillUIControl TapSkill => TouchSkillUIControl.instance!;

    [Fact]
    public void TapHitsNearestEnemyButNotTwiceAtOnce()
    {
        Enemy near = SpawnEnemy(-2, 4);
        Enemy far = SpawnEnemy(3, 0);
        Engine.Play(0.1);
        TapSkill.OnClickScene(new(-2, 2));
        TapSkill.OnClickScene(new(-2, 2));
        Engine.Play(0.5);
        Assert.Equal((50, 0), (GetDamageTaken(near), GetDamageTaken(far)));
        TapSkill.OnAutoClickScene(new(-2, 2), 1);
        TapSkill.OnAutoClickScene(new(-2, 2), 0);
        Engine.Play(0.5);
        Assert.Equal(50 + 75 + 50, GetDamageTaken(near));
    }

    [Fact]
    public void TapUpgradeIsPaidSavedAndCostsMore()
    {
        Ringwall.Register();
        Engine.Step(0.02f);
        Player.money = 150;
        TapSkill.UpdateAction();
        Assert.Equal((50, 2, 107), (Player.money, TouchSkillDBAccess.GetData(), Math.Round(TapSkill.Price)));
        TapSkill.UpdateAction();
        Assert.Equal((50, 2), (Player.money, TapSkill.Level));
    }
}
