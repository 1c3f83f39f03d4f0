namespace Tolvane.QV.Heroes;

/// <summary>Steers a rocket to its target along a winding path, at increasing speed.</summary>
public sealed class RocketBullet : Component
{
    const float Acceleration = 2;
    const float ShortPathDistance = 10;
    const float HitDistance = 1.5f;

    /// <summary>The initial speed in world units per second. The rocket reaches up to twice this speed.</summary>
    public float _startSpeed = 5;

    /// <summary>The speed at which the rocket turns towards its target.</summary>
    public float rotateSpeed = 100;
    readonly List<Vector2> listPointTransform = [];
    Node? targetTranform;
    Vector2 targetPos;
    int curPoint;
    float rocketSpeed;

    /// <summary>Starts the flight to a target.</summary>
    /// <param name="destination">
    /// The destination if there is no target. By default, the rocket leaves the field at the top.
    /// </param>
    public void SetRocketTarget(Node? target, Vector2? destination = null)
    {
        targetTranform = target;
        rocketSpeed = _startSpeed;
        curPoint = 0;
        targetPos = target is null ? destination ?? new(0, 15) : GetCentreOf(target);
        PlanPath(Node.WorldPosition, target?.WorldPosition ?? targetPos);
    }

    /// <summary>
    /// Plans a random zigzag path for the rocket from <paramref name="start"/> to <paramref name="target"/>. The turns
    /// get smaller towards the end.
    /// </summary>
    void PlanPath(Vector2 start, Vector2 target)
    {
        listPointTransform.Clear();
        var legCount = GameRandom.Range(4, 8);
        if (Vector2.Distance(start, target) < ShortPathDistance)
            legCount = 2;
        var side = GameRandom.Range(0, 2);
        for (var i = 0; i < legCount - 1; i++)
        {
            var swing = i * 0.25f;
            var offset =
                i % 2 == side ? GameRandom.Range(swing - 3, swing - 1) : GameRandom.Range(1 - swing, 3 - swing);
            listPointTransform.Add(
                new(offset + (target.X + start.X) / 2, start.Y + (target.Y - start.Y) / legCount * (i + 1))
            );
        }
    }

    protected override void OnPhysics()
    {
        if (Get<Body>() is not { } body)
            return;
        rocketSpeed = Math.Min(rocketSpeed + Acceleration * Time.PhysicsStep, 2 * _startSpeed);
        var position = Node.WorldPosition;
        var isWinding = curPoint < listPointTransform.Count;
        // If the target no longer exists, continue to its last position.
        if (targetTranform.IfAlive() is { ActiveInHierarchy: true } target)
            targetPos = GetCentreOf(target);
        var direction = isWinding ? Vector2.Normalize(listPointTransform[curPoint] - position) : targetPos - position;
        var (sin, cos) = MathF.SinCos(Node.Rotation * MathF.PI / 180);
        Vector2 up = new(-sin, cos);
        body.AngularVelocity = -(direction.X * up.Y - direction.Y * up.X) * rotateSpeed;
        body.Velocity = up * rocketSpeed;
        if (isWinding && position.Y >= listPointTransform[curPoint].Y)
            curPoint++;
        else if (!isWinding && direction.Length() <= HitDistance)
            Get<BulletPlayerNormal>()?.BulletRocketExplore();
    }

    static Vector2 GetCentreOf(Node target) => target.Get<ITarget>()?.GetCentre() ?? target.WorldPosition;
}
