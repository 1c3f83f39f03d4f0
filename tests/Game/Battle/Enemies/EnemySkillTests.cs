namespace Tolvane.QV.Tests;

public sealed class EnemySkillTests : EnemyHost
{
    [Fact]
    public void AllEnemiesFightWithoutErrors()
    {
        Waves.Node.Active = true;
        List<Enemy> enemies = [];
        foreach (var id in Enumerable.Range(1, EnemyTemplates.All.Count))
        {
            var enemy = Spawn(
                id,
                new(id % 9 - 4, 8),
                static model => model.blood = 1e9,
                Game.GetEnemyWithID(id)!.Copy()
            );
            Assert.Equal(id, enemy.enemyID);
            enemies.Add(enemy);
        }
        HashSet<Enemy> seenAtWall = [];
        for (var second = 0; second < 60; second++)
        {
            Engine.Play(1);
            seenAtWall.UnionWith(enemies.Where(static enemy => enemy.Node.Position.Y < Field.WallTop + 1));
        }
        Assert.Empty(Log.Errors);
        // The fire bosses (23 and 30) attack from a distance.
        Assert.Equal([23, 30], enemies.Except(seenAtWall).Select(static enemy => enemy.enemyID));
        KillAllEnemies();
    }

    [Fact]
    public void NurseHealsNearbyEnemiesOnce()
    {
        var nurse = Spawn(8, new(0, 4.9f), model => model.speed = 0.6f);
        var near = Spawn(1, new(1, 4.9f), model => model.speed = 0.6f);
        var far = Spawn(1, new(-4, 2), model => model.speed = 0.6f);
        nurse.blood = 50;
        near.blood = 50;
        far.blood = 50;
        Engine.Play(10.5);
        Assert.Equal((50d, 70d, 50d), (nurse.blood, near.blood, far.blood));
        Engine.Play(11);
        Assert.Equal(70, near.blood);
    }

    /// <summary>Checks enemies that have their real stats and walk in from the top of the field.</summary>
    [Theory]
    [
        InlineData(2),
        InlineData(5),
        InlineData(6),
        InlineData(7),
        InlineData(8),
        InlineData(9),
        InlineData(10),
        InlineData(11),
        InlineData(12),
        InlineData(15),
        InlineData(17),
        InlineData(20),
        InlineData(21),
        InlineData(22),
        InlineData(23),
        InlineData(24),
        InlineData(25)
    ]
    [
        InlineData(26),
        InlineData(27),
        InlineData(28),
        InlineData(29),
        InlineData(30),
        InlineData(32),
        InlineData(33),
        InlineData(35),
        InlineData(40)
    ]
    public void EnemyUsesSkillInUpperHalfWhenHittable(int id)
    {
        var enemy = Spawn(
            id,
            Field.GetCellPosition(10, 0),
            static model => (model.blood, model.damage) = (1e9, EnemyDamage),
            Game.GetEnemyWithID(id)!.Copy()
        );
        while (
            enemy.enemyStatus != EnemyStatus.Attack
            && enemy.enemyStatus != EnemyStatus.UsedSkill
            && enemy.GetEnemyRenderer().CurrentClip != "plant"
        )
            Engine.Play(0.1);
        // The slowest ghost (32) reaches the middle before it plants its flag.
        Assert.True(enemy.CanBeHit && enemy.Node.Position.Y > -0.1, $"{enemy.enemyStatus} at {enemy.Node.Position.Y}");

        // Before the enemy reaches the wall, its skill hits the castle, strengthens another enemy or summons some. Only
        // the boar rider (27) has no skill and just roars.
        var neighbour = Spawn(1, enemy.Node.Position + Vector2.UnitX, static model => model.speed = 1);
        var enemies = Waves.listEnemy.Count;
        bool HasEffect() =>
            CastleHitCount > 0 || neighbour.isGetBuffFromSkill || Waves.listEnemy.Count > enemies || id == 27;
        for (var i = 0; i < 200 && enemy.Node.Position.Y > Field.WallTop + 1 && !HasEffect(); i++)
            Engine.Play(0.1);
        Assert.True(HasEffect());
    }

    [Fact]
    public void EnemyShotHitsCastle()
    {
        Spawn(9, new(0, 4.9f), model => model.speed = 0.6f);
        Engine.Play(9);
        Assert.Equal(2, CastleHitCount);
    }

    [Fact]
    public void ChefThrowsHamOnce()
    {
        Spawn(7, new(0, 2));
        Engine.Play(6);
        Assert.Equal(2, CastleHitCount, 0.05);
    }

    /// <summary>
    /// Checks that short stuns only delay a throw. Otherwise, a gun that stuns with every shot would prevent every
    /// throw.
    /// </summary>
    [Fact]
    public void ShortStunsDelayThrowAndLongStunsPreventIt()
    {
        double CountHitsWithStuns(float stun)
        {
            var before = CastleHitCount;
            var enemy = Spawn(6, new(0, 2));
            while (enemy.enemyStatus != EnemyStatus.UsedSkill)
                Engine.Play(0.1);
            enemy.EnemyStun(stun);
            Engine.Play(0.3);
            enemy.EnemyStun(stun);
            Engine.Play(3);
            enemy.EnemyDieImmediately();
            return CastleHitCount - before;
        }
        Assert.Equal((2, 0), (CountHitsWithStuns(0.1f), CountHitsWithStuns(1.8f)));
    }

    /// <summary>
    /// Checks a ghost that is stunned for a moment while it plants its flag. Rapid guns do this to almost every ghost.
    /// </summary>
    [Fact]
    public void ShortStunOnlyDelaysFlag()
    {
        var ghost = Spawn(32, new(0, 4), static model => model.speed = 0.5f);
        while (ghost.GetEnemyRenderer().CurrentClip != "plant")
            Engine.Play(0.1);
        ghost.EnemyStun(0.1f);
        Engine.Play(1.5);
        Assert.NotNull(Engine.Find<DeathFlagSkillControl>());
    }

    [Fact]
    public void SummoningStopsAfterVictory()
    {
        Waves.Node.Active = true;
        Battle.Win();
        Castle.Run(Summons.SpawnGroup(default, 5, 31));
        Engine.Play(1);
        Assert.DoesNotContain(Waves.listEnemy, static enemy => enemy.enemyID == 31);
    }

    [Fact]
    public void KingSummonsTenHelpersEvenWhenKilled()
    {
        static int CountHelpers() => Waves.listEnemy.Count(static enemy => enemy.enemyID == 31);
        Waves.Node.Active = true;
        var king = Spawn(35, new(0, 8), MakeBoss);
        Engine.Play(9);
        Assert.Equal(2, CastleHitCount);
        for (var frames = 0; frames < 600 && CountHelpers() == 0; frames++)
            Engine.Step(1 / 60f);
        king.EnemyDieImmediately();
        Engine.Play(2);
        Assert.Equal(10, CountHelpers());
    }

    [Fact]
    public void FireBossGrenadeDealsFiveHits()
    {
        Spawn(
            30,
            new(0, 4.9f),
            model =>
            {
                model.enemyType = EnemyType.Boss;
                model.speed = 0.1f;
            }
        );
        double strongest = 0;
        double before = CastleHitCount;
        for (var i = 0; i < 300; i++)
        {
            Engine.Play(0.05);
            strongest = Math.Max(strongest, CastleHitCount - before);
            before = CastleHitCount;
        }
        Assert.Equal(5, strongest);
    }

    /// <summary>
    /// Checks a boss that is still far away, and one that burns the castle as soon as it is close enough.
    /// </summary>
    [Theory, InlineData(23, 0.1f, "grenade, fire, grenade, fire"), InlineData(30, 6, "fire, grenade, fire, grenade")]
    public void FireBossKeepsThrowingGrenadesAndBurningCastle(int id, float speed, string skills)
    {
        var boss = Spawn(id, new(0, 4.9f), model => (model.enemyType, model.speed) = (EnemyType.Boss, speed));
        List<string> seen = [];
        for (var i = 0; i < 700; i++)
        {
            var before = CastleHitCount;
            Engine.Play(0.1);
            // A grenade counts as five hits. Fire burns the castle while the boss roars.
            var skill = (CastleHitCount - before) switch
            {
                >= 5 => "grenade",
                > 0 when boss.GetEnemyRenderer().CurrentClip == "roar" => "fire",
                _ => null,
            };
            if (skill is not null && skill != seen.LastOrDefault())
                seen.Add(skill);
        }
        Assert.Equal(skills, string.Join(", ", seen));
    }

    [Fact]
    public void FireballKeepsBurningCastleAfterHit()
    {
        ThornBullet.Shoot(EnemyShots.FireBall, new(0, -2), -Vector2.UnitY, 10 * EnemyDamage);
        Engine.Play(0.9);
        Assert.Equal(10, CastleHitCount);
        Engine.Play(6);
        Assert.Equal(12, CastleHitCount);
    }

    [Fact]
    public void GhostKnocksUntilItIsAngry()
    {
        var ghost = Spawn(18, new(0, -2.5f));
        Engine.Play(2.5);
        Assert.Equal("knock", ghost.GetEnemyRenderer().CurrentClip);
        ghost.OnHitDamage(EnemyHealth * 0.6, 0, 0);
        ghost.AttachByEffect(new(), false);
        ghost.EnemyAttack();
        Assert.Equal("attack", ghost.GetEnemyRenderer().CurrentClip);
    }

    [Fact]
    public void BossRetreatsFromWallBeforeShooting()
    {
        var boss = Spawn(24, new(0, -2.5f), MakeBoss);
        Engine.Play(14);
        Assert.True(boss.Node.Position.Y < 0);
        boss._curEnemy!.speed = 3;
        Engine.Play(3);
        Assert.True(boss.Node.Position.Y > 6);
        while (boss.enemyStatus != EnemyStatus.UsedSkill)
            Engine.Play(0.1);
        Assert.True(boss.CanBeHit);
    }

    [Fact]
    public void EventBossStaysInPlaceAndDefeatsHeroes()
    {
        var mode = new HeroHealthMode();
        BattleMode.Register("BossScene", () => mode);
        Scenes.LoadNow("BossScene");
        Engine.Play(4);
        var boss = Pools.Get("Test").Rent(EnemyTemplates.CreateEventBossTemplate(22), new(0, 3)).GetRequired<Enemy>();
        boss.SetEnemy(
            new()
            {
                blood = 1e9,
                damage = 1e9,
                speed = 6,
                atkRate = 1,
                enemyType = EnemyType.Boss,
            }
        );
        Engine.Play(6);
        Assert.Equal((new Vector2(0, 3), true, 1), (boss.Node.Position, boss.GetCollider()!.Enabled, mode.Defeats));
    }

    [Fact]
    public void DeathFlagStrengthensPassingEnemy()
    {
        var enemy = Spawn(1, new(0, 3));
        enemy.blood = 50;
        DeathFlagSkillControl.PlantFlag(new(0, 2));
        Engine.Play(0.5);
        Assert.Equal((65d, 5f), (enemy.blood, enemy._curEnemy!.armor));
        Assert.True(enemy._curEnemy.damage > EnemyDamage);
        // The enemy keeps its higher speed when it stops and moves on.
        enemy.EnemyMove();
        Assert.Equal(1.3f, enemy._moveObj!.UnitsPerSecond, 3);
    }

    [Fact]
    public void EnemiesCanBeInFrontOfDeathFlag()
    {
        DeathFlagSkillControl.PlantFlag(new(0, 2));
        // Only the children of this node are displayed in the order of their positions on the field.
        Assert.Same(Battle.FieldObjectsParent, Engine.Find<DeathFlagSkillControl>()!.Node.Parent);
    }

    [Theory]
    [InlineData(-1, 70)]
    [InlineData(100, 40)]
    public void DestroyedBombDamagesEnemies(float critRate, double healthLeft)
    {
        var enemy = Spawn(1, new(1, 3));
        var bomb = (BigFireBall)ThornBullet.Shoot(EnemyShots.Bomb, new(0, 4), -Vector2.UnitY, 5);
        HeroDataModel shot = new()
        {
            damage = 30,
            CritRate = critRate,
            crit = 100,
        };
        Assert.True(((IShootable)bomb).OnHitByShot(shot, Vector2.UnitY));
        Assert.Equal((healthLeft, true, false), (enemy.blood, enemy.isStun, bomb.Node.Active));
        Assert.Equal(20, ((BigFireBall)ThornBullet.Shoot(EnemyShots.Bomb, default, -Vector2.UnitY, 5)).blood);
    }

    [Fact]
    public void EnemySkillsAllocateLittle()
    {
        for (var i = 0; i < 300; i++)
            Spawn(i % 17 + 1, new(i % 20 / 2f - 5, 8 - i / 50f), model => model.speed = 0.5f);
        // Wait until the first skills have filled the pools of effects.
        Engine.Play(6);
        // The rest of the battle may allocate up to 1500 bytes per frame.
        Assert.InRange(MeasureAllocation(static () => Engine.Play(2)), 0, 120 * 1500);
    }
}
