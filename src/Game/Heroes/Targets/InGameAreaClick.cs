namespace Tolvane.QV.Heroes;

/// <summary>
/// The part of the field that the player touches: heroes shoot wherever a finger is held, at the enemy or the thing under it
/// if there is one, and a tap fires the touch skill.
/// </summary>
public sealed class InGameAreaClick : Component, IPress
{
    /// <summary>How far beside an enemy a finger still means it, and how far it moves to mean another one. Things it must touch.</summary>
    const float Beside = 0.8f,
        Moved = 0.5f,
        Fingertip = 0.3f;

    public static InGameAreaClick? instance
    {
        get => field.IfAlive();
        private set;
    }

    /// <summary>The finger that the field has received last. Buttons, and whatever flies above the field, keep theirs.</summary>
    public Touch? Finger { get; private set; }
    public bool isHoldDown { get; private set; }

    /// <summary>The enemy under the finger or next to it. It stays the target while it walks on.</summary>
    public Enemy? HeldEnemy
    {
        get;
        private set => field = value.IfAlive();
    }

    /// <summary>A boss's bomb or a gas tank under the finger.</summary>
    public Collider? HeldObject
    {
        get;
        private set => field = value.IfAlive();
    }
    readonly List<Collider> touched = [];
    readonly PictureEffect targetMark = new("effects/target-circle", 1.6f) { PulsesPerSecond = 2, Active = false };
    Vector2 choicePosition;

    public static Node CreateTouchArea() =>
        new("TouchArea")
        {
            Tag = "TouchArea",
            Position = new(0, 2.5f),
            Components = [new BoxCollider(40, 14), new InGameAreaClick(), new TouchSkillUIControl()],
        };

    protected override void OnCreate()
    {
        instance = this;
        Node.Add(targetMark);
    }

    protected override void OnDisable() => OnReleaseTouch();

    protected override void OnFrame()
    {
        if (isHoldDown && Input.Touches.Count > 0 && Camera.Main is { } camera)
            UpdateHeld(camera.PointFromScreen(Input.Touches[0].Position));
        targetMark.Active = HeldEnemy.IsLive();
        if (HeldEnemy is { } enemy)
            targetMark.WorldPosition = enemy.Node.WorldPosition;
    }

    void UpdateHeld(Vector2 finger)
    {
        if (HeldEnemy.IsLive() && Vector2.Distance(finger, choicePosition) < Moved)
            return;
        HeldObject = Triggers
            .FindInCircle(finger, Fingertip, results: touched)
            .Find(static thing => thing.Get<IShootable>() is not null);
        HeldEnemy = HeldObject is null ? ListEnemyOnRange.instance?.FindUnder(finger, Beside) : null;
        choicePosition = finger;
    }

    /// <summary>The player holds this enemy, or has just tapped at it.</summary>
    public bool IsAimedAt(Enemy enemy) =>
        HeldEnemy == enemy || TouchSkillUIControl.instance is { } taps && taps.IsShootingAt(enemy);

    public void OnHoldDownTouch() => isHoldDown = PlacementPreview.AwaitingTouch is null;

    public void OnReleaseTouch()
    {
        isHoldDown = false;
        HeldObject = null;
        HeldEnemy = null;
    }

    void IPress.OnDown(Touch touch)
    {
        Finger = touch;
        OnHoldDownTouch();
    }

    void IPress.OnUp(Touch touch) => OnReleaseTouch();

    void IPress.OnClick(Touch touch)
    {
        if (
            PlacementPreview.AwaitingTouch is null
            && TouchSkillUIControl.instance is { isUnlock: true } skill
            && Camera.Main is { } camera
        )
            skill.OnClickScene(camera.PointFromScreen(touch.Position));
    }
}
