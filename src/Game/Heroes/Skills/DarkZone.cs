namespace Tolvane.QV.Heroes;

/// <summary>
/// A dark area in which a scythe hits all enemies repeatedly. The whole game runs at half speed until the area
/// disappears.
/// </summary>
public sealed class DarkZone : Component
{
    const float TimeScale = 0.5f;
    const float ScaleSeconds = 0.2f;
    const int MaxHits = 1000;

    /// <summary>
    /// The template of the dark area. Call <see cref="ReaperUsedSkill2"/> on each new object to start the skill.
    /// </summary>
    public static readonly Template Zone = new(
        "DarkZone",
        static () =>
            new Node
            {
                Children =
                [
                    new Shade(),
                    new Particles(Art.Get("effects/dust-puff"))
                    {
                        ParticlesPerSecond = 30,
                        Radius = 0.9f,
                        Speed = (0.05f, 0.2f),
                        ParticleSeconds = (0.6f, 1.2f),
                        Size = 0.1f,
                        EndScale = 1.5f,
                        StartColor = Palette.Violet,
                        EndColor = Palette.Violet.MultiplyAlpha(0),
                    },
                ],
                Components = [new DarkZone()],
            }
    );

    /// <summary>
    /// A dark disc with a soft edge and a radius of 1. It is a mesh, because a picture would have to be redrawn for
    /// each size while the area grows.
    /// </summary>
    sealed class Shade : Node
    {
        const int Sides = 48;
        const float Soft = 0.75f;
        static readonly Color dark = Color.Mix(Palette.Violet, Palette.Ink, 0.7f).MultiplyAlpha(0.46f);
        static readonly Color edge = dark.MultiplyAlpha(0.1f);
        static readonly MeshVertex[] corners =
        [
            .. Enumerable
                .Range(0, Sides)
                .SelectMany(static side => CreateSlice(GetRimPoint(side), GetRimPoint(side + 1))),
        ];

        static Vector2 GetRimPoint(int side) =>
            new(MathF.Cos(side * MathF.Tau / Sides), MathF.Sin(side * MathF.Tau / Sides));

        static MeshVertex[] CreateSlice(Vector2 a, Vector2 b)
        {
            MeshVertex centre = new(default, 0, 0, dark);
            MeshVertex innerA = new(a * Soft, 0, 0, dark);
            MeshVertex innerB = new(b * Soft, 0, 0, dark);
            MeshVertex outerA = new(a, 0, 0, edge);
            MeshVertex outerB = new(b, 0, 0, edge);
            return [centre, innerA, innerB, innerA, outerA, outerB, innerA, outerB, innerB];
        }

        protected override void Paint(Painter painter) => painter.DrawMesh(null, corners);
    }

    /// <summary>Opens the area and starts the hits.</summary>
    public void ReaperUsedSkill2(SkillModel skill, Hit hit)
    {
        ScaleTime(TimeScale);
        Node.UniformScale = 0;
        Node.ScaleTo(skill.atkRange, ScaleSeconds);
        SoundManager.PlaySound("dark-zone");
        Run(HitRepeatedly(skill, hit));
    }

    IEnumerator<Wait> HitRepeatedly(SkillModel skill, Hit hit)
    {
        var hitCount = skill.timeAoeDuration / skill.timeAoeInterval;
        for (var hitsLeft = hitCount is >= 1 and <= MaxHits ? (int)hitCount : 1; hitsLeft > 0; hitsLeft--)
        {
            yield return Wait.Seconds(skill.timeAoeInterval);
            // Don't slow down the result of the battle.
            if (GamePlayController.instance is { IsDecided: true })
                break;
            SoundManager.PlaySound("slash");
            Targets.HitAround(Node.WorldPosition, skill.atkRange, hit, visualEffect: Effects.Critical);
        }
        Node.ScaleTo(0, ScaleSeconds).Then(() => Node.Destroy());
    }
}
