namespace Tolvane.QV.Pvp;

/// <summary>
/// A projectile that flies straight through the arena. It damages the first enemy it hits, and ends there unless it is
/// piercing.
/// </summary>
public class PvpShot(HeroPvpInGameControl shooter, Hit hit, Vector2 from, Vector2 velocity)
{
    const float DefaultRadius = 0.2f;

    readonly List<HeroPvpInGameControl> alreadyHit = [];

    public HeroPvpInGameControl Shooter => shooter;
    protected Hit Hit => hit;
    public Vector2 Position { get; protected set; } = from;

    /// <summary>The velocity in arena units per second.</summary>
    public Vector2 Velocity { get; protected set; } = velocity;
    public bool HasEnded { get; protected set; }

    /// <summary>
    /// The radius in arena units of a shot that passes through all enemies. Null for a normal shot, which ends at the
    /// first enemy.
    /// </summary>
    public float? PiercingRadius { get; init; }

    /// <summary>
    /// Moves the projectile by one time step, and damages the enemies in <paramref name="fight"/> that it hits on the
    /// way.
    /// </summary>
    internal virtual void Advance(PvpFight fight)
    {
        var previousPosition = Position;
        Position += Velocity * PvpFight.StepSeconds;
        HasEnded = !PvpArena.ContainsWithMargin(Position);
        foreach (var fighter in fight.Fighters)
        {
            if (
                fighter.heroType == shooter.heroType
                || fighter.IsDead
                || alreadyHit.Contains(fighter)
                || !Touches(fighter, previousPosition)
            )
                continue;
            alreadyHit.Add(fighter);
            fighter.AttachByHero(hit);
            if (PiercingRadius is not null)
                continue;
            HasEnded = true;
            return;
        }
    }

    /// <summary>
    /// Returns whether the shot has touched a fighter on its way from <paramref name="previousPosition"/> to its
    /// current position.
    /// </summary>
    bool Touches(HeroPvpInGameControl fighter, Vector2 previousPosition) =>
        PvpArena.GetDistanceToSegment(fighter.Position, previousPosition, Position)
        <= HeroPvpInGameControl.Radius + (PiercingRadius ?? DefaultRadius);
}

/// <summary>A rocket that follows its target, accelerates on the way and explodes on arrival.</summary>
public sealed class PvpRocket(
    HeroPvpInGameControl shooter,
    Hit hit,
    Vector2 from,
    HeroPvpInGameControl target,
    float radius
) : PvpShot(shooter, hit, from, default)
{
    const float StartSpeed = 5;
    const float Acceleration = 2;
    const float BurstDistance = 1.5f;

    Vector2 goal = target.Position;
    float speed = StartSpeed;

    internal override void Advance(PvpFight fight)
    {
        // If the target has been defeated, continue to its last position.
        if (!target.IsDead)
            goal = target.Position;
        speed = Math.Min(speed + Acceleration * PvpFight.StepSeconds, 2 * StartSpeed);
        var path = goal - Position;
        if (path.Length() > BurstDistance)
        {
            Velocity = Vector2.Normalize(path) * speed;
            Position += Velocity * PvpFight.StepSeconds;
            return;
        }
        HasEnded = true;
        fight.Explode(PvpExplosive.Rocket, goal, radius, Hit, Shooter.OpposingSide);
    }
}
