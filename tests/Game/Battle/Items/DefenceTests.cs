namespace Tolvane.QV.Tests;

public sealed class DefenceTests : HeroHost
{
    [Fact]
    public void GasTankBurstsAtThirdHitAndSlowsEnemies()
    {
        var tank = GasTankControl.ShowDropGastank(new(0, 3));
        Enemy near = SpawnEnemy(1, 3);
        Enemy far = SpawnEnemy(0, 8);
        Engine.Play(1);
        for (var hit = 0; hit < 2; hit++)
            tank.GasAttack();
        Assert.True(tank.IsStanding);
        tank.GasAttack();
        tank.GasAttack();
        Assert.False(tank.IsStanding);
        Engine.Play(0.1);
        Assert.Equal(50, near.Get<MoveObject>()!.slowDownPercent);
        Assert.Equal(0, far.Get<MoveObject>()!.slowDownPercent);
        Engine.Play(10);
        Assert.False(tank.Node.Active);
    }

    [Fact]
    public void BarrierStopsEnemiesUntilItBreaks()
    {
        var barrier = BarrierControl.SpawnWithEffects(1, new(0, 3));
        var enemy = SpawnEnemy(0, 3.5f);
        enemy._curEnemy!.damage = 300_000;
        Engine.Play(0.2);
        Assert.Equal(EnemyStatus.Attack, enemy.enemyStatus);
        Engine.Play(20);
        Assert.False(barrier.IsStanding);
        Assert.Equal(EnemyStatus.Moving, enemy.enemyStatus);
    }

    [Fact]
    public void ReusedBarrierIsNotAttackedFromItsOldPosition()
    {
        var barrier = BarrierControl.SpawnWithEffects(1, new(0, 3));
        SpawnEnemy(0, 3.5f)._curEnemy!.damage = 300_000;
        for (var i = 0; i < 400 && barrier.IsStanding; i++)
            Engine.Play(0.05);
        var reused = BarrierControl.SpawnWithEffects(1, new(3.5f, 3));
        Assert.Same(barrier, reused);
        var health = reused.blood;
        Engine.Play(10);
        Assert.Equal(health, reused.blood);
    }

    [Fact]
    public void NewItemReplacesPlacementPreview()
    {
        new Node { Components = [new InGameSupportManager([])] }.SetParent(Camera.Main!);
        new Node { Components = [new InGameSkillManager([])] }.SetParent(Camera.Main!);
        var tank = InGameSkillManager.instance!.gastankTemdControl;
        tank.ShowGasTank(new SkillGastankControl { skillID = 4, RequiredFeature = Feature.GasTank }, isHeld: false);
        InGameSupportManager.instance!.ShowBarrier(1, isDragged: false);
        Assert.Equal(
            (false, true),
            (tank.Node.Active, PlacementPreview.PreviewAwaitingTouch is BarrierTemdUI { barrierID: 1 })
        );
        InGameSupportManager.instance.ShowBarrier(2, isDragged: false);
        Assert.True(PlacementPreview.PreviewAwaitingTouch is BarrierTemdUI { barrierID: 2, Node.Active: true });
        InGameSupportManager.instance.ShowBarrier(2, isDragged: false);
        Assert.Null(PlacementPreview.PreviewAwaitingTouch);
    }

    [Theory]
    [InlineData(6, 800, 0)]
    [InlineData(7, 5000, 0)]
    [InlineData(3, 1_000_000, 1_000_000)]
    [InlineData(8, 1_000_000, 1_000_000)]
    public void AirStrikesHitEnemiesBelow(int item, double minDamageBelow, double damageBeside)
    {
        Enemy below = SpawnEnemy(1, 3);
        Enemy beside = SpawnEnemy(-5.3f, 3);
        new Node { Components = [new InGameSkillManager(new ItemBar().listSkill)] }.SetParent(Camera.Main!);
        InGameSkillManager.instance!.UsedSkill(item);
        Engine.Play(7);
        Assert.True(GetDamageTaken(below) >= minDamageBelow, $"only {GetDamageTaken(below)} damage");
        Assert.Equal(damageBeside, GetDamageTaken(beside), 1);
        Assert.Equal(0, Pools.Get("IngameItems").RentedCount);
        // The next strike uses the same plane again.
        var damage = GetDamageTaken(below);
        InGameSkillManager.instance.UsedSkill(item);
        Engine.Play(7);
        Assert.True(GetDamageTaken(below) > damage);
    }

    /// <summary>Checks a computer that displays only 10 frames per second.</summary>
    [Theory, InlineData("bomber", 2), InlineData("electric trap", 2), InlineData("flame turrets", 1.5f)]
    public void DefencesAreAsStrongAtLowFrameRate(string defence, float speed)
    {
        Enemy[] enemies = [.. Enumerable.Range(0, 20).Select(i => SpawnEnemy(-2, -1 + i * 0.35f))];
        new Node { Components = [new InGameSkillManager(new ItemBar().listSkill)] }.SetParent(Camera.Main!);
        if (defence != "bomber")
            CannonManager
                .GetInstance()
                .UnlockCannon(CannonManager.GetInstance().listCannonModel[defence == "electric trap" ? 4 : 3]);
        foreach (var node in CannonFactory.CreateGroundCannons())
            node.SetParent(Camera.Main!);
        double MeasureDamage(float frame, float speed)
        {
            var before = enemies.Sum(GetDamageTaken);
            if (defence == "bomber")
                InGameSkillManager.instance!.UsedSkill(6);
            PlayAt(enemies[0], 10, frame, speed);
            return enemies.Sum(GetDamageTaken) - before;
        }
        var expected = MeasureDamage(1 / 60f, 1);
        Assert.True(expected > 0);
        Assert.InRange(MeasureDamage(0.1f, speed), expected * 0.9, expected * 1.1);
    }

    [Fact]
    public void ElectricTrapWorksOnlyWhenUnlocked()
    {
        var enemy = SpawnEnemy(2, 2.5f);
        Node AddTrap()
        {
            var trap = ElectricTrapControl.CreateNode();
            trap.SetParent(Camera.Main!);
            Engine.Play(6);
            return trap;
        }
        Assert.False(AddTrap().Active);
        Assert.Equal(0, GetDamageTaken(enemy));
        CannonManager
            .GetInstance()
            .UnlockCannon(CannonManager.GetInstance().listCannonModel.Find(static cannon => cannon.id == 5)!);
        Assert.True(AddTrap().Active);
        Assert.True(GetDamageTaken(enemy) > 0);
    }

    [
        Theory,
        InlineData(1, true, false),
        InlineData(2, true, false),
        InlineData(3, false, true),
        InlineData(4, false, false)
    ]
    public void CannonUnlockedInBattleFiresAtEnemiesInRange(int id, bool reachesFar, bool slows)
    {
        var cannon = CannonManager.GetInstance().listCannonModel[id - 1];
        foreach (var place in CannonFactory.CreateGroundCannons().Concat(CannonFactory.CreateWallCannons()))
            place.SetParent(Camera.Main!);
        var far = SpawnEnemy(1, 2.8f);
        Engine.Play(2);
        CannonManager.GetInstance().UnlockCannon(cannon);
        Engine.Play(4);
        Assert.Equal(reachesFar, GetDamageTaken(far) > 0);
        far.EnemyDie(default, 1);
        var near = SpawnEnemy(-2, 0.5f);
        Engine.Play(4);
        Assert.True(GetDamageTaken(near) > 0);
        Assert.Equal(slows, near.Get<MoveObject>()!.slowDownPercent > 0);
    }
}
