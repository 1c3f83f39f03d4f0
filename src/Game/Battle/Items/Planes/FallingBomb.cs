namespace Tolvane.QV.Battle;

/// <summary>
/// The base class of the bombs that planes drop. A bomb drifts on in the direction of the flight, becomes smaller and
/// explodes.
/// </summary>
public abstract class FallingBomb(string pictureName, float size) : Component
{
    const float StartScale = 1.5f;
    const float EndScale = 0.8f;
    const float FallSeconds = 1.8f;
    const float TipDelay = 0.5f;

    readonly Sprite projectile = new(Art.Get(pictureName), size);

    /// <summary>The damage of the explosion. Set it before the bomb hits enemies.</summary>
    protected readonly Hit _heroDataModel = new();

    /// <summary>
    /// The distance in world units that the bomb would drift in <see cref="DriftSeconds"/>. It explodes before that.
    /// </summary>
    protected abstract float DriftDistance { get; }
    const float DriftSeconds = 2.5f;

    /// <summary>Called when the bomb hits the ground. Show the explosion and hit the enemies here.</summary>
    protected abstract void Burst();

    protected static Template CreateTemplate(string name, Func<FallingBomb> bomb) =>
        new(name, () => new Node { Components = [bomb()] });

    /// <summary>Takes a bomb from the pool and drops it from a position above the field.</summary>
    protected static void Drop(Template bomb, Vector2 from) =>
        Pools.Get("IngameItems").Rent(bomb, from).GetRequired<FallingBomb>().Fall(from);

    protected override void OnCreate() => Node.Add(projectile);

    void Fall(Vector2 from)
    {
        SoundManager.PlaySoundAtPoint("bomb-fall", Node);
        Tween
            .Custom(
                Node,
                FallSeconds,
                u =>
                {
                    var seconds = u * FallSeconds;
                    Node.WorldPosition =
                        from + new Vector2(0, DriftDistance * Tween.ApplyEase(Ease.OutQuad, seconds / DriftSeconds));
                    // The bomb tips forward, so it looks shorter from above.
                    var nose = Math.Clamp((seconds - TipDelay) / (FallSeconds - TipDelay), 0, 1);
                    var zoom = StartScale + (EndScale - StartScale) * u;
                    projectile.Scale = new(zoom, zoom * (1 - 0.35f * nose));
                }
            )
            .Eased(Ease.Linear)
            .Then(() =>
            {
                Burst();
                Pools.Get("IngameItems").Return(Node);
            });
    }
}
