namespace Tolvane.QV.Battle;

/// <summary>
/// A drone or bird that flies onto the field, waits next to the road for a while and leaves again. The player catches
/// it with a tap.
/// </summary>
public sealed class Flyer : Component
{
    const float WaitX = 4.1f;
    const float StartY = 8.5f;
    const float WaitY = 4.3f;
    const float Size = 0.8f;
    const float ArriveSeconds = 2.5f;
    const float BobSeconds = 1.2f;
    const float LeaveSeconds = 2;
    const int BobCount = 6;

    readonly Figure figure;
    readonly Action<Vector2> onCaught;
    readonly string[] wings;

    Flyer(string figureName, Action<Vector2> onCaught, string[] wings)
    {
        figure = new(figureName) { UniformScale = Size };
        this.onCaught = onCaught;
        this.wings = wings;
    }

    /// <summary>
    /// Sends a drone or bird onto the field. It waits next to the road for a while, and then flies away.
    /// </summary>
    /// <param name="parent">The node to which the drone or bird is added.</param>
    /// <param name="figureName">The name of the figure to show.</param>
    /// <param name="isOnRight">Whether the flyer waits on the right side of the road.</param>
    /// <param name="soundName">The name of the sound to play at the start.</param>
    /// <param name="onCaught">Called with its position in world coordinates if the player taps it.</param>
    /// <param name="flappingParts">The names of the figure's parts that flap or turn, such as "Wing_Near".</param>
    public static Flyer Send(
        Node parent,
        string figureName,
        bool isOnRight,
        string soundName,
        Action<Vector2> onCaught,
        params string[] flappingParts
    )
    {
        var flyer = new Flyer(figureName, onCaught, flappingParts);
        // Above the touch area of the field, so that the flyer receives the tap.
        parent.Add(
            new Node("Flyer")
            {
                DrawOrder = 1,
                Position = new(isOnRight ? WaitX : -WaitX, StartY),
                Components = [new CircleCollider(1), flyer, new Tap(flyer.Catch) { ShowsHand = true }],
                Children = [flyer.figure],
            }
        );
        SoundManager.PlaySoundAtPoint(soundName, flyer.Node);
        return flyer;
    }

    protected override void OnStart()
    {
        var x = Node.Position.X;
        Node.MoveTo(new(x, WaitY), ArriveSeconds)
            .Then(() =>
                Node.MoveTo(new(x, WaitY - 0.35f), BobSeconds)
                    .Eased(Ease.InOutSine)
                    .BackAndForth(BobCount)
                    .Then(() => Node.MoveTo(new(x, StartY), LeaveSeconds).Eased(Ease.InQuad).Then(() => Node.Destroy()))
            );
    }

    protected override void OnFrame()
    {
        var beat = MathF.Sin((float)(Time.GameSeconds * 14 % Math.Tau));
        foreach (var wing in wings)
            figure.SetSlotTransform(wing, scale: new(1, 0.75f + 0.35f * beat));
    }

    /// <summary>
    /// Catches the drone or bird, as if the player had tapped it. Does nothing unless the battle is running.
    /// </summary>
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
