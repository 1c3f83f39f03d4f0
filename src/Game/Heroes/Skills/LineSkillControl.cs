namespace Tolvane.QV.Heroes;

/// <summary>An arrow that turns to the player's finger. Let go above it, the skill flies there; let go below, it is kept.</summary>
public sealed class LineSkillControl : Component
{
    /// <summary>Touches lower than this above the arrow do not turn it.</summary>
    const float MinTouchHeight = 1;

    Action<Vector2>? onRelease;

    /// <summary>The finger that drags the skill from its button, and the one that turns the arrow.</summary>
    Touch? dragging,
        finger;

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
                        Wait = i * 0.06f,
                        PulsesPerSecond = 1.5f,
                    }),
            ],
            Components = [new LineSkillControl()],
        };

    /// <summary>Waits for a finger and calls back with the place that it chose.</summary>
    public void Show(Action<Vector2> shoot)
    {
        this.onRelease = shoot;
        dragging = Input.Touches.FirstOrDefault();
        finger = null;
        Node.Active = true;
    }

    protected override void OnFrame()
    {
        // Taps on buttons, and on what flies above the field, are not meant for the arrow.
        var touch = Input.Touches.FirstOrDefault(touch =>
            touch == dragging || touch == InGameAreaClick.instance?.Finger
        );
        if (touch is null || Camera.Main is not { } camera)
            return;
        // Nor is the one that showed it.
        if (!touch.HasEnded)
            finger = touch;
        var at = camera.PointFromScreen(touch.Position);
        var way = at - Node.WorldPosition;
        if (way.Y > MinTouchHeight)
            Node.Rotation = MainHeroIngameController.GetRotationAlong(way);
        if (!touch.HasEnded || finger != touch)
            return;
        Node.Active = false;
        if (way.Y >= 0)
            onRelease?.Invoke(at);
    }
}
