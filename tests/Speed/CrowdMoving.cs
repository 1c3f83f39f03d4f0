namespace Tolvane.QV.Speed;

/// <summary>A benchmark of one frame with 300 animated enemies that walk into bullets. Opens no window.</summary>
[MemoryDiagnoser]
public class CrowdMoving
{
    const int Fighters = 300;
    const int Bullets = 40;

    sealed class Walk(float pace, float end) : Component
    {
        protected override void OnFrame()
        {
            var y = Node.Position.Y + pace * Time.DeltaSeconds;
            Node.Position = Node.Position with { Y = Math.Abs(y) > end ? -y : y };
        }

        protected override void OnTriggerEnter(Collider other) => Node.Alpha = 0.9f;
    }

    [GlobalSetup]
    public void Open()
    {
        Engine.Reset();
        var field = Engine.Root.Add(new Camera());
        for (var i = 0; i < Fighters; i++)
        {
            var fighter = new Figure("enemies/01-shambler")
            {
                Position = new(i % 20 * 0.5f - 5, i / 20 - 8),
                Layer = "Enemy",
                Tag = "Enemy",
                Components = [new Walk(-1, 9), new CircleCollider(0.4f)],
            };
            fighter.Play("walk");
            field.Add(fighter);
        }
        for (var i = 0; i < Bullets; i++)
            field.Add(
                new Node
                {
                    Position = new(i * 0.25f - 5, 0),
                    Layer = "Hero",
                    Components = [new Walk(12, 9), new CircleCollider(0.1f)],
                }
            );
        Engine.Play(1);
    }

    [Benchmark]
    public void Frame() => Engine.Step(1 / 60f);
}
