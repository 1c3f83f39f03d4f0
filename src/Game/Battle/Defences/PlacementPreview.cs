namespace Tolvane.QV.Battle;

/// <summary>
/// The base class of previews for objects that the player places on the field. The preview follows the finger or the
/// mouse, and the object is placed when the player releases it. The preview turns red where nothing can be placed.
/// </summary>
public abstract class PlacementPreview : Component
{
    const float PreviewAlpha = 0.75f;

    /// <summary>
    /// The maximum y-coordinate of an object in world units. Farther up, enemies would stop too late or walk past it,
    /// because they ignore objects until they are fully visible.
    /// </summary>
    const float MaxY = Field.FullyVisibleBelow - 1;
    static readonly Color invalidColor = "#FF6A6A";

    Touch? finger;

    /// <summary>
    /// The preview of the object that the next touch on the field will place, or null if no touch is expected. Such a
    /// touch doesn't aim at enemies.
    /// </summary>
    public static PlacementPreview? PreviewAwaitingTouch
    {
        get => field.IfAlive();
        private set;
    }

    /// <summary>The sprite that shows the object to place.</summary>
    protected abstract Sprite PreviewSprite { get; }

    /// <summary>
    /// The distance in world units between the finger and the preview above it, so that the finger doesn't hide it.
    /// Applies only while the player drags the object out of its button.
    /// </summary>
    protected virtual float FingerOffset => 0;

    /// <summary>The y-coordinate in world units above which the object can be placed.</summary>
    protected abstract float MinY { get; }

    /// <summary>
    /// Called when the player has chosen a valid position on the field. Implementations use up the player's item and
    /// place the object there.
    /// </summary>
    protected abstract void PlaceObject(Vector2 position);

    /// <summary>
    /// Shows the preview of an object to place, or hides it if the player taps the same button again. While the button
    /// is held, the preview follows the finger.
    /// </summary>
    /// <param name="isButtonHeld">
    /// Whether the player still holds the button. If not, the preview waits for a touch on the field.
    /// </param>
    protected void StartOrCancelPlacing(bool isButtonHeld)
    {
        var isCancelled = !isButtonHeld && PreviewAwaitingTouch == this;
        // Only one object can be placed at a time.
        if (PreviewAwaitingTouch != this)
            PreviewAwaitingTouch?.Node.Active = false;
        finger = isButtonHeld ? Input.CurrentTouch : null;
        PreviewAwaitingTouch = isButtonHeld || isCancelled ? null : this;
        Node.Active = finger is not null || PreviewAwaitingTouch is not null;
        Node.Alpha = PreviewAlpha;
        if (finger is not null)
            Move(finger.Position);
        else
            MoveToPointer();
    }

    /// <summary>
    /// Hides the preview that waits for a touch on the field, so that nothing is placed. Returns false if no preview is
    /// waiting.
    /// </summary>
    public static bool TryCancel()
    {
        if (PreviewAwaitingTouch is not { } preview)
            return false;
        preview.Node.Active = false;
        return true;
    }

    /// <summary>Moves the preview to the mouse pointer, or to the middle of the road if there is no mouse.</summary>
    void MoveToPointer() => Move(Input.PointerPosition ?? Screen.SizeInPixels * new Vector2(0.5f, 0.45f));

    protected override void OnFrame()
    {
        // When the battle is over, the object would be wasted.
        if (GamePlayController.instance is { IsDecided: true })
        {
            Node.Active = false;
            return;
        }
        if (finger is null && PreviewAwaitingTouch == this)
        {
            MoveToPointer();
            // Ignore touches on buttons and on objects above the field, such as a supply crate.
            finger = InGameAreaClick.instance?.HeldTouch;
        }
        if (finger is not { } touch)
            return;
        Move(touch.Position);
        if (!touch.HasEnded)
            return;
        Node.Active = false;
        if (touch.Phase == TouchPhase.Ended && CanDrop)
            PlaceObject(Node.WorldPosition);
    }

    protected override void OnDisable()
    {
        finger = null;
        if (PreviewAwaitingTouch == this)
            PreviewAwaitingTouch = null;
    }

    bool CanDrop =>
        Node.WorldPosition.Y > MinY && GamePlayController.instance is null or { gameStatus: GameStatus.Play };

    void Move(Vector2 pixelPosition)
    {
        if (Camera.Main is not { } camera)
            return;
        var position = camera.PointFromScreen(pixelPosition);
        if (PreviewAwaitingTouch != this)
            position.Y += FingerOffset;
        Node.WorldPosition = new(
            Math.Clamp(position.X, -Field.MaxTargetX, Field.MaxTargetX),
            Math.Min(position.Y, MaxY)
        );
        PreviewSprite.Tint = position.Y > MinY ? Color.White : invalidColor;
    }
}
