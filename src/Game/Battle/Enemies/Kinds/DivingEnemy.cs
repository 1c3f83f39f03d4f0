namespace Tolvane.QV.Battle;

/// <summary>
/// An enemy that dives on its way and emerges near the castle wall. Until then it can't be hit, and only rings on the
/// ground show its position.
/// </summary>
public sealed class DivingEnemy : Enemy
{
    const float DiveY = 3;
    const float SurfaceY = 0;

    readonly PictureEffect rings = new("effects/tap-ring", 1.5f)
    {
        Scale = new(1, 0.45f),
        PulsesPerSecond = 0.8f,
        Tint = "#2E7FB0",
        Active = false,
    };

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.Add(rings);
    }

    public override void ResetFromPool()
    {
        SetSubmerged(false);
        base.ResetFromPool();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        // When the enemy emerges, it may still touch an obstacle under which it has dived.
        var hasPassed = Node.WorldPosition.Y <= SurfaceY && other.Node.WorldPosition.Y > SurfaceY;
        if (!hasPassed || other.Get<IObstacle>() is null)
            base.OnTriggerEnter(other);
    }

    protected override void OnFrame()
    {
        var isSubmerged = IsWalking && Node.Position.Y is < DiveY and > SurfaceY;
        if (isSubmerged != _isInvisable)
        {
            SetSubmerged(isSubmerged);
            Effects.Show(Effects.Dust, Node.WorldPosition, 1.6f);
        }
        base.OnFrame();
    }

    void SetSubmerged(bool isSubmerged)
    {
        _isInvisable = isSubmerged;
        Body.Active = !isSubmerged;
        rings.Active = isSubmerged;
    }
}
