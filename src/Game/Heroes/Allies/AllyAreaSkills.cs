namespace Tolvane.QV.Heroes;

/// <summary>Roots that break out of the ground and hit all enemies in a circle once.</summary>
public sealed class AllieshAOESkillControl : Component
{
    const float WarningSeconds = 0.5f;
    const float RootSeconds = 1.5f;

    /// <summary>The positions of the roots around the centre, for a circle with a radius of 1.</summary>
    static readonly Vector2[] rootPositions =
    [
        new(-0.5f, 0.45f),
        new(0.5f, 0.4f),
        new(0, 0),
        new(-0.65f, -0.3f),
        new(0.6f, -0.35f),
    ];

    /// <summary>The template of the roots. Call <see cref="Activate"/> on each new object to start the skill.</summary>
    public static readonly Template Roots = new(
        "Roots",
        static () => new Node { Components = [new AllieshAOESkillControl()] }
    );

    /// <summary>
    /// Shows a warning circle around this node, then hits all enemies inside the circle once with the damage and
    /// effects of <paramref name="hit"/>. The radius of the circle is <c>hit.atkRange</c>.
    /// </summary>
    public void Activate(Hit hit) => Run(HideAoeSkill(hit));

    IEnumerator<Wait> HideAoeSkill(Hit hit)
    {
        var ring = Node.Add(new PictureEffect("effects/strike-circle", hit.atkRange * 2) { PulsesPerSecond = 2 });
        SoundManager.PlaySoundAtPoint("rock-hit", Node);
        yield return Wait.Seconds(WarningSeconds);
        ring.Destroy();
        foreach (var at in rootPositions)
            Node.Add(
                new PictureEffect("effects/roots", hit.atkRange * 0.75f)
                {
                    Position = at * hit.atkRange,
                    DurationSeconds = RootSeconds,
                    ScaleRange = (0.2f, 1),
                    EaseOutPower = 12,
                    FadeStart = 0.8f,
                }
            );
        Camera.Main?.Shake(0.12f, 0.3f);
        Targets.HitAround(Node.WorldPosition, hit.atkRange, hit);
        Node.Destroy(RootSeconds);
    }
}

/// <summary>A beam that hits all enemies in it several times.</summary>
public sealed class AlliesSkillLineControl : Component
{
    const float Length = 16;
    const float Width = 1.1f;
    const float SecondsBetweenHits = 0.5f;
    const float SecondsAfterLastHit = 1;
    const int HitCount = 3;

    /// <summary>The template of the beam. Call <see cref="Activate"/> on each new object to start the skill.</summary>
    public static readonly Template Beam = new(
        "ThunderBeam",
        static () =>
            new Node
            {
                Components = [new AlliesSkillLineControl()],
                Children = [.. HeroLineSkillControl.CreateBeamNodes(Length, Width, Palette.Violet)],
            }
    );

    readonly List<Collider> touchedColliders = [];

    /// <summary>
    /// Fires the beam towards <paramref name="targetPosition"/>. The beam hits each enemy in its path several times
    /// with the damage and effects of <paramref name="hit"/>.
    /// </summary>
    public void Activate(Hit hit, Vector2 targetPosition)
    {
        Node.Rotation = MainHeroIngameController.GetRotationAlong(targetPosition - Node.WorldPosition);
        Run(UsedSkill(hit, Vector2.Normalize(targetPosition - Node.WorldPosition) * Length / 2));
    }

    /// <summary>
    /// Hits the enemies in the beam several times. The last hit reaches the same enemies as the one before, even if
    /// they have left the beam.
    /// </summary>
    IEnumerator<Wait> UsedSkill(Hit hit, Vector2 centreOffset)
    {
        SoundManager.PlaySoundAtPoint("power-bolt", Node);
        for (var i = 0; i <= HitCount; i++)
        {
            if (i < HitCount)
                Triggers.FindInBox(
                    Node.WorldPosition + centreOffset,
                    new(Width, Length),
                    Node.Rotation,
                    hit.EnemyLayer,
                    touchedColliders
                );
            foreach (var touched in touchedColliders)
            {
                if (touched.IsDestroyed || touched.Get<ITarget>() is not { } enemy || !enemy.IsValidTarget())
                    continue;
                Effects.Show(Effects.GetImpact(Element.Electric), enemy.GetCentre());
                enemy.Hit(hit, isArea: true);
            }
            Camera.Main?.Shake(0.06f, 0.2f);
            yield return Wait.Seconds(i < HitCount ? SecondsBetweenHits : SecondsAfterLastHit);
        }
        Node.Destroy();
    }
}
