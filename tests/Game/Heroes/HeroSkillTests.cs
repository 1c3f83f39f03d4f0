namespace Tolvane.QV.Tests;

public sealed class HeroSkillTests : HeroHost
{
    /// <param name="group">The row for the hero's skills, or null to create one.</param>
    (MainHeroIngameController Hero, SkillInGameControl Button) PrepareSkill(
        int id,
        int skill = 1,
        int stars = 4,
        SkillGroupUI? group = null
    )
    {
        MainHeroAuto.AutoSkillSetting.Value = false;
        var record = CreateHero(id, weapon: CreateWeapon(BulletType.Hitscan));
        record.evolutionList = [.. Enumerable.Repeat(record.evolutionList[0], stars)];
        record.evolutionLevel = stars;
        var hero = Deploy(record);
        group ??= CreateSkillRow();
        group.SetSkill(record, hero);
        var button = Scenes.Current.FindAll<SkillInGameControl>().Last(b => b.curSkill!.skillID == skill);
        Engine.Play(5.2);
        return (hero, button);
    }

    static SkillGroupUI CreateSkillRow()
    {
        var group = new SkillGroupUI();
        Scenes.Current.Add(
            new Canvas
            {
                Children =
                [
                    new Widget
                    {
                        Width = 800,
                        Height = 180,
                        Anchor = new(0.5f, 1),
                        Components = [group],
                    },
                ],
            }
        );
        return group;
    }

    [Theory]
    [InlineData(1, 12, 0, 12), InlineData(5, 12, 1, 8), InlineData(5, 12, 4, 0.2)]
    public void SkillCooldownDependsOnLevel(int level, float coolDown, float perLevel, float expected)
    {
        var (_, button) = PrepareSkill(4);
        button.curSkill!.level = level;
        button.curSkill.coolDown = coolDown;
        button.curSkill.lvUpCoolDown = perLevel;
        Assert.True(button.readyToUsed);
        button.UsedSkill();
        Assert.Equal((true, expected), (button.isUsedSkill, button.SecondsLeft));
        Engine.Play(expected + 0.1);
        Assert.False(button.isUsedSkill);
    }

    /// <summary>
    /// Checks that the round skill buttons do not overlap and are at least 100 units wide, which is enough for a
    /// fingertip.
    /// </summary>
    [Theory, InlineData(6), InlineData(10), InlineData(12)]
    public void SkillButtonsStayLargeEnoughToTouch(int skills)
    {
        var group = new SkillGroupUI();
        var canvas = Scenes.Current.Add(
            new Canvas
            {
                Children =
                [
                    new Widget
                    {
                        Width = 1056,
                        Height = 174,
                        Components = [group],
                    },
                ],
            }
        );
        var hero = CreateHero(4);
        hero.skillList = [.. Enumerable.Repeat(hero.skillList[0], skills)];
        group.SetSkill(hero, Deploy(hero));
        canvas.UpdateLayout();
        Assert.Equal(skills, group.Buttons.Count);
        Assert.All(group.Buttons, static button => Assert.True(button.Size.X >= 100));
        var centres = group
            .Buttons.Select(static button => button.PointToScreen(button.Size / 2) / Screen.PixelsPerUnit)
            .ToList();
        Assert.All(
            centres.Zip(centres.Skip(1)),
            pair => Assert.True(Vector2.Distance(pair.First, pair.Second) >= group.Buttons[0].Size.X)
        );
    }

    [Fact]
    public void SkillButtonsSlideAsideForNextHero()
    {
        var group = new SkillGroupUI();
        var canvas = Scenes.Current.Add(new Canvas { Children = [new Widget { Components = [group] }] });
        float GetLeft()
        {
            canvas.UpdateLayout();
            return group.Buttons[0].PointToScreen(default).X;
        }
        void AddHero(int id)
        {
            var hero = CreateHero(id);
            hero.skillList = [hero.skillList[0]];
            group.SetSkill(hero, Deploy(hero));
        }
        AddHero(4);
        var alone = GetLeft();
        AddHero(10);
        Assert.Equal(alone, GetLeft(), 0.1f);
        // The new button must not cover the first one, which is still in its way.
        Assert.Equal([1, 0], group.Buttons.Select(static button => button.Parent!.Alpha));
        // A tutorial may pause the game and point at a button.
        Time.Pause();
        Engine.Play(1);
        Assert.True(GetLeft() < alone - group.Buttons[0].Size.X / 2 * Screen.PixelsPerUnit);
        Assert.Equal([1, 1], group.Buttons.Select(static button => button.Parent!.Alpha));
    }

    [Fact]
    public void SkillHitsWhereCircleIsReleased()
    {
        var (_, button) = PrepareSkill(1);
        Enemy[] inside = [.. Enumerable.Range(0, 6).Select(i => SpawnEnemy(i - 2.5f, 3))];
        SpawnEnemy(0, 7.5f);
        button.UsedSkill();
        var finger = Vector2.Transform(new(1, 1), Camera.Main!.ScreenTransform);
        Input.Press(finger);
        Engine.Step(0.01f);
        Input.Release(finger);
        Engine.Play(2);
        Assert.All(inside, static enemy => Assert.True(GetDamageTaken(enemy) > 0));
    }

    /// <summary>
    /// The second enemy is nearer to the middle of the wall. It is the target if the player only taps the button.
    /// </summary>
    [Theory, InlineData(10), InlineData(11), InlineData(13)]
    public void SkillHitsEnemyAtWallWhereCircleIsReleased(int id)
    {
        MainHeroAuto.AutoFireSetting.Value = false;
        var (_, button) = PrepareSkill(id);
        var target = SpawnEnemy(-3.5f, Battle.Field.WallTop);
        var other = SpawnEnemy(1.5f, -1.5f);
        var widget = (Widget)button.Node;
        ((Canvas)widget.Space!).UpdateLayout();
        var offset = new Vector2(-1, 2);
        var finger = Vector2.Transform(
            target.Node.Position + new Vector2(0, 0.5f) - offset,
            Camera.Main!.ScreenTransform
        );
        Input.Press(widget.PointToScreen(widget.Size / 2));
        Input.Move(finger);
        Engine.Play(0.2);
        Input.Release(finger);
        Engine.Play(2);
        Assert.Equal((true, false), (GetDamageTaken(target) > 0, GetDamageTaken(other) > 0));
    }

    [Fact]
    public void KnightLightningHitsEnemiesAtWall()
    {
        MainHeroAuto.AutoFireSetting.Value = false;
        var (_, button) = PrepareSkill(1, skill: 3);
        Enemy[] crowd = [.. Enumerable.Range(-4, 9).Select(x => SpawnEnemy(x, Battle.Field.WallTop))];
        button.UsedSkill();
        Engine.Play(4);
        Assert.All(crowd, static enemy => Assert.True(GetDamageTaken(enemy) > 0));
    }

    /// <summary>
    /// Checks a position next to the road and one in the bar at the upper edge. The player first drags the circle
    /// there, and then presses the key for the skill while the mouse is there.
    /// </summary>
    [Theory, InlineData(9, 3), InlineData(3, 8.5f)]
    public void SkillAimedOutsideRoadHitsEnemyAtItsEdge(float x, float y)
    {
        MainHeroAuto.AutoFireSetting.Value = false;
        var (_, button) = PrepareSkill(13);
        var enemy = SpawnEnemy(Math.Clamp(x, -4, 4), Math.Min(y, 3.5f));
        var toScreen = Camera.Main!.ScreenTransform;
        button.UsedSkill();
        Input.Press(Vector2.Transform(new(x + 1, y - 2), toScreen));
        Engine.Play(0.1);
        Input.Release(Vector2.Transform(new(x + 1, y - 2), toScreen));
        Engine.Play(2);
        // The touch has also fired some shots.
        Assert.InRange(GetDamageTaken(enemy), 400, 800);
        button.ResetCooldown();
        Engine.Play(0.1);
        Input.MovePointer(Vector2.Transform(new(x, y), toScreen));
        button.UseAtPointer();
        Engine.Play(2);
        Assert.True(GetDamageTaken(enemy) > 800);
    }

    /// <summary>On a touch screen, one finger can aim at an enemy while another one uses a skill.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void SkillCircleFollowsFingerOfItsButton(bool isDragged)
    {
        MainHeroAuto.AutoFireSetting.Value = false;
        var (_, button) = PrepareSkill(1);
        var camera = Camera.Main!;
        Input.Press(Vector2.Transform(new(-3, 4.5f), camera.ScreenTransform), 1);
        Engine.Play(0.2);
        var widget = (Widget)button.Node;
        var start = widget.PointToScreen(widget.Size / 2);
        var end = isDragged ? Vector2.Transform(new(2, -3.5f), camera.ScreenTransform) : start;
        var target = camera.PointFromScreen(end) + new Vector2(-1, 2);
        var enemy = SpawnEnemy(target.X, target.Y);
        Input.Press(start, 2);
        Input.Move(end, 2);
        Engine.Play(0.2);
        Input.Release(end, 2);
        Engine.Play(2);
        Assert.True(button.isUsedSkill && GetDamageTaken(enemy) >= 600);
    }

    [Fact]
    public void BoltFollowsFingerOfItsButton()
    {
        MainHeroAuto.AutoFireSetting.Value = false;
        var (_, button) = PrepareSkill(3);
        var toScreen = Camera.Main!.ScreenTransform;
        var enemy = SpawnEnemy(3, 3);
        Input.Press(Vector2.Transform(new(-3, 4.5f), toScreen), 1);
        Input.Move(Vector2.Transform(new(-3, 4), toScreen), 1);
        Engine.Play(0.2);
        var widget = (Widget)button.Node;
        Input.Press(widget.PointToScreen(widget.Size / 2), 2);
        Input.Move(Vector2.Transform(enemy.GetCentre(), toScreen), 2);
        Engine.Play(0.2);
        Input.Release(Vector2.Transform(enemy.GetCentre(), toScreen), 2);
        Engine.Play(2);
        Assert.True(button.isUsedSkill && GetDamageTaken(enemy) >= 600);
    }

    /// <summary>On a touch screen, one finger can hold another button, for example to buy levels.</summary>
    [Theory, InlineData(1), InlineData(3)]
    public void SkillIgnoresFingerOnOtherButton(int id)
    {
        var (_, button) = PrepareSkill(id);
        var enemy = SpawnEnemy(2, 5);
        var other = new Button("level_up") { Width = 200, Height = 100 };
        Scenes.Current.Add(new Canvas { Children = [other] }).UpdateLayout();
        var widget = (Widget)button.Node;
        ((Canvas)widget.Space!).UpdateLayout();
        var centre = widget.PointToScreen(widget.Size / 2);
        Input.Press(centre, 1);
        Input.Press(other.PointToScreen(new(50, 50)), 2);
        Input.Move(other.PointToScreen(new(53, 50)), 2);
        Engine.Play(0.1);
        Input.Release(centre, 1);
        Engine.Play(0.1);
        // The arrow needs a second touch. The circle has already found the enemy.
        Input.Tap(enemy.Node);
        Engine.Play(0.1);
        Assert.True(button.isUsedSkill);
    }

    /// <summary>On a touch screen, two fingers can drag two skills at the same time.</summary>
    [Fact]
    public void EachFingerAimsItsOwnSkill()
    {
        var (_, bolt) = PrepareSkill(3);
        ((Widget)bolt.Node.Space!.ChildNodes[0]).Anchor = new(0, 1);
        var (_, strike) = PrepareSkill(1);
        ((Widget)strike.Node.Space!.ChildNodes[0]).Anchor = new(1, 1);
        var toScreen = Camera.Main!.ScreenTransform;
        var enemy = SpawnEnemy(-3, 4);
        UpdateLayout();
        void Drag(SkillInGameControl button, Vector2 to, int finger)
        {
            var widget = (Widget)button.Node;
            var start = widget.PointToScreen(widget.Size / 2);
            Input.Press(start, finger);
            Input.Move(start - new Vector2(0, 20), finger);
            Engine.Play(0.1);
            Input.Move(Vector2.Transform(to, toScreen), finger);
            Engine.Play(0.1);
        }
        Drag(bolt, new(3, 5), 1);
        Drag(strike, new(-2, 2), 2);
        Input.Release(Vector2.Transform(new(-2, 2), toScreen), 2);
        Engine.Play(2);
        Assert.Equal((false, true), (bolt.isUsedSkill, strike.isUsedSkill));
        Assert.True(GetDamageTaken(enemy) >= 600);
    }

    /// <summary>Two players may share the game, one with the mouse and one with a finger.</summary>
    [Fact]
    public void SkillsOfTwoHeroesCanBeAimedAtSameTime()
    {
        var row = CreateSkillRow();
        SkillInGameControl[] buttons = [PrepareSkill(1, group: row).Button, PrepareSkill(13, group: row).Button];
        var toScreen = Camera.Main!.ScreenTransform;
        var target = Vector2.Transform(new(0, 3), toScreen);
        UpdateLayout();
        for (var finger = 0; finger < buttons.Length; finger++)
        {
            var widget = (Widget)buttons[finger].Node;
            Input.Press(widget.PointToScreen(widget.Size / 2), finger);
            Input.Move(target, finger);
            Engine.Play(0.1);
        }
        for (var finger = 0; finger < buttons.Length; finger++)
        {
            Input.Release(target, finger);
            Engine.Play(0.1);
            Assert.Equal(finger + 1, buttons.Count(static button => button.isUsedSkill));
        }
    }

    [Fact]
    public void TouchThatPlacesBarrierDoesNotFireBolt()
    {
        var (_, button) = PrepareSkill(3);
        var enemy = SpawnEnemy(2, 5);
        Scenes.Current.Add(BarrierTemdUI.CreateNode()).GetRequired<BarrierTemdUI>().SetBarrierID(1, isHeld: false);
        button.UsedSkill();
        foreach (var isFired in (bool[])[false, true])
        {
            Input.Tap(enemy.Node);
            Engine.Play(0.1);
            Assert.Equal(isFired, button.isUsedSkill);
        }
    }

    /// <summary>If frames are slow, the player may drag the arrow out of the button and release it in one frame.</summary>
    [Fact]
    public void BoltCanBeAimedWithQuickDrag()
    {
        var (_, button) = PrepareSkill(3);
        var enemy = SpawnEnemy(2, 5);
        var widget = (Widget)button.Node;
        ((Canvas)widget.Space!).UpdateLayout();
        Input.Press(widget.PointToScreen(widget.Size / 2));
        Engine.Play(0.1);
        Input.Release(Vector2.Transform(enemy.GetCentre(), Camera.Main!.ScreenTransform));
        Engine.Play(2.5);
        Assert.True(button.isUsedSkill && GetDamageTaken(enemy) >= 600);
    }

    [Fact]
    public void AutoSkillsWaitForSettingAndTarget()
    {
        MainHeroAuto.AutoFireSetting.Value = false;
        var (_, button) = PrepareSkill(4);
        Engine.Play(8);
        MainHeroAuto.AutoSkillSetting.Value = true;
        Engine.Play(4);
        Assert.False(button.isUsedSkill);
        var enemy = SpawnEnemy(2, 3);
        Engine.Play(2.5);
        Assert.True(button.isUsedSkill);
        Engine.Play(1);
        Assert.True(GetDamageTaken(enemy) > 400);
    }

    /// <summary>The player switches automatic skills off between two waves, to keep the skills for the boss.</summary>
    [Fact]
    public void SkillWaitingForEnemyIsKeptWhenAutoSkillsAreSwitchedOff()
    {
        var (_, button) = PrepareSkill(4);
        MainHeroAuto.AutoSkillSetting.Value = true;
        Engine.Play(8);
        MainHeroAuto.AutoSkillSetting.Value = false;
        SpawnEnemy(2, 3);
        Engine.Play(5);
        Assert.False(button.isUsedSkill);
    }

    /// <summary>
    /// Checks the joker without boxes, the reaper with an enemy out of reach, and Santa, whose snow doesn't slow bosses.
    /// </summary>
    [Theory]
    [InlineData(9, 1), InlineData(5, 2), InlineData(8, 1)]
    public void AutoSkillsAreSkippedWhenNotWorthwhile(int id, int skill)
    {
        var (hero, button) = PrepareSkill(id, skill);
        foreach (var box in Engine.FindAll<ClownBoxControl>())
            for (var hits = 0; box.IsStanding; hits++)
                box.EnemyAttack();
        SpawnEnemy(0, 4)._curEnemy!.enemyType = EnemyType.Boss;
        MainHeroAuto.AutoSkillSetting.Value = true;
        Engine.Play(8);
        Assert.True(hero.targetEnemy.IsValidTarget());
        Assert.False(button.isUsedSkill);
    }

    /// <summary>The third skill of hero 7 speeds up the gun, but the first skill replaces it with a sword.</summary>
    [Fact]
    public void AutoSkillForFasterShotsWaitsWhileHeroUsesSword()
    {
        var (hero, button) = PrepareSkill(7, 3);
        SpawnEnemy(0, 0);
        MainHeroAuto.AutoSkillSetting.Value = true;
        Engine.Play(9);
        Assert.Equal((true, false), (hero.isUsedSkill, button.isUsedSkill));
        Engine.Play(10);
        Assert.Equal((false, true), (hero.isUsedSkill, button.isUsedSkill));
    }

    /// <summary>Shots that the player aims cause more damage, because there are fewer of them.</summary>
    [Fact]
    public void SwordDamageIsSameAfterAimedShots()
    {
        var (hero, button) = PrepareSkill(7);
        var enemy = SpawnEnemy(0, 0);
        Input.Press(Vector2.Transform(enemy.GetCentre(), Camera.Main!.ScreenTransform));
        Engine.Play(2);
        button.UsedSkill();
        Engine.Play(0.3);
        var before = GetDamageTaken(enemy);
        Engine.Play(0.6);
        Assert.Equal(1.5 * hero.heroDataModel.damage, GetDamageTaken(enemy) - before, 0.1);
    }

    [Fact]
    public void SimultaneousBuffsShowOneLight()
    {
        var (hero, _) = PrepareSkill(2);
        foreach (var skill in hero.CurHero!.skillList.Skip(1))
            hero.UsedPassiveSkill(skill, hero.CurHero);
        Assert.Single(Pools.Get("VFXPool").Rented);
    }

    [Fact]
    public void BuffSkillWorksWithoutEnemies()
    {
        var (_, button) = PrepareSkill(1, 2);
        button.UseAtPointer();
        Assert.True(button.isUsedSkill);
    }

    [Theory]
    [InlineData(4, 0, 4, 500), InlineData(10, 2, 1, 700)]
    public void GrenadesHitFieldCentreOrAimedPosition(int id, float x, float y, int damage)
    {
        var (hero, button) = PrepareSkill(id);
        Enemy hit = SpawnEnemy(x, y + 1);
        Enemy spared = SpawnEnemy(-3.5f, -1.5f);
        hero.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        hero.UsedSkill(button.curSkill!, new(2, 1), null);
        Assert.True(hero.isUsedSkill);
        Engine.Play(3);
        Assert.Equal((damage, 0, false), (GetDamageTaken(hit), GetDamageTaken(spared), hero.isUsedSkill));
    }

    [Fact]
    public void GrenadeAppearsInHand()
    {
        var (hero, button) = PrepareSkill(10);
        hero.UsedSkill(button.curSkill!, new(2, 1), null);
        var grenade = hero.Node.FindAll<Sprite>().Single(static sprite => sprite.Picture == Art.Get("shots/grenade"));
        Assert.True(grenade.ActiveInHierarchy);
        Assert.Equal(hero.Node.Parent!.FindAll<Figure>().Single().GetSlotPosition("L_Hand"), grenade.WorldPosition);
    }

    [Fact]
    public void KnightSkillsDamageEnemiesAndStrengthenHero()
    {
        var (hero, button) = PrepareSkill(1);
        hero.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        Enemy enemy = SpawnEnemy(-2.6f, 0.5f);
        Enemy outside = SpawnEnemy(3.5f, -3);
        var skills = button.curHero!.skillList;
        hero.UsedSkill(skills[0], new(0, 2), null);
        Engine.Play(4);
        Assert.Equal((700, 0), (GetDamageTaken(enemy), GetDamageTaken(outside)));
        hero.UsedSkill(skills[2], default, null);
        Engine.Play(4);
        Assert.Equal(950, GetDamageTaken(enemy));
        hero.UsedSkill(skills[1], default, null);
        Assert.Single(hero.heroDataModel.listBuffSkill);
        Engine.Play(skills[1].duaration + 0.1);
        Assert.Empty(hero.heroDataModel.listBuffSkill);
    }

    [Fact]
    public void AirStrikeSkillHitsWholeField()
    {
        var (hero, button) = PrepareSkill(2);
        hero.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        var enemies = new List<Enemy>();
        for (var x = -3; x <= 3; x += 3)
        for (var y = 0; y <= 4; y += 2)
            enemies.Add(SpawnEnemy(x, y));
        // The bombs fall at random positions, so drop enough small ones to hit all enemies.
        var skill = button.curSkill!;
        (skill.numbAttack, skill.atkRange) = (150, 1);
        hero.UsedSkill(skill, default, null);
        Engine.Play(30);
        Assert.All(enemies, static enemy => Assert.True(GetDamageTaken(enemy) > 0));
        Assert.Equal(0, Pools.Get("IngameItems").RentedCount);
    }

    [Fact]
    public void CommandoDamageGrowsWithOwnKills()
    {
        var rambo = (MainHeroRambo)PrepareSkill(10).Hero;
        var waves = Scenes
            .Current.Add(new Node())
            .Attach(new EnemyWaveManager(new WaveHud(), new()) { Enabled = false });
        var skill = rambo.CurHero!.skillList[1];
        skill.level = 4;
        skill.bonusDamageKill = 2;
        skill.bonusDamageKillUpgrade = 0.5f;
        skill.maxStack = 10;
        waves.numbEnemyKill = 25;
        rambo.OnEnemyKill(1, SpawnEnemy(0, 0));
        Assert.Equal(0, rambo.bonusDamage);
        rambo.OnEnemyKill(10, SpawnEnemy(0, 0));
        Assert.Equal(40, rambo.bonusDamage);
    }

    /// <summary>
    /// The taps of a touchpad may begin and end in the same frame. If frames are slow, the clicks of a mouse do so, too,
    /// and the mouse may move by some pixels meanwhile.
    /// </summary>
    [Theory, InlineData(0), InlineData(2)]
    public void BoltCanBeAimedWithQuickTaps(float movement)
    {
        var (_, button) = PrepareSkill(3);
        var enemy = SpawnEnemy(2, 5);
        var widget = (Widget)button.Node;
        ((Canvas)widget.Space!).UpdateLayout();
        var centre = widget.PointToScreen(widget.Size / 2);
        Input.Press(centre);
        Input.Release(centre + new Vector2(movement, 0));
        Engine.Play(0.1);
        Input.Tap(enemy.Node);
        Engine.Play(2.5);
        Assert.True(button.isUsedSkill && GetDamageTaken(enemy) >= 600);
    }

    /// <summary>A small movement during a tap counts as a drag, but must not cancel the skill.</summary>
    [Fact]
    public void BoltCanBeAimedAfterUnsteadyTap()
    {
        var (_, button) = PrepareSkill(3);
        var enemy = SpawnEnemy(2, 5);
        (button.Node.Space as Canvas)!.UpdateLayout();
        var at = button.Node.PointToScreen(((Widget)button.Node).Size / 2);
        Input.Press(at);
        at.X += 16 * Screen.PixelsPerUnit;
        Input.Move(at);
        Engine.Play(0.1);
        Input.Release(at);
        Engine.Play(0.1);
        Assert.False(button.isUsedSkill);
        Input.Tap(enemy.Node);
        Engine.Play(2.5);
        Assert.True(button.isUsedSkill && GetDamageTaken(enemy) >= 600);
    }

    /// <summary>Checks taps on the heroes. Their feet are below the area of the field.</summary>
    [Theory, InlineData(-4.2f), InlineData(-5.2f)]
    public void TapBelowArrowCancelsBolt(float y)
    {
        var (hero, button) = PrepareSkill(3);
        button.UsedSkill();
        Engine.Play(0.1);
        var below = Vector2.Transform(new(0, y), Camera.Main!.ScreenTransform);
        Input.Press(below);
        Input.Release(below);
        Engine.Play(0.1);
        Assert.Null(Engine.Find<LineSkillControl>());
        Assert.Equal((false, false), (button.isUsedSkill, hero.isUsedSkill));
    }

    [Fact]
    public void TappedSkillTargetsEnemyAutomatically()
    {
        var (_, button) = PrepareSkill(10);
        var enemy = SpawnEnemy(-2, 3);
        Input.Tap(button.Node);
        Engine.Play(3);
        Assert.True(button.isUsedSkill && GetDamageTaken(enemy) >= 500);
    }

    /// <summary>Checks the reaper and the crimson knight, whose skill swings the weapon to the side.</summary>
    [Theory, InlineData(5), InlineData(12)]
    public void ShotsStraightAheadHitBothSidesOfHeroesColumn(int id)
    {
        MainHeroAuto.AutoFireSetting.Value = false;
        var (_, button) = PrepareSkill(id);
        Enemy[] column = [SpawnEnemy(-1.2f, 3), SpawnEnemy(1.2f, 3)];
        button.UseAtPointer();
        Engine.Play(2.5);
        Assert.All(column, static enemy => Assert.True(GetDamageTaken(enemy) >= 500));
    }

    /// <summary>Checks two points on the same arrow. The second one is close to the hero.</summary>
    [Theory, InlineData(2, 5.5f), InlineData(0.54f, -1.3f)]
    public void BoltPiercesEnemiesInAimedDirection(float x, float y)
    {
        var (_, button) = PrepareSkill(3);
        Enemy[] row = [SpawnEnemy(1, 0), SpawnEnemy(2, 5)];
        var above = Vector2.Transform(new(x, y), Camera.Main!.ScreenTransform);
        button.UsedSkill();
        Input.Press(new(500, 1900));
        Engine.Play(0.1);
        Input.Release(new(500, 1900));
        Engine.Play(0.1);
        Assert.False(button.isUsedSkill);
        button.UsedSkill();
        // A touch of the same point does not use the skill while a button covers it.
        var cover = Scenes.Current.Add(new Canvas { Children = [new Button("pause") { Width = 1080, Height = 1920 }] });
        Input.Press(above);
        Engine.Play(0.1);
        Input.Release(above);
        Engine.Play(0.1);
        Assert.False(button.isUsedSkill);
        cover.Destroy();
        Engine.Play(0.1);
        Input.Press(above);
        Engine.Play(0.1);
        Input.Release(above);
        Engine.Play(2.5);
        Assert.True(button.isUsedSkill && row.All(enemy => GetDamageTaken(enemy) >= 600));
    }

    /// <summary>Checks a player who switches to another window while aiming with a circle or an arrow.</summary>
    [Theory]
    [InlineData(1), InlineData(3)]
    public void SkillIsKeptWhenWindowLosesFocusWhileAiming(int id)
    {
        var (_, button) = PrepareSkill(id);
        SpawnEnemy(2, 5);
        var above = Vector2.Transform(new(2, 5.5f), Camera.Main!.ScreenTransform);
        foreach (var loses in (bool[])[true, false])
        {
            button.UsedSkill();
            Input.Press(above);
            Engine.Play(0.1);
            if (loses)
                Input.Cancel();
            else
                Input.Release(above);
            Engine.Play(2.5);
            Assert.Equal(!loses, button.isUsedSkill);
        }
    }

    [Theory, InlineData(1), InlineData(3)]
    public void AimIsCancelledWhenHeroFalls(int id)
    {
        HeroHealthMode.Activate();
        var (hero, button) = PrepareSkill(id);
        var above = Vector2.Transform(new(2, 5.5f), Camera.Main!.ScreenTransform);
        button.UsedSkill();
        Input.Press(above);
        Engine.Play(0.1);
        hero.EnemyAttack(1e9, 0, null);
        Engine.Play(0.1);
        Assert.Null(Engine.Find<MoveAOESkillControl>());
        Assert.Null(Engine.Find<LineSkillControl>());
        Input.Release(above);
        Engine.Play(0.1);
        Assert.Equal((false, false), (button.isUsedSkill, hero.isUsedSkill));
    }

    [Fact]
    public void SkillButtonIsDarkWhileHeroIsDown()
    {
        HeroHealthMode.Activate();
        var (hero, button) = PrepareSkill(8);
        var overlay = button.Node.Find<CooldownOverlay>()!;
        hero.EnemyAttack(1e9, 0, null);
        Engine.Draw(new NoPainter());
        Assert.Equal(1, overlay.FractionLeft);
        hero.RecoverHP(100);
        Engine.Draw(new NoPainter());
        Assert.Equal(0, overlay.FractionLeft);
    }

    [Fact]
    public void IceAtCastleWallDoesNotCoverHeroes()
    {
        var (hero, button) = PrepareSkill(13);
        hero.UsedSkill(button.curSkill!, new(0, Field.WallTop + 0.3f), null);
        Engine.Play(2);
        var crystals = Engine.Find<MageSkill1Control>()!.Node.ChildNodes.Where(static crystal => crystal.Active);
        Assert.All(crystals, static crystal => Assert.True(crystal.WorldPosition.Y > Field.WallTop));
        Assert.NotEmpty(crystals);
    }

    [Fact]
    public void EnemiesLookFrozenAsLongAsSkillSlowsThem()
    {
        var (priestess, ice) = PrepareSkill(13);
        priestess.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        Enemy enemy = SpawnEnemy(0, 3);
        priestess.UsedSkill(ice.curSkill!, new(0, 3), null);
        Engine.Play(1.5);
        Assert.True(enemy._moveObj!.slowDownPercent > 0);
        Engine.Play(ice.curSkill!.duaration - 1);
        Assert.Equal(StatusEffect.Frozen, enemy.GetEnemyRenderer().StatusEffect);
        Engine.Play(1);
        Assert.Equal(StatusEffect.None, enemy.GetEnemyRenderer().StatusEffect);
    }

    [Fact]
    public void BeamHitsWholeRowAndSnowOnlySlows()
    {
        var (robot, beam) = PrepareSkill(6);
        robot.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        Enemy left = SpawnEnemy(-3, 2);
        Enemy right = SpawnEnemy(3, 2);
        Enemy middle = SpawnEnemy(0, 4.9f);
        robot.UsedSkill(beam.curSkill!, default, null);
        Engine.Play(4);
        Assert.True(GetDamageTaken(left) >= 400 && GetDamageTaken(right) >= 400 && !robot.isUsedSkill);
        var before = GetDamageTaken(middle);
        var (santa, snow) = PrepareSkill(8);
        snow.curSkill!.level = 11;
        santa.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        santa.UsedSkill(snow.curSkill!, default, null);
        Engine.Play(5);
        Assert.Equal(
            (before, snow.curSkill.slow + 10 * snow.curSkill.lvUpSlow),
            (GetDamageTaken(middle), middle._moveObj!.slowDownPercent)
        );
    }

    /// <summary>A hero at the edge of the road must not aim the beam away from it for most of the time.</summary>
    [Fact]
    public void BeamIsEquallyStrongFromEachHeroSlot()
    {
        List<double> damage = [];
        foreach (var position in Battle.Field.HeroPositions)
        {
            var robot = Deploy(CreateHero(6), position);
            robot.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
            var enemy = SpawnEnemy(0, 3);
            robot.UsedSkill(robot.CurHero!.skillList[0], default, null);
            Engine.Play(4);
            damage.Add(GetDamageTaken(enemy));
            enemy.Node.DestroyNow();
        }
        Assert.Single(damage.Distinct());
    }

    [Theory, InlineData(1, 0.4), InlineData(11, 0.6)]
    public void JokerCloneDamageDependsOnSkillLevel(int skillLevel, double share)
    {
        var record = CreateHero(9, level: 50, changeStats: static stats => stats._levelUpModel.damage = 30);
        record.skillList[0].level = skillLevel;
        var joker = Deploy(record);
        var clone = ClownCloneControl.Clone.Create(Scenes.Current).GetRequired<ClownCloneControl>();
        clone.SetMainHero(Loadout.FromHero(record));
        Assert.Equal(share, clone.heroData.GetHeroDamage() / joker.heroData.GetHeroDamage(), 0.01);
    }

    [Fact]
    public void JokerCloneFiresWithoutReloadingAndWherePlayerAims()
    {
        var weapon = CreateWeapon(BulletType.Hitscan);
        (weapon.numbBullet, weapon.reloadTime) = (1, 60);
        Enemy near = SpawnEnemy(-2, 2);
        Enemy touched = SpawnEnemy(3, 4);
        var clone = ClownCloneControl.Clone.Create(Camera.Main!).GetRequired<ClownCloneControl>();
        clone.SetMainHero(Loadout.FromHero(CreateHero(9, weapon: weapon)));
        Engine.Play(3);
        Assert.InRange(GetDamageTaken(near) / clone.heroDataModel.damage, 4, 7);
        Input.Press(Vector2.Transform(touched.GetCentre(), Camera.Main!.ScreenTransform));
        Engine.Play(3);
        Assert.InRange(GetDamageTaken(touched) / clone.heroDataModel.damage, 4, 7);
    }

    [Fact]
    public void NumberOfClownBoxesIsAboveSecondsOfCooldown()
    {
        var (joker, control) = PrepareSkill(9);
        Engine.FindAll<Canvas>().Last().UpdateLayout();
        var button = (Widget)control.Node;
        var boxes = ((MainHeroJoker)joker).lblNumbBox;
        var secondsTop = button.PointToScreen(button.Size * 0.65f).Y;
        Assert.InRange(boxes.PointToScreen(boxes.Size).Y, button.PointToScreen(default).Y, secondsTop);
    }

    [Theory]
    [InlineData(false, 9), InlineData(true, 3)]
    public void ClownBoxBreaksAfterSeveralHits(bool heroesHaveHealth, int hits)
    {
        if (heroesHaveHealth)
            HeroHealthMode.Activate();
        var box = ClownBoxControl.Box.Create(Scenes.Current).GetRequired<ClownBoxControl>();
        var breaks = 0;
        box.Broken += _ => breaks++;
        for (var i = 1; i <= hits + 1; i++)
        {
            Assert.Equal(i <= hits, box.IsStanding);
            box.EnemyAttack();
        }
        Assert.Equal(1, breaks);
    }

    [Theory, InlineData(2, 8), InlineData(20, 80), InlineData(50, 80)]
    public void KillBonusIsLimited(int kills, float percent) =>
        Assert.Equal(
            percent,
            new SkillModel
            {
                bonusDamageKill = 2,
                bonusDamageKillUpgrade = 0.5f,
                level = 4,
                maxStack = 20,
            }.GetKillBonus(kills)
        );

    [Fact]
    public void TrialBattleShowsAllSkillsOfHero()
    {
        Ringwall.Register();
        BattleMode.Current = new TrialMode(10);
        Scenes.LoadNow("TrialScene");
        Engine.Play(8);
        Assert.Equal([true, true, false], Engine.FindAll<SkillButton>().Select(static button => button.IsInteractable));
        Assert.Empty(Log.Errors);
    }
}
