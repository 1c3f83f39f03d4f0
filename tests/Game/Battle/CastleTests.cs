namespace Tolvane.QV.Tests;

public sealed class CastleTests : BattleHost
{
    public CastleTests()
    {
        StartStage(1, 1);
        Castle.castleArmor = 0;
        Castle.blood = Castle.curBlood = Castle.maxCastleBlood = 1000;
    }

    [Theory]
    [InlineData(0, 0, 150)]
    [InlineData(200, 0, 75)]
    [InlineData(0, 20, 180)]
    public void ArmourAndEnemyBonusChangeCastleDamage(float armour, float bonus, double taken)
    {
        Castle.castleArmor = armour;
        EnemyBulf.GetInstance().damageBulf = bonus;
        Castle.EnemyAttack(150, 0, null);
        Assert.Equal(1000 - taken, Castle.curBlood, 3);
    }

    [Fact]
    public void BattleIsLostWithNextHitAtZeroHealth()
    {
        Castle.EnemyAttack(1000, 0, null);
        Assert.Equal((0, GameStatus.Play), (Castle.curBlood, Battle.gameStatus));
        Castle.EnemyAttack(1, 0, null);
        Castle.EnemyAttack(1, 0, null);
        Assert.Equal((0, GameStatus.GameOver), (Castle.curBlood, Battle.gameStatus));
        Assert.Single(Audio.RequestedCues, SoundManager.YouLose);
    }

    [Theory, InlineData(1, 100), InlineData(1e6, 2e6)]
    public void StrikeBarrierHurtsMoreIfHeroesAreStrong(double damagePerSecond, double reflectable)
    {
        var cannon = Castle._strikeBarrierControl!._cannonModel;
        CannonManager.GetInstance().UnlockCannon(cannon);
        Castle.heroDPS = damagePerSecond;
        var enemy = Waves.listEnemy[0];
        enemy.blood = 1e9;
        Castle.EnemyAttack(100, 0, enemy);
        Assert.Equal(reflectable * cannon.GetDamage() / 100, 1e9 - enemy.blood, 1);
    }

    [Fact]
    public void StrikeBarrierReflectsOnlyHealthThatHeroesLose()
    {
        var cannon = Castle._strikeBarrierControl!._cannonModel;
        CannonManager.GetInstance().UnlockCannon(cannon);
        Castle.heroDPS = 1;
        HeroHealthMode.Activate();
        var hero = Engine.Find<MainHeroIngameController>()!;
        hero.curBlood = 100;
        var enemy = Waves.listEnemy[0];
        enemy.blood = 1e9;
        hero.EnemyAttack(1e6, 0, enemy);
        Assert.Equal(cannon.GetDamage(), 1e9 - enemy.blood, 1);
    }

    [Fact]
    public void StrikeBarrierCannotWinAfterCastleFalls()
    {
        Castle._strikeBarrierControl!._cannonModel.SavedRow = new();
        Castle._strikeBarrierControl.Node.Active = true;
        foreach (var enemy in Waves.listEnemy.Skip(1).ToArray())
            enemy.EnemyDie(default, 1);
        Waves.checkEndGame = true;
        Waves.listEnemy[0].blood = 1;
        Castle.EnemyAttack(2000, 0, Waves.listEnemy[0]);
        Engine.Play(3);
        Assert.Equal(GameStatus.GameOver, Battle.gameStatus);
    }

    [
        Theory,
        InlineData(3, 1, 15, 15.1),
        InlineData(6, 1, 1, 3),
        InlineData(7, 1, 0.7, 3),
        InlineData(6, 300, 4, 6.1),
        InlineData(7, 300, 3, 7)
    ]
    public void AirStrikeDamageGrowsWithHeroDamageAndStage(int item, int stage, double min, double max)
    {
        var place = StageId.FromNumber(stage);
        Player.zoneID = place.Zone;
        Player.stageID = place.Stage;
        Castle.heroDPS = 1e9;
        var target = Waves.listEnemy[0];
        target._moveObj!.isMove = false;
        target.Node.Position = new(1, 3);
        target.blood = 1e12;
        InGameSkillManager.instance!.UsedSkill(item);
        Engine.Play(7);
        Assert.InRange((1e12 - target.blood) / Castle.heroDPS, min, max);
    }

    [Fact]
    public void CastleHitGlowBlinksDuringLongAttack()
    {
        var glowCount = 0;
        var calmCount = 0;
        for (var hit = 0; hit < 80; hit++)
        {
            Castle.EnemyAttack(1, 0, null);
            Engine.Play(0.1);
            if (Engine.Find<CastleHitGlow>() is { Active: true })
                glowCount++;
            else
                calmCount++;
        }
        Assert.InRange(glowCount, 30, 60);
        Assert.InRange(calmCount, 20, 50);
    }

    [Fact]
    public void HealthBarIsRedUntilCastleRecovers()
    {
        var bar = Engine.Find<CastleHud>()!.imgHeath;
        Color ShowHealth(double health)
        {
            Castle.EnemyAttack(Math.Max(1, Castle.curBlood - health), 0, null);
            Castle.curBlood = health;
            Engine.Play(1);
            return bar.Color;
        }
        Assert.Equal(
            [Style.HealthColor, Palette.Red, Palette.Red, Style.HealthColor, Style.HealthColor],
            new double[] { 400, 250, 500, 700, 500 }.Select(ShowHealth)
        );
        Assert.Single(Audio.RequestedCues, "warning");
    }

    [Fact]
    public void CastleShieldActivatesOnceFromLevelFour()
    {
        Castle.curCastleModel.level = 3;
        Castle.curBlood = 100;
        Engine.Play(1.1);
        Castle.EnemyAttack(1, 0, null);
        var health = Castle.curBlood;
        Assert.True(health < 100 + 1000 * 0.1);
        Castle.curCastleModel.level = 4;
        Engine.Play(1.1);
        health = Castle.curBlood;
        Castle.EnemyAttack(50, 0, null);
        Assert.Equal(health, Castle.curBlood);
        Engine.Play(3.2);
        health = Castle.curBlood;
        Castle.EnemyAttack(50, 0, null);
        Assert.Equal(health - 50, Castle.curBlood, 3);
    }

    [Fact]
    public void CastleShieldBlocksFireAndProtectsHeroes()
    {
        Castle.curCastleModel.level = 8;
        Castle.curBlood = 100;
        Engine.Play(1.1);
        var health = Castle.curBlood;
        Castle.CastleDPSDamage(50, 0);
        Engine.Play(1.1);
        Assert.True(Castle.curBlood >= health);
        HeroHealthMode.Activate();
        var hero = Castle.listMainHero[0].mainHeroController!;
        bool IsHurt()
        {
            hero.EnemyAttack(10, 0, null);
            return !hero.IsAtFullHealth;
        }
        Assert.False(IsHurt());
        Engine.Play(3);
        Assert.True(IsHurt());
    }

    [Fact]
    public void LavaTrapHurtsOnlyEnemiesAtWall()
    {
        MainHeroAuto.AutoFireSetting.Value = false;
        var (near, far) = (Waves.listEnemy[0], Waves.listEnemy[1]);
        near.Node.Position = Castle.castleLarva!.WorldPosition;
        far.Node.Position = new(0, 3);
        Castle.curCastleModel.level = 8;
        Castle.OnHeroesPlaced();
        Engine.Play(1.5);
        Assert.True(near.blood < near.startBlood);
        Assert.Equal(far.startBlood, far.blood);
    }

    [Fact]
    public void LavaTrapIsAsStrongAtLowFrameRate()
    {
        MainHeroAuto.AutoFireSetting.Value = false;
        Castle.armorBulf = 1e9f;
        var enemy = Waves.listEnemy[0];
        enemy.Node.Position = Castle.castleLarva!.WorldPosition;
        Castle.curCastleModel.level = 8;
        Castle.OnHeroesPlaced();
        double MeasureDamage(float frame, float speed)
        {
            var before = enemy.blood = enemy.startBlood = 1e9;
            PlayAt(Castle, 40, frame, speed);
            return before - enemy.blood;
        }
        var expected = MeasureDamage(1 / 60f, 1);
        Assert.True(expected > 0);
        Assert.InRange(MeasureDamage(0.09f, 2), expected * 0.95, expected * 1.05);
    }

    [Fact]
    public void HeroUpgradedInBattleStrengthensCastle()
    {
        var slot = Castle.listMainHero[0];
        var hero = slot.mainHeroController!;
        slot.ReloadData();
        var before = (Health: Castle.blood, Damage: Castle.heroDPS);
        hero.CurHero!.level += 10;
        slot.ReloadData();
        Assert.True(Castle.blood > before.Health && Castle.heroDPS > before.Damage);
        Assert.Equal(hero.heroData.GetHeroBlood(), Castle.blood, 1.0);
    }

    [Fact]
    public void CastleHealsOncePerSecond()
    {
        KillAllEnemies();
        Waves.Node.Active = false;
        Castle.blood = 20_000;
        Castle.maxCastleBlood = 20_000;
        Castle._additionRegenHP = 150;
        Engine.Play(1.01);
        var healedPerSecond = Castle.curBlood - 1000;
        Engine.Play(100);
        Assert.InRange((Castle.curBlood - 1000) / healedPerSecond, 99.9, 101.1);
    }

    [Fact]
    public void RegenerationIsCappedAndStopsDuringPause()
    {
        Castle.curBlood = 500;
        Castle._additionRegenHP = 150;
        Engine.Play(1.05);
        Assert.InRange(Castle.curBlood, 600, 700);
        var before = Castle.curBlood;
        Battle.OpenPauseMenu();
        Engine.Play(3);
        Assert.Equal(before, Castle.curBlood);
        PopupManager.Top!.Close();
        Castle.HealFromHero(100);
        Engine.Play(2);
        Assert.Equal(1000, Castle.curBlood);
    }

    /// <summary>
    /// Checks castles of different sizes, also with gear and allies that already heal at their maximum rate.
    /// </summary>
    [Theory, InlineData(1e6, 0), InlineData(1e6, 1e6f), InlineData(30_000, 0)]
    public void EachHealingSkillLevelHealsMoreOfLargeCastle(double maxHealth, float otherHealing)
    {
        Castle.maxCastleBlood = maxHealth;
        var withoutSkills = Castle.ConsumeBonusRegeneration(otherHealing);
        foreach (
            var skill in Game
                .listMainCharacter.listCharacters.SelectMany(static hero => hero.skillList)
                .Where(static skill => skill.regainBulf > 0)
        )
            for (var previousLevel = 0f; skill.level <= skill.maxLevel; skill.level++)
            {
                var healed = 0.0;
                for (var second = 0; second < (int)skill.GetSkillCoolDown(); second++)
                {
                    Castle.regainBuffSkill = second < skill.duaration ? skill.GetSkillRegainBulf() : 0;
                    healed +=
                        (Castle.ConsumeBonusRegeneration(otherHealing) - withoutSkills) / Castle.maxCastleBlood * 100;
                }
                Assert.True(healed > previousLevel + 0.1);
                // The page of the skill shows this value.
                Assert.Equal(previousLevel = skill.LargeCastleHealing, healed, 0.001);
            }
    }

    [Fact]
    public void SkillHealingIsLimitedOverTime()
    {
        Castle.maxCastleBlood = 1e6;
        Castle.regainBuffSkill = 60;
        Assert.Equal(
            0.16,
            Enumerable.Range(0, 60).Sum(static _ => Castle.ConsumeBonusRegeneration(0)) / Castle.maxCastleBlood,
            0.003
        );
    }

    [Fact]
    public void SecondSupportSkillReplacesFirst()
    {
        var skill = new SkillModel
        {
            level = 3,
            armorBulf = 10,
            lvUpArmorBulf = 5,
            regainBulf = 4,
        };
        Castle.UsedSkillSupport(skill, new() { duration = 2 });
        Engine.Play(1.5);
        skill.armorBulf = 50;
        Castle.UsedSkillSupport(skill, new() { duration = 2 });
        Engine.Play(1.5);
        Assert.Equal((60, 4), (Castle.armorBulf, Castle.regainBuffSkill));
        Engine.Play(1);
        Assert.Equal((0, 0), (Castle.armorBulf, Castle.regainBuffSkill));
    }
}
