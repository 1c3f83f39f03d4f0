namespace Tolvane.QV.Tests;

public sealed class WoundTests : HeroHost
{
    DevuriEndlessManager StartEndless()
    {
        Game.gamePlayType = GamePlayType.EndLess;
        return Scenes.Current.Add(new Node()).Attach(new DevuriEndlessManager());
    }

    [Fact]
    public void HeroesAreHurtOnlyOutsideTheCampaign()
    {
        var hero = Field(Hero(row: r => r.armor = 100));
        hero.EnemyAttack(1000, 0, null);
        Assert.Equal(hero.startBlood, hero.curBlood);
        StartEndless();
        hero = Field(Hero(row: r => (r.armor, r.blood) = (100, 500)));
        EnemyBulf.GetInstance().damageBulf = 20;
        hero.EnemyAttack(100, 0, null);
        Assert.Equal(80, hero.startBlood - hero.curBlood);
    }

    [Fact]
    public void TheDeadReturnProtectedAndAreCountedRightly()
    {
        var endless = StartEndless();
        var hero = Field(Hero());
        hero.EnemyAttack(1e9, 5, null);
        hero.StunHero(1);
        Assert.Equal((MainHeroStatus.Die, 0d, 1), (hero.CurHeroStatus, hero.curBlood, endless.numbHeroDie));
        hero.RecoverHP(50);
        Stage.Play(2);
        Assert.Equal(MainHeroStatus.Die, hero.CurHeroStatus);
        Stage.Play(endless.heroStunTime - 1.5);
        Assert.Equal((MainHeroStatus.Protected, 0), (hero.CurHeroStatus, endless.numbHeroDie));
        hero.EnemyAttack(50, 0, null);
        hero.RecoverHP(100);
        Assert.Equal((MainHeroStatus.Protected, hero.startBlood), (hero.CurHeroStatus, hero.curBlood));
        Stage.Play(endless.heroProtectTime);
        Assert.Equal(MainHeroStatus.Normal, hero.CurHeroStatus);
    }

    [Fact]
    public void AFullHealRaisesTheDeadAtOnce()
    {
        var endless = StartEndless();
        var hero = Field(Hero());
        hero.EnemyAttack(1e9, 0, null);
        hero.RecoverHP(100);
        Assert.Equal((MainHeroStatus.Normal, hero.startBlood, 0), (hero.CurHeroStatus, hero.curBlood, endless.numbHeroDie));
        Stage.Play(endless.heroStunTime + 1);
        Assert.Equal((MainHeroStatus.Normal, 0), (hero.CurHeroStatus, endless.numbHeroDie));
    }

    [Fact]
    public void TheFirstBondToEndFreesTheHero()
    {
        var hero = Field(Hero());
        hero.StunHero(3);
        hero.TiedUpHero(1);
        Assert.Equal(MainHeroStatus.TiedUp, hero.CurHeroStatus);
        Stage.Play(1.1);
        Assert.Equal(MainHeroStatus.Normal, hero.CurHeroStatus);
    }
}
