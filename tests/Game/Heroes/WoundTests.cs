namespace Tolvane.QV.Tests;

public sealed class WoundTests : HeroHost
{
    [Fact]
    public void HeroesAreHurtOnlyOutsideTheCampaign()
    {
        var hero = Deploy(Hero(row: r => r.armor = 100));
        hero.EnemyAttack(1000, 0, null);
        Assert.Equal(hero.startBlood, hero.curBlood);
        LivesMode.Begin();
        hero = Deploy(
            Hero(row: r =>
            {
                r.armor = 100;
                r.blood = 500;
            })
        );
        EnemyBulf.GetInstance().damageBulf = 20;
        hero.EnemyAttack(100, 0, null);
        Assert.Equal(80, hero.startBlood - hero.curBlood);
    }

    [Fact]
    public void TheDeadReturnProtected()
    {
        LivesMode.Begin();
        var hero = Deploy(Hero());
        hero.EnemyAttack(1e9, 5, null);
        hero.StunHero(1);
        Assert.Equal((MainHeroStatus.Die, 0d), (hero.CurHeroStatus, hero.curBlood));
        hero.RecoverHP(50);
        Engine.Play(2);
        Assert.Equal((MainHeroStatus.Die, 0d), (hero.CurHeroStatus, hero.curBlood));
        Engine.Play(LivesMode.Wait - 1.5);
        Assert.Equal(MainHeroStatus.Protected, hero.CurHeroStatus);
        hero.EnemyAttack(50, 0, null);
        hero.RecoverHP(100);
        Assert.Equal((MainHeroStatus.Protected, hero.startBlood), (hero.CurHeroStatus, hero.curBlood));
        Engine.Play(LivesMode.SafeSeconds);
        Assert.Equal(MainHeroStatus.Normal, hero.CurHeroStatus);
    }

    [Fact]
    public void AFullHealRaisesTheDeadAtOnce()
    {
        LivesMode.Begin();
        var hero = Deploy(Hero());
        hero.EnemyAttack(1e9, 0, null);
        hero.RecoverHP(100);
        Assert.Equal((MainHeroStatus.Normal, hero.startBlood), (hero.CurHeroStatus, hero.curBlood));
        Engine.Play(LivesMode.Wait + 1);
        Assert.Equal(MainHeroStatus.Normal, hero.CurHeroStatus);
    }

    [Fact]
    public void TheFirstStunToEndFreesTheHero()
    {
        var hero = Deploy(Hero());
        hero.StunHero(3);
        hero.StunHero(1);
        Assert.Equal(MainHeroStatus.TiedUp, hero.CurHeroStatus);
        Engine.Play(1.1);
        Assert.Equal(MainHeroStatus.Normal, hero.CurHeroStatus);
    }
}
