namespace Tolvane.QV.Battle;

/// <summary>
/// A supply crate on a parachute. It sinks to the middle of the field and stays there for a while. A tap opens it.
/// </summary>
public sealed class AirdropUI : Component
{
    const float CrateSize = 1.6f;
    const float LandingY = 1.5f;
    const float SinkSpeed = 1.4f;
    const float BobSeconds = 1;
    const float OpenSeconds = 0.5f;
    const int BobCount = 20;

    static readonly Template crate = new(
        "AirDrop",
        static () =>
        {
            var drop = new AirdropUI();
            return new()
            {
                // Above the touch area of the field, so that the crate receives the tap.
                DrawOrder = 1,
                Components = [new CircleCollider(1.3f), drop, new Tap(drop.Open) { ShowsHand = true }],
                Children = [drop.rays, drop.airDrop],
            };
        }
    );

    readonly Sprite airDrop = new(Art.Get("flyers/crate-3-epic"), CrateSize);
    readonly PictureEffect rays = new("effects/level-up-rays", 3.2f, "Rays") { Spin = 30, PulsesPerSecond = 1 };
    bool isClaim;

    /// <summary>Whether the player has received the contents, or can take them in the popup.</summary>
    bool isEmpty;

    /// <summary>Drops a supply crate on a parachute from a position above the field, in world coordinates.</summary>
    public static void ShowAirdrop(Vector2 startPosition) =>
        Pools
            .Get("IngameItems")
            .Rent(crate, new(Math.Clamp(startPosition.X, -3.5f, 3.5f), startPosition.Y))
            .GetRequired<AirdropUI>()
            .Sink();

    void Sink()
    {
        isClaim = false;
        isEmpty = false;
        airDrop.Active = true;
        rays.Active = true;
        Node.UniformScale = 0.5f;
        Node.ScaleTo(1, 1);
        Node.MoveToWorldPosition(
                new(Node.WorldPosition.X, LandingY),
                Math.Max(0, Node.WorldPosition.Y - LandingY) / SinkSpeed
            )
            .Eased(Ease.Linear)
            .Then(OnMoveComplete);
    }

    /// <summary>Called when the crate has landed. If the player doesn't tap it soon, it disappears.</summary>
    void OnMoveComplete()
    {
        SoundManager.PlaySoundAtPoint("crate-land", Node);
        Node.MoveToWorldPosition(Node.WorldPosition - new Vector2(0, 0.3f), BobSeconds)
            .Eased(Ease.InOutSine)
            .BackAndForth(BobCount)
            .Then(() =>
            {
                AirDropManager.IsCrateDue.Value = false;
                Pools.Get("IngameItems").Return(Node);
            });
    }

    /// <summary>
    /// Gives the player the basic items of all supply crates on the field, including those that a plane hasn't dropped
    /// yet. Call it when the player leaves the battle.
    /// </summary>
    public static void EmptyAll()
    {
        foreach (var plane in Engine.FindAll<AirPlaneSupply>())
            plane.ActNow();
        foreach (var drop in Engine.FindAll<AirdropUI>())
            drop.GiveBasicItems();
    }

    protected override void OnFrame()
    {
        // The result of the battle would cover the popup of the crate, so give the basic items without it.
        if (GamePlayController.instance is { IsDecided: true })
            GiveBasicItems();
    }

    void GiveBasicItems()
    {
        if (isEmpty)
            return;
        isEmpty = true;
        AirDropManager.GiveBasicItems();
        Open();
    }

    void Open()
    {
        if (isClaim || GamePlayController.instance is { gameStatus: not GameStatus.Play, IsDecided: false })
            return;
        isClaim = true;
        Tween.Stop(Node);
        Run(Claim());
    }

    IEnumerator<Wait> Claim()
    {
        airDrop.Active = false;
        rays.Active = false;
        Effects.Show(Effects.Coins, Node.WorldPosition, 1.5f);
        Effects.Show(Effects.Arrival, Node.WorldPosition);
        SoundManager.PlaySoundAtPoint("chest-open", Node);
        yield return Wait.Seconds(OpenSeconds);
        // A defeated squad in the endless mode needs a moment until it continues.
        yield return Wait.Until(() =>
            isEmpty || GamePlayController.instance is null or { gameStatus: GameStatus.Play }
        );
        if (!isEmpty)
        {
            isEmpty = true;
            PopupManager.Open<AirdropClaimControl>().ShowAirDrop();
        }
        Pools.Get("IngameItems").Return(Node);
    }
}
