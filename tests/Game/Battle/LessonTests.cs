namespace Tolvane.QV.Tests;

public sealed class LessonTests : BattleHost
{
    static void Until(GameStatus status)
    {
        for (var i = 0; i < 400 && Battle.gameStatus != status; i++)
            Stage.Play(0.5);
    }

    static void Drag(Vector2 from, Vector2 to)
    {
        Input.Press(from);
        for (var step = 0; step <= 10; step++)
        {
            Input.Move(Vector2.Lerp(from, to, step / 10f));
            Stage.Play(0.2);
        }
        Input.Release(to);
        Stage.Play(0.5);
    }

    [Fact]
    public void TheFirstBattleIsLearnedAndWonByTouch()
    {
        Scenes.Open("TutorialScene");
        Stage.Play(2);
        for (var words = 0; words < 2; words++)
        {
            Input.Tap(Stage.FindAll<Button>().First(static button => button.Text == "battle_continue"));
            Stage.Play(0.5);
        }
        Drag(new(540, 900), new(541, 900));
        Assert.Equal(GameStatus.Play, Battle.gameStatus);

        Until(GameStatus.Idle);
        var far = Vector2.Transform(
            ListEnemyOnRange.instance!.listEnemy.MaxBy(static enemy => enemy.Node.WorldPosition.Y)!.Middle(),
            Camera.Main!.ToScreen
        );
        Drag(far, far + Vector2.One);
        Assert.Equal(GameStatus.Play, Battle.gameStatus);

        Until(GameStatus.Idle);
        var skill = Stage.Find<SkillButton>()!;
        Drag(skill.OnScreen(skill.Size / 2), new(540, 700));
        Assert.Equal(GameStatus.Play, Battle.gameStatus);

        Until(GameStatus.Win);
        Assert.Equal(GameStatus.Win, Battle.gameStatus);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void TheBattleWaitsWhileAHintIsReadAndGoesOnWithATouchOfTheField()
    {
        Player.zoneID = 2;
        Player.stageID = 5;
        Player.Tutorial = 9;
        Fight(2, 5);
        Castle.curBlood = Castle.blood = Castle.maxCastleBlood = 1e9;
        for (var i = 0; i < 600 && Time.Scale > 0; i++)
            Stage.Play(0.1);
        Stage.Play(4);
        Assert.Equal(0, Time.Scale);
        Drag(new(540, 900), new(541, 900));
        Assert.Equal(1, Time.Scale);
        Assert.Null(Stage.Find<FieldHint>());
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void TheHerosFirstSkillIsTriedWhileEverybodyWaits(bool byKey)
    {
        BattleMode.Current = new CampaignMode(new StagePlace(1, 1));
        Scenes.Open(Game.GetGameplaySceneName());
        for (var i = 0; i < 600 && Time.Scale > 0; i++)
            Stage.Play(0.1);
        Stage.Play(3);
        var skill = Stage.Find<SkillButton>()!;
        var castle = Castle.curBlood;
        (skill.InSpace as Canvas)!.Layout();
        if (!byKey)
            Drag(skill.OnScreen(skill.Size / 2), new(540, 700));
        else
        {
            Input.Strike(Key.One);
            Stage.Play(0.1);
        }
        Assert.Equal((1, castle), (Time.Scale, Castle.curBlood));
        Assert.True(skill.Get<SkillInGameControl>()!.isUsedSkill);
        Assert.Null(Stage.Find<FieldHint>());
    }

    [Fact]
    public void AWeakCastleTeachesToRepairItAndToCallSupplies()
    {
        Player.zoneID = 1;
        Player.stageID = 3;
        Player.Tutorial = 2;
        Player.diamond = 0;
        Fight(1, 3);
        Castle.curBlood = Castle.blood / 2;
        Castle.EnemyAttack(1, 0, null);
        // Whoever doesn't follow loses nothing.
        Stage.Play(8);
        Assert.Equal((0, Castle.blood / 2 - 1), (Time.Scale, Castle.curBlood));
        foreach (var (item, counter) in ((int, int)[])[(2, 3), (1, 3)])
        {
            Stage.Play(10);
            Input.Tap(Stage.Find<ItemBar>()!.Button(item));
            Stage.Play(0.1);
            Assert.Equal(counter, Player.Tutorial);
        }
        Stage.Play(2);
        Assert.Equal((1, 0), (Time.Scale, Player.diamond));
        Assert.Null(Stage.Find<TutorialUsedItemInGame>());
        Assert.False(Game.onTutorial);
        Assert.Empty(Log.Errors);
    }
}
