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
    /// The distance that the bomb would drift up the field, in world units. It hits the ground after about nine tenths
    /// of this distance.
    /// </summary>
    protected abstract float DriftDistance { get; }

    /// <summary>
    /// The time in seconds in which the bomb would move by the whole <see cref="DriftDistance"/>. It hits the ground before.
    /// </summary>
    const float DriftSeconds = 2.5f;

    /// <summary>
    /// Called when the bomb hits the ground. Implementations show the explosion and damage the enemies.
    /// </summary>
    protected abstract void Explode();

    protected static Template CreateTemplate(string name, Func<FallingBomb> bomb) =>
        new(name, () => new Node { Components = [bomb()] });

    /// <summary>
    /// Drops a bomb from a position above the field, in world coordinates. The bomb is reused from a pool or created
    /// from <paramref name="bombTemplate"/>.
    /// </summary>
    protected static void Drop(Template bombTemplate, Vector2 startPosition) =>
        Pools.Get("IngameItems").Rent(bombTemplate, startPosition).GetRequired<FallingBomb>().Fall(startPosition);

    protected override void OnCreate() => Node.Add(projectile);

    void Fall(Vector2 startPosition)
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
                        startPosition
                        + new Vector2(0, DriftDistance * Tween.ApplyEase(Ease.OutQuad, seconds / DriftSeconds));
                    // The bomb tips forward, so it looks shorter from above.
                    var nose = Math.Clamp((seconds - TipDelay) / (FallSeconds - TipDelay), 0, 1);
                    var zoom = StartScale + (EndScale - StartScale) * u;
                    projectile.Scale = new(zoom, zoom * (1 - 0.35f * nose));
                }
            )
            .Eased(Ease.Linear)
            .Then(() =>
            {
                Explode();
                Pools.Get("IngameItems").Return(Node);
            });
    }
}
