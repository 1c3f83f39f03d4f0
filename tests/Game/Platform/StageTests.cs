namespace Tolvane.QV.Tests;

public sealed class StageTests : IDisposable
{
    public StageTests()
    {
        Engine.Reset();
        Log.Errors.Clear();
        Log.Enabled = false;
    }

    public void Dispose() => Engine.Reset();

    sealed class Diary(List<string> lines) : Component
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
    public void CallsComeInOrder()
    {
        List<string> lines = [];
        var node = Scenes.Current.Add(new Node { Active = false, Components = [new Diary(lines)] });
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
    public void AFailingCallStopsNoOther()
    {
        List<string> lines = [];
        Scenes.Current.Add(
            new Node { Components = [new Diary([]) { OnEveryFrame = () => throw new("no") }, new Diary(lines)] }
        );
        Engine.Step(0.01f);
        Assert.Contains("late", lines);
        Assert.Single(Log.Errors);
    }

    [Fact]
    public void WhoFailsToHearOfASceneOrAFrameEndsNobodysGame()
    {
        List<string> heard = [];
        Scenes.Register("heard", static () => new Node());
        Scenes.Loaded += static _ => throw new("no");
        Scenes.Loaded += heard.Add;
        Engine.FrameEnded += static () => throw new("no");
        Engine.FrameEnded += () => heard.Add("frame");
        Scenes.LoadNow("heard");
        Engine.Step(0.01f);
        Assert.Equal(["heard", "frame"], heard);
        Assert.Equal(2, Log.Errors.Count);
    }

    sealed class Drawing(Action paint) : Widget
    {
        protected override void Paint(Painter painter) => paint();
    }

    [Fact]
    public void WhatFailsToBeDrawnLeavesTheRestOfThePicture()
    {
        var drawn = 0;
        Scenes.Current.Add(
            new Canvas
            {
                Children =
                [
                    new Drawing(static () => throw new("no")) { Children = [new Drawing(() => drawn++)] },
                    new Drawing(() => drawn++),
                ],
            }
        );
        Engine.Step(0.01f);
        Engine.Draw(new NoPainter());
        Assert.Equal(2, drawn);
    }

    sealed class Faulty : Widget, IPress, IDrag, IWheel
    {
        bool IPress.CanPress => throw new("no");

        bool IDrag.AcceptsDrag(Vector2 way) => throw new("no");

        bool IWheel.OnWheel(float notches) => throw new("no");
    }

    [Fact]
    public void WhoCannotAnswerATouchLetsItThrough()
    {
        var clicks = 0;
        var ways = 0;
        var notches = 0;
        var button = new Button { Clicked = () => clicks++, Children = [new Faulty()] };
        Scenes.Current.Add(
            new Canvas
            {
                Children =
                [
                    new Drawing(static () => { }) { Components = [new Swipe(_ => ways++)], Children = [button] },
                ],
            }
        );
        Input.Tap(button);
        Input.TurnWheel(default, 1);
        Input.Press(new(500, 500));
        Input.Release(new(500, 700));
        Input.MovePointer(new(500, 700));
        Engine.Play(1);
        Assert.Equal((1, 1, 0), (clicks, ways, notches));
    }

    sealed class Writer : IDisposable
    {
        public static int Written;

        public void Dispose() => Written++;
    }

    sealed class Breaker : IDisposable
    {
        public void Dispose() => throw new("no");
    }

    [Fact]
    public void WhatFailsAtTheEndLetsTheOthersWrite()
    {
        Singletons.Get<Writer>();
        Singletons.Get<Breaker>();
        Engine.Reset();
        Assert.Equal(1, Writer.Written);
    }

    sealed class Stubborn : Node
    {
        protected override void OnActiveChanged(bool active) => throw new("no");

        protected override void OnDestroyed() => throw new("no");
    }

    [Fact]
    public void WhoFailsToComeOrGoKeepsNobodyFromIt()
    {
        var scene = Scenes.Current;
        scene.Add(new Stubborn());
        Node other = scene.Add(new Node());
        Scenes.Register("next", static () => new Node());
        Scenes.LoadNow("next");
        Assert.True(scene.Destroyed && other.Destroyed);
        Assert.Equal("next", Scenes.CurrentName);
    }

    [Fact]
    public void QueuedActionsRunInOrderAndAFailureOnlyDelays()
    {
        List<int> done = [];
        void Queue(int number, Action? then = null) =>
            MainThreadDispatcher.Instance.Enqueue(() =>
            {
                then?.Invoke();
                done.Add(number);
            });
        Queue(1, () => Queue(3));
        Queue(2);
        Engine.Step(0.01f);
        Assert.Equal([1, 2, 3], done);
        Queue(4, static () => throw new("no"));
        Queue(5);
        Engine.Step(0.01f);
        Assert.Equal([1, 2, 3], done);
        Engine.Step(0.01f);
        Assert.Equal([1, 2, 3, 5], done);
    }

    [Fact]
    public void ADestroyedObjectEqualsNull()
    {
        var node = Scenes.Current.Add(new Node());
        var part = node.Attach(new Diary([]));
        node.Destroy();
        Assert.True(node != null);
        Engine.Step(0.01f);
        Assert.True(node == null);
        Assert.True(part == null);
        Assert.Null(node.IfAlive());
        string? text = null;
        if (text != null || node != null)
            Assert.Fail("still there");
    }

    [Fact]
    public void RoutinesWaitAndEndWithTheirOwner()
    {
        List<string> lines = [];
        var node = Scenes.Current.Add(new Node());
        var part = node.Attach(new Diary([]));
        IEnumerator<Wait> Inner()
        {
            lines.Add("inner");
            yield return Wait.Seconds(1);
            lines.Add("inner done");
        }
        IEnumerator<Wait> Body()
        {
            lines.Add("at once");
            yield return Wait.All(Inner());
            yield return Wait.RealSeconds(1);
            lines.Add("real");
            yield return Wait.Seconds(1);
            lines.Add("never");
        }
        var routine = part.Run(Body());
        Assert.Equal(["at once", "inner"], lines);
        Engine.Play(1.05);
        var hold = Time.Pause();
        Engine.Play(1.1);
        Assert.Equal("real", lines[^1]);
        hold.End();
        node.Active = false;
        node.Active = true;
        Engine.Play(2);
        Assert.Equal("real", lines[^1]);
        Assert.True(routine.Done);
    }

    [Theory]
    [InlineData(2f, 2f, 1.5f), InlineData(1f, 2f, 1f), InlineData(0.5f, 2f, 0.5f, 0.7f), InlineData(0f, 2f, 0f, 0.05f)]
    public void AHoldWinsThenTheSlowestThenTheFastest(float expected, params float[] wishes)
    {
        var part = Scenes.Current.Add(new Node()).Attach(new Diary([]));
        foreach (var wish in wishes)
            part.ScaleTime(wish);
        Assert.Equal(expected, Time.Scale);
        part.Node.Active = false;
        Assert.Equal(1, Time.Scale);
        part.ScaleTime(0);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void DelayedCallsRepeatAndEndWithTheirPart()
    {
        var count = 0;
        var part = Scenes.Current.Add(new Node()).Attach(new Diary([]));
        void Count() => count++;
        part.Repeat(0, 0.5, Count);
        Engine.Play(1.1);
        Assert.Equal(3, count);
        part.Node.Destroy();
        Engine.Play(1);
        Assert.Equal(3, count);
    }

    [Fact]
    public void WhatAnObjectHadBegunEndsWithItsReturn()
    {
        var pool = Pools.Get("Bullet");
        var arrived = 0;
        var template = new Template(
            "Bullet",
            static () => new Node { Children = [new Node("Flame")], Components = [new Diary([])] }
        );
        var shot = pool.Rent(template);
        shot.MoveTo(new Vector2(9, 9), 1).Then(() => arrived++);
        shot.All[0].ScaleTo(5, 1);
        shot.GetRequired<Diary>().Delay(1, () => arrived++);
        pool.Return(shot);
        Assert.Same(shot, pool.Rent(template));
        Engine.Play(2);
        Assert.Equal((Vector2.Zero, 1f, 0), (shot.Position, shot.All[0].UniformScale, arrived));
    }

    [Fact]
    public void PoolsReuseAndForgiveASecondReturn()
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
        Assert.True(pool.Rent(template) != null);
    }

    [Fact]
    public void TweensFollowTheirClockAndEnd()
    {
        var node = Scenes.Current.Add(new Node());
        var arrived = 0;
        node.MoveTo(new(10, 0), 1).Then(() => arrived++);
        var hold = Time.Pause();
        Engine.Play(1.1);
        Assert.Equal(0, node.Position.X);
        node.FadeTo(0.5f, 1).RealTime();
        Engine.Play(1.1);
        Assert.Equal(0.5f, node.Alpha);
        hold.End();
        Engine.Play(1.1);
        Assert.Equal((10, 1), (node.Position.X, arrived));
    }

    [Fact]
    public void ASceneChangeKeepsWhatIsKept()
    {
        Scenes.Register("a", () => new Node("a") { Children = [new Node("in a")] });
        Scenes.Register("b", () => new Node("b"));
        Scenes.LoadNow("a");
        var kept = Scenes.Persistent.Add(new Node("manager"));
        var old = Scenes.Current;
        var load = Scenes.Load("b", activate: false);
        Engine.Play(0.1);
        Assert.Equal((0.9f, false), (load.Progress, load.Done));
        load.AllowActivation = true;
        Engine.Play(0.1);
        Assert.True(load.Done && old == null && kept != null);
        Assert.Equal("b", Scenes.CurrentName);
    }

    [Fact]
    public void RowsShareTheRoomThatIsLeft()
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
