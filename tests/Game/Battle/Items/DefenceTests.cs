namespace Tolvane.QV.Tests;

public sealed class DefenceTests : HeroHost
{
    [Fact]
    public void ATankBurstsAtTheThirdHitAndItsCloudHurtsTenTimes()
    {
        var tank = GasTankControl.ShowDropGastank(new(0, 3));
        Enemy near = Enemy(1, 3);
        Enemy far = Enemy(0, 8);
        Stage.Play(1);
        for (var hit = 0; hit < 2; hit++)
            tank.GasAttack();
        Assert.True(tank.Stands);
        tank.GasAttack();
        tank.GasAttack();
        Assert.False(tank.Stands);
        Stage.Play(0.1);
        Assert.Equal(50, near.Get<MoveObject>()!.slowDownPercent);
        Assert.Equal(0, far.Get<MoveObject>()!.slowDownPercent);
        Stage.Play(10);
        Assert.False(tank.Node.Active);
    }

    [Fact]
    public void ABarrierHoldsEnemiesUntilItBreaks()
    {
        var wall = BarrierControl.Place(1, new(0, 3));
        var enemy = Enemy(0, 3.5f);
        enemy._curEnemy!.damage = 300_000;
        Stage.Play(0.2);
        Assert.Equal(EnemyStatus.Attack, enemy.enemyStatus);
        Stage.Play(20);
        Assert.False(wall.Stands);
        Assert.Equal(EnemyStatus.Moving, enemy.enemyStatus);
    }

    [Fact]
    public void ABarrierThatIsSetUpAgainElsewhereIsNotBeatenFromAfar()
    {
        var wall = BarrierControl.Place(1, new(0, 3));
        Enemy(0, 3.5f)._curEnemy!.damage = 300_000;
        for (var i = 0; i < 400 && wall.Stands; i++)
            Stage.Play(0.05);
        var again = BarrierControl.Place(1, new(3.5f, 3));
        Assert.Same(wall, again);
        var whole = again.blood;
        Stage.Play(10);
        Assert.Equal(whole, again.blood);
    }

    [Fact]
    public void WhatIsChosenNextTakesThePlaceOfWhatWaitedForTheField()
    {
        new Node { Components = [new InGameSupportManager([])] }.MoveTo(Camera.Main!);
        new Node { Components = [new InGameSkillManager()] }.MoveTo(Camera.Main!);
        var tank = InGameSkillManager.instance!.gastankTemdControl;
        tank.ShowGasTank(new SkillGastankControl { skillID = 4, feature = Feature.GasTank }, held: false);
        InGameSupportManager.instance!.ShowBarrier(1, held: false);
        Assert.Equal((false, true), (tank.Node.Active, FieldGhost.Waiting is BarrierTemdUI { barrierID: 1 }));
        InGameSupportManager.instance.ShowBarrier(2, held: false);
        Assert.True(FieldGhost.Waiting is BarrierTemdUI { barrierID: 2, Node.Active: true });
        InGameSupportManager.instance.ShowBarrier(2, held: false);
        Assert.Null(FieldGhost.Waiting);
    }

    [Theory, InlineData(6, 800, 0), InlineData(7, 5000, 0), InlineData(3, 1_000_000, 1_000_000)]
    public void WhatFliesOverTheFieldHitsWhoeverIsBelow(int item, double inTheWay, double aside)
    {
        Enemy below = Enemy(1, 3);
        Enemy beside = Enemy(-5.3f, 3);
        new Node { Components = [new InGameSkillManager()] }.MoveTo(Camera.Main!);
        InGameSkillManager.instance!.UsedSkill(item);
        Stage.Play(7);
        Assert.True(Lost(below) >= inTheWay, $"{Lost(below)}");
        Assert.Equal(aside, Lost(beside), 1);
        Assert.Equal(0, Pools.Get("IngameItems").InUse);
    }

    [Fact]
    public void TheElectricTrapWorksOnceItsCannonIsOwned()
    {
        var enemy = Enemy(2, 2.5f);
        Node Trap()
        {
            var trap = ElectricTrapControl.Template();
            trap.MoveTo(Camera.Main!);
            Stage.Play(6);
            return trap;
        }
        Assert.False(Trap().Active);
        Assert.Equal(0, Lost(enemy));
        CannonManager
            .GetInstance()
            .UnlockCannon(CannonManager.GetInstance().listCannonModel.Find(static cannon => cannon.id == 5)!);
        Assert.True(Trap().Active);
        Assert.True(Lost(enemy) > 0);
    }

    [
        Theory,
        InlineData(1, true, false),
        InlineData(2, true, false),
        InlineData(3, false, true),
        InlineData(4, false, false)
    ]
    public void ACannonUnlockedInBattleFiresAtOnceAtWhomItSees(int id, bool farSighted, bool slows)
    {
        var cannon = CannonManager.GetInstance().listCannonModel[id - 1];
        foreach (var place in CannonPlaces.OnGround().Concat(CannonPlaces.BetweenHeroes()))
            place.MoveTo(Camera.Main!);
        var far = Enemy(1, 2.8f);
        Stage.Play(2);
        CannonManager.GetInstance().UnlockCannon(cannon);
        Stage.Play(4);
        Assert.Equal(farSighted, Lost(far) > 0);
        far.EnemyDie(default, 1);
        var near = Enemy(-2, 0.5f);
        Stage.Play(4);
        Assert.True(Lost(near) > 0);
        Assert.Equal(slows, near.Get<MoveObject>()!.slowDownPercent > 0);
    }
}
