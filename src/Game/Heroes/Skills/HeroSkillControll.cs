namespace Tolvane.QV.Heroes;

/// <summary>An area on the field that hits enemies as they enter it.</summary>
public sealed class HeroSkillControll : Component
{
    /// <summary>
    /// The time in seconds after an explosion in which the area hits nothing, because the explosion has already hit the
    /// enemies in it.
    /// </summary>
    const float BlastSeconds = 0.1f;

    /// <summary>The scale of the explosion's picture.</summary>
    const float BlastScale = 1.8f;

    Hit? _heroDataModel;

    /// <summary>The time in seconds until the area hits the enemies that enter it.</summary>
    float blastSecondsLeft;

    /// <summary>The template of an earthquake. Call <see cref="AttachEnemy"/> for its explosion.</summary>
    public static readonly Template Quake = new(
        "Quake",
        static () =>
            new Node
            {
                Tag = "HeroSkill",
                Children =
                [
                    // A ring of dust that spreads over the field, then stones that fall down.
                    new Particles(Art.Get("effects/dust-puff"))
                    {
                        InitialCount = 44,
                        Speed = (8, 9),
                        Drag = 1,
                        VerticalScale = 0.7f,
                        ParticleSeconds = (0.6f, 0.8f),
                        Size = 1.5f,
                        EndScale = 1.6f,
                        EndColor = Color.White.MultiplyAlpha(0.1f),
                    },
                    new Particles(Art.Get("shots/stone"))
                    {
                        InitialCount = 16,
                        Speed = (5, 9),
                        Spread = 40,
                        Gravity = 16,
                        ParticleSeconds = (0.8f, 1.1f),
                        Spin = (-300, 300),
                        Size = 0.6f,
                        EndScale = 0.8f,
                        EndColor = Color.White,
                    },
                    new Particles(Art.Get("effects/dust-puff"))
                    {
                        ParticlesPerSecond = 12,
                        EmitSeconds = 2.5f,
                        Radius = 1.6f,
                        VerticalScale = 0.5f,
                        Size = 0.9f,
                        Speed = (0.3f, 1),
                        EndColor = Color.White.MultiplyAlpha(0),
                    },
                ],
                Components = [new CircleCollider(1.8f), new HeroSkillControll()],
            }
    );

    /// <summary>The template of flames in front of the castle wall.</summary>
    public static readonly Template Flames = new(
        "Flames",
        static () =>
            new Node
            {
                Tag = "HeroSkill",
                Children =
                [
                    .. new[] { -1.2f, 0, 1.2f }.Select(static x =>
                    {
                        var fire = Effects.FirePatch.Create();
                        fire.Position = new(x, 0);
                        return fire;
                    }),
                ],
                Components = [new CircleCollider(1.8f), new HeroSkillControll()],
            }
    );

    /// <summary>Sets the damage and effects of the area.</summary>
    public void SetHeroData(Hit hit) => _heroDataModel = hit;

    /// <summary>Causes an explosion that hits all enemies within a radius once.</summary>
    public void AttachEnemy(float radius)
    {
        blastSecondsLeft = BlastSeconds;
        Effects.Show(Effects.Explosion, Node.WorldPosition, BlastScale);
        Camera.Main?.Shake(0.25f, 0.4f);
        SoundManager.PlaySoundAtPoint("explosion-large", Node);
        Targets.HitAround(Node.WorldPosition, radius, _heroDataModel);
    }

    // Count physics steps, because a slow frame can be longer than the explosion.
    protected override void OnPhysics() => blastSecondsLeft -= Time.PhysicsStep;

    protected override void OnTriggerEnter(Collider other)
    {
        if (blastSecondsLeft <= 0 && other.Node.Layer == _heroDataModel?.EnemyLayer)
            other.Get<ITarget>()?.Hit(_heroDataModel, isArea: true);
    }
}
