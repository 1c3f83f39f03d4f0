namespace Tolvane.QV.Tests;

public sealed class EngineTests : IDisposable
{
    public EngineTests()
    {
        Engine.Reset();
        Log.Errors.Clear();
        Log.WritesToConsole = false;
    }

    public void Dispose() => Engine.Reset();

    sealed class CallRecorder(List<string> lines) : Component
    {
        public Action? OnEveryFrame;

        protected override void OnCreate() => lines.Add("create");

        protected override void OnEnable() => lines.Add("enable");

        protected override void OnStart() => lines.Add("start");

        protected override void OnFrame()
        {
            lines.Add("frame");
            OnEveryFrame?.Invoke();
        }

        protected override void OnLateFrame() => lines.Add("late");

        protected override void OnDisable() => lines.Add("disable");

        protected override void OnDestroy() => lines.Add("destroy");
    }

    [Fact]
    public void ComponentCallbacksRunInOrder()
    {
        List<string> lines = [];
        var node = Scenes.Current.Add(new Node { Active = false, Components = [new CallRecorder(lines)] });
        Engine.Step(0.01f);
        Assert.Empty(lines);
        node.Active = true;
        Engine.Step(0.01f);
        node.Active = false;
        node.Active = true;
        node.Destroy();
        Engine.Step(0.01f);
        Assert.Equal(
            ["create", "enable", "start", "frame", "late", "disable", "enable", "frame", "late", "disable", "destroy"],
            lines
        );
    }

    [Fact]
    public void ExceptionInComponentDoesNotStopOthers()
    {
        List<string> lines = [];
        Scenes.Current.Add(
            new Node
            {
                Components = [new CallRecorder([]) { OnEveryFrame = () => throw new("no") }, new CallRecorder(lines)],
            }
        );
        Engine.Step(0.01f);
        Assert.Contains("late", lines);
        Assert.Single(Log.Errors);
    }

    /// <summary>Players leave the game open for days, even if a component fails in every frame.</summary>
    [Fact]
    public void RepeatedExceptionsDoNotFillMemory()
    {
        Scenes.Current.Add(
            new Node { Components = [new CallRecorder([]) { OnEveryFrame = static () => throw new("no") }] }
        );
        Engine.Play(60);
        Assert.InRange(Log.Errors.Count, 1, 1000);
    }

    [Fact]
    public void ExceptionInSceneOrFrameHandlerDoesNotStopOthers()
    {
        List<string> calls = [];
        Scenes.Register("heard", static () => new Node());
        Scenes.Loaded += static _ => throw new("no");
        Scenes.Loaded += calls.Add;
        Engine.FrameEnded += static () => throw new("no");
        Engine.FrameEnded += () => calls.Add("frame");
        Scenes.LoadNow("heard");
        Engine.Step(0.01f);
        Assert.Equal(["heard", "frame"], calls);
        Assert.Equal(2, Log.Errors.Count);
    }

    sealed class PaintCallback(Action paint) : Widget
    {
        protected override void Paint(Painter painter) => paint();
    }

    [Fact]
    public void ExceptionInPaintDoesNotStopOtherWidgets()
    {
        var drawn = 0;
        Scenes.Current.Add(
            new Canvas
            {
                Children =
                [
                    new PaintCallback(static () => throw new("no")) { Children = [new PaintCallback(() => drawn++)] },
                    new PaintCallback(() => drawn++),
                ],
            }
        );
        Engine.Step(0.01f);
        Engine.Draw(new NoPainter());
        Assert.Equal(2, drawn);
    }

    [Fact]
    public void TrailDoesNotGrowWhileGameIsPaused()
    {
        var trail = new Trail(1, Color.White);
        Scenes.Current.Add(new Canvas { Children = [trail] });
        Engine.Step(0.01f);
        for (var frame = 0; frame < 3; frame++)
            Engine.Draw(new NoPainter());
        Assert.Single(trail.Points);
    }

    sealed class ThrowingWidget : Widget, IPress, IDrag, IWheel
    {
        bool IPress.CanPress => throw new("no");

        bool IDrag.AcceptsDrag(Vector2 way) => throw new("no");

        bool IWheel.OnWheel(float notches) => throw new("no");
    }

    [Fact]
    public void InputPassesThroughWidgetWhoseHandlerThrows()
    {
        var clicks = 0;
        var swipes = 0;
        var notches = 0;
        var button = new Button { Clicked = () => clicks++, Children = [new ThrowingWidget()] };
        Scenes.Current.Add(
            new Canvas
            {
                Children =
                [
                    new PaintCallback(static () => { })
                    {
                        Components = [new Swipe(_ => swipes++)],
                        Children = [button],
                    },
                ],
            }
        );
        Input.Tap(button);
        Input.TurnWheel(default, 1);
        Input.Press(new(500, 500));
        Input.Release(new(500, 700));
        Input.MovePointer(new(500, 700));
        Engine.Play(1);
        Assert.Equal((1, 1, 0), (clicks, swipes, notches));
    }

    sealed class CountingDisposable : IDisposable
    {
        public static int DisposeCount;

        public void Dispose() => DisposeCount++;
    }

    sealed class ThrowingDisposable : IDisposable
    {
        public void Dispose() => throw new("no");
    }

    [Fact]
    public void SingletonsAreDisposedEvenIfOneThrows()
    {
        Singletons.Get<CountingDisposable>();
        Singletons.Get<ThrowingDisposable>();
        Engine.Reset();
        Assert.Equal(1, CountingDisposable.DisposeCount);
    }

    sealed class ThrowingSingleton
    {
        public ThrowingSingleton() => throw new InvalidDataException("no");
    }

    /// <summary>The title screen shows the message of this exception.</summary>
    [Fact]
    public void SingletonThrowsExceptionOfItsConstructor() =>
        Assert.Throws<InvalidDataException>(Singletons.Get<ThrowingSingleton>);

    sealed class ThrowingNode : Node
    {
        protected override void OnActiveChanged(bool active) => throw new("no");

        protected override void OnDestroyed() => throw new("no");
    }

    [Fact]
    public void SceneIsReplacedEvenIfNodeThrows()
    {
        var scene = Scenes.Current;
        scene.Add(new ThrowingNode());
        Node other = scene.Add(new Node());
        Scenes.Register("next", static () => new Node());
        Scenes.LoadNow("next");
        Assert.True(scene.IsDestroyed && other.IsDestroyed);
        Assert.Equal("next", Scenes.CurrentName);
    }

    [Fact]
    public void DispatcherRunsQueuedActionsInOrderDespiteException()
    {
        List<int> done = [];
        void Enqueue(int number, Action? then = null) =>
            MainThreadDispatcher.Instance.Enqueue(() =>
            {
                then?.Invoke();
                done.Add(number);
            });
        Enqueue(1, () => Enqueue(3));
        Enqueue(2);
        Engine.Step(0.01f);
        Assert.Equal([1, 2, 3], done);
        Enqueue(4, static () => throw new("no"));
        Enqueue(5);
        Engine.Step(0.01f);
        Assert.Equal([1, 2, 3], done);
        Engine.Step(0.01f);
        Assert.Equal([1, 2, 3, 5], done);
    }

    [Fact]
    public void ObjectIsAliveUntilEndOfFrameInWhichItIsDestroyed()
    {
        var node = Scenes.Current.Add(new Node());
        var component = node.Attach(new CallRecorder([]));
        node.Destroy();
        Assert.Same(node, node.IfAlive());
        Engine.Step(0.01f);
        Assert.Null(node.IfAlive());
        Assert.Null(component.IfAlive());
    }

    [Theory, InlineData(1 / 60f, 0.25), InlineData(0.1f, 0.25), InlineData(0.1f, 0.03)]
    public void IntervalsKeepTheirAverageAtAnyFrameRate(float frame, double interval)
    {
        var count = 0;
        IEnumerator<Wait> Count()
        {
            for (; ; count++)
                yield return Wait.Interval(interval);
        }
        Scenes.Current.Add(new Node()).Attach(new CallRecorder([])).Run(Count());
        for (var i = 0; i < 10 / frame; i++)
            Engine.Step(frame);
        Assert.InRange(count, 10 / interval - 1, 10 / interval + 1);
    }

    [Fact]
    public void RoutineWaitsAndEndsWhenNodeIsDeactivated()
    {
        List<string> lines = [];
        var node = Scenes.Current.Add(new Node());
        var component = node.Attach(new CallRecorder([]));
        IEnumerator<Wait> Inner()
        {
            lines.Add("inner");
            yield return Wait.Seconds(1);
            lines.Add("inner done");
        }
        IEnumerator<Wait> Body()
        {
            lines.Add("at once");
            yield return Wait.For(Inner());
            yield return Wait.RealSeconds(1);
            lines.Add("real");
            yield return Wait.Seconds(1);
            lines.Add("never");
        }
        var routine = component.Run(Body());
        Assert.Equal(["at once", "inner"], lines);
        Engine.Play(1.05);
        var pause = Time.Pause();
        Engine.Play(1.1);
        Assert.Equal("real", lines[^1]);
        pause.End();
        node.Active = false;
        node.Active = true;
        Engine.Play(2);
        Assert.Equal("real", lines[^1]);
        Assert.True(routine.IsDone);
    }

    [Theory]
    [InlineData(2f, 2f, 1.5f), InlineData(1f, 2f, 1f), InlineData(0.5f, 2f, 0.5f, 0.7f), InlineData(0f, 2f, 0f, 0.05f)]
    public void TimeScalePrefersPauseThenSlowestThenFastest(float expected, params float[] requestedScales)
    {
        var component = Scenes.Current.Add(new Node()).Attach(new CallRecorder([]));
        foreach (var scale in requestedScales)
            component.ScaleTime(scale);
        Assert.Equal(expected, Time.Scale);
        component.Node.Active = false;
        Assert.Equal(1, Time.Scale);
        component.ScaleTime(0);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void RepeatedCallsEndWhenNodeIsDestroyed()
    {
        var count = 0;
        var component = Scenes.Current.Add(new Node()).Attach(new CallRecorder([]));
        void Count() => count++;
        component.Repeat(0, 0.5, Count);
        Engine.Play(1.1);
        Assert.Equal(3, count);
        component.Node.Destroy();
        Engine.Play(1);
        Assert.Equal(3, count);
    }

    [Fact]
    public void ReturningPooledNodeCancelsTweensAndDelays()
    {
        var pool = Pools.Get("Bullet");
        var completions = 0;
        var template = new Template(
            "Bullet",
            static () => new Node { Children = [new Node("Flame")], Components = [new CallRecorder([])] }
        );
        var shot = pool.Rent(template);
        shot.MoveTo(new Vector2(9, 9), 1).Then(() => completions++);
        shot.ChildNodes[0].ScaleTo(5, 1);
        shot.GetRequired<CallRecorder>().Delay(1, () => completions++);
        pool.Return(shot);
        Assert.Same(shot, pool.Rent(template));
        Engine.Play(2);
        Assert.Equal((Vector2.Zero, 1f, 0), (shot.Position, shot.ChildNodes[0].UniformScale, completions));
    }

    [Fact]
    public void PoolReusesNodesAndIgnoresSecondReturn()
    {
        var template = new Template("Bullet", () => new Node());
        var pool = Pools.Get("Bullet");
        var first = pool.Rent(template, new(3, 4));
        Assert.Equal(new Vector2(3, 4), first.WorldPosition);
        pool.Return(first);
        pool.Return(first);
        var second = pool.Rent(template);
        Assert.Same(first, second);
        Assert.NotSame(second, pool.Rent(template));
        second.DestroyNow();
        pool.Return(second);
        Assert.False(pool.Rent(template).IsDestroyed);
    }

    [Fact]
    public void TweensFollowGameTimeOrRealTime()
    {
        var node = Scenes.Current.Add(new Node());
        var completions = 0;
        node.MoveTo(new(10, 0), 1).Then(() => completions++);
        var pause = Time.Pause();
        Engine.Play(1.1);
        Assert.Equal(0, node.Position.X);
        node.FadeTo(0.5f, 1).InRealTime();
        Engine.Play(1.1);
        Assert.Equal(0.5f, node.Alpha);
        pause.End();
        Engine.Play(1.1);
        Assert.Equal((10, 1), (node.Position.X, completions));
    }

    /// <summary>Checks a window that has been open for a week.</summary>
    [Fact]
    public void EndlessTweenKeepsItsSpeedForDays()
    {
        const float Week = 7 * 24 * 3600;
        var progress = 0f;
        Tween.Custom(Scenes.Current.Add(new Node()), 2, u => progress = u).Eased(Ease.Linear).Looped().Delayed(-Week);
        Engine.Play(1);
        Assert.Equal(0.5f, progress, 0.01f);
    }

    /// <summary>Held buttons and the hands of the auto-tapper restart the animation before it has ended.</summary>
    [Fact]
    public void NodeKeepsItsSizeWhenPunchIsRestarted()
    {
        var node = Scenes.Current.Add(new Node { UniformScale = 2 });
        for (var i = 0; i < 100; i++)
        {
            node.Punch(0.1f, 0.3f);
            Engine.Play(0.07);
        }
        Engine.Play(0.3);
        Assert.Equal(2, node.UniformScale);
    }

    [Fact]
    public void PersistentNodesSurviveSceneChange()
    {
        Scenes.Register("a", () => new Node("a") { Children = [new Node("in a")] });
        Scenes.Register("b", () => new Node("b"));
        Scenes.LoadNow("a");
        var persistent = Scenes.PersistentRoot.Add(new Node("manager"));
        var old = Scenes.Current;
        var load = Scenes.Load("b", activateWhenReady: false);
        Engine.Play(0.1);
        Assert.Equal((0.9f, false), (load.Progress, load.IsDone));
        load.AllowActivation = true;
        Engine.Play(0.1);
        Assert.True(load.IsDone && old.IsDestroyed && !persistent.IsDestroyed);
        Assert.Equal("b", Scenes.CurrentName);
    }

    [Fact]
    public void RowGivesRemainingWidthToGrowingWidget()
    {
        Widget fixedPart = new() { Width = 100, Height = 40 };
        Widget growing = new() { Grow = 1, Height = 20 };
        Widget inner = new()
        {
            Width = 10,
            Height = 10,
            Anchor = new(1, 1),
        };
        var canvas = new Canvas
        {
            Children =
            [
                new Row
                {
                    Gap = 10,
                    Width = 400,
                    Height = 60,
                    Anchor = Vector2.Zero,
                    Children = [fixedPart, growing],
                },
                inner,
            ],
        };
        Scenes.Current.Add(canvas);
        canvas.UpdateLayout();
        Assert.Equal((new Vector2(100, 40), new Vector2(290, 20)), (fixedPart.Size, growing.Size));
        Assert.Equal(new Vector2(110, 20), growing.WorldPosition);
        Assert.Equal(new Vector2(1070, 1910), inner.WorldPosition);
    }
}
