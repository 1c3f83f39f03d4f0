namespace Tolvane.QV.Tests;

public sealed class TriggerTests : TestHost
{
    sealed class TriggerRecorder(List<string> events) : Component
    {
        protected override void OnTriggerEnter(Collider other) => events.Add($"{Node.Name}+{other.Node.Name}");

        protected override void OnTriggerExit(Collider other) => events.Add($"{Node.Name}-{other.Node.Name}");
    }

    readonly List<string> events = [];

    Node AddCollider(string name, Vector2 at, Collider area, float rotation = 0, string layer = "Enemy") =>
        Scenes.Current.Add(
            new Node(name)
            {
                Tag = name,
                Layer = layer,
                Position = at,
                Rotation = rotation,
                Components = [area, new TriggerRecorder(events)],
            }
        );

    [Fact]
    public void TriggerEventsAreRaisedOnceForBothColliders()
    {
        Node wall = AddCollider("wall", new(5, 0), new BoxCollider(2, 8));
        Node shot = AddCollider("shot", default, new CircleCollider(0.2f));
        shot.Attach(new Body { Velocity = new(20, 0) });
        Engine.Play(0.25);
        Assert.Equal(["shot+wall", "wall+shot"], events.Order(StringComparer.Ordinal));
        events.Clear();
        Engine.Play(0.25);
        Assert.Equal(["shot-wall", "wall-shot"], events.Order(StringComparer.Ordinal));
        Assert.Equal(10, shot.Position.X, 0.4f);
    }

    [Theory]
    [InlineData("disable")]
    [InlineData("hide")]
    [InlineData("destroy")]
    public void TriggerExitIsRaisedWhenColliderIsRemoved(string removal)
    {
        Node a = AddCollider("a", default, new CircleCollider(1));
        Node b = AddCollider("b", default, new CircleCollider(1));
        Engine.Play(0.1);
        events.Clear();
        if (removal == "disable")
            b.GetRequired<Collider>().Enabled = false;
        else if (removal == "hide")
            b.Active = false;
        else
            b.DestroyNow();
        Engine.Play(0.1);
        Assert.Equal(1, events.Count(one => one == "a-b"));
        Assert.Equal([a.Get<Collider>()!], Triggers.FindInCircle(default, 5));
        Assert.Null(Triggers.FindAt(default, "Hero"));
    }

    [Fact]
    public void DeactivatedBulletHitsOnlyOnce()
    {
        AddCollider("one", default, new CircleCollider(1));
        AddCollider("two", default, new CircleCollider(1)).Tag = "one";
        var hits = 0;
        var bullet = AddCollider("bullet", default, new CircleCollider(1));
        bullet.Add(
            new HitCallback(() =>
            {
                hits++;
                bullet.Active = false;
            })
        );
        Engine.Play(0.1);
        Assert.Equal(1, hits);
    }

    sealed class HitCallback(Action hit) : Component
    {
        protected override void OnTriggerEnter(Collider other) => hit();
    }

    [Fact]
    public void RayCastReturnsNearestCollider()
    {
        Node far = AddCollider("far", new(9, 0), new CircleCollider(1));
        Node near = AddCollider("near", new(5, 0), new BoxCollider(2, 2), 45);
        Assert.Same(near, Triggers.RayCast(default, new(3, 0), 20, "Enemy", out var at)!.Node);
        Assert.Equal(5 - MathF.Sqrt(2), at.X, 0.01f);
        Assert.Null(Triggers.RayCast(default, new(1, 0), 3));
        Assert.Null(Triggers.RayCast(default, new(-1, 0), 30));
        Assert.Same(far, Triggers.RayCast(new(9.5f, 0), default, 0)!.Node);
    }

    [Theory]
    [InlineData(0, 0, 2, 2, 0, true)]
    [InlineData(2.3f, 0, 2, 2, 0, false)]
    [InlineData(2.3f, 0, 2, 2, 45, true)] // only its corner overlaps
    [InlineData(0, 0, 0.2f, 9, 30, true)] // overlaps, but has no corner inside the other box
    [InlineData(1.9f, 1.9f, 2, 2, 0, true)]
    [InlineData(1.9f, 1.9f, 1, 2.1f, -45, false)]
    public void RotatedBoxesAreTestedExactly(float x, float y, float width, float height, float degrees, bool touches)
    {
        AddCollider("box", default, new BoxCollider(2, 2));
        Assert.Equal(touches ? 1 : 0, Triggers.FindInBox(new(x, y), new(width, height), degrees, "Enemy").Count);
    }

    [Fact]
    public void CapsulesHaveRoundEnds()
    {
        AddCollider("beam", default, new BoxCollider(10, 2));
        Assert.Empty(Triggers.FindInCapsule(new(5.8f, 2.9f), new(2, 4)));
        Assert.Single(Triggers.FindInCapsule(new(0, 2.5f), new(2, 4)));
        Assert.Empty(Triggers.FindInCapsule(new(0, 2.5f), new(2, 4), 90));
    }
}
