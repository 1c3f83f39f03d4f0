namespace Tolvane.QV.Tests;

/// <summary>Tests for the skills of every hero in a battle with a castle.</summary>
public sealed class AllHeroesTests : BattleHost
{
    const double EnemyHealth = 1e9;
    readonly List<Enemy> enemies = [];

    MainHeroIngameController StartBattleWithHero(int id)
    {
        GameItemManager.GetInstance().UnlockMainHero(id, 4, 0);
        // Give each skill a different level, to check that each uses its own.
        foreach (var skill in Owned.GetMainHeroWithId(id)!.skillList)
            skill.level = 4 * skill.skillID - 3;
        CastleManager.GetInstance().curCastleDBModel.mainHero1 = id;
        StartStage(1, 1);
        MainHeroAuto.AutoFireSetting.Value = false;
        Waves.StopAllRoutines();
        KillAllEnemies();
        Castle.blood = Castle.maxCastleBlood = 1e6;
        Castle.curBlood = 5e5;
        for (var x = -3; x <= 3; x++)
        for (var y = -1; y <= 5; y += 2)
            enemies.Add(SpawnStandingEnemy(x * 1.2f, y));
        Engine.Play(6);
        return Castle.listMainHero[0].mainHeroController!;
    }

    static Enemy SpawnStandingEnemy(float x, float y)
    {
        var model = Game.GetEnemyWithID(1)!.Copy();
        model.blood = (float)EnemyHealth;
        model.speed = 0;
        model.armor = 0;
        var enemy = EnemyTemplates.All[0].Create(Camera.Main!, new(x, y)).GetRequired<Enemy>();
        enemy.SetEnemy(model);
        return enemy;
    }

    public static TheoryData<int, bool> AllHeroes()
    {
        var all = new TheoryData<int, bool>();
        foreach (var hero in FileUtils.LoadJsonFile<ListCharacter>("gameCharacters").listCharacters)
        {
            all.Add(hero.charID, false);
            all.Add(hero.charID, true);
        }
        return all;
    }

    [Theory, MemberData(nameof(AllHeroes))]
    public void ActiveSkillsHaveTheirEffects(int id, bool automatically)
    {
        var hero = StartBattleWithHero(id);
        var buttons = Scenes
            .Current.FindAll<SkillInGameControl>()
            .Where(button => button.curHero == hero.CurHero)
            .ToArray();
        Assert.Equal(hero.CurHero!.skillList.Count(static skill => skill.Kind == SkillKind.Active), buttons.Length);
        foreach (var button in buttons)
        {
            hero.targetEnemy = enemies[9];
            var recorder = new EffectRecorder(hero, enemies);
            if (automatically)
                Assert.True(hero.AutoUsedSkill(button.curSkill!, button));
            else
                UseSkill(button);
            for (var i = 0; i < 75; i++)
            {
                Engine.Play(0.1);
                recorder.Update();
            }
            Assert.True(button.isUsedSkill);
            Assert.Subset(recorder.Seen, GetExpectedEffects(button.curSkill!, id));
            Engine.Play(6);
            Assert.False(hero.isUsedSkill);
        }
        Assert.All(enemies, static enemy => Assert.Equal((0, false), (enemy._moveObj!.slowDownPercent, enemy.isStun)));
        Assert.Equal(1, Time.Scale);
        Assert.Empty(Pools.Get("VFXPool").Rented);
        Assert.Empty(Log.Errors);
    }

    /// <summary>Checks the earthquake, the beam and the sword at 10 frames per second and double speed.</summary>
    [Theory, InlineData(1), InlineData(6), InlineData(7)]
    public void SkillsAreAsStrongAtLowFrameRate(int id)
    {
        var hero = StartBattleWithHero(id);
        enemies.ForEach(static enemy => enemy._ignoreFallback = true);
        double MeasureDamage(float frame, float speed)
        {
            var before = enemies.Sum(static enemy => enemy.blood);
            hero.UsedSkill(hero.CurHero!.skillList[0], new(0, 3), null);
            PlayAt(Castle, 14, frame, speed);
            return before - enemies.Sum(static enemy => enemy.blood);
        }
        var expected = MeasureDamage(1 / 60f, 1);
        Assert.InRange(MeasureDamage(0.1f, 2), expected * 0.9, expected * 1.1);
    }

    static HashSet<string> GetExpectedEffects(SkillModel skill, int hero)
    {
        var buff = skill.targetType == SkillTarget.Hero;
        // The clones of the joker (9) deal only a part of the hero's damage, so any hit is enough.
        var damage = hero == 9 ? 1 : skill.GetSkillDamage();
        return
        [
            .. new[]
            {
                (!buff && skill.GetSkillDamage() > 0, $"damage {damage}"),
                (skill.slow > 0, "slow"),
                (skill.stun > 0, "stun"),
                (skill.armorBulf > 0, "armour"),
                (skill.regainBulf > 0, "healing"),
                (buff, "light on hero"),
                (buff && skill.atkRate > 0, "higher fire rate"),
                (buff && skill.inreaseDamage > 0, "higher damage"),
                (buff && skill.critBuf > 0, "higher critical rate"),
            }
                .Where(static p => p.Item1)
                .Select(static p => p.Item2),
        ];
    }

    /// <summary>A recorder of the effects that appear while a skill is active.</summary>
    sealed class EffectRecorder(MainHeroIngameController hero, List<Enemy> crowd)
    {
        public HashSet<string> Seen { get; } = [];
        readonly double[] initialHealth = [.. crowd.Select(static enemy => enemy.blood)];
        readonly (float Rate, double Damage, float Critical) initialStats = (
            hero.heroDataModel.atkRate,
            hero.heroDataModel.damage,
            hero.heroDataModel.CritRate
        );

        public void Update()
        {
            var worst =
                crowd.Select((enemy, i) => initialHealth[i] - enemy.blood).Max() / hero.heroData.GetHeroDamage() * 100;
            AddIf(crowd.Exists(static enemy => enemy._moveObj!.slowDownPercent > 0), "slow");
            AddIf(crowd.Exists(static enemy => enemy.isStun), "stun");
            AddIf(Castle.armorBulf > 0, "armour");
            AddIf(Castle.regainBuffSkill > 0, "healing");
            AddIf(Pools.Get("VFXPool").Rented.Any(IsOnHero), "light on hero");
            AddIf(hero.heroDataModel.atkRate > initialStats.Rate, "higher fire rate");
            AddIf(hero.heroDataModel.damage > initialStats.Damage, "higher damage");
            AddIf(hero.heroDataModel.CritRate > initialStats.Critical, "higher critical rate");
            foreach (var skill in hero.CurHero!.skillList)
                AddIf(worst >= skill.GetSkillDamage() * 0.99, $"damage {skill.GetSkillDamage()}");
            AddIf(worst >= 1, "damage 1");
        }

        bool IsOnHero(Node effect) => Vector2.Distance(effect.WorldPosition, hero.Node.WorldPosition) < 2;

        void AddIf(bool hasEffect, string effect)
        {
            if (hasEffect)
                Seen.Add(effect);
        }
    }

    static void UseSkill(SkillInGameControl button)
    {
        button.UsedSkill();
        if (button.isUsedSkill)
            return;
        // Skills that are aimed with a circle or an arrow need a touch on the field.
        var at = Vector2.Transform(new(0, 3), Camera.Main!.ScreenTransform);
        Input.Press(at);
        Engine.Play(0.1);
        Input.Release(at);
        Engine.Play(0.1);
    }

    /// <summary>Checks a player who opens the pause menu to cancel a skill with a circle or an arrow.</summary>
    [Theory, InlineData(10), InlineData(3)]
    public void SkillIsKeptWhenPlayerPausesWhileAiming(int id)
    {
        StartBattleWithHero(id);
        var button = Engine.Find<SkillInGameControl>()!;
        var finger = Vector2.Transform(new(0, 3), Camera.Main!.ScreenTransform);
        button.UsedSkill();
        Input.Press(finger);
        Engine.Play(0.1);
        PressBack();
        Input.Release(finger);
        Engine.Play(0.1);
        PressBack();
        Engine.Play(1);
        Assert.False(button.isUsedSkill);
        UseSkill(button);
        Assert.True(button.isUsedSkill);
    }

    [Fact]
    public void JokerClonesReplaceBoxesAndDisappearAfterSkill()
    {
        var joker = (MainHeroJoker)StartBattleWithHero(9);
        // The battle starts with four boxes, but enemies may have broken some.
        var initialBoxes = Boxes.Length;
        Assert.InRange(initialBoxes, 1, 4);
        joker.OnEnemyKill(1, enemies[9]);
        Assert.Equal(initialBoxes, Boxes.Length);
        for (var i = 0; i < 12; i++)
            joker.OnEnemyKill(9, enemies[9]);
        Assert.Equal((10, "10/10"), (Boxes.Length, joker.lblNumbBox.DisplayedText));
        var button = Scenes.Current.FindAll<SkillInGameControl>().First(b => b.curHero == joker.CurHero);
        button.UsedSkill();
        Engine.Play(1);
        var clones = Scenes.Current.FindAll<ClownCloneControl>().ToArray();
        // The joker may have added new boxes in the meantime.
        Assert.InRange(Boxes.Length, 0, 2);
        Assert.Equal((10, $"{Boxes.Length}/10"), (clones.Length, joker.lblNumbBox.DisplayedText));
        Assert.True(clones[0].Node.Find("Health")!.Active);
        var hitsLeft = clones[0].numbAttack;
        ((IObstacle)clones[0]).EnemyAttack(100);
        Assert.Equal(hitsLeft - 1, clones[0].numbAttack);
        Engine.Play(button.curSkill!.duaration);
        Assert.DoesNotContain(clones, static clone => clone.Node.ActiveInHierarchy);
    }

    [Fact]
    public void JokerClonesDisappearOnTimeAtLowFrameRate()
    {
        var joker = StartBattleWithHero(9);
        var skill = joker.CurHero!.skillList[0];
        joker.UsedSkill(skill, default, null);
        Castle.ScaleTime(2);
        for (var end = Time.GameSeconds + skill.GetSkillDuration() + 2; Time.GameSeconds < end; )
            Engine.Step(0.1f);
        Assert.DoesNotContain(
            Scenes.Current.FindAll<ClownCloneControl>(),
            static clone => clone.Node.ActiveInHierarchy
        );
    }

    /// <summary>Otherwise, the battle would stop until the enemies have broken the distant boxes.</summary>
    [Fact]
    public void JokerInTrialBattleReachesEnemiesAtBoxes()
    {
        BattleMode.Current = new TrialMode(9);
        Scenes.LoadNow(TrialMode.TrialScene);
        Engine.Play(4);
        var joker = Castle.listMainHero[0].mainHeroController!;
        var distantBox = new Vector2(2.5f, 4);
        Assert.InRange(Vector2.Distance(joker.Node.WorldPosition, distantBox), 0, joker.heroData.GetHeroAtkRange());
    }

    [Theory, InlineData(8), InlineData(9)]
    public void EnemiesCanBeInFrontOfObjectsFromSkills(int id)
    {
        var hero = StartBattleWithHero(id);
        (hero as MainHeroJoker)?.OnEnemyKill(id, enemies[9]);
        List<Node?> parents = [.. Boxes.Select(static box => box.Node.Parent)];
        hero.UsedSkill(hero.CurHero!.skillList[0], default, null);
        Engine.Play(3);
        parents.AddRange(Scenes.Current.FindAll<ClownCloneControl>().Select(static clone => clone.Node.Parent));
        parents.AddRange(Scenes.Current.FindAll<SantaSnowSkill>().Select(static snow => snow.Node.Parent));
        Assert.NotEmpty(parents);
        // Only the children of this node are displayed in the order of their positions on the field.
        Assert.All(parents, static parent => Assert.Same(Battle.FieldObjectsParent, parent));
    }

    static ClownBoxControl[] Boxes =>
        [
            .. Scenes
                .Current.FindAll<ClownBoxControl>()
                .Where(static box => box.IsStanding && box.Node.ActiveInHierarchy),
        ];

    [Theory, InlineData(7), InlineData(9), InlineData(10), InlineData(12)]
    public void OwnKillsTriggerPassiveSkill(int id)
    {
        var hero = StartBattleWithHero(id);
        (double, float, int) Measure() => (Castle.curBlood, hero.bonusDamage, Boxes.Length);
        Waves.BossCallEnemySpawn(EnemyTemplates.All[0], default, 1);
        var before = Measure();
        Waves.listEnemy[^1].EnemyDie(default, id);
        Assert.NotEqual(before, Measure());
    }

    [Fact]
    public void KnightFiresSpecialShotEveryFewAttacks()
    {
        var knight = StartBattleWithHero(1);
        knight.CurHero!.Passive.ValueToActive = 3;
        List<bool> hasSpecialShot = [];
        for (var i = 0; i < 7; i++)
        {
            var before = Pools.Get("Bullet").RentedCount;
            knight.SpinAttackEndEvent();
            hasSpecialShot.Add(Pools.Get("Bullet").RentedCount > before);
        }
        Assert.Equal([false, false, true, false, false, true, false], hasSpecialShot);
    }

    [Fact]
    public void RobotShotCanHitAllEnemies()
    {
        var robot = StartBattleWithHero(6);
        robot.CurHero!.skillList[1].percentPassive = 100;
        robot.SpinAttackEndEvent();
        Assert.All(enemies, static enemy => Assert.True(enemy.blood < EnemyHealth));
    }

    [Fact]
    public void ArcherFiresTwoFansInRow()
    {
        var archer = StartBattleWithHero(11);
        archer.CurHero!.Passive.ValueToActive = 3;
        List<int> arrows = [];
        for (var i = 0; i < 12; i++)
        {
            var before = Pools.Get("Bullet").RentedCount;
            archer.SpinAttackEndEvent();
            arrows.Add(Pools.Get("Bullet").RentedCount - before);
        }
        Assert.Contains("5511551", string.Concat(arrows));
    }

    [Fact]
    public void DarknessSkillKeepsSlowingTimeAfterPause()
    {
        var reaper = StartBattleWithHero(5);
        reaper.UsedSkill(reaper.CurHero!.skillList[1], default, null);
        Engine.Play(1);
        Assert.Equal(0.5f, Time.Scale);
        Battle.OpenPauseMenu();
        PopupManager.Top!.Close();
        Assert.Equal(0.5f, Time.Scale);
        Engine.Play(8);
        Assert.Equal(1, Time.Scale);
    }

    [Theory]
    [InlineData(5, 1, 5)] // time passes at half speed
    [InlineData(6, 0, 2.5)]
    public void HeroKeepsMovingDuringLongSkill(int hero, int skill, double seconds)
    {
        var fighter = StartBattleWithHero(hero);
        fighter.UsedSkill(fighter.CurHero!.skillList[skill], default, null);
        Engine.Play(seconds);
        Assert.Equal((true, false), (fighter.isUsedSkill, fighter.Node.Find<Figure>()!.IsClipFinished));
        Engine.Play(2);
        Assert.False(fighter.isUsedSkill);
    }

    [Fact]
    public void BladeHealsCastleWithOwnKills()
    {
        var blade = (MainHeroMask)StartBattleWithHero(7);
        var skill = blade.CurHero!.skillList[1];
        skill.level = 3;
        skill.bonusHpKill = 2;
        skill.bonusHPKillUpgrade = 0.5f;
        Castle.curBlood = 1000;
        blade.OnEnemyKill(1, enemies[0]);
        Assert.Equal(1000, Castle.curBlood);
        blade.OnEnemyKill(7, enemies[0]);
        Assert.Equal(1000 + blade.startBlood * 0.035, Castle.curBlood, 3);
    }

    [Fact]
    public void BladeKeepsMovingBetweenWaves()
    {
        var blade = StartBattleWithHero(7);
        blade.UsedSkill(blade.CurHero!.skillList[0], default, null);
        Engine.Play(2);
        enemies.ForEach(static enemy => enemy.EnemyDie(default, -1));
        Engine.Play(2);
        Assert.Equal((true, false), (blade.isUsedSkill, blade.Node.Find<Figure>()!.IsClipFinished));
    }

    /// <summary>The castle keeps only the effect of the last skill that protects it.</summary>
    [Fact]
    public void AutoSkillWaitsWhileOtherHeroProtectsCastle()
    {
        var knight = StartBattleWithHero(12);
        var button = Scenes.Current.FindAll<SkillInGameControl>().First(button => button.curSkill!.armorBulf > 0);
        knight.targetEnemy = enemies[9];
        Castle.UsedSkillSupport(Game.GetMainHeroWithId(11)!.skillList[1], new() { duration = 8 });
        Assert.False(knight.AutoUsedSkill(button.curSkill!, button));
        Engine.Play(8.1);
        Assert.True(knight.AutoUsedSkill(button.curSkill!, button));
    }

    [Theory]
    [InlineData(5, 7, 9, 12), InlineData(8, 11, 13, 6)]
    public void HeroesWinStageAutomatically(params int[] squad)
    {
        foreach (var id in squad)
        {
            GameItemManager.GetInstance().UnlockMainHero(id, 4, 0);
            Owned.GetMainHeroWithId(id)!.level = 30;
        }
        var row = CastleManager.GetInstance().curCastleDBModel;
        row.mainHero1 = squad[0];
        row.mainHero2 = squad[1];
        row.mainHero3 = squad[2];
        row.mainHero4 = squad[3];
        StartStage(2, 5);
        MainHeroAuto.AutoSkillSetting.Value = true;
        for (var i = 0; i < 200 && Battle.gameStatus == GameStatus.Play; i++)
            Engine.Play(1);
        Assert.True(Castle.curBlood > 0 && Waves.listEnemy.Count == 0);
        Engine.Play(5);
        Assert.Equal(1, Time.Scale);
        Assert.Empty(Log.Errors);
    }
}
