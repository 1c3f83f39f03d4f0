namespace Tolvane.QV.Tests;

public sealed class EnemyTests : EnemyHost
{
    static HeroDataModel CreateHit(double damage, float stun = 0, float slow = 0, float fallBack = 0) =>
        new()
        {
            damage = damage,
            stun = stun,
            slow = slow,
            timeSlow = 1,
            fallBack = fallBack,
            percentEffect = 100,
            CritRate = -1,
        };

    [Fact]
    public void EnemyHitsCastleAtOnceThenWithEachAttack()
    {
        var enemy = Spawn(1, new(0, -2.5f), model => model.atkRate = 0.5f);
        static double PlayAndCountHits(double seconds)
        {
            Engine.Play(seconds);
            return CastleHitCount;
        }
        Assert.Equal(0, PlayAndCountHits(0.1));
        while (enemy.enemyStatus == EnemyStatus.Moving)
            Engine.Step(1 / 60f);
        Assert.Equal(1, PlayAndCountHits(1.8));
        Assert.Equal(2, PlayAndCountHits(0.4));
        Assert.Equal(EnemyStatus.Attack, enemy.enemyStatus);
        Assert.InRange(enemy.Node.Position.Y, Field.WallTop - 0.1f, Field.WallTop + 0.4f);
        Battle.gameStatus = GameStatus.Pause;
        // An attack that began before the pause still hits the castle.
        Assert.Equal(PlayAndCountHits(2), PlayAndCountHits(5));
    }

    [Fact]
    public void EnemiesAttackAtSameRateAtLowFrameRate()
    {
        double CountHits(float frame, float speed)
        {
            RepairCastle();
            var enemy = Spawn(16, new(0, -2.9f), model => model.atkRate = 1.1f);
            PlayAt(Castle, 40, frame, speed);
            enemy.EnemyDie(default, -1);
            return CastleHitCount;
        }
        Assert.Equal(CountHits(1 / 60f, 1), CountHits(0.1f, 2), 2.0);
    }

    [Fact]
    public void EnemyReturnsToWallAfterKnockback()
    {
        var enemy = Spawn(1, new(0, -2.9f));
        Engine.Play(0.5);
        enemy.FalbackWithSpace(3);
        Engine.Play(1.5);
        Assert.Equal(EnemyStatus.Moving, enemy.enemyStatus);
        Engine.Play(4);
        Assert.Equal(EnemyStatus.Attack, enemy.enemyStatus);
    }

    [Fact]
    public void EnemyCannotBeHitBeforeItIsVisible()
    {
        var enemy = Spawn(1, new(0, 11));
        Assert.False(enemy.GetCollider()!.Enabled);
        Engine.Play(2.5);
        Assert.Equal((true, false), (enemy._isShowOnScene, enemy.GetCollider()!.Enabled));
        Engine.Play(6);
        Assert.True(enemy.GetCollider()!.Enabled);
    }

    [Theory]
    [InlineData(0, 40)]
    [InlineData(25, 25)]
    public void ArmourReducesDamageToEnemy(float armour, double expected)
    {
        var enemy = Spawn(1, change: model => model.armor = armour);
        enemy.AttachByHero(CreateHit(40), false, false);
        Assert.Equal(EnemyHealth - expected, enemy.blood, 3);
        enemy.AttachByHero(CreateHit(40), false, true);
        Assert.Equal(EnemyHealth - expected * 1.2, enemy.blood, 3);
    }

    [Fact]
    public void ArmourNeverTurnsDamageIntoHealing()
    {
        var enemy = Spawn(1, change: model => model.armor = 40);
        enemy.blood = 50;
        enemy.AttackByLarvaTrap(0.1f);
        enemy.AttachByHero(CreateHit(-5), Vector2.UnitY, false, false, -1);
        Assert.Equal(50, enemy.blood);
    }

    [Fact]
    public void ArmourAreasCountOncePerSource()
    {
        var enemy = Spawn(1);
        Node AddArmourArea(int source) =>
            Scenes.Current.Add(
                new Node
                {
                    Tag = "EnemyBuff",
                    Position = enemy.Node.Position,
                    Components =
                    [
                        new CircleCollider(1),
                        new EnemyBuff
                        {
                            BuffInfo = new() { EnemyId = source, BuffValue = 12.5f },
                        },
                    ],
                }
            );
        AddArmourArea(1);
        AddArmourArea(2);
        AddArmourArea(2);
        Engine.Play(0.1);
        enemy.AttachByHero(CreateHit(40), false, false);
        Assert.Equal(75, enemy.blood, 3);
    }

    [Fact]
    public void EnemyDeathIsReportedOnceWithKiller()
    {
        var deaths = 0;
        var enemy = Spawn(1);
        enemy.OnEnemyDieing += _ => deaths++;
        enemy.EnemyDie(default, 7);
        enemy.EnemyDie(default, 8);
        enemy.AttachByHero(CreateHit(500), false, false);
        Assert.Equal((1, 7), (deaths, enemy.heroIdKill));
    }

    [Fact]
    public void PooledEnemyStartsWithCleanState()
    {
        var enemy = Spawn(1);
        enemy.AttachByHero(CreateHit(10, stun: 9, slow: 50, fallBack: 50), false, false);
        enemy.GetBuffFromSkill(new() { armorUp = 5 });
        Assert.True(enemy.isStun && enemy.isFalback);
        enemy.EnemyDieImmediately();
        Engine.Play(2);
        Assert.Same(enemy, Respawn(enemy));
        Assert.Equal(
            (false, false, false, EnemyHealth, -1),
            (enemy.isStun, enemy.isFalback, enemy.isGetBuffFromSkill, enemy.blood, enemy.heroIdKill)
        );
        Assert.Equal(
            (StatusEffect.None, 1f, 1f),
            (
                enemy.GetEnemyRenderer().StatusEffect,
                enemy._moveObj!.UnitsPerSecond,
                enemy.GetEnemyRenderer().Parent!.Alpha
            )
        );
        enemy.AttachByHero(CreateHit(40), false, false);
        Assert.Equal(60, enemy.blood);
    }

    [Fact]
    public void StunEndsWhenSkillStartedDuringIt()
    {
        var enemy = Spawn(1, new(0, 5));
        enemy.EnemyStun(1);
        enemy.SetSkill("cast", true);
        Engine.Play(0.9);
        Assert.Equal(EnemyStatus.Moving, enemy.enemyStatus);
        Engine.Play(0.3);
        Assert.Equal(EnemyStatus.UsedSkill, enemy.enemyStatus);
        Engine.Play(2.2);
        Assert.Equal(EnemyStatus.Moving, enemy.enemyStatus);
        Assert.Equal(1, enemy._moveObj!.UnitsPerSecond);
    }

    [Fact]
    public void EnemyStunnedDuringSkillWaitsUntilStunEnds()
    {
        var enemy = Spawn(1, new(0, 4));
        enemy.SetSkill("attack", stopMove: true);
        Engine.Play(1);
        enemy.EnemyStun(4);
        var place = enemy.Node.Position;
        Engine.Play(3);
        Assert.Equal((place, "stunned"), (enemy.Node.Position, enemy.GetEnemyRenderer().CurrentClip));
        Engine.Play(2);
        Assert.True(enemy.Node.Position.Y < place.Y);
    }

    [Fact]
    public void BossesResistStunSlowAndKnockback()
    {
        var boss = Spawn(20, new(0, 5), MakeBoss);
        boss.AttachByHero(CreateHit(1, stun: 5, slow: 50, fallBack: 100), false, false);
        Assert.Equal((false, false, 1f), (boss.isStun, boss.isFalback, boss._moveObj!.UnitsPerSecond));
        boss.AttachByEffect(CreateHit(1, slow: 50), false);
        Assert.Equal(0.95f, boss._moveObj.UnitsPerSecond, 3);
        boss.AttachByHero(CreateHit(1, slow: 50), Vector2.UnitY, false, false, -1);
        Assert.Equal(0.5f, boss._moveObj.UnitsPerSecond, 3);
    }

    [Fact]
    public void OverlappingSlowsUseStrongestAndLongest()
    {
        var movement = Spawn(1, new(0, 5))._moveObj!;
        movement.SlowDown(50, 3);
        movement.SlowDown(30, 1);
        Engine.Play(2.9);
        Assert.Equal(0.5f, movement.UnitsPerSecond);
        Engine.Play(0.2);
        Assert.Equal(1, movement.UnitsPerSecond);
    }

    [Fact]
    public void EnemyDestroysObstacleBeforeMovingOn()
    {
        var enemy = Spawn(1, new(0, 3));
        var barrier = new Barrier();
        Scenes.Current.Add(
            new Node
            {
                Tag = "Barrier",
                Position = new(0, 2),
                Components = [new BoxCollider(3, 1), barrier],
            }
        );
        Engine.Play(6);
        Assert.Equal(EnemyStatus.Moving, enemy.enemyStatus);
        Assert.Equal(3, barrier.Hits);
        Assert.True(enemy.Node.Position.Y < 1.5f);
    }

    [Fact]
    public void EnemyAttacksBarrierPlacedDuringItsSkill()
    {
        var enemy = Spawn(1, new(0, 3));
        enemy.SetSkill("cast", true);
        Engine.Play(0.5);
        Scenes.Current.Add(
            new Node
            {
                Tag = "Barrier",
                Position = enemy.Node.Position,
                Components = [new BoxCollider(3, 1), new Barrier()],
            }
        );
        Engine.Play(2);
        Assert.Equal(EnemyStatus.Attack, enemy.enemyStatus);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EnemyAtBarrierStaysWithinReachWhenPushed(bool alsoBefore)
    {
        var enemy = Spawn(1, new(0, 6), static weak => weak.damage = 0.0001);
        BarrierControl.Spawn(2, new(0, 4.6f));
        for (var frame = 0; frame < 600 && enemy.enemyStatus != EnemyStatus.Attack; frame++)
        {
            if (alsoBefore && enemy.GetCollider()!.Enabled)
                enemy.FalbackWithSpace(0.5f);
            Engine.Step(1 / 60f);
        }
        if (!alsoBefore)
            enemy.FalbackWithSpace(1);
        Engine.Play(0.5);
        Assert.Equal((EnemyStatus.Attack, true), (enemy.enemyStatus, enemy.GetCollider()!.Enabled));
    }

    sealed class Barrier : Component, IObstacle
    {
        public int Hits;
        public bool IsStanding => Hits < 3;

        public void EnemyAttack(double damage) => Hits++;
    }

    [Theory]
    [InlineData(18)]
    [InlineData(19)]
    public void GhostGetsAngryOnceAndMovesFaster(int id)
    {
        var ghost = (AngryGhost)Spawn(id, new(0, 5));
        ghost.AttachByHero(CreateHit(50), false, false);
        Assert.False(ghost.isAngry);
        ghost.AttachByEffect(CreateHit(1), false);
        ghost.AttachByHero(CreateHit(1), false, false);
        Assert.True(ghost.isAngry);
        Engine.Play(4);
        Assert.Equal(2, ghost._moveObj!.UnitsPerSecond);
        Assert.NotEqual(
            EnemyTemplates.All[id - 1].Create().Find<Figure>()!.DrawingKey,
            ghost.GetEnemyRenderer().DrawingKey
        );
        Assert.False(((AngryGhost)Respawn(ghost)).isAngry);
    }
}
