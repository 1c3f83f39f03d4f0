namespace Tolvane.QV.Tests;

public sealed class TriggerTests : TestHost
{
    sealed class Ear(List<string> heard) : Component
    {
        protected override void OnTriggerEnter(Collider other) => heard.Add($"{Node.Name}+{other.Node.Name}");

        protected override void OnTriggerExit(Collider other) => heard.Add($"{Node.Name}-{other.Node.Name}");
    }

    readonly List<string> heard = [];

    Node Put(string name, Vector2 at, Collider area, float rotation = 0, string layer = "Enemy") =>
        Scenes.Current.Add(
            new Node(name)
            {
                Tag = name,
                Layer = layer,
                Position = at,
                Rotation = rotation,
                Components = [area, new Ear(heard)],
            }
        );

    [Fact]
    public void BothSidesHearEnterAndExitOnce()
    {
        Node wall = Put("wall", new(5, 0), new BoxCollider(2, 8));
        Node shot = Put("shot", default, new CircleCollider(0.2f));
        shot.Attach(new Body { Velocity = new(20, 0) });
        Engine.Play(0.25);
        Assert.Equal(["shot+wall", "wall+shot"], heard.Order(StringComparer.Ordinal));
        heard.Clear();
        Engine.Play(0.25);
        Assert.Equal(["shot-wall", "wall-shot"], heard.Order(StringComparer.Ordinal));
        Assert.Equal(10, shot.Position.X, 0.4f);
    }

    [Theory]
    [InlineData("disable")]
    [InlineData("hide")]
    [InlineData("destroy")]
    public void GoingAwayWhileTouchingIsAnExit(string how)
    {
        Node a = Put("a", default, new CircleCollider(1));
        Node b = Put("b", default, new CircleCollider(1));
        Engine.Play(0.1);
        heard.Clear();
        if (how == "disable")
            b.GetRequired<Collider>().Enabled = false;
        else if (how == "hide")
            b.Active = false;
        else
            b.DestroyNow();
        Engine.Play(0.1);
        Assert.Equal(1, heard.Count(h => h == "a-b"));
        Assert.Equal([a.Get<Collider>()!], Triggers.FindInCircle(default, 5));
        Assert.Null(Triggers.FindAt(default, "Hero"));
    }

    [Fact]
    public void ABulletThatIsTakenBackHitsOnlyOnce()
    {
        Put("one", default, new CircleCollider(1));
        Put("two", default, new CircleCollider(1)).Tag = "one";
        var hits = 0;
        var bullet = Put("bullet", default, new CircleCollider(1));
        bullet.Add(
            new Mine(() =>
            {
                hits++;
                bullet.Active = false;
            })
        );
        Engine.Play(0.1);
        Assert.Equal(1, hits);
    }

    sealed class Mine(Action hit) : Component
    {
        protected override void OnTriggerEnter(Collider other) => hit();
    }

    [Fact]
    public void RaysGiveTheFirstAndAPointGivesWhatLiesThere()
    {
        Node far = Put("far", new(9, 0), new CircleCollider(1));
        Node near = Put("near", new(5, 0), new BoxCollider(2, 2), 45);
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
    public void TurnedBoxesAreMeasuredExactly(float x, float y, float width, float height, float degrees, bool touches)
    {
        Put("box", default, new BoxCollider(2, 2));
        Assert.Equal(touches ? 1 : 0, Triggers.FindInBox(new(x, y), new(width, height), degrees, "Enemy").Count);
    }

    [Fact]
    public void CapsulesAreRoundAtTheirEnds()
    {
        Put("beam", default, new BoxCollider(10, 2));
        Assert.Empty(Triggers.FindInCapsule(new(5.8f, 2.9f), new(2, 4)));
        Assert.Single(Triggers.FindInCapsule(new(0, 2.5f), new(2, 4)));
        Assert.Empty(Triggers.FindInCapsule(new(0, 2.5f), new(2, 4), 90));
    }
}
