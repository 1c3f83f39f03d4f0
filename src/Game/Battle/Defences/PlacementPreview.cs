namespace Tolvane.QV.Battle;

/// <summary>
/// The pale picture of something that is set up on the field: it follows the finger and stays where that lets go. Too low, it
/// turns red, and letting go there means: not now. Chosen by a tap, it waits for the next touch of the field.
/// </summary>
public abstract class PlacementPreview : Component
{
    const float Pale = 0.75f;
    const float MaxX = 4.2f;
    const float Top = 7;
    static readonly Color refused = "#FF6A6A";

    Touch? finger;

    /// <summary>The one that waits for its place, and so takes the touches that otherwise aim.</summary>
    public static PlacementPreview? AwaitingTouch
    {
        get => field.IfAlive();
        private set;
    }

    /// <summary>What is shown; it is tinted while the place is too low.</summary>
    protected abstract Sprite Picture { get; }

    /// <summary>How far above the finger it floats, to be seen.</summary>
    protected virtual float FingerOffset => 0;

    /// <summary>It must be let go above this height.</summary>
    protected abstract float MinY { get; }
    protected abstract void Drop(Vector2 at);

    /// <summary>Follows the finger that lies on the button now, or waits for one on the field. A second tap on the button takes it back.</summary>
    protected void StartPlacing(bool held)
    {
        var takenBack = !held && AwaitingTouch == this;
        // Only one thing at a time is on its way to the field.
        if (AwaitingTouch != this)
            AwaitingTouch?.Node.Active = false;
        finger = held
            ? Input.Touches.LastOrDefault(static touch => touch is { StartedOnWidget: true, HasEnded: false })
            : null;
        AwaitingTouch = held || takenBack ? null : this;
        Node.Active = finger is not null || AwaitingTouch is not null;
        Node.Alpha = Pale;
        if (finger is not null)
            Move(finger.Position);
        else
            MoveToPointer();
    }

    /// <summary>Where the mouse is, or in the middle of the road.</summary>
    void MoveToPointer() => Move(Input.PointerPosition ?? Screen.SizeInPixels * new Vector2(0.5f, 0.45f));

    protected override void OnFrame()
    {
        if (finger is null && AwaitingTouch == this)
        {
            MoveToPointer();
            finger = Input.Touches.FirstOrDefault(static touch => !touch.StartedOnWidget);
        }
        if (finger is not { } touch)
            return;
        Move(touch.Position);
        if (!touch.HasEnded)
            return;
        Node.Active = false;
        if (touch.Phase == TouchPhase.Ended && CanDrop)
            Drop(Node.WorldPosition);
    }

    protected override void OnDisable()
    {
        finger = null;
        if (AwaitingTouch == this)
            AwaitingTouch = null;
    }

    bool CanDrop =>
        Node.WorldPosition.Y > MinY && GamePlayController.instance is null or { gameStatus: GameStatus.Play };

    void Move(Vector2 pixel)
    {
        if (Camera.Main is not { } camera)
            return;
        var at = camera.PointFromScreen(pixel) + new Vector2(0, FingerOffset);
        Node.WorldPosition = new(Math.Clamp(at.X, -MaxX, MaxX), Math.Min(at.Y, Top));
        Picture.Tint = at.Y > MinY ? Color.White : refused;
    }
}
