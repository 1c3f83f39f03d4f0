namespace Tolvane.QV.Heroes;

/// <summary>
/// Handles touches on the field. Heroes fire at the point, the enemy or the object under the player's finger. A tap
/// fires the touch skill.
/// </summary>
public sealed class InGameAreaClick : Component, IPress
{
    /// <summary>
    /// Distances in world units: how close a finger must be to an enemy to select it, how far it must move to select
    /// another one, and how close it must be to an object.
    /// </summary>
    const float MaxEnemyDistance = 0.8f,
        ReselectDistance = 0.5f,
        FingerRadius = 0.3f;

    /// <summary>The current touch area, or null outside of a battle.</summary>
    public static InGameAreaClick? instance
    {
        get => field.IfAlive();
        private set;
    }

    /// <summary>
    /// The last touch that began on the battlefield, or null before the first one. Touches on buttons and on objects
    /// above the battlefield are not included, and neither are those of a second finger until the first one is lifted.
    /// </summary>
    public Touch? LastTouch { get; private set; }

    /// <summary><see cref="LastTouch"/> if it hasn't ended yet, or null.</summary>
    public Touch? HeldTouch => LastTouch is { HasEnded: false } touch ? touch : null;

    /// <summary>
    /// Whether heroes should fire where the player is touching the field. False if the player touches the castle wall
    /// instead of an enemy in front of it, because the shots would hit nothing.
    /// </summary>
    public bool isHoldDown =>
        isPressed
        && (
            SelectedEnemy is not null
            || SelectedObject is not null
            || (HeldTouch is { } touch && Camera.Main?.PointFromScreen(touch.Position).Y > Field.WallTop)
        );

    /// <summary>
    /// The enemy that the player has selected by touching it, or null if no enemy is selected. The enemy remains
    /// selected when it moves away from the finger.
    /// </summary>
    public Enemy? SelectedEnemy
    {
        get;
        private set => field = value.IfAlive();
    }

    /// <summary>
    /// The collider of the object that the player has selected by touching it, such as a gas tank. Null if no object is
    /// selected.
    /// </summary>
    public Collider? SelectedObject
    {
        get;
        private set => field = value.IfAlive();
    }

    /// <summary>Whether the player is touching the field or the castle, and isn't placing an item.</summary>
    bool isPressed;

    /// <summary>The last touch that began while another finger was aiming, or null.</summary>
    Touch? secondTouch;
    readonly List<Collider> touchedColliders = [];
    readonly PictureEffect targetMark = new("effects/target-circle", 1.6f) { PulsesPerSecond = 2, Active = false };
    Vector2 selectionPosition;

    /// <summary>Creates the invisible node that receives the player's touches on the battlefield.</summary>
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
        if (isPressed && HeldTouch is { } touch && Camera.Main is { } camera)
            UpdateSelection(camera.PointFromScreen(touch.Position));
        targetMark.Active = SelectedEnemy.IsValidTarget();
        if (SelectedEnemy is { } enemy)
            targetMark.WorldPosition = enemy.Node.WorldPosition;
    }

    void UpdateSelection(Vector2 finger)
    {
        if (SelectedEnemy.IsValidTarget() && Vector2.Distance(finger, selectionPosition) < ReselectDistance)
            return;
        SelectedObject = Triggers
            .FindInCircle(finger, FingerRadius, results: touchedColliders)
            .Find(static collider => collider.Get<IShootable>() is not null);
        SelectedEnemy = SelectedObject is null
            ? ListEnemyOnRange.instance?.FindTouched(finger, MaxEnemyDistance)
            : null;
        selectionPosition = finger;
    }

    /// <summary>
    /// Returns whether <paramref name="enemy"/> is the player's current target. This is the enemy that the player has
    /// selected by touching it, or has just fired at with a tap.
    /// </summary>
    public bool IsPlayerTarget(Enemy enemy) =>
        SelectedEnemy == enemy || (TouchSkillUIControl.instance is { } touchSkill && touchSkill.HasJustFiredAt(enemy));

    /// <summary>Starts firing at the finger. Ignored while the player is placing an item on the field.</summary>
    public void OnHoldDownTouch() => isPressed = PlacementPreview.PreviewAwaitingTouch is null;

    /// <summary>Stops firing at the finger.</summary>
    public void OnReleaseTouch()
    {
        isPressed = false;
        SelectedObject = null;
        SelectedEnemy = null;
    }

    void IPress.OnDown(Touch touch)
    {
        // While one finger aims, another one can still tap.
        if (LastTouch is { IsReleased: false })
        {
            secondTouch = touch;
            return;
        }
        LastTouch = touch;
        OnHoldDownTouch();
    }

    void IPress.OnUp(Touch touch)
    {
        if (touch != LastTouch)
            return;
        OnReleaseTouch();
        if (secondTouch is not { IsReleased: false })
            return;
        LastTouch = secondTouch;
        OnHoldDownTouch();
    }

    void IPress.OnClick(Touch touch)
    {
        if (
            PlacementPreview.PreviewAwaitingTouch is null
            && TouchSkillUIControl.instance is { isUnlock: true } skill
            && Camera.Main is { } camera
        )
            skill.OnClickScene(camera.PointFromScreen(touch.Position));
    }
}
