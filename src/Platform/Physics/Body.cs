namespace Tolvane.QV.Platform;

/// <summary>
/// A component that moves and rotates its node at a given speed, for example a bullet or the prize wheel.
/// </summary>
public sealed class Body : Component
{
    /// <summary>The time in seconds by which the node has already moved beyond the last physics step.</summary>
    float secondsAhead;

    /// <summary>The velocity of the node in world units per second. Set this to make the node move.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>
    /// The rotation speed of the node in degrees per second, anticlockwise in the game world and clockwise on a canvas.
    /// </summary>
    public float AngularVelocity { get; set; }

    /// <summary>The constant acceleration of the node in world units per second squared.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>The rate at which the node slows down. At 1, the node loses 63% of its speed in a second.</summary>
    public float Drag { get; set; }

    /// <summary>
    /// The rate at which the rotation of the node slows down. At 1, the node loses 63% of its rotation speed in a
    /// second.
    /// </summary>
    public float AngularDrag { get; set; }
    public bool FreezeX { get; set; }
    public bool FreezeY { get; set; }
    public bool FreezeRotation { get; set; }

    /// <summary>
    /// Moves the node immediately to a position in the game world. If <see cref="FreezeX"/> or <see cref="FreezeY"/> is
    /// true, that coordinate doesn't change.
    /// </summary>
    public void MoveTo(Vector2 worldPosition)
    {
        var current = Node.WorldPosition;
        Node.WorldPosition = new(FreezeX ? current.X : worldPosition.X, FreezeY ? current.Y : worldPosition.Y);
    }

    public void Stop()
    {
        Velocity = default;
        AngularVelocity = 0;
    }

    protected override void OnEnable() => secondsAhead = 0;

    // Fast bullets move in physics steps, so that they don't jump over enemies. For a smooth movement, each frame adds
    // the time since the last step. The next step subtracts that time again.
    protected override void OnPhysics()
    {
        Advance(Time.PhysicsStep - secondsAhead);
        secondsAhead = 0;
    }

    protected override void OnFrame()
    {
        var secondsSinceStep = Engine.SecondsSincePhysics;
        Advance(secondsSinceStep - secondsAhead);
        secondsAhead = secondsSinceStep;
    }

    void Advance(float seconds)
    {
        Velocity = (Velocity + Gravity * seconds) * MathF.Exp(-Drag * seconds);
        AngularVelocity *= MathF.Exp(-AngularDrag * seconds);
        if (Velocity != Vector2.Zero)
            MoveTo(Node.WorldPosition + Velocity * seconds);
        if (AngularVelocity != 0 && !FreezeRotation)
            Node.Rotation += AngularVelocity * seconds;
    }
}
