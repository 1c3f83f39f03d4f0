namespace Tolvane.QV.Platform;

/// <summary>Moves and turns its object at a speed: bullets, thrown things, the prize wheel.</summary>
public sealed class Body : Component
{
    float secondsAhead;

    /// <summary>World units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Degrees a second.</summary>
    public float Spin { get; set; }

    /// <summary>Added to the speed each second.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>The share of its speed that it loses in a second, at first.</summary>
    public float Drag { get; set; }
    public float SpinDrag { get; set; }
    public bool FreezeX { get; set; }
    public bool FreezeY { get; set; }
    public bool FreezeRotation { get; set; }

    /// <summary>Puts the object at a place in the world, as far as its axes are free.</summary>
    public void MoveTo(Vector2 place)
    {
        var now = Node.WorldPosition;
        Node.WorldPosition = new(FreezeX ? now.X : place.X, FreezeY ? now.Y : place.Y);
    }

    public void Stop()
    {
        Velocity = default;
        Spin = 0;
    }

    protected override void OnEnable() => secondsAhead = 0;

    // Moving in physics steps keeps fast bullets from passing through enemies. The rest up to the present is added
    // for the picture and taken off the next step, or bullets would stutter.
    protected override void OnPhysics()
    {
        Advance(Time.PhysicsStep - secondsAhead);
        secondsAhead = 0;
    }

    protected override void OnFrame()
    {
        var rest = Engine.SecondsSincePhysics;
        Advance(rest - secondsAhead);
        secondsAhead = rest;
    }

    void Advance(float seconds)
    {
        Velocity = (Velocity + Gravity * seconds) * MathF.Exp(-Drag * seconds);
        Spin *= MathF.Exp(-SpinDrag * seconds);
        if (Velocity != Vector2.Zero)
            MoveTo(Node.WorldPosition + Velocity * seconds);
        if (Spin != 0 && !FreezeRotation)
            Node.Rotation += Spin * seconds;
    }
}
