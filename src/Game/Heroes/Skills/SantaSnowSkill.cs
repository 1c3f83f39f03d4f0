namespace Tolvane.QV.Heroes;

/// <summary>Deep snow: whoever is in it is slowed, again and again.</summary>
public sealed class SantaSnowSkill : Component
{
    const float PulseInterval = 0.5f;
    const float Duration = 10;
    static readonly Vector2 size = new(3, 2);

    readonly Hit slow = new()
    {
        slow = 20,
        timeSlow = 10,
        percentEffect = 100,
    };
    readonly List<Collider> inside = [];

    public static readonly Template Area = new(
        "Snow",
        static () =>
            new Node
            {
                Children =
                [
                    new PictureEffect("effects/ice-trap", 2.4f) { ScaleRange = (0.2f, 1) },
                    Effects.Snow.Create(),
                ],
                Components = [new SantaSnowSkill()],
            }
    );

    public void SetSkillData(SkillModel skill, HeroData caster)
    {
        slow.slow = skill.GetSkillSlow();
        slow.timeSlow = skill.duaration;
        slow._heroData = caster;
        SoundManager.PlaySoundAtPoint("snow-area", Node);
        Repeat(2 * PulseInterval, PulseInterval, Pulse);
        Node.Destroy(Duration + 2 * PulseInterval);
    }

    void Pulse()
    {
        foreach (var touched in Triggers.FindInBox(Node.WorldPosition, size, 0, slow.EnemyLayer, inside))
            if (!touched.Destroyed)
                touched.Get<ITarget>()?.Hit(slow, wide: true);
    }
}
