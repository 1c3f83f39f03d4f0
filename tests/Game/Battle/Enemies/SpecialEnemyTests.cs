namespace Tolvane.QV.Tests;

/// <summary>Tests for the special abilities of single kinds of enemies.</summary>
public sealed class SpecialEnemyTests : EnemyHost
{
    const int Imp = 16;
    const int Scarecrow = 36;
    const int Puffball = 37;
    const int PowderKeg = 38;
    const int Frogman = 39;
    const int BoneKnight = 40;

    static void MakeSlow(EnemyModel model) => model.speed = 0.1f;

    static void Kill(Enemy enemy) => enemy.OnHitDamage(enemy.blood, 0, 0);

    [Fact]
    public void ScarecrowRevivesOnce()
    {
        var enemy = Spawn(Scarecrow, default, MakeSlow);
        Kill(enemy);
        Engine.Play(0.5);
        // A fallen enemy cannot be hit until it gets up.
        Kill(enemy);
        Assert.False(enemy.CanBeHit);
        Engine.Play(2);
        Assert.Equal((true, EnemyHealth / 2), (enemy.CanBeHit, enemy.blood));
        Kill(enemy);
        Assert.Equal(EnemyStatus.Die, enemy.enemyStatus);
        Assert.True(Respawn(enemy).CanBeHit);
        Kill(enemy);
        Assert.NotEqual(EnemyStatus.Die, enemy.enemyStatus);
    }

    /// <summary>Checks a knight that falls while it throws and attacks a barrier at the same time.</summary>
    [Fact]
    public void BoneKnightRevivesAtBarrier()
    {
        BarrierControl.Spawn(2, new(0, 0.1f));
        var enemy = Spawn(BoneKnight, new(0, 2));
        while (enemy.enemyStatus != EnemyStatus.Attack)
            Engine.Play(0.1);
        Kill(enemy);
        Engine.Play(2.5);
        Assert.Equal((true, EnemyHealth / 2), (enemy.CanBeHit, enemy.blood));
    }

    [Fact]
    public void PuffballReleasesImpsBeforeBattleIsWon()
    {
        Waves.BossCallEnemySpawn(EnemyTemplates.All[Puffball - 1], default, Puffball);
        foreach (var other in Waves.listEnemy.SkipLast(1).ToArray())
            other.EnemyDieImmediately();
        Waves.checkEndGame = true;
        Engine.Play(0.1);
        Kill(Waves.listEnemy.Single());
        Assert.Equal([Imp, Imp, Imp], Waves.listEnemy.Select(static enemy => enemy.enemyID));
        Assert.Equal(GameStatus.Play, Battle.gameStatus);
    }

    [Fact]
    public void PuffballReleasesNoImpsAfterDefeat()
    {
        Waves.BossCallEnemySpawn(EnemyTemplates.All[Puffball - 1], default, Puffball);
        Engine.Play(0.1);
        Battle.Lose();
        Kill(Waves.listEnemy.First(static enemy => enemy.enemyID == Puffball));
        Assert.DoesNotContain(Waves.listEnemy, static enemy => enemy.enemyID == Imp);
    }

    [Fact]
    public void PowderKegExplosionKillsNeighbours()
    {
        var keg = Spawn(PowderKeg, default, MakeSlow);
        var near = Spawn(1, new(1, 0), MakeSlow);
        var second = Spawn(PowderKeg, new(-1.5f, 0), MakeSlow);
        var far = Spawn(1, new(4, 0), MakeSlow);
        var farther = Spawn(1, new(-3, 0), MakeSlow);
        Kill(keg);
        Assert.NotEqual(EnemyStatus.Die, near.enemyStatus);
        Engine.Play(1.5);
        Assert.All([keg, near, second, farther], static enemy => Assert.Equal(EnemyStatus.Die, enemy.enemyStatus));
        Assert.Equal(EnemyHealth, far.blood);
    }

    [Fact]
    public void PowderKegExplodesOnceAtWall()
    {
        Spawn(PowderKeg, new(0, -2));
        Engine.Play(6);
        Assert.Equal(1, CastleHitCount);
    }

    [Fact]
    public void FrogmanCannotBeHitWhileDiving()
    {
        var enemy = Spawn(Frogman, new(0, 4));
        var hittable = new List<bool>();
        for (var i = 0; i < 60; i++)
        {
            if (hittable.LastOrDefault() != enemy.CanBeHit || hittable.Count == 0)
                hittable.Add(enemy.CanBeHit);
            Engine.Play(0.1);
        }
        Assert.Equal([true, false, true], hittable);
    }

    [Theory]
    [InlineData(1.2f, true)]
    [InlineData(-1.5f, false)]
    public void FrogmanDivesUnderBarrier(float y, bool reachesCastle)
    {
        BarrierControl.Spawn(2, new(0, y));
        var enemy = Spawn(Frogman, new(0, 4));
        Engine.Play(15);
        Assert.Equal(reachesCastle, CastleHitCount > 0);
        Assert.Equal(EnemyStatus.Attack, enemy.enemyStatus);
    }

    [Fact]
    public void BarrierStopsFrogmanThatHasEmerged()
    {
        var enemy = Spawn(Frogman, new(0, -0.5f));
        BarrierControl.Spawn(2, new(0, -0.3f));
        Engine.Play(5);
        Assert.Equal((EnemyStatus.Attack, 0), (enemy.enemyStatus, CastleHitCount));
    }
}
