namespace Tolvane.QV.Battle;

/// <summary>A friend in the air. It comes down beside the road, waits there for a while, and a tap catches it.</summary>
public sealed class Flyer : Component
{
    const float WaitX = 4.1f;
    const float StartY = 8.5f;
    const float WaitY = 4.3f;
    const float Size = 0.8f;
    const float Comes = 2.5f;
    const float Bob = 1.2f;
    const float Leaves = 2;
    const int Bobs = 6;

    readonly Figure figure;
    readonly Action<Vector2> onCaught;
    readonly string[] wings;

    Flyer(string look, Action<Vector2> caught, string[] wings)
    {
        figure = new(look) { UniformScale = Size };
        this.onCaught = caught;
        this.wings = wings;
    }

    /// <param name="right">The side of the road.</param>
    /// <param name="caught">Told where it was.</param>
    /// <param name="wings">The parts of the picture that carry it.</param>
    public static Flyer Send(
        Node sky,
        string look,
        bool right,
        string cue,
        Action<Vector2> caught,
        params string[] wings
    )
    {
        var flyer = new Flyer(look, caught, wings);
        // Above the field, which also wants the finger.
        sky.Add(
            new Node("Flyer")
            {
                DrawOrder = 1,
                Position = new(right ? WaitX : -WaitX, StartY),
                Components = [new CircleCollider(1), flyer, new Tap(flyer.Catch)],
                Children = [flyer.figure],
            }
        );
        SoundManager.PlaySoundAtPoint(cue, flyer.Node);
        return flyer;
    }

    protected override void OnStart()
    {
        var x = Node.Position.X;
        Node.MoveTo(new(x, WaitY), Comes)
            .Then(() =>
                Node.MoveTo(new(x, WaitY - 0.35f), Bob)
                    .Eased(Ease.InOutSine)
                    .BackAndForth(Bobs)
                    .Then(() => Node.MoveTo(new(x, StartY), Leaves).Eased(Ease.InQuad).Then(() => Node.Destroy()))
            );
    }

    protected override void OnFrame()
    {
        var beat = MathF.Sin((float)(Time.Now * 14 % Math.Tau));
        foreach (var wing in wings)
            figure.SetSlotOffset(wing, size: new(1, 0.75f + 0.35f * beat));
    }

    public void Catch()
    {
        if (GamePlayController.instance is { gameStatus: not GameStatus.Play })
            return;
        Effects.Show(Effects.Coins, Node.WorldPosition, 1.3f);
        Effects.Show(Effects.Arrival, Node.WorldPosition);
        SoundManager.PlaySoundAtPoint("chest-open", Node.WorldPosition);
        Node.Destroy();
        onCaught(Node.WorldPosition);
    }
}
