namespace Tolvane.QV.Tests;

public sealed class BattleTutorialTests : BattleHost
{
    static void PlayUntil(GameStatus status)
    {
        for (var i = 0; i < 400 && Battle.gameStatus != status; i++)
            Engine.Play(0.5);
    }

    static void Drag(Vector2 from, Vector2 to)
    {
        Input.Press(from);
        for (var step = 0; step <= 10; step++)
        {
            Input.Move(Vector2.Lerp(from, to, step / 10f));
            Engine.Play(0.2);
        }
        Input.Release(to);
        Engine.Play(0.5);
    }

    [Fact]
    public void TutorialBattleCanBeWonByTouch()
    {
        Scenes.LoadNow("TutorialScene");
        Engine.Play(2);
        for (var text = 0; text < 2; text++)
        {
            Input.Tap(Engine.FindAll<Button>().First(static button => button.Text == "battle_continue"));
            Engine.Play(0.5);
        }
        Drag(new(540, 900), new(541, 900));
        Assert.Equal(GameStatus.Play, Battle.gameStatus);

        PlayUntil(GameStatus.Idle);
        var farthestEnemy = Vector2.Transform(
            ListEnemyOnRange.instance!.listEnemy.MaxBy(static enemy => enemy.Node.WorldPosition.Y)!.GetCentre(),
            Camera.Main!.ScreenTransform
        );
        Drag(farthestEnemy, farthestEnemy + Vector2.One);
        Assert.Equal(GameStatus.Play, Battle.gameStatus);

        PlayUntil(GameStatus.Idle);
        var skill = Engine.Find<SkillButton>()!;
        Drag(skill.PointToScreen(skill.Size / 2), new(540, 700));
        Assert.Equal(GameStatus.Play, Battle.gameStatus);

        PlayUntil(GameStatus.Win);
        Assert.Equal(GameStatus.Win, Battle.gameStatus);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void EnterKeyContinuesGreeting()
    {
        Scenes.LoadNow("TutorialScene");
        Engine.Play(2);
        var next = Engine.FindAll<Button>().First(static button => button.Text == "battle_continue");
        for (var text = 0; text < 2; text++)
        {
            Assert.True(next.Active);
            Input.PressKey(Key.Enter);
            Engine.Play(0.5);
        }
        Assert.False(next.Active);
    }

    [Fact]
    public void HintPausesBattleUntilFieldIsTouched()
    {
        StartHint();
        // The player uses another window for a minute.
        Engine.NotifyPause(true);
        Engine.Play(60);
        Engine.NotifyPause(false);
        PressBack();
        Assert.Null(PopupManager.Top);
        Assert.Equal(0, Time.Scale);
        Drag(new(540, 900), new(541, 900));
        Assert.Equal(1, Time.Scale);
        Assert.Null(Engine.Find<FieldHint>());
    }

    /// <summary>Opens the stage that explains attacks by tapping, and waits for the explanation.</summary>
    static void StartHint()
    {
        Player.zoneID = 2;
        Player.stageID = 5;
        Player.Tutorial = 9;
        StartStage(2, 5);
        Castle.curBlood = Castle.blood = Castle.maxCastleBlood = 1e9;
        for (var i = 0; i < 600 && Time.Scale > 0; i++)
            Engine.Play(0.1);
        Engine.Play(4);
        Assert.Equal(0, Time.Scale);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void SkillTutorialPausesBattleUntilSkillIsUsed(bool byKey)
    {
        BattleMode.Current = new CampaignMode(new StageId(1, 1));
        Scenes.LoadNow(Game.GetGameplaySceneName());
        for (var i = 0; i < 600 && Time.Scale > 0; i++)
            Engine.Play(0.1);
        Engine.Play(3);
        var skill = Engine.Find<SkillButton>()!;
        var castle = Castle.curBlood;
        (skill.Space as Canvas)!.UpdateLayout();
        if (!byKey)
            Drag(skill.PointToScreen(skill.Size / 2), new(540, 700));
        else
        {
            Input.PressKey(Key.One);
            Engine.Play(0.1);
        }
        Assert.Equal((1, castle), (Time.Scale, Castle.curBlood));
        Assert.True(skill.Get<SkillInGameControl>()!.isUsedSkill);
        Assert.Null(Engine.Find<FieldHint>());
    }

    /// <summary>Damages the castle in the stage that explains battle items, and waits for the explanation.</summary>
    static void StartItemTutorial()
    {
        Player.zoneID = 1;
        Player.stageID = 3;
        Player.Tutorial = 2;
        Player.diamond = 0;
        StartStage(1, 3);
        Castle.curBlood = Castle.blood / 2;
        Castle.EnemyAttack(1, 0, null);
        Engine.Play(8);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void DamagedCastleStartsItemTutorial(bool byKey)
    {
        StartItemTutorial();
        // The battle is paused, so the castle takes no damage while the player ignores the hint.
        Assert.Equal((0, Castle.blood / 2 - 1), (Time.Scale, Castle.curBlood));
        foreach (var (item, tutorial) in ((int, int)[])[(2, 3), (1, 3)])
        {
            Engine.Play(10);
            if (!byKey)
                Input.Tap(Engine.Find<ItemBar>()!.GetOrAddButton(item));
            else
                Input.PressKey(item == 2 ? Key.Q : Key.W);
            Engine.Play(0.1);
            Assert.Equal(tutorial, Player.Tutorial);
        }
        Engine.Play(2);
        Assert.Equal((1, 0), (Time.Scale, Player.diamond));
        Assert.Null(Engine.Find<TutorialUsedItemInGame>());
        Assert.False(Game.onTutorial);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void ItemTutorialDoesNotDelayVictory()
    {
        StartItemTutorial();
        Input.Tap(Engine.Find<ItemBar>()!.GetOrAddButton(2));
        Engine.Play(0.1);
        Battle.Win();
        Engine.Play(6);
        Assert.IsType<PopupWinController>(PopupManager.Top);
    }

    [Fact]
    public void SpaceKeyOpensUpgradesDuringTheirTutorial()
    {
        Player.zoneID = 1;
        Player.stageID = 9;
        Player.Tutorial = 7;
        Player.money = 1e6;
        Stored.ForPlayer($"Introduced.{Feature.Strengthening}", false).Value = false;
        StartStage(1, 10);
        Engine.Play(12);
        Assert.True(Game.onTutorial);
        Input.PressKey(Key.Space);
        Engine.Play(0.5);
        Assert.True(Engine.Find<BattleHud>()!.Upgrades.Active);
    }
}
