namespace Tolvane.QV.Heroes;

/// <summary>Deep snow that repeatedly slows all enemies in it.</summary>
public sealed class SantaSnowSkill : Component
{
    const float SecondsBetweenHits = 0.5f;
    const float DurationSeconds = 10;
    static readonly Vector2 size = new(3, 2);

    readonly Hit slow = new()
    {
        slow = 20,
        timeSlow = 10,
        percentEffect = 100,
    };
    readonly List<Collider> touchedColliders = [];

    /// <summary>
    /// The template of the snow. Call <see cref="SetSkillData"/> on each new object to start the skill.
    /// </summary>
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

    /// <summary>Starts slowing enemies, for ten seconds.</summary>
    /// <param name="caster">The data of the hero that used the skill.</param>
    public void SetSkillData(SkillModel skill, HeroData caster)
    {
        slow.slow = skill.GetSkillSlow();
        slow.timeSlow = skill.duaration;
        slow._heroData = caster;
        SoundManager.PlaySoundAtPoint("snow-area", Node);
        Repeat(2 * SecondsBetweenHits, SecondsBetweenHits, SlowEnemies);
        Node.Destroy(DurationSeconds + 2 * SecondsBetweenHits);
    }

    void SlowEnemies()
    {
        foreach (var touched in Triggers.FindInBox(Node.WorldPosition, size, 0, slow.EnemyLayer, touchedColliders))
            if (!touched.IsDestroyed)
                touched.Get<ITarget>()?.Hit(slow, isArea: true);
    }
}
