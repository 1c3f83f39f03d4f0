namespace Tolvane.QV.Heroes;

/// <summary>Ice crystals that break out of the ground and hit all enemies around them once.</summary>
public sealed class MageSkill1Control : Component
{
    const float MaxRange = 8;
    const float MeltSeconds = 4;

    /// <summary>The positions of the crystals in a circle with a radius of 1, from back to front.</summary>
    static readonly Vector2[] crystalPositions =
    [
        new(0.1f, 0.65f),
        new(-0.6f, 0.3f),
        new(0.65f, 0.2f),
        new(0, -0.1f),
        new(-0.5f, -0.45f),
        new(0.45f, -0.55f),
    ];

    /// <summary>
    /// The template of the ice. Call <see cref="ShowAoeSkillData"/> on each new object to start the skill.
    /// </summary>
    public static readonly Template Area = new(
        "FrozenGround",
        static () =>
            new Node
            {
                Children =
                [
                    .. crystalPositions.Select(static at => new PictureEffect("effects/ice-trap", 0.7f)
                    {
                        Position = at,
                        DurationSeconds = MeltSeconds,
                        ScaleRange = (0.2f, 1),
                        EaseOutPower = 12,
                        FadeStart = 0.8f,
                    }),
                    new FrameSprite("effects/ice-burst", 2.4f, 0.5f),
                ],
                Components = [new MageSkill1Control()],
            }
    );

    /// <summary>Scales the area to the range of the skill, and hits all enemies in it.</summary>
    public void ShowAoeSkillData(Hit hit)
    {
        Node.UniformScale = Math.Min(MaxRange, hit.atkRange);
        // If the target is at the castle wall, the lower crystals would hide the heroes.
        foreach (var crystal in Node.ChildNodes)
            crystal.Active = crystal.WorldPosition.Y > Field.WallTop;
        SoundManager.PlaySoundAtPoint("ice-freeze", Node);
        Targets.HitAround(Node.WorldPosition, Node.UniformScale, hit, StatusEffect.Frozen);
        Node.Destroy(MeltSeconds);
    }
}
