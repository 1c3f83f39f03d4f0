namespace Tolvane.QV.Heroes;

/// <summary>Lightning that strikes several places on the field at the same time, for two seconds.</summary>
public sealed class Hero1Skill3Controll : Component
{
    const float WarningSeconds = 0.5f;
    const float VisibleSeconds = 2;
    const float SecondsBeforeDestruction = 1;
    const float CloudHeight = 11;
    const float Radius = 1.25f;

    /// <summary>The places that the lightning strikes. The last three reach the enemies at the castle wall.</summary>
    static readonly Vector2[] boltPositions =
    [
        new(-2, 2.9f),
        new(2, 2.9f),
        new(0, -0.3f),
        new(-2.6f, -1.7f),
        new(2.6f, -1.7f),
    ];

    /// <summary>
    /// The template of the lightning. Call <see cref="ShowListCollider2dSkill"/> on each new object to start the skill.
    /// </summary>
    public static readonly Template Storm = new(
        "Storm",
        static () =>
            new Node { Components = [new Hero1Skill3Controll()], Children = [.. boltPositions.Select(CreateBolt)] }
    );

    static Node CreateBolt(Vector2 at)
    {
        Node cloud = new() { Position = new(0.8f, CloudHeight) };
        Node ground = new();
        return new()
        {
            Position = at,
            Tag = "HeroSkill",
            Active = false,
            Children =
            [
                cloud,
                ground,
                new Lightning(1.6f).Connect(cloud, ground),
                new PictureEffect("effects/impact-electric", 1.5f) { PulsesPerSecond = 7, Spin = 200 },
                new Particles(Art.Get("effects/impact-electric"))
                {
                    InitialCount = 6,
                    ParticlesPerSecond = 12,
                    Radius = Radius,
                    VerticalScale = 0.6f,
                    Size = 0.4f,
                    Speed = (0, 1.5f),
                },
            ],
            Components = [new CircleCollider(Radius), new HeroSkillControll()],
        };
    }

    /// <summary>Sets the damage and effects of the lightning.</summary>
    public void SetHeroData(Hit hit)
    {
        foreach (var area in Node.FindAll<HeroSkillControll>())
            area.SetHeroData(hit);
    }

    /// <summary>Starts the lightning after a short delay.</summary>
    public void ShowListCollider2dSkill() => Run(ShowCollider(WarningSeconds));

    IEnumerator<Wait> ShowCollider(float delayTime)
    {
        SoundManager.PlaySound("electric");
        yield return Wait.Seconds(delayTime);
        Camera.Main?.Shake(0.15f, 0.3f);
        foreach (var area in Node.ChildNodes)
            area.Active = true;
        yield return Wait.Seconds(VisibleSeconds);
        foreach (var area in Node.ChildNodes)
            area.Active = false;
        Node.Destroy(SecondsBeforeDestruction);
    }
}
