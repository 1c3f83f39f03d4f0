namespace Tolvane.QV.Tests;

public sealed class TutorialTests : TestHost
{
    /// <summary>A tutorial that waits until the player presses a button that doesn't react.</summary>
    sealed class EndlessTutorial : Tutorial
    {
        protected override int? TutorialStep => 1;

        protected override IEnumerator<Wait> RunSteps()
        {
            yield return HighlightUntil(static () => FindWidget("target"), static () => false);
        }
    }

    [Fact]
    public void TutorialEndsSoonAfterItsControlIsDestroyed()
    {
        var screen = Scenes.Current.Add(new Canvas { Children = [new Button("") { Name = "target" }] });
        Tutorial.Begin(new EndlessTutorial());
        Engine.Play(2);
        Assert.NotNull(Engine.Find<Tutorial>());
        screen.Destroy();
        Engine.Play(5);
        Assert.Null(Engine.Find<Tutorial>());
    }

    [Fact]
    public void OnlyHighlightedButtonReactsInNarrowWindow()
    {
        Screen.SizeInPixels = new(400, 1300);
        var target = new Button("") { Name = "target", Anchor = new(0.5f, 0) };
        var other = new Button("") { Anchor = new(0.5f, 1) };
        Scenes.Current.Add(new Canvas { Children = [target, other] });
        Tutorial.Begin(new EndlessTutorial());
        Engine.Play(1);
        Assert.Equal((true, false), (Input.CanTap(target), Input.CanTap(other)));
    }

    [Theory, InlineData(Key.Enter), InlineData(Key.Back)]
    public void KeysClosePopupThatTutorialWaitsFor(Key key)
    {
        Scenes.Current.Attach(new EmptyScene());
        Scenes.Current.Add(new Canvas { Children = [new Button("") { Name = "target" }] });
        MainController.GetInstance().ShowPopupConfirm("", "sure?", "", static () => { }, null);
        Tutorial.Begin(new EndlessTutorial());
        Engine.Play(1);
        Input.PressKey(key);
        Engine.Play(1);
        Assert.Null(PopupManager.Top);
    }
}
