namespace Tolvane.QV.Tests;

public sealed class HeroAttackTests : HeroHost
{
    [Fact]
    public void EveryHeroAimsAndFires()
    {
        var enemy = SpawnEnemy(0, 4);
        for (var id = 1; id <= 13; id++)
        {
            var before = GetDamageTaken(enemy);
            var hero = Deploy(CreateHero(id, weapon: CreateWeapon(BulletType.Hitscan)));
            Engine.Play(2);
            Assert.True(GetDamageTaken(enemy) > before, $"hero {id} did not hit the enemy");
            hero.Node.Parent!.DestroyNow();
        }
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void RivalLoadoutDoesNotChangePlayersHero()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        var hero = Owned.GetMainHeroWithId(1)!;
        var row = Owned.listMainHeroesDB[1];
        var player = Deploy(hero);
        var before = player.heroData.GetHeroDamage();
        var rivalHero = Game.GetMainHeroWithId(1)!.Copy();
        var gun = Game.GetItemWithId(9)!.Copy();
        rivalHero.level = 40;
        rivalHero.skillList[0].level = 40;
        gun.level = 10;
        List<ReSearchSkillModel> perks =
        [
            new()
            {
                skillType = ReSearchSkillType.BaseDamage,
                curLevel = 1,
                percentUp = 100,
            },
        ];
        var rival = Deploy(new Loadout(rivalHero, [gun], new(perks)), new(0, 1));
        var plain = new HeroData();
        plain.SetLoadout(new(rivalHero, [gun], new([])));
        Assert.Equal(2 * plain.GetHeroDamage(), rival.heroData.GetHeroDamage(), 3);
        SpawnEnemy(0, 4);
        Engine.Play(3);
        row.SaveListSkill();
        Assert.Equal(
            (before, 1, 1, 1, 0),
            (
                player.heroData.GetHeroDamage(),
                hero.level,
                row.skill1Level,
                HeroEquipment.FindEquipped(hero, ItemType.Weapon)!.itemID,
                gun.heroQuipID
            )
        );
    }

    /// <summary>A target that is not an enemy of the campaign, such as a rival hero.</summary>
    sealed class Rival : Component, ITarget
    {
        public int Hits { get; private set; }
        public bool CanBeHit => true;

        public Vector2 GetCentre() => Node.WorldPosition;

        public bool AttachByHero(HeroDataModel? _model, bool _isSkill, bool _isRocket) => ++Hits < 0;
    }

    [Theory]
    [InlineData(BulletType.Hitscan, 1), InlineData(BulletType.Projectile, 15), InlineData(BulletType.Missile, 9)]
    public void ShotsHitOnlyTheirTargetLayer(BulletType type, int item)
    {
        var weapon = CreateWeapon(type);
        var rival = new Rival();
        var bystander = SpawnEnemy(0, 0);
        weapon.itemID = item;
        Camera.Main!.Add(
            new Node
            {
                Tag = "Heroes",
                Layer = "Opponent",
                Position = new(0, 3),
                Components = [new CircleCollider(0.5f), rival],
            }
        );
        var hero = Deploy(Loadout.FromHero(CreateHero(weapon: weapon)) with { EnemyLayer = "Opponent" });
        hero.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        hero.targetEnemy = rival;
        for (var i = 0; i < 240; i++)
        {
            hero.Attack(rival);
            Engine.Step(1 / 60f);
        }
        Assert.Equal((true, 0), (rival.Hits > 2, GetDamageTaken(bystander)));
    }

    /// <summary>The last two cases are a slow computer at double speed.</summary>
    [Theory]
    [InlineData(1, 1 / 60f), InlineData(4, 1 / 60f), InlineData(12, 1 / 60f), InlineData(12, 1 / 25f)]
    [InlineData(4, 0.1f, 2), InlineData(12, 0.1f, 2)]
    public void ShotCountMatchesFireRateAtAnyFrameRate(float rate, float frame, float speed = 1)
    {
        var enemy = SpawnEnemy(0, 4);
        var hero = Deploy(CreateHero(changeStats: r => r.atkRate = rate, weapon: CreateWeapon(BulletType.Hitscan)));
        PlayAt(hero, 10, frame, speed);
        // The last shots may not have hit yet.
        Assert.InRange(GetDamageTaken(enemy) / 100, rate * 9.5 - 1, rate * 10 + 1);
    }

    [Fact]
    public void AttackAnimationMatchesFireRateThenIdles()
    {
        var weapon = CreateWeapon(BulletType.Hitscan);
        weapon.gunSkinID = 11;
        var enemy = SpawnEnemy(0, 4);
        foreach (var (rate, idleAfter) in new[] { (4f, 0.45f), (0.5f, float.NaN) })
        {
            var hero = Deploy(CreateHero(changeStats: r => r.atkRate = rate, weapon: weapon));
            hero.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
            var body = hero.Node.Find<Figure>()!;
            var clipSeconds = body.GetClipSeconds("shoot-heavy");
            hero.targetEnemy = enemy;
            hero.Attack(enemy);
            Assert.Equal(("shoot-heavy", Math.Max(1, clipSeconds * rate)), (body.CurrentClip, body.PlaybackSpeed));
            var end = float.IsNaN(idleAfter) ? clipSeconds + 0.2f : idleAfter;
            Engine.Play(end - 0.05);
            Assert.Equal("shoot-heavy", body.CurrentClip);
            Engine.Play(0.1);
            Assert.Equal(("idle", 1f), (body.CurrentClip, body.PlaybackSpeed));
        }
    }

    [Fact]
    public void BulletsStopAtFirstEnemyExceptSniperShots()
    {
        foreach (var (type, stops) in new[] { (BulletType.Hitscan, true), (BulletType.Sniper, false) })
        {
            Enemy first = SpawnEnemy(0, 0);
            Enemy second = SpawnEnemy(0, 4);
            var hero = Deploy(CreateHero(weapon: CreateWeapon(type)), new(0, -6));
            hero.targetEnemy = second;
            hero.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
            for (var i = 0; i < 60; i++)
            {
                hero.Attack(second);
                Engine.Step(1 / 60f);
            }
            Assert.Equal((stops, !stops), (GetDamageTaken(first) > 0, GetDamageTaken(second) > 0));
            foreach (var enemy in new[] { first, second })
                enemy.Node.DestroyNow();
            hero.Node.DestroyNow();
        }
    }

    [Fact]
    public void HeroTargetsNearestEnemyInRange()
    {
        var hero = Deploy(CreateHero(changeStats: r => r.atkRange = 4), Vector2.Zero);
        var auto = hero.Node.Parent!.Get<MainHeroAuto>()!;
        var far = SpawnEnemy(0, 4.5f);
        Engine.Play(0.1);
        Assert.Null(auto.GetNearestEnemy());
        var left = SpawnEnemy(-3, 0);
        Engine.Play(0.1);
        var right = SpawnEnemy(3, 0);
        Engine.Play(0.1);
        Assert.Same(right, auto.GetNearestEnemy());
        right.EnemyDie(default, 1);
        Assert.Same(left, auto.GetNearestEnemy());
        Assert.Equal([far, left], ListEnemyOnRange.instance!.listEnemy);
    }

    [Fact]
    public void HeroesShootTouchedEnemyEvenBeyondRange()
    {
        Enemy near = SpawnEnemy(0, -1);
        Enemy touched = SpawnEnemy(0, 4);
        Deploy(CreateHero(changeStats: r => r.atkRange = 6, weapon: CreateWeapon(BulletType.Hitscan)));
        // On a touch screen, another finger may hold a button at the same time.
        PressField(new(0, -7), 1);
        PressField(touched.GetCentre() + new Vector2(1, 0));
        Engine.Play(0.1);
        // It may also tap the field.
        PressField(new(-3, 3), 2);
        Input.Release(Input.Touches[^1].Position, 2);
        Engine.Play(2);
        Assert.Equal((true, false), (GetDamageTaken(touched) > 0, GetDamageTaken(near) > 0));
        Input.Release(Input.Touches[0].Position);
        Engine.Play(2);
        Assert.True(GetDamageTaken(near) > 0);
    }

    [Fact]
    public void SecondFingerAimsAfterFirstIsLifted()
    {
        Enemy first = SpawnEnemy(-3, 3);
        Enemy second = SpawnEnemy(3, 3);
        PressField(first.GetCentre(), 1);
        PressField(second.GetCentre(), 2);
        Deploy(CreateHero(weapon: CreateWeapon(BulletType.Hitscan)));
        Engine.Play(2);
        Assert.Equal((true, 0), (GetDamageTaken(first) > 0, GetDamageTaken(second)));
        Input.Release(Input.Touches[0].Position, 1);
        Engine.Play(2);
        Assert.True(GetDamageTaken(second) > 0);
        Assert.Same(second, InGameAreaClick.instance!.SelectedEnemy);
    }

    [Fact]
    public void HeroesShootTowardsTouchedGround()
    {
        Enemy near = SpawnEnemy(-3, 0);
        Enemy onTheWay = SpawnEnemy(1.7f, -0.8f);
        PressField(new(3, 4));
        Deploy(CreateHero(weapon: CreateWeapon(BulletType.Hitscan)));
        Engine.Play(2);
        Assert.Equal((true, 0), (GetDamageTaken(onTheWay) > 0, GetDamageTaken(near)));
    }

    [Fact]
    public void HeroesContinueToFireWhilePlayerTouchesCastle()
    {
        Enemy enemy = SpawnEnemy(-3, 0);
        PressField(new(1, -4));
        Deploy(CreateHero(weapon: CreateWeapon(BulletType.Hitscan)));
        Engine.Play(2);
        Assert.True(GetDamageTaken(enemy) > 0);
    }

    [Theory]
    [
        InlineData(BulletType.Hitscan, 1),
        InlineData(BulletType.Sniper, 4),
        InlineData(BulletType.Projectile, 15),
        InlineData(BulletType.Shotgun, 2),
        InlineData(BulletType.Missile, 9)
    ]
    public void AllGunsHitTouchedGasTank(BulletType type, int item)
    {
        var weapon = CreateWeapon(type);
        var tank = GasTankControl.ShowDropGastank(new(1, 3));
        weapon.itemID = item;
        Engine.Play(2);
        SpawnEnemy(-3, -1);
        Deploy(CreateHero(weapon: weapon));
        PressField(new(1, 3.5f));
        Engine.Play(6);
        Assert.False(tank.IsStanding);
    }

    /// <summary>Checks a hero with a gun, hero 11, the archer, and hero 10, who gets a bonus for kills.</summary>
    [Theory, InlineData(1, 0), InlineData(11, 0), InlineData(10, 100)]
    public void ManualAimingKeepsDamage(int id, float killBonus)
    {
        var enemy = SpawnEnemy(0, 4);
        Deploy(
            CreateHero(id, changeStats: static r => r.atkRate = 6, weapon: CreateWeapon(BulletType.Hitscan))
        ).bonusDamage = killBonus;
        var automaticDamage = MeasureTenSeconds();
        PressField(enemy.GetCentre());
        Assert.Equal(1, MeasureTenSeconds() / automaticDamage, 0.05);

        double MeasureTenSeconds()
        {
            // Wait until the first arrows have hit.
            Engine.Play(2);
            var before = GetDamageTaken(enemy);
            Engine.Play(10);
            return GetDamageTaken(enemy) - before;
        }
    }

    static void PressField(Vector2 place, int finger = 0) =>
        Input.Press(Vector2.Transform(place, Camera.Main!.ScreenTransform), finger);

    [Fact]
    public void ShotgunHitsEnemyAtEndOfWall()
    {
        var weapon = CreateWeapon(BulletType.Shotgun, pierce: 8);
        weapon.itemID = 2;
        Camera.Main!.Add(
            new Node("Border")
            {
                Tag = "Boder",
                Position = new(-7, 0),
                Components = [new BoxCollider(1, 30)],
            }
        );
        var enemy = SpawnEnemy(-2.8f, -2.8f);
        Deploy(CreateHero(weapon: weapon), new(-1.2f, -4.9f));
        Engine.Play(3);
        Assert.True(GetDamageTaken(enemy) > 0);
    }

    [Fact]
    public void HeroStopsFiringWhileReloading()
    {
        var weapon = CreateWeapon(BulletType.Hitscan);
        weapon.numbBullet = 3;
        weapon.reloadTime = 4;
        var enemy = SpawnEnemy(0, 4);
        var hero = Deploy(CreateHero(8, weapon: weapon));
        for (var frames = 0; frames < 300 && GetDamageTaken(enemy) < 300; frames++)
            Engine.Step(1 / 60f);
        // Reloading starts with the last shot.
        Engine.Play(weapon.reloadTime - 0.1);
        Assert.Equal(300, GetDamageTaken(enemy));
        Engine.Play(1);
        Assert.True(GetDamageTaken(enemy) > 300);
        // Three shots take 5 seconds: two gaps of half a second, then 4 seconds of reloading.
        Assert.Equal(Math.Round(300 / 5.0), hero.GetDPSHero());
    }

    /// <summary>While the weapon is reloading, the hero still fires where the player aims.</summary>
    [Fact]
    public void ReloadBarKeepsFillingWhilePlayerAims()
    {
        var weapon = CreateWeapon(BulletType.Hitscan);
        weapon.numbBullet = 1;
        weapon.reloadTime = 4;
        var enemy = SpawnEnemy(0, 4);
        var hero = Deploy(CreateHero(8, weapon: weapon));
        Engine.Play(1);
        Input.Press(Vector2.Transform(enemy.GetCentre(), Camera.Main!.ScreenTransform));
        Engine.Play(2);
        Assert.True(GetDamageTaken(enemy) > 100);
        Assert.InRange(hero.Node.Find<GunReloadControl>()!.Node.Find<FieldGauge>()!.FilledFraction, 0.5f, 0.8f);
    }

    [Theory]
    [InlineData(1, 1, 1, 1), InlineData(1, 2, 1, 1), InlineData(1, 0, 1, 2), InlineData(2, 1, 1, 2)]
    public void BulletStopsWhenItsPierceIsUsedUp(int pierce, int block, int first, int last)
    {
        Enemy[] row = [SpawnEnemy(0, 0, block: block), SpawnEnemy(0, 3), SpawnEnemy(0, 6)];
        var shot = Pools
            .Get("Bullet")
            .Rent(WeaponBulletData.GetForWeapon(15).weaponPrefabs, new(0, -3))
            .GetRequired<BulletPlayerNormal>();
        shot.startTarget = pierce;
        shot.SetDirectionWithSpeed(Vector2.UnitY, 0.5f);
        shot.SetHeroDataModel(new() { damage = 10 });
        Engine.Play(1.5);
        Assert.Equal(last - first + 1, row.Count(enemy => GetDamageTaken(enemy) > 0));
        Assert.Equal(0, Pools.Get("Bullet").RentedCount);
    }

    /// <summary>Also checks guns that have only been added to the design data. Their ID is 199.</summary>
    [Theory]
    [
        InlineData(BulletType.Missile, 9),
        InlineData(BulletType.Missile, 199),
        InlineData(BulletType.Shotgun, 2),
        InlineData(BulletType.Shotgun, 199),
        InlineData(BulletType.Projectile, 15),
        InlineData(BulletType.Projectile, 199)
    ]
    public void MissilesShotgunsAndProjectilesHitSeveralEnemies(BulletType type, int item)
    {
        var weapon = CreateWeapon(type, pierce: 3);
        weapon.itemID = item;
        if (Game.GetItemWithId(item) is null)
            Game.lisItemWeaponModel.listItemModel.Add(weapon);
        Enemy one = SpawnEnemy(0, 3);
        Enemy other = SpawnEnemy(0.3f, 4);
        Deploy(CreateHero(weapon: weapon));
        Engine.Play(6);
        Assert.True(
            GetDamageTaken(one) > 0 && GetDamageTaken(other) > 0,
            $"{GetDamageTaken(one)} {GetDamageTaken(other)}"
        );
    }

    [Theory]
    [
        InlineData(BulletType.Hitscan),
        InlineData(BulletType.Projectile),
        InlineData(BulletType.Missile),
        InlineData(BulletType.Shotgun)
    ]
    public void HeroAttacksAllocateAlmostNothing(BulletType type)
    {
        SpawnEnemy(0, 4);
        Deploy(CreateHero(weapon: CreateWeapon(type)));
        Engine.Play(20);
        Audio.IsSoundOn = false;
        Assert.InRange(MeasureAllocation(static () => Engine.Play(10)) / 600, 0, 8);
    }
}
