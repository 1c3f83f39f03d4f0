namespace Tolvane.QV.Heroes;

/// <summary>A storm that hits all enemies on the field several times.</summary>
/// <param name="statusEffect">The status effect to show on enemies that are hit.</param>
/// <param name="cue">The name of the sound of each hit.</param>
public sealed class MageSkill3Control(StatusEffect statusEffect, string cue) : Component
{
    const int HitCount = 5;
    const float Radius = 8;
    static readonly Vector2 fieldCentre = new(0, 3);

    /// <summary>The template of a blizzard.</summary>
    public static readonly Template Storm = new(
        "Blizzard",
        static () =>
            new Node
            {
                Children =
                [
                    new Particles(Art.Get("effects/dust-puff"))
                    {
                        ParticlesPerSecond = 50,
                        Position = fieldCentre,
                        Radius = 5,
                        Direction = -20,
                        Spread = 15,
                        Speed = (4, 7),
                        ParticleSeconds = (0.7f, 1.1f),
                        Size = 1.6f,
                        EndScale = 1.5f,
                        StartColor = Color.White.MultiplyAlpha(0.8f),
                        EndColor = Color.White.MultiplyAlpha(0),
                    },
                    new Particles(Art.Get("shots/snowball"))
                    {
                        ParticlesPerSecond = 160,
                        Position = fieldCentre,
                        Radius = 6,
                        Direction = -25,
                        Spread = 12,
                        Speed = (7, 11),
                        ParticleSeconds = (0.6f, 1),
                        Size = 0.22f,
                        EndScale = 1,
                        EndColor = Color.White.MultiplyAlpha(0.3f),
                    },
                ],
                Components = [new MageSkill3Control(StatusEffect.Frozen, "snow-area")],
            }
    );

    /// <summary>The template of a storm of fire.</summary>
    public static readonly Template HolyFire = new(
        "HolyFire",
        static () =>
            new Node
            {
                Children =
                [
                    new Particles(Art.Get("shots/fire"))
                    {
                        ParticlesPerSecond = 130,
                        Position = fieldCentre,
                        Radius = 6,
                        Direction = -75,
                        Spread = 8,
                        Speed = (7, 10),
                        ParticleSeconds = (0.5f, 0.8f),
                        Size = 0.9f,
                        EndScale = 0.6f,
                        EndColor = Color.White.MultiplyAlpha(0.3f),
                        FacesMovement = true,
                    },
                    new Particles(Art.Get("shots/light"))
                    {
                        ParticlesPerSecond = 30,
                        Position = fieldCentre,
                        Radius = 6,
                        Speed = (0.5f, 2),
                        ParticleSeconds = (0.5f, 1),
                        Size = 0.5f,
                        EndScale = 0.2f,
                        EndColor = Color.White.MultiplyAlpha(0),
                    },
                ],
                Components = [new MageSkill3Control(StatusEffect.Burning, "FireExplosion5")],
            }
    );

    /// <summary>Starts the storm. It hits once per second.</summary>
    public void StartUsedSkill(Hit hit) => Run(SweepField(hit));

    IEnumerator<Wait> SweepField(Hit hit)
    {
        for (var i = 0; i < HitCount; i++)
        {
            SoundManager.PlaySound(cue);
            Camera.Main?.Shake(0.08f, 0.3f);
            Targets.HitAround(default, Radius, hit, statusEffect);
            yield return Wait.Seconds(1);
        }
        Node.Destroy();
    }
}
