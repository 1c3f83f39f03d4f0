namespace Tolvane.QV.Battle;

/// <summary>
/// The pale picture of something that is set up on the field: it follows the finger and stays where that lets go. Too low, it
/// turns red, and letting go there means: not now. Chosen by a tap, it waits for the next touch of the field.
/// </summary>
public abstract class FieldGhost : Component
{
    const float Pale = 0.75f;
    const float Edge = 4.2f;
    const float Top = 7;
    static readonly Color refused = "#FF6A6A";

    Touch? finger;

    /// <summary>The one that waits for its place, and so takes the touches that otherwise aim.</summary>
    public static FieldGhost? Waiting
    {
        get => field.Alive();
        private set;
    }

    /// <summary>What is shown; it is tinted while the place is too low.</summary>
    protected abstract Sprite Picture { get; }

    /// <summary>How far above the finger it floats, to be seen.</summary>
    protected virtual float AboveFinger => 0;

    /// <summary>It must be let go above this height.</summary>
    protected abstract float Lowest { get; }
    protected abstract void Drop(Vector2 at);

    /// <summary>Follows the finger that lies on the button now, or waits for one on the field. A second tap on the button takes it back.</summary>
    protected void Follow(bool held)
    {
        var takenBack = !held && Waiting == this;
        // Only one thing at a time is on its way to the field.
        if (Waiting != this)
            Waiting?.Node.Active = false;
        finger = held ? Input.Touches.LastOrDefault(static touch => touch is { OnWidget: true, Over: false }) : null;
        Waiting = held || takenBack ? null : this;
        Node.Active = finger is not null || Waiting is not null;
        Node.Alpha = Pale;
        if (finger is not null)
            Move(finger.At);
        else
            Float();
    }

    /// <summary>Where the mouse is, or in the middle of the road.</summary>
    void Float() => Move(Input.Pointer ?? Screen.Pixels * new Vector2(0.5f, 0.45f));

    protected override void OnFrame()
    {
        if (finger is null && Waiting == this)
        {
            Float();
            finger = Input.Touches.FirstOrDefault(static touch => !touch.OnWidget);
        }
        if (finger is not { } touch)
            return;
        Move(touch.At);
        if (!touch.Over)
            return;
        Node.Active = false;
        if (touch.Phase == TouchPhase.Ended && MayDrop)
            Drop(Node.WorldPosition);
    }

    protected override void OnDisable()
    {
        finger = null;
        if (Waiting == this)
            Waiting = null;
    }

    bool MayDrop =>
        Node.WorldPosition.Y > Lowest && GamePlayController.instance is null or { gameStatus: GameStatus.Play };

    void Move(Vector2 pixel)
    {
        if (Camera.Main is not { } camera)
            return;
        var at = camera.FromScreen(pixel) + new Vector2(0, AboveFinger);
        Node.WorldPosition = new(Math.Clamp(at.X, -Edge, Edge), Math.Min(at.Y, Top));
        Picture.Tint = at.Y > Lowest ? Color.White : refused;
    }
}
