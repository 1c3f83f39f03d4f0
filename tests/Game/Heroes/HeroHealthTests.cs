namespace Tolvane.QV.Tests;

public sealed class HeroHealthTests : HeroHost
{
    [Fact]
    public void HeroesTakeNoDamageInCampaign()
    {
        var hero = Deploy(CreateHero(changeStats: r => r.armor = 100));
        hero.EnemyAttack(1000, 0, null);
        Assert.Equal(hero.startBlood, hero.curBlood);
        HeroHealthMode.Activate();
        hero = Deploy(
            CreateHero(changeStats: r =>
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
    public void FallenHeroReturnsProtected()
    {
        HeroHealthMode.Activate();
        var hero = Deploy(CreateHero());
        hero.EnemyAttack(1e9, 5, null);
        hero.StunHero(1);
        Assert.Equal((MainHeroStatus.Die, 0d), (hero.CurHeroStatus, hero.curBlood));
        hero.RecoverHP(50);
        var aim = hero.Node.Find<Figure>()!.AimDegrees;
        Input.Press(Vector2.Transform(new(-3, -1), Camera.Main!.ScreenTransform));
        Engine.Play(2);
        Assert.Equal((MainHeroStatus.Die, 0d), (hero.CurHeroStatus, hero.curBlood));
        Assert.Equal(aim, hero.Node.Find<Figure>()!.AimDegrees);
        Engine.Play(HeroHealthMode.RevivalSeconds - 1.5);
        Assert.Equal(MainHeroStatus.Protected, hero.CurHeroStatus);
        hero.EnemyAttack(50, 0, null);
        hero.RecoverHP(100);
        Assert.Equal((MainHeroStatus.Protected, hero.startBlood), (hero.CurHeroStatus, hero.curBlood));
        Engine.Play(HeroHealthMode.ProtectedSeconds);
        Assert.Equal(MainHeroStatus.Normal, hero.CurHeroStatus);
    }

    [Fact]
    public void FullHealRevivesFallenHeroAtOnce()
    {
        HeroHealthMode.Activate();
        var hero = Deploy(CreateHero());
        hero.EnemyAttack(1e9, 0, null);
        hero.RecoverHP(100);
        Assert.Equal((MainHeroStatus.Normal, hero.startBlood), (hero.CurHeroStatus, hero.curBlood));
        Engine.Play(HeroHealthMode.RevivalSeconds + 1);
        Assert.Equal(MainHeroStatus.Normal, hero.CurHeroStatus);
    }

    [Fact]
    public void FirstStunToEndFreesHero()
    {
        var hero = Deploy(CreateHero(weapon: CreateWeapon(BulletType.Hitscan)));
        var enemy = SpawnEnemy(0, 4);
        hero.StunHero(3);
        hero.StunHero(1);
        Engine.Play(0.9);
        Assert.Equal((MainHeroStatus.TiedUp, 0), (hero.CurHeroStatus, GetDamageTaken(enemy)));
        Engine.Play(0.2);
        Assert.Equal(MainHeroStatus.Normal, hero.CurHeroStatus);
        Engine.Play(2);
        Assert.True(GetDamageTaken(enemy) > 0);
    }
}
