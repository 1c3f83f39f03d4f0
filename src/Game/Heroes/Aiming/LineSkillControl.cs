namespace Tolvane.QV.Heroes;

/// <summary>
/// The arrow with which the player aims a skill. Releasing the finger above the arrow uses the skill. Releasing it
/// below cancels the skill.
/// </summary>
public sealed class LineSkillControl : Component
{
    /// <summary>The minimum height of a touch above the arrow, in world units. Lower touches don't turn it.</summary>
    const float MinTouchHeight = 1;

    Action<Vector2>? onRelease;

    /// <summary>The touch that turns the arrow, or null until the next touch on the field.</summary>
    Touch? aimTouch;

    /// <summary>Whether a touch has turned the arrow.</summary>
    bool hasAimed;

    /// <summary>
    /// Creates the arrow with which the player aims a skill. It is hidden until <see cref="Show"/> is called.
    /// </summary>
    public static Node CreateArrow() =>
        new("AimLine")
        {
            Active = false,
            Children =
            [
                .. Enumerable
                    .Range(1, 4)
                    .Select(static i => new PictureEffect("effects/aim-arrow", 0.9f)
                    {
                        Position = new(0, i * 1.4f),
                        DelaySeconds = i * 0.06f,
                        PulsesPerSecond = 1.5f,
                    }),
            ],
            Components = [new LineSkillControl()],
        };

    /// <summary>Shows the arrow until the player releases the finger.</summary>
    /// <param name="onRelease">Receives the chosen point in world units. Not called if the player cancels.</param>
    public void Show(Action<Vector2> onRelease)
    {
        this.onRelease = onRelease;
        // The player may be dragging the arrow out of the button.
        aimTouch = Input.CurrentTouch is { IsReleased: false } touch ? touch : null;
        hasAimed = false;
        Node.Active = true;
    }

    protected override void OnFrame()
    {
        // The hero may have fallen while the player was aiming, or the battle may be over.
        if (Node.Parent?.Get<MainHeroIngameController>() is { IsOutOfAction: true })
        {
            Node.Active = false;
            return;
        }
        // Ignore touches on buttons and on objects above the field, and the one that places a barrier or a gas tank.
        if (PlacementPreview.PreviewAwaitingTouch is null)
            aimTouch ??= InGameAreaClick.instance?.HeldTouch ?? FindNewTouchBelow();
        if (aimTouch is not { } touch || Camera.Main is not { } camera)
            return;
        var at = camera.PointFromScreen(touch.Position);
        var direction = at - Node.WorldPosition;
        if (direction.Y > MinTouchHeight)
        {
            Node.Rotation = MainHeroIngameController.GetRotationAlong(direction);
            hasAimed = true;
        }
        if (!touch.HasEnded)
            return;
        // The player has tapped the button with an unsteady hand. As after any tap, the next touch aims.
        if (touch.StartedOnWidget && !hasAimed)
        {
            aimTouch = null;
            return;
        }
        Node.Active = false;
        // The player may have opened the pause menu to cancel the skill.
        if (
            direction.Y >= 0
            && touch.Phase != TouchPhase.Cancelled
            && GamePlayController.instance is not { gameStatus: GameStatus.Pause }
        )
            onRelease?.Invoke(at);
    }

    /// <summary>
    /// Returns a touch that has just begun on the castle below the arrow, or null. The castle isn't part of the field.
    /// </summary>
    Touch? FindNewTouchBelow() =>
        Input.Touches.FirstOrDefault(touch =>
            touch is { Phase: TouchPhase.Began, StartedOnWidget: false }
            && Camera.Main?.PointFromScreen(touch.Start).Y < Node.WorldPosition.Y
        );
}
