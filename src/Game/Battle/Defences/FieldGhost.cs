namespace Tolvane.QV.Battle;

/// <summary>
/// The pale picture of something that follows the finger over the field and is set up where it is let go. Too low, it
/// turns red, and letting go there means: not now.
/// </summary>
public abstract class FieldGhost : Component
{
    const float Pale = 0.75f, Edge = 4.2f, Top = 8;
    static readonly Color refused = "#FF6A6A";

    Touch? finger;

    /// <summary>What is shown; it is tinted while the place is too low.</summary>
    protected abstract Sprite Picture { get; }
    /// <summary>How far above the finger it floats, to be seen.</summary>
    protected virtual float AboveFinger => 0;
    /// <summary>It must be let go above this height.</summary>
    protected abstract float Lowest { get; }
    protected abstract void Drop(Vector2 at);

    /// <summary>Follows the finger that lies on the button now.</summary>
    protected void Follow()
    {
        finger = Input.Touches.LastOrDefault(static touch => touch is { OnWidget: true, Over: false });
        (Node.Active, Node.Alpha) = (finger is not null, Pale);
        if (finger is not null) Move(finger);
    }

    protected override void OnFrame()
    {
        if (finger is not { } touch) return;
        Move(touch);
        if (!touch.Over) return;
        (finger, Node.Active) = (null, false);
        if (touch.Phase == TouchPhase.Ended && MayDrop) Drop(Node.WorldPosition);
    }
    protected override void OnDisable() => finger = null;

    bool MayDrop => Node.WorldPosition.Y > Lowest && GamePlayController.instance is null or { gameStatus: GameStatus.Play };

    void Move(Touch touch)
    {
        if (Camera.Main is not { } camera) return;
        var at = camera.FromScreen(touch.At) + new Vector2(0, AboveFinger);
        Node.WorldPosition = new(Math.Clamp(at.X, -Edge, Edge), Math.Min(at.Y, Top));
        Picture.Tint = at.Y > Lowest ? Color.White : refused;
    }
}
