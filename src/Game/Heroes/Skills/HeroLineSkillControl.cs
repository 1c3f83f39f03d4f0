namespace Tolvane.QV.Heroes;

/// <summary>A beam that a hero sweeps over the field. It hits an enemy each time it passes over it.</summary>
public sealed class HeroLineSkillControl : Component
{
    const float Length = 16;
    const float Width = 0.8f;
    const float MaxSweepDegrees = 55;
    const float SecondsPerSweep = 1;

    Hit hit = new();
    double startTime;
    double endTime;

    /// <summary>The time in seconds since the start, counted in physics steps.</summary>
    float physicsSeconds;

    /// <summary>The first turning point of the sweep in degrees. Positive angles are to the left.</summary>
    float firstTurn;

    /// <summary>The template of the beam. Call <see cref="UsedSkill"/> on each new object to start the skill.</summary>
    public static readonly Template Beam = new(
        "Beam",
        static () =>
            new()
            {
                Tag = "HeroSkill",
                Children = [.. CreateBeamNodes(Length, Width, Palette.Blue)],
                Components =
                [
                    new BoxCollider(Width, Length) { Offset = new(0, Length / 2) },
                    new HeroLineSkillControl(),
                ],
            }
    );

    /// <summary>
    /// Creates the nodes that draw a beam of light. The caller adds them to a parent node, from which the beam points
    /// up. <paramref name="length"/> and <paramref name="width"/> are in world units.
    /// </summary>
    internal static Node[] CreateBeamNodes(float length, float width, Color color)
    {
        var outer = new Polyline(width * 1.4f) { Color = color.MultiplyAlpha(0.5f) };
        var inner = new Polyline(width * 0.5f) { Color = Color.White };
        outer.SetPoints(default, new(0, length));
        inner.SetPoints(default, new(0, length));
        return [outer, inner, new PictureEffect("effects/muzzle-electric", width * 2) { PulsesPerSecond = 8 }];
    }

    /// <summary>Starts the beam, for the duration of the skill.</summary>
    public void UsedSkill(SkillModel skill, Hit hit)
    {
        this.hit = hit;
        startTime = Time.GameSeconds;
        endTime = Time.GameSeconds + skill.timeAoeDuration;
        // The beam sweeps the first side more often, so begin with the side where most of the road is.
        firstTurn = Node.WorldPosition.X < 0 ? -MaxSweepDegrees : MaxSweepDegrees;
        SoundManager.PlaySound("spin-area");
    }

    // The beam also turns in every physics step, so that it doesn't jump over enemies at a low frame rate.
    protected override void OnPhysics()
    {
        physicsSeconds += Time.PhysicsStep;
        Turn(physicsSeconds);
    }

    protected override void OnFrame()
    {
        Turn((float)(Time.GameSeconds - startTime));
        if (Time.GameSeconds >= endTime)
            Node.Destroy();
    }

    void Turn(float seconds) => Node.Rotation = firstTurn * MathF.Sin(seconds / SecondsPerSweep * MathF.PI);

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Node.Layer == hit.EnemyLayer && other.Get<ITarget>() is { } enemy && enemy.IsValidTarget())
        {
            Effects.Show(Effects.GetImpact(Element.Electric), enemy.GetCentre());
            enemy.Hit(hit);
        }
        else if (other.Get<GasTankControl>() is { } tank)
            tank.ExplodeNow();
        else
            other.Get<IShootable>()?.OnHitByShot(hit, Vector2.UnitY);
    }
}
