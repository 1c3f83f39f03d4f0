namespace Tolvane.QV.Heroes;

/// <summary>Ice that breaks out of the ground and stays for a while.</summary>
public sealed class MageSkill1Control : Component
{
    const float MaxRange = 8;
    const float Melting = 4;

    /// <summary>From back to front, in an area of one unit around.</summary>
    static readonly Vector2[] crystals =
    [
        new(0.1f, 0.65f),
        new(-0.6f, 0.3f),
        new(0.65f, 0.2f),
        new(0, -0.1f),
        new(-0.5f, -0.45f),
        new(0.45f, -0.55f),
    ];

    public static readonly Template Area = new(
        "FrozenGround",
        static () =>
            new Node
            {
                Children =
                [
                    .. crystals.Select(static at => new PictureEffect("effects/ice-trap", 0.7f)
                    {
                        Position = at,
                        Duration = Melting,
                        ScaleRange = (0.2f, 1),
                        EaseOutPower = 12,
                        FadeStart = 0.8f,
                    }),
                    new FrameSprite("effects/ice-burst", 2.4f, 0.5f),
                ],
                Components = [new MageSkill1Control()],
            }
    );

    public void ShowAoeSkillData(Hit hit)
    {
        Node.UniformScale = Math.Min(MaxRange, hit.atkRange);
        SoundManager.PlaySoundAtPoint("ice-freeze", Node);
        Targets.HitAround(Node.WorldPosition, Node.UniformScale, hit, StatusEffect.Frozen);
        Node.Destroy(Melting);
    }
}
