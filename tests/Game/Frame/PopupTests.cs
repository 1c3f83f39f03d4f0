namespace Tolvane.QV.Tests;

public sealed class PopupTests : TestHost
{
    readonly MainController main;

    public PopupTests()
    {
        Ringwall.Register();
        main = MainController.GetInstance();
        GameUIManager.GetInstance();
    }

    static BasePopup? Top => PopupManager.Instance.Top;
    static void PressBack() { Input.Strike(Key.Back); Stage.Play(0.7); }
    static bool Dimmed => PopupManager.Instance.Node.Find<Dim>() is { ActiveInHierarchy: true };

    [Fact]
    public void AnOpenAlertChangesItsTextAndAClosingOneDoesNotSwallowTheNext()
    {
        Time.Hold();
        main.ShowAlert("", "one");
        var first = Top;
        main.ShowAlert("", "two");
        Assert.Same(first, Top);
        first!.Hide();
        main.ShowAlert("", "three");
        Stage.Play(1);
        Assert.True(first == null);
        Assert.NotNull(Top);
        Assert.Contains(Stage.FindAll<Label>(), l => l.Text == "three");
    }

    [Fact]
    public void TheBackKeyClosesTheTopAndTheDarkSheetFollows()
    {
        main.ShowPopupConfirm("", "sure?", "", null, null);
        main.ShowAlert("", "one");
        Stage.Play(0.5);
        Assert.True(Dimmed);
        PressBack();
        Assert.IsType<PopupSystemsConfirm>(Top);
        Assert.True(Dimmed);
        PressBack();
        Assert.Null(Top);
        Assert.False(Dimmed);
    }

    [Fact]
    public void TheBackKeyClosesNothingDuringALesson()
    {
        main.ShowAlert("", "one");
        Game.onTutorial = true;
        PressBack();
        Assert.NotNull(Top);
    }

    [Fact]
    public void AQuestionIsAnsweredOnce()
    {
        var yes = 0;
        main.ShowPopupConfirm("", "sure?", "", () => yes++, null);
        var question = Stage.Find<PopupConfirmController>()!;
        question.YesAction();
        question.YesAction();
        Stage.Play(0.7);
        Assert.Equal(1, yes);
        Assert.True(question == null);
    }

    [Fact]
    public void TheFirstOfTwoSceneRequestsWinsAndAnUnknownSceneChangesNothing()
    {
        Scenes.Register("one", () => new Node());
        Scenes.Register("two", () => new Node());
        main.goToScecen("nowhere");
        main.goToScecen("one");
        main.goToScecen("two");
        Stage.Play(4);
        Assert.Equal("one", Scenes.CurrentName);
        Assert.Null(Stage.Find<CoverSceneController>());
        main.goToScecen("two");
        Stage.Play(4);
        Assert.Equal("two", Scenes.CurrentName);
    }

    [Fact]
    public void ASceneThatCannotBeBuiltLeavesThePlayerWhereHeIs()
    {
        Scenes.Register("one", () => new Node());
        Scenes.Register("broken", () => throw new InvalidOperationException("no castle"));
        Scenes.Open("one");
        main.goToScecen("broken");
        Stage.Play(4);
        Assert.Equal("one", Scenes.CurrentName);
        Assert.Null(Stage.Find<CoverSceneController>());
        Assert.Contains(Log.Errors, e => e.Contains("no castle", StringComparison.Ordinal));
        main.goToScecen("one");
        Stage.Play(1);
        Assert.NotNull(Stage.Find<CoverSceneController>());
    }

    [Fact]
    public void StaminaGrowsByRealTimeUpToItsLimit()
    {
        Player.stamina = 99;
        Time.Hold();
        for (var i = 0; i < 3 * 90 + 3; i++) Stage.Step(1);
        Assert.Equal(100, Player.stamina);
        Assert.Equal(270, main.timeOnline);
    }
}
