namespace Tolvane.QV.Tests;

public sealed class FighterTests : HeroHost
{
    [Fact]
    public void EachOwnedHeroTakesHisPlaceAimsAndFires()
    {
        var enemy = Enemy(0, 4);
        for (var id = 1; id <= 13; id++)
        {
            var before = GetDamageTaken(enemy);
            var hero = Deploy(Hero(id, weapon: Weapon(BulletType.Hitscan)));
            Engine.Play(2);
            Assert.True(GetDamageTaken(enemy) > before, $"hero {id}");
            hero.Node.Parent!.DestroyNow();
        }
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void ASecondTeamFightsWithItsOwnAndLeavesThePlayersAlone()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        var hero = Owned.GetMainHeroWithId(1)!;
        var row = Owned.listMainHeroesDB[1];
        var mine = Deploy(hero);
        var before = mine.heroData.GetHeroDamage();
        var twin = Game.GetMainHeroWithId(1)!.Copy();
        var gun = Game.GetItemWithId(9)!.Copy();
        twin.level = 40;
        twin.skillList[0].level = 40;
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
        var rival = Deploy(new Loadout(twin, [gun], new(perks)), new(0, 1));
        var plain = new HeroData();
        plain.SetLoadout(new(twin, [gun], new([])));
        Assert.Equal(2 * plain.GetHeroDamage(), rival.heroData.GetHeroDamage(), 3);
        Enemy(0, 4);
        Engine.Play(3);
        row.SaveListSkill();
        Assert.Equal(
            (before, 1, 1, 1, 0),
            (
                mine.heroData.GetHeroDamage(),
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
    public void ShotsFindTheSideThatTheyAreMeantFor(BulletType type, int item)
    {
        var weapon = Weapon(type);
        var rival = new Rival();
        var bystander = Enemy(0, 0);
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
        var hero = Deploy(Loadout.FromHero(Hero(weapon: weapon)) with { EnemyLayer = "Opponent" });
        hero.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        hero.targetEnemy = rival;
        for (var i = 0; i < 240; i++)
        {
            hero.Attack(rival);
            Engine.Step(1 / 60f);
        }
        Assert.Equal((true, 0), (rival.Hits > 2, GetDamageTaken(bystander)));
    }

    [Theory]
    [InlineData(1, 1 / 60f), InlineData(4, 1 / 60f), InlineData(12, 1 / 60f), InlineData(12, 1 / 25f)]
    public void EveryAttackIsOneShotAtAnyRateOnAnyComputer(float rate, float frame)
    {
        var enemy = Enemy(0, 4);
        Deploy(Hero(row: r => r.atkRate = rate, weapon: Weapon(BulletType.Hitscan)));
        for (var i = 0; i < 10 / frame; i++)
            Engine.Step(frame);
        // The last shots may not have hit yet.
        Assert.InRange(GetDamageTaken(enemy) / 100, rate * 9.5 - 1, rate * 10 + 1);
    }

    [Fact]
    public void AnAttackIsAsFastAsItMustAndEndsInRest()
    {
        var weapon = Weapon(BulletType.Hitscan);
        weapon.gunSkinID = 11;
        var enemy = Enemy(0, 4);
        foreach (var (rate, rest) in new[] { (4f, 0.45f), (0.5f, float.NaN) })
        {
            var hero = Deploy(Hero(row: r => r.atkRate = rate, weapon: weapon));
            hero.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
            var body = hero.Node.Find<Figure>()!;
            var length = body.GetClipSeconds("shoot-heavy");
            hero.targetEnemy = enemy;
            hero.Attack(enemy);
            Assert.Equal(("shoot-heavy", Math.Max(1, length * rate)), (body.CurrentClip, body.Speed));
            var end = float.IsNaN(rest) ? length + 0.2f : rest;
            Engine.Play(end - 0.05);
            Assert.Equal("shoot-heavy", body.CurrentClip);
            Engine.Play(0.1);
            Assert.Equal(("idle", 1f), (body.CurrentClip, body.Speed));
        }
    }

    [Fact]
    public void BulletsStopAtTheFirstBodyAndSnipersShootThrough()
    {
        foreach (var (type, front) in new[] { (BulletType.Hitscan, true), (BulletType.Sniper, false) })
        {
            Enemy first = Enemy(0, 0);
            Enemy second = Enemy(0, 4);
            var hero = Deploy(Hero(weapon: Weapon(type)), new(0, -6));
            hero.targetEnemy = second;
            hero.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
            for (var i = 0; i < 60; i++)
            {
                hero.Attack(second);
                Engine.Step(1 / 60f);
            }
            Assert.Equal((front, !front), (GetDamageTaken(first) > 0, GetDamageTaken(second) > 0));
            foreach (var enemy in new[] { first, second })
                enemy.Node.DestroyNow();
            hero.Node.DestroyNow();
        }
    }

    [Fact]
    public void TheTargetIsTheNearestInRangeAndTheLaterOneOfTwo()
    {
        var hero = Deploy(Hero(row: r => r.atkRange = 4), Vector2.Zero);
        var auto = hero.Node.Parent!.Get<MainHeroAuto>()!;
        var far = Enemy(0, 4.5f);
        Engine.Play(0.1);
        Assert.Null(auto.GetNearestEnemy());
        var left = Enemy(-3, 0);
        Engine.Play(0.1);
        var right = Enemy(3, 0);
        Engine.Play(0.1);
        Assert.Same(right, auto.GetNearestEnemy());
        right.EnemyDie(default, 1);
        Assert.Same(left, auto.GetNearestEnemy());
        Assert.Equal([far, left], ListEnemyOnRange.instance!.listEnemy);
    }

    [Fact]
    public void AllShootAtWhomThePlayerHoldsOverOthersAndBeyondTheirReach()
    {
        Enemy near = Enemy(0, -1);
        Enemy wanted = Enemy(0, 4);
        Deploy(Hero(row: r => r.atkRange = 6, weapon: Weapon(BulletType.Hitscan)));
        Hold(wanted.GetCentre() + new Vector2(1, 0));
        Engine.Play(2);
        Assert.Equal((true, false), (GetDamageTaken(wanted) > 0, GetDamageTaken(near) > 0));
        Input.Release(Input.Touches[0].Position);
        Engine.Play(2);
        Assert.True(GetDamageTaken(near) > 0);
    }

    [Fact]
    public void AFingerOnBareGroundTurnsAllShotsThere()
    {
        Enemy near = Enemy(-3, 0);
        Enemy onTheWay = Enemy(1.7f, -0.8f);
        Hold(new(3, 4));
        Deploy(Hero(weapon: Weapon(BulletType.Hitscan)));
        Engine.Play(2);
        Assert.Equal((true, 0), (GetDamageTaken(onTheWay) > 0, GetDamageTaken(near)));
    }

    [Theory]
    [
        InlineData(BulletType.Hitscan, 1),
        InlineData(BulletType.Sniper, 4),
        InlineData(BulletType.Projectile, 15),
        InlineData(BulletType.Shotgun, 2),
        InlineData(BulletType.Missile, 9)
    ]
    public void EveryGunHitsTheThingUnderTheFinger(BulletType type, int item)
    {
        var weapon = Weapon(type);
        var tank = GasTankControl.ShowDropGastank(new(1, 3));
        weapon.itemID = item;
        Engine.Play(2);
        Enemy(-3, -1);
        Deploy(Hero(weapon: weapon));
        Hold(new(1, 3.5f));
        Engine.Play(6);
        Assert.False(tank.IsStanding);
    }

    /// <summary>Checks a hero with a gun and hero 11, the archer.</summary>
    [Theory, InlineData(1), InlineData(11)]
    public void AimingCostsNoStrength(int id)
    {
        var enemy = Enemy(0, 4);
        Deploy(Hero(id, row: static r => r.atkRate = 6, weapon: Weapon(BulletType.Hitscan)));
        var byHimself = InTenSeconds();
        Hold(enemy.GetCentre());
        Assert.Equal(1, InTenSeconds() / byHimself, 0.05);

        double InTenSeconds()
        {
            // Wait until the first arrows have hit.
            Engine.Play(2);
            var before = GetDamageTaken(enemy);
            Engine.Play(10);
            return GetDamageTaken(enemy) - before;
        }
    }

    static void Hold(Vector2 place) => Input.Press(Vector2.Transform(place, Camera.Main!.ScreenTransform));

    [Fact]
    public void AShotgunHitsAtTheEndOfTheWall()
    {
        var weapon = Weapon(BulletType.Shotgun, pierce: 8);
        weapon.itemID = 2;
        Camera.Main!.Add(
            new Node("Border")
            {
                Tag = "Boder",
                Position = new(-7, 0),
                Components = [new BoxCollider(1, 30)],
            }
        );
        var enemy = Enemy(-2.8f, -2.8f);
        Deploy(Hero(weapon: weapon), new(-1.2f, -4.9f));
        Engine.Play(3);
        Assert.True(GetDamageTaken(enemy) > 0);
    }

    [Fact]
    public void AnEmptyMagazineSilencesOnlyAutomaticFire()
    {
        var weapon = Weapon(BulletType.Hitscan);
        weapon.numbBullet = 3;
        weapon.reloadTime = 4;
        var enemy = Enemy(0, 4);
        var hero = Deploy(Hero(8, weapon: weapon));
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

    [Theory]
    [InlineData(1, 1, 1, 1), InlineData(1, 2, 1, 1), InlineData(1, 0, 1, 2), InlineData(2, 1, 1, 2)]
    public void ABulletFliesAsFarAsItsForceLasts(int pierce, int block, int first, int last)
    {
        Enemy[] row = [Enemy(0, 0, block: block), Enemy(0, 3), Enemy(0, 6)];
        var shot = Pools
            .Get("Bullet")
            .Rent(WeaponBulletData.Get(15).weaponPrefabs, new(0, -3))
            .GetRequired<BulletPlayerNormal>();
        shot.startTarget = pierce;
        shot.SetDirectionWithSpeed(Vector2.UnitY, 0.5f);
        shot.SetHeroDataModel(new() { damage = 10 });
        Engine.Play(1.5);
        Assert.Equal(last - first + 1, row.Count(enemy => GetDamageTaken(enemy) > 0));
        Assert.Equal(0, Pools.Get("Bullet").RentedCount);
    }

    [Theory]
    [InlineData(BulletType.Missile, 9), InlineData(BulletType.Shotgun, 2), InlineData(BulletType.Projectile, 15)]
    public void OtherWeaponsHitTheirTargetToo(BulletType type, int item)
    {
        var weapon = Weapon(type, pierce: 3);
        weapon.itemID = item;
        Enemy one = Enemy(0, 3);
        Enemy other = Enemy(0.3f, 4);
        Deploy(Hero(weapon: weapon));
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
    public void FightingLeavesNoGarbage(BulletType type)
    {
        Enemy(0, 4);
        Deploy(Hero(weapon: Weapon(type)));
        Engine.Play(20);
        Audio.SoundOn = false;
        Assert.InRange(MeasureAllocation(static () => Engine.Play(10)) / 600, 0, 8);
    }
}
