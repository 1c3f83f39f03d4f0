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
        get => field.Alive();
        private set;
    }

    /// <summary>The finger that the field has received last. Buttons, and whatever flies above the field, keep theirs.</summary>
    public Touch? Finger { get; private set; }
    public bool isHoldDown { get; private set; }

    /// <summary>The enemy under the finger or next to it. It stays the target while it walks on.</summary>
    public Enemy? Held
    {
        get;
        private set => field = value.Alive();
    }

    /// <summary>A boss's bomb or a gas tank under the finger.</summary>
    public Collider? HeldThing
    {
        get;
        private set => field = value.Alive();
    }
    readonly List<Collider> touched = [];
    readonly Stamp mark = new("effects/target-circle", 1.6f) { Pulse = 2, Active = false };
    Vector2 chosenAt;

    public static Node Field() =>
        new("TouchArea")
        {
            Tag = "TouchArea",
            Position = new(0, 2.5f),
            Components = [new BoxCollider(40, 14), new InGameAreaClick(), new TouchSkillUIControl()],
        };

    protected override void OnCreate()
    {
        instance = this;
        Node.Add(mark);
    }

    protected override void OnDisable() => OnReleaseTouch();

    protected override void OnFrame()
    {
        if (isHoldDown && Input.Touches.Count > 0 && Camera.Main is { } camera)
            Follow(camera.FromScreen(Input.Touches[0].At));
        mark.Active = Held.IsLive();
        if (Held is { } enemy)
            mark.WorldPosition = enemy.Node.WorldPosition;
    }

    void Follow(Vector2 finger)
    {
        if (Held.IsLive() && Vector2.Distance(finger, chosenAt) < Moved)
            return;
        HeldThing = Triggers
            .Circle(finger, Fingertip, results: touched)
            .Find(static thing => thing.Get<IShootable>() is not null);
        Held = HeldThing is null ? ListEnemyOnRange.instance?.Under(finger, Beside) : null;
        chosenAt = finger;
    }

    /// <summary>The player holds this enemy, or has just tapped at it.</summary>
    public bool Means(Enemy enemy) => Held == enemy || TouchSkillUIControl.instance is { } taps && taps.ShootsAt(enemy);

    public void OnHoldDownTouch() => isHoldDown = FieldGhost.Waiting is null;

    public void OnReleaseTouch()
    {
        isHoldDown = false;
        HeldThing = null;
        Held = null;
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
            FieldGhost.Waiting is null
            && TouchSkillUIControl.instance is { isUnlock: true } skill
            && Camera.Main is { } camera
        )
            skill.OnClickScene(camera.FromScreen(touch.At));
    }
}
