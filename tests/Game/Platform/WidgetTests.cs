namespace Tolvane.QV.Tests;

public sealed class WidgetTests : IDisposable
{
    readonly Canvas canvas;

    public WidgetTests()
    {
        Engine.Reset();
        Log.Errors.Clear();
        Log.WritesToConsole = false;
        canvas = Scenes.Current.Add(new Canvas());
    }

    public void Dispose()
    {
        Assert.Empty(Log.Errors);
        Engine.Reset();
    }

    T AddToCanvas<T>(T widget)
        where T : Widget
    {
        canvas.Add(widget);
        canvas.UpdateLayout();
        return widget;
    }

    sealed class CallRecorder(List<string> lines) : Component, IPress, IDrag
    {
        void IPress.OnDown(Touch touch) => lines.Add("down");

        void IPress.OnUp(Touch touch) => lines.Add("up");

        void IPress.OnClick(Touch touch) => lines.Add("click");

        void IDrag.OnDrag(Touch touch, Vector2 by) => lines.Add("drag");
    }

    [Fact]
    public void TouchesReachOnlyTopmostWidget()
    {
        List<string> field = [];
        List<string> below = [];
        List<string> above = [];
        var camera = Scenes.Current.Add(new Camera());
        camera.Add(new Node { Components = [new CircleCollider(2), new CallRecorder(field)] });
        Input.Press(Screen.SizeInPixels / 2);
        Assert.False(Input.Touches[0].StartedOnWidget);
        Input.Release(Screen.SizeInPixels / 2);
        Assert.Equal(["down", "up", "click"], field);

        var lower = AddToCanvas(
            new Widget
            {
                Width = 400,
                Height = 400,
                Anchor = new(0.5f, 0.5f),
                Components = [new CallRecorder(below)],
            }
        );
        var upper = AddToCanvas(
            new Widget
            {
                Width = 200,
                Height = 200,
                Anchor = new(0.5f, 0.5f),
                Components = [new CallRecorder(above)],
            }
        );
        Input.Tap(upper);
        upper.IsTouchable = false;
        Input.Tap(upper);
        Assert.Equal((3, 3, 3), (above.Count, below.Count, field.Count));

        lower.BlocksTouches = true;
        lower.Get<CallRecorder>()!.Enabled = false;
        Input.Tap(lower);
        Assert.Equal((3, 3, 3), (above.Count, below.Count, field.Count));
    }

    [Fact]
    public void ButtonIsNotClickedWhenTouchLeavesIt()
    {
        var clicks = 0;
        var button = AddToCanvas(new Button("go") { Clicked = () => clicks++, Anchor = new(0.5f, 0.5f) });
        var at = button.PointToScreen(button.Size / 2);
        Input.Press(at);
        Input.Move(at + new Vector2(0, 600));
        Input.Release(at + new Vector2(0, 600));
        Assert.Equal(0, clicks);
        Input.Tap(button);
        button.IsInteractable = false;
        Input.Tap(button);
        button.Click();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void TouchHasEachPhaseForOneFrame()
    {
        List<TouchPhase> phases = [];
        void RecordPhases()
        {
            foreach (var touch in Input.Touches)
                phases.Add(touch.Phase);
            Engine.Step(1 / 60f);
        }
        Input.Press(new(5, 5));
        Input.Release(new(5, 5));
        RecordPhases();
        RecordPhases();
        RecordPhases();
        Assert.Equal([TouchPhase.Began, TouchPhase.Ended], phases);
        Input.PressKey(Key.Back);
        Assert.True(Input.WasPressed(Key.Back));
        Engine.Step(1 / 60f);
        Assert.False(Input.WasPressed(Key.Back));
    }

    [Fact]
    public void HeldButtonRepeatsClicks()
    {
        var clicks = 0;
        var button = AddToCanvas(
            new Button("up")
            {
                RepeatsWhileHeld = true,
                Clicked = () => clicks++,
                Anchor = new(0.5f, 0.5f),
            }
        );
        var at = button.PointToScreen(button.Size / 2);
        Input.Press(at);
        Engine.Play(1.02);
        var held = clicks;
        Assert.InRange(held, 5, 6);
        Input.Release(at);
        Assert.Equal(held, clicks);
    }

    /// <summary>The frame before the tap took long, for example because a page was opened.</summary>
    [Fact]
    public void TapAfterSlowFrameIsNoLongPress()
    {
        var (clicks, holds) = (0, 0);
        var button = AddToCanvas(
            new Button("up")
            {
                Clicked = () => clicks++,
                HoldAction = () => holds++,
                Anchor = new(0.5f, 0.5f),
            }
        );
        var at = button.PointToScreen(button.Size / 2);
        Input.Press(at);
        Engine.Step(0.25f);
        Engine.Step(0.1f);
        Input.Release(at);
        Assert.Equal((1, 0), (clicks, holds));
    }

    sealed class HoverRecorder : Component, IHover
    {
        public bool WasHovered { get; private set; }

        void IHover.OnHover(bool resting) => WasHovered = true;
    }

    /// <summary>The taps of a touchpad may begin and end in the same frame.</summary>
    [Fact]
    public void QuickTapOnButtonLeavesFocusToTextField()
    {
        var field = AddToCanvas(new TextField { Anchor = new(0.5f, 0), Width = 400 });
        var button = AddToCanvas(
            new Button("name") { Anchor = new(0.5f, 0.5f), Clicked = () => field.IsFocused = true }
        );
        Input.Tap(button);
        Engine.Play(0.1);
        Assert.True(field.IsFocused);
        button.Clicked = null;
        Input.Tap(button);
        Engine.Play(0.1);
        Assert.False(field.IsFocused);
    }

    [Theory]
    [InlineData(100, 20)]
    [InlineData(1e6, 10_000)]
    public void HeldPriceButtonStopsAtSpendingLimit(double balance, double limit)
    {
        var price = 10.0;
        var hoverRecorder = new HoverRecorder();
        var button = new PriceButton("buy")
        {
            GetPriceAndBalance = () => (price, balance),
            HoldAction = () => price *= 1.1,
        };
        AddToCanvas(
            new Row
            {
                Anchor = new(0.5f, 0.5f),
                Components = [hoverRecorder],
                Children = [button],
            }
        );
        Input.Press(button.PointToScreen(button.Size / 2));
        Engine.Play(5);
        Assert.InRange(price, limit, limit * 1.1);
        Assert.False(hoverRecorder.WasHovered);
    }

    /// <summary>On a computer with a touch screen, the mouse rests somewhere while the player uses a finger.</summary>
    [Fact]
    public void TouchShowsNoTooltipUnderRestingMouse()
    {
        var hoverRecorder = new HoverRecorder();
        var button = AddToCanvas(new Button("ok") { Anchor = new(0.5f, 0.5f), Components = [hoverRecorder] });
        var mouse = button.PointToScreen(button.Size / 2);
        Input.MovePointer(mouse);
        Input.Press(default, fingerId: 1);
        Engine.Play(0.1);
        Input.Release(default, fingerId: 1);
        Engine.Play(1);
        Assert.False(hoverRecorder.WasHovered);
        Input.MovePointer(mouse + Vector2.One);
        Engine.Play(1);
        Assert.True(hoverRecorder.WasHovered);
    }

    [Fact]
    public void PointerIsOverButtonOnlyIfClickWouldPressIt()
    {
        var button = AddToCanvas(new Button("ok") { Anchor = new(0.5f, 0.5f) });
        Assert.False(Input.IsPointerOverButton);
        Input.MovePointer(button.PointToScreen(button.Size / 2));
        Assert.True(Input.IsPointerOverButton);
        button.IsInteractable = false;
        Assert.False(Input.IsPointerOverButton);
        button.IsInteractable = true;
        // A popup may open below a mouse that doesn't move.
        var popup = AddToCanvas(new Widget { BlocksTouches = true });
        Assert.False(Input.IsPointerOverButton);
        popup.Add(new Tap { ShowsHand = true });
        Assert.True(Input.IsPointerOverButton);
    }

    [Theory]
    [InlineData(0.5, 1)]
    [InlineData(0.9, 0)]
    public void SlowClickOnButtonWithTooltipCounts(double seconds, int expectedClicks)
    {
        var clicks = 0;
        var hoverRecorder = new HoverRecorder();
        var button = AddToCanvas(
            new Button("skill")
            {
                Anchor = new(0.5f, 0.5f),
                Clicked = () => clicks++,
                Components = [hoverRecorder],
            }
        );
        var at = button.PointToScreen(button.Size / 2);
        Input.Press(at);
        Engine.Play(seconds);
        Input.Release(at);
        Assert.Equal((expectedClicks, expectedClicks == 0), (clicks, hoverRecorder.WasHovered));
    }

    [Fact]
    public void ButtonHiddenWhilePressedReturnsAtFullSize()
    {
        var button = AddToCanvas(new Button("ok") { Anchor = new(0.5f, 0.5f) });
        Input.Press(button.PointToScreen(button.Size / 2));
        Engine.Play(0.2);
        Assert.True(button.UniformScale < 1);
        button.Active = false;
        Engine.Play(0.2);
        button.Active = true;
        Assert.Equal(1, button.UniformScale);
    }

    [Fact]
    public void ToggleRaisesChangedOncePerChange()
    {
        List<string> changes = [];
        var group = new ToggleGroup();
        var a = AddToCanvas(new Toggle(true) { Group = group, Changed = on => changes.Add($"a {on}") });
        var b = AddToCanvas(
            new Toggle
            {
                Group = group,
                Changed = on => changes.Add($"b {on}"),
                Anchor = new(0, 0),
            }
        );
        b.IsOn = true;
        b.IsOn = true;
        a.SetSilently(true);
        a.SetSilently(false);
        Input.Tap(b);
        Assert.Equal(["a False", "b True"], changes);
        Assert.Same(b, group.Selected);
    }

    sealed class NumberCell : Cell<int>
    {
        public int Number;

        public override void Show(int entry) => Number = entry;
    }

    [Fact]
    public void ScrollListReusesCellsForThousandsOfItems()
    {
        var createdCells = 0;
        var list = AddToCanvas(
            new ScrollList<int>(
                () =>
                {
                    createdCells++;
                    return new NumberCell();
                },
                new(0, 100)
            )
            {
                Gap = 10,
                Height = 600,
                Items = [.. Enumerable.Range(0, 5000)],
            }
        );
        for (var i = 0; i < 5000; i += 37)
            list.ScrollTo(i);
        list.ScrollTo(4999);
        canvas.UpdateLayout();
        Assert.InRange(createdCells, 6, 9);
        Assert.Equal(4999, list.Cells.Max(c => ((NumberCell)c).Number));
        Assert.All(
            list.Cells,
            c => Assert.Equal(c.Index * 110, c.WorldTransform.M32 - list.Content!.WorldTransform.M32, 0.5f)
        );
    }

    [Fact]
    public void CarouselStopsOnWholePage()
    {
        List<int> changes = [];
        var pages = AddToCanvas(
            new Carousel(600)
            {
                Height = 300,
                Items = [new Widget(), new Widget(), new Widget()],
                Changed = changes.Add,
            }
        );
        var at = pages.PointToScreen(pages.Size / 2);
        Input.Press(at);
        for (var i = 1; i <= 10; i++)
        {
            Input.Move(at - new Vector2(i * 35, 0));
            Engine.Step(1 / 60f);
        }
        Input.Release(at - new Vector2(350, 0));
        Engine.Play(1);
        Assert.Equal((1, 600), (pages.PageIndex, (int)pages.Offset));
        pages.GoTo(9);
        Engine.Play(1);
        Assert.Equal([1, 2], changes);
    }

    [Theory, InlineData(0, 1), InlineData(1, 0)]
    public void CarouselTurnsPageAfterSwipeButNotAfterPause(double pause, int page)
    {
        var pages = AddToCanvas(new Carousel(600) { Height = 300, Items = [new Widget(), new Widget()] });
        var finger = pages.PointToScreen(pages.Size / 2);
        Input.Press(finger);
        for (var i = 0; i < 8; i++)
        {
            Input.Move(finger -= new Vector2(25, 0));
            Engine.Step(1 / 60f);
        }
        Engine.Play(pause);
        Input.Release(finger);
        Engine.Play(1);
        Assert.Equal(page, pages.PageIndex);
    }

    /// <summary>A mouse can report many movements per frame, above all on a slow computer.</summary>
    [Theory, InlineData(1 / 60f, 1), InlineData(1 / 60f, 16), InlineData(0.1f, 12)]
    public void SwipeScrollsEquallyFarAtAnyFrameRate(float frame, int movementsPerFrame)
    {
        const float PixelsPerSecond = 1500;
        var view = AddToCanvas(new ScrollView { Content = new Widget { Height = 20_000 } });
        var finger = new Vector2(540, 900);
        Input.Press(finger);
        for (var seconds = frame; seconds < 0.21f; seconds += frame)
        {
            for (var i = 0; i < movementsPerFrame; i++)
                Input.Move(finger -= new Vector2(0, PixelsPerSecond * frame / movementsPerFrame));
            Engine.Step(frame);
        }
        Input.Release(finger);
        Engine.Play(2);
        Assert.InRange(view.Offset, 550, 650);
    }

    /// <summary>In the second case, the finger turns back during the slow frame.</summary>
    [Theory, InlineData(1500, 250, 400), InlineData(-1500, -400, -150)]
    public void SwipeThatEndsInSlowFrameContinuesAtItsLastSpeed(float lastSpeed, float minGlide, float maxGlide)
    {
        var view = AddToCanvas(
            new ScrollView
            {
                Content = new Widget { Height = 20_000 },
                Offset = 5000,
            }
        );
        var finger = new Vector2(540, 900);
        Input.Press(finger);
        for (var i = 0; i < 9; i++)
        {
            Input.Move(finger -= new Vector2(0, 1500 / 60f));
            Engine.Step(1 / 60f);
        }
        Input.Move(finger -= new Vector2(0, lastSpeed * 0.1f));
        Input.Release(finger);
        var offset = view.Offset;
        Engine.Step(0.1f);
        Engine.Play(2);
        Assert.InRange(view.Offset - offset, minGlide, maxGlide);
    }

    /// <summary>On a slow computer, a single frame can include the end of a swipe and a turn of the wheel.</summary>
    [Fact]
    public void WheelStopsSwipeThatEndedInSameFrame()
    {
        var view = AddToCanvas(new ScrollView { Content = new Widget { Height = 20_000 } });
        Swipe(new(540, 900), new(0, -25));
        var offset = view.Offset;
        Input.TurnWheel(new(540, 900), -1);
        Engine.Play(2);
        Assert.Equal(offset + 160, view.Offset, 0.1f);
    }

    [Fact]
    public void CarouselGoesToChosenPageAfterSwipeThatEndedInSameFrame()
    {
        var ended = 0;
        var pages = AddToCanvas(
            new Carousel(600)
            {
                Height = 300,
                Items = [new Widget(), new Widget(), new Widget(), new Widget()],
                MovementEnded = () => ended++,
            }
        );
        Swipe(pages.PointToScreen(pages.Size / 2), new(-25, 0));
        pages.GoTo(3);
        Engine.Play(1);
        Assert.Equal((3, 1800, 1), (pages.PageIndex, pages.Offset, ended));
    }

    /// <summary>The first case is a touchpad, which reports a notch in every frame, and the second one a mouse.</summary>
    [Theory, InlineData(18, 1, 2), InlineData(3, 12, 3)]
    public void WheelTurnsPagesOfCarouselOneByOne(int notches, int framesPerNotch, int expectedPage)
    {
        var pages = AddToCanvas(new Carousel(600) { Height = 300 });
        for (var i = 0; i < 30; i++)
            pages.AddPage(new());
        for (var i = 0; i < notches; i++)
        {
            Input.TurnWheel(pages.PointToScreen(pages.Size / 2), -1);
            for (var frame = 0; frame < framesPerNotch; frame++)
                Engine.Step(1 / 60f);
        }
        Assert.Equal(expectedPage, pages.PageIndex);
    }

    /// <summary>Drags with nine movements. The last one and the release belong to the next frame.</summary>
    static void Swipe(Vector2 finger, Vector2 movement)
    {
        Input.Press(finger);
        for (var i = 0; i < 8; i++)
        {
            Input.Move(finger += movement);
            Engine.Step(1 / 60f);
        }
        Input.Release(finger + movement);
    }

    [Fact]
    public void DraggingScrollViewDoesNotClickButtons()
    {
        var clicks = 0;
        var column = new Column
        {
            Children = [.. Enumerable.Range(0, 30).Select(_ => new Button("x") { Clicked = () => clicks++ })],
        };
        var view = AddToCanvas(new ScrollView { Content = column });
        var at = new Vector2(540, 900);
        Input.Press(at);
        for (var i = 1; i <= 5; i++)
        {
            Input.Move(at - new Vector2(0, i * 20));
            Engine.Step(1 / 60f);
        }
        Input.Release(at - new Vector2(0, 100));
        Assert.True(view.Offset >= 99 && clicks == 0);
        view.Offset = -200;
        Engine.Play(2);
        Assert.Equal(0, view.Offset);
    }

    /// <summary>This is the window on a screen with 600 rows.</summary>
    [Fact]
    public void UnsteadyClickInSmallWindowScrollsNothing()
    {
        var previousSize = Screen.SizeInPixels;
        Screen.SizeInPixels = new(286, 510);
        try
        {
            var clicks = 0;
            var buttons = Enumerable.Range(0, 30).Select(_ => new Button("x") { Clicked = () => clicks++ });
            var view = AddToCanvas(new ScrollView { Content = new Column { Children = [.. buttons] } });
            var at = new Vector2(143, 200);
            Input.Press(at);
            Input.Release(at - new Vector2(0, 6));
            Assert.Equal((1, 0), (clicks, view.Offset));
        }
        finally
        {
            Screen.SizeInPixels = previousSize;
        }
    }

    [Theory]
    [InlineData("a <color=red>b</color> c", "a |b| c")]
    [InlineData("<b>1 < 2</b> <i>x", "1 < 2| <i>x")]
    [InlineData("<sprite=1> 30 <s>50</s>", "[1]| 30 |50")]
    [InlineData("<color=nonsense>x</color>", "<color=nonsense>x</color>")]
    [InlineData("<size=40><b>x</size>y", "x|y")]
    public void MarkupIsParsedIntoRuns(string text, string runs) =>
        Assert.Equal(runs, string.Join('|', Markup.Parse(text).Select(r => r.Icon >= 0 ? $"[{r.Icon}]" : r.Text)));

    /// <summary>
    /// Returns the contrast between two colours as defined by the Web Content Accessibility Guidelines, from 1 to 21.
    /// They demand at least 4.5 for small text.
    /// </summary>
    static double GetContrast(Color a, Color b)
    {
        static double ToLinear(byte channel) =>
            channel / 255.0 is > 0.04045 and var value
                ? Math.Pow((value + 0.055) / 1.055, 2.4)
                : channel / 255.0 / 12.92;
        static double GetLuminance(Color color) =>
            0.2126 * ToLinear(color.R) + 0.7152 * ToLinear(color.G) + 0.0722 * ToLinear(color.B);
        double[] luminances = [GetLuminance(a), GetLuminance(b)];
        return (luminances.Max() + 0.05) / (luminances.Min() + 0.05);
    }

    [Theory]
    [InlineData("red")]
    [InlineData("green")]
    [InlineData("purple")]
    public void ColouredTextIsReadableOnPages(string name)
    {
        var color = Markup.Parse($"<color={name}>+5%</color>")[0].Color!.Value;
        Assert.All([Palette.Cream, Palette.Sand], page => Assert.InRange(GetContrast(color, page), 4.5, 21));
    }

    sealed class BubbleRecorder : NoPainter
    {
        Color bubble;
        public double Contrast { get; private set; }

        public override void Fill(Rect area, Color color, float cornerRadius = 0) => bubble = color;

        public override void DrawText(string text, Vector2 position, in LetterStyle style) =>
            Contrast = GetContrast(bubble, style.Color);
    }

    [Fact]
    public void TextInBubblesIsReadable() =>
        Assert.All(
            [Style.AlertRed, Style.DarkIndigo, Style.DoneColor, Palette.Green, Palette.Gold, Palette.Fire],
            static color =>
            {
                var painter = new BubbleRecorder();
                painter.DrawBubble("5", default, color);
                Assert.InRange(painter.Contrast, 4.5, 21);
            }
        );

    [Theory]
    [InlineData("晨光堡垒，守住城墙 wall", "晨光堡垒，", "晨光堡|垒，守住|城墙 wall")]
    [InlineData("たまきっとラーメン", "たまき", "たま|きっ|と|ラーメン")]
    [InlineData("25%上がる", "25%上が", "25%|上がる")]
    [InlineData("城壁を守る英雄たち", "城壁を守る英", "城壁を守る|英雄たち")]
    [InlineData("ประจำ\u200Bกำแพง", "ประจำกำแ", "ประจำ\u200B|กำแพง")]
    [InlineData("Die Mauer hält", "Die Mauer hä", "Die Mauer |hält")]
    [InlineData("Tout recommencer ?", "Tout recommencer ", "Tout |recommencer ?")]
    [InlineData("Береги себя — всегда", "Береги себя ", "Береги |себя — |всегда")]
    public void LinesBreakWhereScriptAllows(string text, string longestLine, string lines)
    {
        var block = new TextBlock([new(text)], 40, Font.MeasureWidth(longestLine, 40) - 1, 0);
        Assert.Equal(
            lines,
            string.Join('|', block.Pieces.GroupBy(p => p.Position.Y).Select(g => string.Concat(g.Select(p => p.Text))))
        );
    }

    [Fact]
    public void LineBreakKeepsIconWithAmount()
    {
        var block = new TextBlock(
            Markup.Parse("Upgrade for <sprite=0> 20K now"),
            40,
            Font.MeasureWidth("Upgrade for", 40) + 70,
            0
        );
        Assert.Equal(
            ["Upgrade for ", "[] 20K now"],
            block
                .Pieces.GroupBy(static piece => piece.Position.Y)
                .Select(static line =>
                    string.Concat(line.Select(static piece => piece.Run.Icon >= 0 ? "[]" : piece.Text))
                )
        );
        Assert.All(block.Pieces, static piece => Assert.True(piece.Position.X >= 0));
    }

    [Fact]
    public void LabelsUpdateWhenLanguageChanges()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(
            Path.Combine(folder, "a.json"),
            """{ "wave": { "zh": "第{0}波", "en": "A long name for wave {0}" } }"""
        );
        Texts.Load(folder);
        try
        {
            var label = AddToCanvas(new Label("wave") { Values = [3], Anchor = new(0.5f, 0.5f) });
            var chineseWidth = label.Size.X;
            Texts.SetLanguage("en");
            canvas.UpdateLayout();
            Assert.Equal("A long name for wave 3", label.DisplayedText);
            Assert.True(label.Size.X > chineseWidth);
        }
        finally
        {
            Texts.SetLanguage("zh");
            Texts.Load(Path.Combine(Device.ContentFolder, "texts"));
        }
    }

    [Fact]
    public void IdleWidgetsAllocateNothing()
    {
        AddToCanvas(
            new Column
            {
                Children =
                [
                    new ItemCell(Icons.EndlessToken)
                    {
                        Amount = "5",
                        Caption = "x",
                        Level = 3,
                        StarCount = 2,
                    },
                    new ProgressBar(0.5f) { Color = Palette.Red },
                    new SegmentedControl("a", "b"),
                    new PriceButton("buy", new Price(Icons.Gems, "100")),
                    new Toggle(true),
                    new Label("a <color=red>b</color> <sprite=4>"),
                    new ScrollView { Content = new Column() },
                ],
            }
        );
        var painter = new NoPainter();
        void RunFrame()
        {
            Engine.Step(1 / 60f);
            Engine.Draw(painter);
        }
        for (var i = 0; i < 60; i++)
            RunFrame();
        Assert.Equal(
            0,
            TestHost.MeasureAllocation(() =>
            {
                for (var i = 0; i < 10; i++)
                    RunFrame();
            })
        );
    }

    [Fact]
    public void TextFieldReceivesKeysOnlyWhileFocused()
    {
        var field = AddToCanvas(new TextField("name") { MaxLength = 3, Anchor = new(0.5f, 0) });
        Input.TypeCharacter('x');
        Input.Tap(field);
        foreach (var c in "ab\bcde")
            Input.TypeCharacter(c);
        Assert.Equal("acd", field.Text);
        Engine.Step(1 / 60f);
        Engine.Step(1 / 60f);
        Input.Press(new(500, 1800));
        Engine.Step(1 / 60f);
        Assert.False(field.IsFocused);
    }

    [Theory]
    [InlineData("abc\u0002\u0002\u007Fx", "axc")]
    [InlineData("bc\u0001a\b\b\u0005d\u0006", "bcd")]
    [InlineData("😀b\u0002\ba\u0002\u0002\u007F", "b")]
    [InlineData("ab\u0002\u0016c", "a1 2b")] // pastes only as much of the clipboard as fits
    [InlineData("abcd😀", "abcd")]
    public void TextFieldEditsAtCaret(string keys, string text)
    {
        Device.Clipboard = "1\r\n 2";
        var field = AddToCanvas(new TextField { MaxLength = 5, Anchor = new(0.5f, 0) });
        field.IsFocused = true;
        foreach (var key in keys)
            Input.TypeCharacter(key);
        Assert.Equal(text, field.Text);
    }

    [Fact]
    public void TextFieldShowsCompositionTextWithoutInsertingIt()
    {
        var field = AddToCanvas(new TextField { Anchor = new(0.5f, 0) });
        field.IsFocused = true;
        foreach (var key in "ab\u0002")
            Input.TypeCharacter(key);
        Input.CompositionText = "ni";
        Engine.Step(1 / 60f);
        Assert.Equal(("ab", "anib"), (field.Text, field.Find<Label>()!.Text));
        Assert.Equal(field.Size * Screen.PixelsPerUnit, Input.TextInputArea!.Value.Size);
        field.IsFocused = false;
        Assert.Equal(("ab", null), (field.Find<Label>()!.Text, Input.TextInputArea));
    }

    [Fact]
    public void PopupFrameHeightFitsContents()
    {
        var popup = AddToCanvas(
            new PopupFrame("t", () => { })
            {
                Body = new Widget { Height = 300 },
                Buttons = [new PrimaryButton("ok") { Grow = 1 }],
            }
        );
        Assert.Equal(new Vector2(920, 104 + 300 + 24 + 128 + 96), popup.Size);
        Assert.Equal(792, popup.Find<PrimaryButton>()!.Size.X);
        Assert.Equal(80 + 836, popup.CloseButton.WorldTransform.M31, 0.5f);
    }

    /// <summary>
    /// Sets each property of each widget that can be created without arguments. If a property affects the layout, its
    /// setter must call <c>SetLayoutProperty</c>.
    /// </summary>
    [Fact]
    public void PropertiesHaveSameEffectBeforeAndAfterLayout()
    {
        static object? Change(object? value) =>
            value switch
            {
                bool on => !on,
                int count => count + 3,
                float size => size + 60,
                string text => text + "longer",
                _ => null,
            };
        List<string> wrong = [];
        var creators =
            from type in typeof(Widget).Assembly.GetExportedTypes()
            where type.IsSubclassOf(typeof(Widget)) && !type.IsAbstract && !type.ContainsGenericParameters
            from constructor in type.GetConstructors()
            let parameters = constructor.GetParameters()
            where parameters.All(static parameter => parameter.HasDefaultValue)
            select (Func<Widget>)(
                () => (Widget)constructor.Invoke([.. parameters.Select(static parameter => parameter.DefaultValue)])
            );
        foreach (var create in creators)
        foreach (var property in create().GetType().GetProperties())
        {
            if (property is not { CanRead: true, SetMethod.IsPublic: true } || property.DeclaringType == typeof(Node))
                continue;
            string Measure(bool isSetFirst)
            {
                var widget = create();
                var value = Change(property.GetValue(widget));
                if (value is null)
                    return "";
                if (isSetFirst)
                    property.SetValue(widget, value);
                var row = AddToCanvas(new Row { Children = [widget, new Widget { Width = 50 }] });
                // Some widgets resize their parts during the first layout, which requests another one.
                canvas.UpdateLayout();
                property.SetValue(widget, value);
                canvas.UpdateLayout();
                var parts = row.FindAll<Widget>()
                    .Select(static part => $"{part.WorldTransform} {part.Size} {part.Alpha} {(part as Image)?.Tint}");
                var result = string.Join("\n", parts);
                row.DestroyNow();
                return result;
            }
            if (Measure(isSetFirst: true) != Measure(isSetFirst: false))
                wrong.Add($"{property.ReflectedType!.Name}.{property.Name} doesn't fully update a visible widget");
        }
        Assert.Equal([], wrong);
    }
}
