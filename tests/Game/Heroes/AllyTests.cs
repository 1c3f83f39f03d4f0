namespace Tolvane.QV.Tests;

/// <summary>Tests for the attacks and skills of allies, without a castle.</summary>
public sealed class AllyTests : HeroHost
{
    SupportHeroInGameController DeployAlly(int id, int stars = 2, float? rate = null, bool auto = false)
    {
        var ally = Game.GetAlliesHeroWithID(id)!.Copy();
        ally.level = 10;
        ally.evolutionLevel = stars;
        ally.isSupport = true;
        foreach (var row in ally.evolutionList)
        {
            row.atkRate = rate ?? row.atkRate;
            row.critRate = 0;
        }
        MainHeroAuto.AutoSkillSetting.Value = auto;
        var slot = Camera
            .Main!.Add(AlliesHeroIngame.CreateSlot("Ally", Battle.Field.AllyPositions[0]))
            .GetRequired<AlliesHeroIngame>();
        slot.SetAlliesHero(new(ally, [], new([])));
        return slot.heroController!;
    }

    static IEnumerable<Node> Shots => Pools.Get("Bullet").Rented;

    [Fact]
    public void AllAlliesAttackNearestEnemyAndUseSkill()
    {
        foreach (var id in Game.listSupportCharacter.listCharacters.Select(static ally => ally.charID))
        {
            var enemies = Enumerable.Range(0, 9).Select(i => SpawnEnemy(-3 + i % 3 * 2, i / 3 * 2)).ToArray();
            var ally = DeployAlly(id, auto: true);
            MainHeroAuto.AutoFireSetting.Value = false;
            Engine.Play(4);
            Assert.True(GetDamageTaken(enemies[0]) > 0, $"ally {id} did not hit the nearest enemy");
            Assert.Equal(enemies.Max(GetDamageTaken), GetDamageTaken(enemies[0]));
            Engine.Play(9);
            Assert.True(ally.canUsedSkill, $"the skill of ally {id} is not ready");
            var before = enemies.Sum(GetDamageTaken);
            var strength = ally.heroDataModel.damage;
            // From here on, the ally uses only its skill.
            ally.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
            Engine.Play(6);
            Assert.False(ally.canUsedSkill);
            Assert.True(
                ally switch
                {
                    // Strengthens only the castle, which is missing here.
                    WhiteMageHero => true,
                    GreenDragonHeroController => ally.heroDataModel.damage > strength,
                    _ => enemies.Sum(GetDamageTaken) - before > 8 * strength,
                },
                $"the skill of ally {id} had no effect"
            );
            ally.Node.Parent!.DestroyNow();
            foreach (var enemy in enemies)
                enemy.Node.DestroyNow();
            Pools.Get("Bullet").ReturnAll();
        }
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void AllyFollowsChangeOfAutoSkillSetting()
    {
        SpawnEnemy(-3, 1);
        var ally = DeployAlly(1);
        Engine.Play(30);
        Assert.True(ally.canUsedSkill);
        MainHeroAuto.AutoSkillSetting.Value = true;
        Engine.Play(2);
        Assert.False(ally.canUsedSkill);
    }

    [Theory, InlineData(1, 1), InlineData(4, 0.25f)]
    public void AllyAttackMatchesFireRate(float rate, float interval)
    {
        var ally = DeployAlly(1, rate: rate);
        ally.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        var body = ally.Node.Find<Figure>()!;
        var clip = body.GetClipSeconds("attack");
        ally.AttachNormal(SpawnEnemy(0, 4));
        Assert.Equal(clip < interval ? 1 : clip / (interval / 1.1f), body.PlaybackSpeed, 3);
        var shot = Math.Min(clip, interval) / 1.5;
        Engine.Play(shot - 0.02);
        Assert.Empty(Shots);
        Engine.Play(0.04);
        Assert.Single(Shots);
        ally.AttachNormal(SpawnEnemy(0, 5));
        Engine.Play(0.01);
        Assert.Single(Shots);
    }

    [Fact]
    public void StunnedAllyDoesNotAttack()
    {
        var ally = DeployAlly(1);
        var enemy = SpawnEnemy(-3, 1);
        ally.StunHero(3);
        Engine.Play(2.8);
        Assert.Equal(0, GetDamageTaken(enemy));
        Engine.Play(2);
        Assert.True(GetDamageTaken(enemy) > 0);
    }

    [Fact]
    public void LightningWeakensWithEachJump()
    {
        var enemies = Enumerable.Range(0, 5).Select(i => SpawnEnemy(-2 + i, 2)).ToArray();
        var ally = DeployAlly(7);
        ally.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        ally.AttachNormal(enemies[0]);
        Engine.Play(4);
        Assert.Equal(
            [100, 90, 80, 70, 0],
            enemies.Select(enemy => (int)Math.Round(100 * GetDamageTaken(enemy) / GetDamageTaken(enemies[0])))
        );
    }

    [Theory]
    [InlineData(7, -1.8f, false), InlineData(7, 3, true), InlineData(6, -1.8f, true)]
    public void AimedSkillIsNotUsedWhenTargetIsUnreachable(int id, float y, bool isUsed)
    {
        var ally = DeployAlly(id);
        Engine.Play(11);
        Assert.True(ally.canUsedSkill);
        ally.TryUseSkill(new(0, y));
        Assert.Equal(!isUsed, ally.canUsedSkill);
    }

    /// <summary>While aiming, the player must see which enemies the skill will hit.</summary>
    [Fact]
    public void AimedAreaSkillHitsEnemiesInsideItsMark()
    {
        var ally = DeployAlly(6);
        ally.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        Engine.Play(11);
        var icon = ally.Node.Find("SkillReady")!;
        var target = Vector2.Transform(new(0, 3), Camera.Main!.ScreenTransform);
        Input.Press(icon.PointToScreen(default));
        Input.Move(target);
        var mark = icon.ChildNodes.OfType<PictureEffect>().Single();
        var inside = SpawnEnemy(mark.UniformScale - 0.2f, 3);
        var outside = SpawnEnemy(-mark.UniformScale - 0.8f, 3);
        Input.Release(target);
        Engine.Play(3);
        Assert.Equal((true, 0), (GetDamageTaken(inside) > 0, GetDamageTaken(outside)));
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void FanHitsEnemiesThatHavePassedAlly(int id)
    {
        var ally = DeployAlly(id);
        ally.Node.Parent!.Position = Battle.Field.AllyPositions[3];
        Engine.Play(11);
        var enemy = SpawnEnemy(2.5f, Battle.Field.WallTop);
        ally.Node.Parent.Get<MainHeroAuto>()!.Enabled = false;
        ally.targetEnemy = enemy;
        Assert.True(ally.TryUseSkill());
        Engine.Play(4);
        Assert.True(GetDamageTaken(enemy) > 0);
    }

    [Fact]
    public void SkillAimedOutsideRoadHitsEnemyAtItsEdge()
    {
        var ally = DeployAlly(6);
        ally.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        Engine.Play(11);
        var enemy = SpawnEnemy(4, 3);
        var target = Vector2.Transform(new(9, 3), Camera.Main!.ScreenTransform);
        Input.Press(ally.Node.Find("SkillReady")!.PointToScreen(default));
        Input.Move(target);
        Input.Release(target);
        Engine.Play(3);
        Assert.True(GetDamageTaken(enemy) > 0);
    }

    [Fact]
    public void UnsteadyTapUsesSkillOnCurrentEnemy()
    {
        var ally = DeployAlly(6);
        Engine.Play(11);
        var enemy = SpawnEnemy(0, 3);
        Engine.Play(0.5);
        ally.Node.Parent!.Get<MainHeroAuto>()!.Enabled = false;
        Engine.Play(3);
        var before = GetDamageTaken(enemy);
        var finger = ally.Node.Find("SkillReady")!.PointToScreen(new(0, 1.5f));
        Input.Press(finger);
        Input.Release(finger + new Vector2(30, 0));
        Engine.Play(3);
        Assert.True(GetDamageTaken(enemy) > before);
    }

    /// <summary>Checks a player who switches to another window while aiming.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void AimedSkillIsKeptWhenWindowLosesFocus(bool losesFocus)
    {
        var ally = DeployAlly(7);
        Engine.Play(11);
        var icon = ally.Node.Find("SkillReady")!;
        var field = Camera.Main!.ScreenTransform;
        Input.Press(icon.PointToScreen(default));
        Input.Move(Vector2.Transform(new(0, 3), field));
        Engine.Play(0.1);
        if (losesFocus)
            Input.Cancel();
        else
            Input.Release(Vector2.Transform(new(0, 3), field));
        Assert.Equal(losesFocus, ally.canUsedSkill);
    }

    [Fact]
    public void AllySkillWaitsForTapAndRequiresSecondStar()
    {
        SpawnEnemy(-3, 1);
        var ally = DeployAlly(1);
        Engine.Play(20);
        Assert.True(ally.canUsedSkill);
        Input.Tap(ally.Node.Find("SkillReady")!);
        Assert.False(ally.canUsedSkill);
        var beginner = DeployAlly(3, stars: 1, auto: true);
        Engine.Play(25);
        Assert.False(beginner.canUsedSkill);
    }
}
