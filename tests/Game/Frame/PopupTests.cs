namespace Tolvane.QV.Tests;

public sealed class PopupTests : TestHost
{
    readonly MainController main;

    public PopupTests()
    {
        Ringwall.Register();
        main = MainController.GetInstance();
        Scenes.Current.Attach(new EmptyScene());
    }

    /// <summary>A popup that pauses the game, is reused after closing and counts how often it was shown.</summary>
    sealed class PausingPopup : BasePopup
    {
        public int ShowCount;
        public override bool PausesGame => true;
        public override bool HidesOnClose => true;

        public void SetBusy(bool busy) => IsBusy = busy;

        protected override Widget Build() => new PopupFrame("confirm_title", Close);

        protected override void OnEnable() => ShowCount++;
    }

    [Fact]
    public void OpenAlertIsReusedButClosingAlertIsNot()
    {
        Time.Pause();
        main.ShowAlert("", "one");
        var first = PopupManager.Top;
        main.ShowAlert("", "two");
        Assert.Same(first, PopupManager.Top);
        first!.Close();
        main.ShowAlert("", "three");
        Engine.Play(1);
        Assert.NotNull(PopupManager.Top);
        Assert.Contains(Engine.FindAll<Label>(), l => l.Text == "three");
    }

    [Theory]
    [InlineData("zh")]
    [InlineData("ja")]
    [InlineData("ko")]
    [InlineData("de")]
    public void ShortMessageStaysAsLongAsInEnglish(string language)
    {
        double MeasureSeconds(string shownLanguage)
        {
            Texts.SetLanguage(shownLanguage);
            main.ShowAlertAutoHide("", "server_keys");
            var start = Time.RealSeconds;
            while (Engine.Find<AlertAutoHideControl>() is not null)
                Engine.Step(0.05f);
            return Time.RealSeconds - start;
        }
        Assert.InRange(MeasureSeconds(language) / MeasureSeconds("en"), 0.8, 1.4);
    }

    [Fact]
    public void BackKeyClosesTopPopupAndItsOverlay()
    {
        main.ShowPopupConfirm("", "sure?", "", null, null);
        main.ShowAlert("", "one");
        Engine.Play(0.5);
        Assert.Equal([0, 1], OverlayAlphas);
        PressBack();
        Assert.IsType<PopupConfirmController>(PopupManager.Top);
        Assert.Equal([1], OverlayAlphas);
        PressBack();
        Assert.Null(PopupManager.Top);
        Assert.Empty(OverlayAlphas);
    }

    [Theory]
    [
        InlineData("question", 1),
        InlineData("danger", 0),
        InlineData("gems", 0),
        InlineData("coins", 0),
        InlineData("price", 0),
        InlineData("more", 0),
        InlineData("sale", 0)
    ]
    public void EnterKeyConfirmsOnlyHarmlessQuestions(string kind, int expectedConfirmations)
    {
        var confirmations = 0;
        Player.diamond = 100;
        Player.money = 100;
        if (kind == "gems")
            PurchaseConfirmation.AskToBuy("trainer_title", 10, () => confirmations++);
        else if (kind == "coins")
            PurchaseConfirmation.AskToSpendCoins(
                "trainer_title",
                10,
                CurrencySpendSource.Other,
                () => ++confirmations > 0
            );
        else if (kind == "price")
            PopupManager
                .Open<PausingPopup>()
                .Node.Add(new MoneyButton(10) { Kind = ButtonKind.Primary, Clicked = () => confirmations++ });
        else if (kind == "more")
            PopupManager.Open<PausingPopup>().Node.Add(new CurrencyChip(Icons.Gems, "10", () => confirmations++));
        else if (kind == "sale")
            PopupManager.Open<PausingPopup>().Node.Add(new GainButton("sell") { Clicked = () => confirmations++ });
        else
            main.ShowPopupConfirm("", "sure?", "", () => confirmations++, null).IsDestructive = kind == "danger";
        Input.PressKey(Key.Enter);
        Engine.Play(0.2);
        Assert.Equal(0, confirmations);
        Engine.Play(0.5);
        Input.PressKey(Key.Enter);
        Engine.Play(0.2);
        Assert.Equal(expectedConfirmations, confirmations);
    }

    static float[] OverlayAlphas => [.. Engine.FindAll<DimOverlay>().Select(static overlay => overlay.Alpha)];

    [Theory]
    [InlineData("lesson"), InlineData("payment"), InlineData("card"), InlineData("cover")]
    public void BackKeyIsIgnoredWhileGameIsBusy(string activity)
    {
        var popup = PopupManager.Open<PausingPopup>();
        ServicePrompts.AutoAnswer = static _ => null;
        if (activity == "lesson")
            Game.onTutorial = true;
        else if (activity == "payment")
            popup.SetBusy(true);
        else if (activity == "card")
            ShareSheet.Share("", "");
        else
            CoverSceneController.Create();
        Engine.Play(0.1);
        if (activity == "cover")
            main.goToScecen(SplashController.Scene);
        Input.PressKey(Key.Back);
        Engine.Play(0.1);
        Assert.Same(popup, PopupManager.Top);
    }

    [Fact]
    public void GameTimeResumesWhenPopupStartsClosing()
    {
        var popup = PopupManager.Open<PausingPopup>();
        main.ShowAlert("", "one");
        PressBack();
        Assert.Equal(0, Time.Scale);
        popup.Close();
        Assert.Equal(1, Time.Scale);
        Engine.Play(1);
        Assert.Same(popup, PopupManager.Open<PausingPopup>());
        Assert.Equal((2, 0), (popup.ShowCount, Time.Scale));
    }

    [Fact]
    public void PopupsCloseWhenSceneChanges()
    {
        Scenes.Register("one", static () => new Node());
        PopupManager.Open<PausingPopup>();
        main.goToScecen("one");
        Engine.Play(2);
        Assert.Null(PopupManager.Top);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void PopupBehindCastleGateOpensSilently()
    {
        Scenes.Register("one", static () => new Node());
        main.goToScecen("one");
        Engine.Play(1);
        main.ShowAlert("", "one");
        Assert.DoesNotContain(SoundManager.Open_Screen_sfx, Audio.RequestedCues);
        Engine.Play(2);
        PopupManager.Top!.Close();
        Engine.Play(0.5);
        main.ShowAlert("", "two");
        Assert.Contains(SoundManager.Open_Screen_sfx, Audio.RequestedCues);
    }

    [Fact]
    public void TapsAreIgnoredWhilePopupCloses()
    {
        var taps = 0;
        var below = new Button("ok")
        {
            Width = 900,
            Height = 900,
            Anchor = new(0.5f, 0.5f),
        };
        below.Clicked = () => taps++;
        Scenes.Current.Add(new Canvas { Children = [below] });
        main.ShowAlert("", "one");
        Engine.Play(0.5);
        var ok = PopupManager.Top!.Node.Find<Button>()!;
        Input.Tap(ok);
        Input.Tap(ok);
        Engine.Play(0.1);
        Input.Tap(below);
        Assert.Equal(0, taps);
        Engine.Play(0.5);
        Input.Tap(below);
        Assert.Equal(1, taps);
    }

    /// <summary>The second case is a slow computer.</summary>
    [Theory, InlineData(1 / 60f), InlineData(0.25f)]
    public void NewPopupIgnoresTapsButNotBackKey(float firstFrame)
    {
        main.ShowAlert("", "one");
        Engine.Step(firstFrame);
        Engine.Play(0.3);
        Input.Tap(PopupManager.Top!.Node.Find<Button>()!);
        Engine.Play(0.1);
        Assert.NotNull(PopupManager.Top);
        main.ShowAlertNoCoins();
        Engine.Play(0.1);
        Input.PressKey(Key.Back);
        Engine.Play(0.1);
        PressBack();
        Assert.Null(PopupManager.Top);
    }

    /// <summary>
    /// The popup or the castle gate may appear by itself, or because another finger has tapped a button. If the held
    /// button reacted, two pages would be open at once.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void HeldButtonIsNotClickedBelowCover(bool changesScene, bool usesSecondFinger)
    {
        Scenes.Register("one", static () => new Node());
        void Cover()
        {
            if (changesScene)
                main.goToScecen("one");
            else
                main.ShowAlert("", "one");
        }
        var clickCount = 0;
        Button opening = new("") { Anchor = new(0.5f, 0), Clicked = Cover };
        Button held = new("") { Anchor = new(0.5f, 1), Clicked = () => clickCount++ };
        var canvas = Scenes.Current.Add(new Canvas { Children = [opening, held] });
        canvas.UpdateLayout();
        var finger = held.PointToScreen(held.Size / 2);
        Input.Press(finger, fingerId: 1);
        if (usesSecondFinger)
            Input.Tap(opening);
        else
            Cover();
        Engine.Play(0.1);
        Input.Release(finger, fingerId: 1);
        Assert.Equal((true, 0), (main.IsChangingScene || PopupManager.Top is not null, clickCount));
    }

    /// <summary>The player presses a button, but then closes its popup with the back key.</summary>
    [Fact]
    public void HeldButtonIsNotClickedInClosingPopup()
    {
        main.ShowAlert("", "one");
        Engine.Play(1);
        UpdateLayout();
        var clickCount = 0;
        var held = PopupManager.Top!.Node.Find<Button>()!;
        held.Clicked += () => clickCount++;
        var finger = held.PointToScreen(held.Size / 2);
        Input.Press(finger);
        Input.PressKey(Key.Back);
        Engine.Play(0.1);
        Input.Release(finger);
        Assert.Equal((null, 0), (PopupManager.Top, clickCount));
    }

    /// <summary>Players may hold a tablet with a thumb on its edge.</summary>
    [Fact]
    public void PopupWorksWhileAnotherFingerRestsOnScreen()
    {
        Input.Press(default, fingerId: 1);
        main.ShowAlert("", "one");
        Engine.Play(2);
        Input.Tap(PopupManager.Top!.Node.Find<Button>()!);
        Engine.Play(0.1);
        Assert.Null(PopupManager.Top);
    }

    [Fact]
    public void ConfirmationRunsItsActionOnce()
    {
        var confirmations = 0;
        main.ShowPopupConfirm("", "sure?", "", () => confirmations++, null);
        var question = Engine.Find<PopupConfirmController>()!;
        question.YesAction();
        question.YesAction();
        Engine.Play(0.7);
        Assert.Equal(1, confirmations);
        Assert.True(question.IsDestroyed);
    }

    [Fact]
    public void FirstSceneRequestWinsAndUnknownSceneIsIgnored()
    {
        Scenes.Register("one", () => new Node());
        Scenes.Register("two", () => new Node());
        main.goToScecen("nowhere");
        main.goToScecen("one");
        main.goToScecen("two");
        Engine.Play(4);
        Assert.Equal("one", Scenes.CurrentName);
        Assert.Null(Engine.Find<CoverSceneController>());
        main.goToScecen("two");
        Engine.Play(4);
        Assert.Equal("two", Scenes.CurrentName);
    }

    [Fact]
    public void LoadingScreenShowsGreetingOnlyOnce()
    {
        static bool ShowsGreeting()
        {
            var cover = CoverSceneController.Create();
            cover.ShowCoverScene(true);
            Engine.Play(1);
            var showsGreeting = Engine.FindAll<Label>().Any(label => label.Text == "tip_first");
            Assert.Equal(showsGreeting, Engine.FindAll<FigureView>().Any(figure => figure.ActiveInHierarchy));
            cover.Node.Destroy();
            Engine.Step(1 / 60f);
            return showsGreeting;
        }
        Assert.Equal((true, false), (ShowsGreeting(), ShowsGreeting()));
    }

    [Theory, InlineData(1, false), InlineData(40, true)]
    public void LoadingScreenShowsOnlyTipsAboutUnlockedFeatures(int stages, bool hasCannons)
    {
        (Player.zoneID, Player.stageID) = (StageId.FromNumber(stages).Zone, StageId.FromNumber(stages).Stage);
        HashSet<string> tips = [];
        for (var change = 0; change < 100; change++)
        {
            var cover = CoverSceneController.Create();
            cover.ShowCoverScene(true);
            tips.UnionWith(cover.Node.FindAll<Label>().Select(static label => label.Text));
            cover.Node.Destroy();
            Engine.Step(1 / 60f);
        }
        Assert.Equal((true, hasCannons), (tips.Contains("tip_1"), tips.Contains("tip_2")));
    }

    [Fact]
    public void GateClosesOnceDuringSceneChanges()
    {
        static float GetLoadingTextAlpha() =>
            Engine.Find<CoverSceneController>()!.Node.Find<ProgressBar>()!.Parent!.Alpha;
        Scenes.Register("one", static () => new Node());
        Scenes.Register("two", static () => new Node());
        // At the end of an animation, the frame has already advanced all others. The gate starts to close in the next.
        Tween.Custom(Scenes.Current, 0.01f, static _ => { }).Then(() => main.goToScecen("one"));
        Engine.Step(1 / 60f);
        Assert.Equal(0, GetLoadingTextAlpha());
        Engine.Play(0.7);
        Assert.Equal(("one", 1), (Scenes.CurrentName, GetLoadingTextAlpha()));
        main.goToScecen("two");
        Engine.Step(1 / 60f);
        Assert.Equal(1, GetLoadingTextAlpha());
    }

    [Fact]
    public void LoadingTextStaysInPlaceWhileDotsAppear()
    {
        main.ShowPopupLoading(true);
        var text = PopupManager.Top!.Node.Find<Label>()!;
        HashSet<Rect> places = [];
        HashSet<int> lengths = [];
        for (var i = 0; i < 60; i++)
        {
            Engine.Step(1 / 60f);
            ((Canvas)text.Space!).UpdateLayout();
            places.Add(text.TextArea);
            lengths.Add(text.VisibleLetterCount);
        }
        Assert.Equal((1, 3), (places.Count, lengths.Count));
    }

    [Fact]
    public void CurrentSceneStaysWhenNextSceneFails()
    {
        Scenes.Register("one", () => new Node());
        Scenes.Register("broken", () => throw new InvalidOperationException("no castle"));
        Scenes.LoadNow("one");
        main.goToScecen("broken");
        Engine.Play(4);
        Assert.Equal("one", Scenes.CurrentName);
        Assert.Null(Engine.Find<CoverSceneController>());
        Assert.Contains(Log.Errors, e => e.Contains("no castle", StringComparison.Ordinal));
        main.goToScecen("one");
        Engine.Play(1);
        Assert.NotNull(Engine.Find<CoverSceneController>());
    }

    [Fact]
    public void StaminaRefillsInRealTimeUpToLimit()
    {
        Player.stamina = 99;
        Time.Pause();
        for (var i = 0; i < 3 * 90 + 3; i++)
            Engine.Step(1);
        Assert.Equal(100, Player.stamina);
        Assert.Equal(270, main.timeOnline);
    }
}
